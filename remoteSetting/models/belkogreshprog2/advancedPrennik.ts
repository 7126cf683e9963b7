import { threshold } from './arc.ts'
import { pageOf } from './page.ts'

export default pageOf(threshold)
