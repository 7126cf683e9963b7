/*
 * Builds the family's basic page, with one more language if bit 0 of register 172 is 1.
 */
import { bits } from '../../../device/places.ts'
import { is } from '../../../device/rows.ts'
import { languages } from '../families/storage/basic.ts'
import { basicOf } from '../families/threePhase/basic.ts'

const speaksBrazilian = is(bits(172, 0), 1)

/**
 * Spreading `false` adds no key, so without the bit the list is just the shared one.
 */
export default basicOf((at) => ({ ...languages, ...(speaksBrazilian(at) && { '=Brasil-Português': 9 }) }))
