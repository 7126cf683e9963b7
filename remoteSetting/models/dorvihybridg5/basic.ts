import { free } from '../blocks/registers.ts'
import { basicOf, languages } from '../families/storage/basic.ts'
import { dryContact } from '../families/storage/dryContact.ts'
import { has } from './common.ts'

const reg = free(500)

export default basicOf({
  languages: (at) => ({ ...languages, Italian: 6, ...(has(3)(at) && { Greek: 9 }) }),
  code: 79,
  further: reg.some(4),
  more: [dryContact([147, 148, ...reg.some(2)])],
})
