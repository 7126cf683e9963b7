import { basicOf, languages } from '../families/storage/basic.ts'
import { feature } from './common.ts'

const hasGreek = feature(3)

export default basicOf({
  languages: (at) => ({ ...languages, Italian: 6, ...(hasGreek(at) && { Greek: 9 }) }),
  code: 79,
  clock: 27,
})
