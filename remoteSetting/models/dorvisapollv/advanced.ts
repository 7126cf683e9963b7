import type { Section } from '../../../device/rows.ts'

/** The maker keeps no settings for itself on this line. */
export default [] as Section[]
