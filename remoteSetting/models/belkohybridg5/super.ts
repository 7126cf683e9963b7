/*
 * Offers the arc sensitivity in register 261, on devices where `has(2)` holds.
 */
import { arcSensitivity } from '../blocks/arc.ts'
import { has } from '../families/threePhase/advanced.ts'

export default [arcSensitivity(261, has(2))]
