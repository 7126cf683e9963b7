import './arrayAt.ts'
import { getDocument, PDFWorker } from 'pdfjs-dist/legacy/build/pdf.mjs'
import Worker from './pdfWorker.ts?worker'

/** Opens a PDF, whose pages can then be drawn. */
export async function openPdf(data: ArrayBuffer) {
  const port = new Worker()
  const opening = getDocument({ data, isEvalSupported: false, worker: PDFWorker.fromPort({ port }) })
  const close = () => void opening.destroy().finally(() => port.terminate())
  const pdf = await opening.promise.catch((error) => {
    close()
    throw error
  })

  /** Draws a page as wide as the canvas, but on a hidden one. The returned function shows it when it is complete. */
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
