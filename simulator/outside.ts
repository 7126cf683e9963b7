// Replacements for pages and scripts of other servers, as the simulator works without the internet.

const chat = `
window.zE = (area, action, login) => {
  if (action === 'loginUser') return login((token) => (document.body.dataset.user = token))
  const box = document.createElement('main')
  box.style.cssText = 'font:16px system-ui;padding:30vh 24px;text-align:center;color:#17211e'
  box.textContent = 'Hello! How can we help? This chat stands in for the real one.'
  document.body.append(box)
}`

/**
 * The title goes in as raw HTML, both in the tab and as the subject of “is not part of these
 * pages”. The empty `data:` icon keeps the browser from asking the server for a favicon.
 */
const page = (title: string) => `<!doctype html>
<html lang="en">
  <head>
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <link rel="icon" href="data:," />
    <title>${title}</title>
  </head>
  <body style="margin:0;padding:38vh 24px 0;font:16px system-ui;text-align:center;color:#5d6b66;background:#f3f5f4">
    <p>${title}<br />is not part of these pages.</p>
  </body>
</html>`

export const chatScript = '/phone/chat.js'
export const storePage = '/phone/store'

/**
 * Keys are matched exactly, so a path must come without its query.
 */
const standIns: Record<string, string> = {
  [chatScript]: chat,
  [storePage]: page('The app store'),
  '/login': page('The login of the web portal'),
  '/email-verification': page('The e-mail check of the web portal'),
  '/reset-password': page('The new password of the web portal'),
}
export const standIn = (path: string) => standIns[path]
