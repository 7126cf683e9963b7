import { basicOf, languages } from '../families/storage/basic.ts'
import { dryContact } from '../families/storage/dryContact.ts'

export default basicOf({
  languages: { ...languages, Italian: 6 },
  code: 115,
  more: [dryContact([500, 501, 502, 503], 504)],
})
