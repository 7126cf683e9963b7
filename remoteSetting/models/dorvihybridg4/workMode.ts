import { checkedOnOwnPage } from '../blocks/workModeCheck.ts'
import { workModeWith } from './hub.ts'

export default workModeWith(checkedOnOwnPage)
