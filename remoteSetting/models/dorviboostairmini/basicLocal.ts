import basic from './basic.ts'
import { selfTest } from './common.ts'

/** Through the cloud, older devices take no self test. */
export default [...basic, selfTest(24)]
