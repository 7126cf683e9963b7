import './arrayAt.ts'

/** Reads PDFs in a worker, so that the page can scroll meanwhile. */
export { WorkerMessageHandler as default } from 'pdfjs-dist/legacy/build/pdf.worker.mjs'
