import { readFileSync } from 'node:fs'
import { posix } from 'node:path'
import type { Plugin } from 'vite'

/** Writes the service worker of a front end, with the list of the files that it keeps for offline use. */
export const offline = (folder: string, stamp: number): Plugin => ({
  name: 'offline',
  apply: 'build',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      if (this.environment.config.build.assetsDir !== `${folder}/assets`) return
      const files = Object.keys(bundle).filter((name) => /assets\/.*\.(js|css)$/.test(name))
      const kept = JSON.stringify(files.map((name) => posix.relative(folder, name)))
      const source = readFileSync(`${folder}/service-worker.js`, 'utf8')
      const head = `const files = ${kept}\nconst build = ${stamp}\n`
      this.emitFile({ type: 'asset', fileName: `${folder}/service-worker.js`, source: head + source })
    },
  },
})
