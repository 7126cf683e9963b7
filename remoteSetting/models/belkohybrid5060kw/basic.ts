import { free } from '../blocks/registers.ts'
import { basicOf, languages } from '../families/storage/basic.ts'
import { dryContact } from '../families/storage/dryContact.ts'

const reg = free(500)

export default basicOf({
  languages: { ...languages, Italian: 6 },
  code: 115,
  // Where the sisters have these, limits of the grid standard stand.
  more: [dryContact(reg.some(4), reg())],
})
