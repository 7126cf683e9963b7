import { getDocument, PDFWorker } from 'pdfjs-dist/legacy/build/pdf.mjs'
import Worker from './pdfWorker.ts?worker'

/** A document that draws its pages. */
export async function openPdf(data: ArrayBuffer) {
  const port = new Worker()
  const opening = getDocument({ data, isEvalSupported: false, worker: PDFWorker.fromPort({ port }) })
  const close = () => void opening.destroy().finally(() => port.terminate())
  const pdf = await opening.promise.catch((error) => {
    close()
    throw error
  })

  /** As wide as the canvas is shown. The pixels of a page are drawn beside it, so that it never shows half of one. */
  async function draw(number: number, canvas: HTMLCanvasElement) {
    const page = await pdf.getPage(number)
    const scale = (canvas.clientWidth * devicePixelRatio) / page.getViewport({ scale: 1 }).width
    const viewport = page.getViewport({ scale })
    const drawn = document.createElement('canvas')
    Object.assign(drawn, { width: viewport.width, height: viewport.height })
    await page.render({ canvasContext: drawn.getContext('2d')!, viewport }).promise
    return () => {
      Object.assign(canvas, { width: drawn.width, height: drawn.height })
      canvas.getContext('2d')!.drawImage(drawn, 0, 0)
    }
  }
  return { pages: pdf.numPages, draw, close }
}
