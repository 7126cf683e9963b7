import { asCounted } from '../families/older/common.ts'
import advanced from './advanced.ts'

export default advanced.map(asCounted([206, 207, 208, 209, 210, 84, 85, 86, 551]))
