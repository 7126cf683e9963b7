import { basicOf } from '../families/singlePhase/basic.ts'
import { languages } from '../families/storage/basic.ts'

export default basicOf(languages)
