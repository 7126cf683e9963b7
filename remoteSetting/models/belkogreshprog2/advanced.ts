import { show } from '../../../device/rows.ts'
import { arcThreshold } from './protocol.ts'
import { pageOf } from './page.ts'

export default pageOf([show('ArcThreshold', arcThreshold)])
