/*
 * Takes the economic basic page with all its defaults.
 */
import { basicOf } from '../families/economic/basic.ts'

export default basicOf()
