import { bits } from '../../../device/places.ts'
import { disabled } from '../../../device/rows.ts'
import { basicOf, modes } from '../families/economic/basic.ts'

const hasGenerator = bits(90, 6)

export default basicOf({
  // The generator starts this one by itself.
  modes: (at) => (hasGenerator.read(at) ? { ...modes, generateorMode: disabled(15) } : modes),
})
