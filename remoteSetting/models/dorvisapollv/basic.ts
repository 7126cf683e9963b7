import { has } from '../families/singlePhase/features.ts'
import { basicOf, languages } from '../families/storage/basic.ts'

export default basicOf({
  languages: (at) => ({ ...languages, Italian: 6, ...(has(3)(at) && { Greek: 9 }) }),
  code: 79,
  clock: 27,
})
