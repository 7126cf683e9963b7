import { section } from '../../../device/rows.ts'
import { threshold } from './arc.ts'
import reset from './superPrennik.ts'

export default [...reset, section('ArcThreshold', threshold)]
