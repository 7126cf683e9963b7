/*
 * Serves a fixed list of service contacts and a short PDF guide built on request.
 */
import { bare, file } from '../answer.ts'
import { pdfOf } from '../home/documents.ts'
import type { Answers } from '../types.ts'

/**
 * The second contact has no telphone field, so a page must cope without one.
 */
const contacts = [
  { id: '1', firmName: 'Vexara Service', type: '1', telphone: '+49 89 1234567', email: 'service@vexara.example' },
  { id: '2', firmName: 'Sunny Roofs', type: '2', email: 'hello@sunnyroofs.example' },
]

export default {
  'POST /app_api/sercontact/list': () => bare({ code: 200, data: contacts }),
  'GET /documents/guide.pdf': () =>
    file('guide.pdf', 'application/pdf', pdfOf('First steps with your inverter', 'What its lights mean')),
} satisfies Answers
