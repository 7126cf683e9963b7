/** Stands in for the outside chat service, which nothing here may load. It runs in the page, as that service does. */
export const chatWidget = `
window.zE = (area, action, login) => {
  if (action === 'loginUser') return login((token) => (document.body.dataset.user = token))
  const box = document.createElement('main')
  box.style.cssText = 'font:16px system-ui;padding:30vh 24px;text-align:center;color:#17211e'
  box.textContent = 'Hello! How can we help? This chat stands in for the real one.'
  document.body.append(box)
}`
