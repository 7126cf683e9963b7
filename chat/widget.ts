import { settings } from '../base/settings.ts'

/** The function `zE` from the chat service's script. */
type Messenger = (
  area: 'messenger',
  action: 'open' | 'loginUser',
  login?: (done: (token: string) => void) => void,
) => void

/** Loads the chat service's script and calls `use` with its messenger. The page says so meanwhile, and if it fails. */
export function openChat(use: (messenger: Messenger) => void) {
  const { script, key } = settings.chat
  const note = document.body.appendChild(document.createElement('p'))
  note.style.cssText = 'margin: 40vh 24px; font: 16px system-ui; text-align: center'
  note.textContent = 'Opening the chat …'
  const sorry = () => void (note.textContent = 'The chat is not available at the moment.')
  if (!script || !key) return sorry()
  const snippet = document.createElement('script')
  snippet.id = 'ze-snippet'
  snippet.src = `${script}?key=${encodeURIComponent(key)}`
  snippet.addEventListener('error', sorry)
  snippet.addEventListener('load', () => {
    note.remove()
    use((globalThis as unknown as { zE: Messenger }).zE)
  })
  document.head.append(snippet)
}
