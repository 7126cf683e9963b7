/*
 * Builds the list of grid standards from the word in the nation register, so it follows the
 * device's setting.
 */
import { register as nationRegister } from '../../../remoteSetting/models/belkohybridg5/nationStandard.ts'
import { good, type Operations } from '../operation.ts'
import { standardsFrame } from '../frames.ts'

export default {
  getSafetyList: ({ registers }) => good({ result: [{ buf: standardsFrame(registers.words.get(nationRegister)) }] }),
} satisfies Operations
