function draw(text: string): string {
  const canvas = document.createElement('canvas')
  const pen = canvas.getContext('2d', { willReadFrequently: true })!
  pen.fillStyle = '#f60'
  pen.fillRect(125, 1, 62, 20)
  // Only a text needs its font, which takes a while to be found.
  if (text) {
    pen.font = "14px 'Arial'"
    pen.textBaseline = 'top'
    pen.fillStyle = '#069'
    pen.fillText(text, 2, 15)
    pen.fillStyle = 'rgba(102, 204, 0, 0.7)'
    pen.fillText(text, 4, 17)
  }
  // The checksum of the picture's last block of data differs between phones, and hardly ever on one.
  const picture = atob(canvas.toDataURL().replace('data:image/png;base64,', ''))
  return Array.from(picture.slice(-16, -12), (letter) => letter.charCodeAt(0).toString(16).padStart(2, '0')).join('')
}

/** Eight hex digits that stand for this phone and a text. Each text is drawn once on a phone: that holds up a page. */
export function getUUID(text = ''): string {
  const key = `fingerprint ${text}`
  const known = localStorage.getItem(key)
  if (known) return known
  const drawn = draw(text)
  localStorage.setItem(key, drawn)
  return drawn
}
