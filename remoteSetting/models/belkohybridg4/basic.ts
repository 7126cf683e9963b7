import { bits } from '../../../device/places.ts'
import { is } from '../../../device/rows.ts'
import { free } from '../blocks/registers.ts'
import { basicOf, languages } from '../families/storage/basic.ts'
import { dryContact } from '../families/storage/dryContact.ts'

const reg = free(500)
const speaksBrazilian = is(bits(172, 0), 1)

export default basicOf({
  languages: (at) => ({ ...languages, ...(speaksBrazilian(at) && { '=Brasil-Português': 9 }) }),
  code: 115,
  further: reg.some(4),
  more: [dryContact(reg.some(4), reg())],
})
