import { bare } from '../answer.ts'
import type { Answers } from '../types.ts'

export default {
  // The app is up to date.
  'POST /app_api/sysversion/userSave': () => bare({ success: true, upFlag: 0, cancelFlag: 0 }),
} satisfies Answers
