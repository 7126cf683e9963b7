import { free } from '../blocks/registers.ts'
import { basicOf, languages } from '../families/storage/basic.ts'
import { dryContact } from '../families/storage/dryContact.ts'

const reg = free(500)

export default basicOf({
  languages: { ...languages, Italian: 6 },
  code: 115,
  further: reg.some(4),
  more: [dryContact(reg.some(4), reg(), reg())],
})
