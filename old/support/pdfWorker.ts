/** Reads documents beside the page, which goes on scrolling meanwhile. */
export { WorkerMessageHandler as default } from 'pdfjs-dist/legacy/build/pdf.worker.mjs'
