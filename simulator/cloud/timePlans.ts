import { bare } from '../answer.ts'
import type { Answers } from '../types.ts'

export default { 'POST /app_api/template/add': () => bare({ code: 200 }) } satisfies Answers
