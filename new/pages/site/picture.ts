const styles = () =>
  [...document.styleSheets].flatMap(({ cssRules }) => [...cssRules].map(({ cssText }) => cssText)).join('\n')

/**
 * A part of the page as a picture, a data address. The browser itself draws it once more, with the styles of the page;
 * pictures in it must be drawings of the page, not files. `above` leaves room at its head.
 */
export async function pictureOf(part: HTMLElement, above = 0): Promise<string> {
  const { body } = document.implementation.createHTMLDocument()
  body.append(document.createElement('style'), part.cloneNode(true))
  body.firstElementChild!.textContent = `${styles()} body { padding-top: ${above}px }`

  const [width, height] = [part.offsetWidth, part.offsetHeight + above]
  const markup = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><foreignObject width="100%" height="100%">${new XMLSerializer().serializeToString(body)}</foreignObject></svg>`
  const drawing = new Image()
  // Other kinds of address would keep the canvas from being read.
  drawing.src = `data:image/svg+xml,${encodeURIComponent(markup)}`
  await drawing.decode()

  const sharpness = Math.max(2, devicePixelRatio)
  const canvas = document.createElement('canvas')
  canvas.width = width * sharpness
  canvas.height = height * sharpness
  canvas.getContext('2d')!.drawImage(drawing, 0, 0, canvas.width, canvas.height)
  return canvas.toDataURL()
}
