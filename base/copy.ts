/** Copies a text to the clipboard. `navigator.clipboard` needs HTTPS, which a device's own Wi-Fi doesn't have. */
export function copyText(text: string) {
  const field = document.body.appendChild(document.createElement('textarea'))
  field.value = text
  field.style.cssText = 'position: fixed; opacity: 0'
  field.select()
  const isCopied = document.execCommand('copy')
  field.remove()
  return isCopied
}
