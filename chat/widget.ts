import { settings } from '../base/settings.ts'

/** The function `zE` from the chat service's script. */
type Messenger = (
  area: 'messenger',
  action: 'open' | 'loginUser',
  login?: (done: (token: string) => void) => void,
) => void

/** Loads the chat service's script and calls `use` with its messenger. If that fails, the page says so. */
export function openChat(use: (messenger: Messenger) => void) {
  const { script, key } = settings.chat
  const sorry = () => void document.body.append('The chat is not available at the moment.')
  if (!script || !key) return sorry()
  const snippet = document.createElement('script')
  snippet.id = 'ze-snippet'
  snippet.src = `${script}?key=${encodeURIComponent(key)}`
  snippet.addEventListener('error', sorry)
  snippet.addEventListener('load', () => use((globalThis as unknown as { zE: Messenger }).zE))
  document.head.append(snippet)
}
