function draw(text: string): string {
  const canvas = document.createElement('canvas')
  const pen = canvas.getContext('2d', { willReadFrequently: true })!
  pen.fillStyle = '#f60'
  pen.fillRect(125, 1, 62, 20)
  // Without a text no font has to be loaded, which takes a while.
  if (text) {
    pen.font = "14px 'Arial'"
    pen.textBaseline = 'top'
    pen.fillStyle = '#069'
    pen.fillText(text, 2, 15)
    pen.fillStyle = 'rgba(102, 204, 0, 0.7)'
    pen.fillText(text, 4, 17)
  }
  // The checksum at the end of the picture's data differs from phone to phone, and stays the same on one.
  const picture = atob(canvas.toDataURL().replace('data:image/png;base64,', ''))
  return Array.from(picture.slice(-16, -12), (letter) => letter.charCodeAt(0).toString(16).padStart(2, '0')).join('')
}

/** Eight hex digits that identify this phone, different for each text. They are kept, as drawing them takes time. */
export function getUUID(text = ''): string {
  const key = `fingerprint ${text}`
  const known = localStorage.getItem(key)
  if (known) return known
  const drawn = draw(text)
  localStorage.setItem(key, drawn)
  return drawn
}
