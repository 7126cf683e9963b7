import { basicOf } from '../families/singlePhase/basic.ts'
import { has } from '../families/singlePhase/features.ts'
import { languages } from '../families/storage/basic.ts'

export default basicOf((at) => ({ ...languages, Italian: 6, ...(has(3)(at) && { Greek: 9 }) }))
