let scale = 0

/** By how much the phone enlarges texts, as its user may have set it. */
export function textScale(): number {
  if (scale) return scale
  const probe = document.body.appendChild(document.createElement('span'))
  probe.textContent = 'M'
  probe.style.cssText = 'position: absolute; visibility: hidden; font-size: 100px; line-height: 1'
  scale = Math.max(1, probe.offsetHeight / 100)
  probe.remove()
  return scale
}
