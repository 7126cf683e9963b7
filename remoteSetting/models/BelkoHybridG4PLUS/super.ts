/*
 * Offers the arc sensitivity at register 277, on the condition has(5).
 */
import { arcSensitivity } from '../blocks/arc.ts'
import { has } from '../families/threePhase/advanced.ts'

export default [arcSensitivity(277, has(5))]
