import { number, section } from '../../../device/rows.ts'
import { clockSection } from '../families/older/common.ts'
import { address } from './protocol.ts'

export default [clockSection, section('=Comm address', [number('=Comm address', address, '1 ~ 255')])]
