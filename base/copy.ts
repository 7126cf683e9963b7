/** Puts a text on the clipboard. Its newer interface wants a secure page, which a device's own Wi-Fi can't give. */
export function copyText(text: string) {
  const field = document.body.appendChild(document.createElement('textarea'))
  field.value = text
  field.style.cssText = 'position: fixed; opacity: 0'
  field.select()
  const isCopied = document.execCommand('copy')
  field.remove()
  return isCopied
}
