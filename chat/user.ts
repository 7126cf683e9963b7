import { openChat } from './widget.ts'

/** Set by the Android app, which logs its user in. Elsewhere the chat opens for a guest. */
const { android } = globalThis as unknown as { android?: { getZendeskJwtToken?(): string } }

openChat((messenger) => {
  if (android?.getZendeskJwtToken) messenger('messenger', 'loginUser', (done) => done(android.getZendeskJwtToken!()))
  messenger('messenger', 'open')
})
