import { openChat } from './widget.ts'

/** The Android app signs its user in; anywhere else the chat opens for a guest. */
const { android } = globalThis as unknown as { android?: { getZendeskJwtToken?(): string } }

openChat((messenger) => {
  if (android?.getZendeskJwtToken) messenger('messenger', 'loginUser', (done) => done(android.getZendeskJwtToken!()))
  messenger('messenger', 'open')
})
