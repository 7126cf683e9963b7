/// <reference types="vite/client" />

/** When this build was made, in milliseconds: compared with the server's version.json. */
declare const __BUILD__: number

interface ImportMetaEnv {
  /** The languages that the new front end speaks. */
  readonly CATALOGS: string[]
  /** What its start page knows of the build: the files that each page needs, by their numbers. */
  readonly FILES?: { names: string[]; pages: Record<string, number[]>; questions: string }
}

declare module 'pdfjs-dist/legacy/build/pdf.worker.mjs' {
  export const WorkerMessageHandler: object
}
