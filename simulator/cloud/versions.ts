/*
 * Answers the version check with fixed flags, whatever the call sends.
 */
import { bare } from '../answer.ts'
import type { Answers } from '../types.ts'

export default {
  // No update is available.
  'POST /app_api/sysversion/userSave': () => bare({ success: true, upFlag: 0, cancelFlag: 0 }),
} satisfies Answers
