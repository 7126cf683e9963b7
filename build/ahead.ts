import { readFileSync } from 'node:fs'
import { posix } from 'node:path'
import type { Plugin, Rolldown } from 'vite'

/**
 * Tells a start page which files each of its routes needs. It can then ask for those of the wanted one at once, not only
 * when the router has run. What a page asks of the cloud before the app is there runs in the start page itself.
 */
export const filesAhead = (): Plugin => ({
  name: 'files-ahead',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(html, { bundle = {}, chunk: entry, path }) {
      if (!entry || !html.includes('routeFiles = {}')) return
      const chunks = Object.values(bundle).filter((part) => part.type === 'chunk')
      const folder = posix.dirname(path.slice(1))

      function files({ fileName, imports, viteMetadata }: Rolldown.OutputChunk, found = new Set<string>()) {
        if (found.has(fileName) || [entry!.fileName, ...entry!.imports].includes(fileName)) return found
        for (const file of [fileName, ...(viteMetadata?.importedCss ?? [])]) found.add(file)
        for (const name of imports) {
          const next = bundle[name] // a chunk of styles alone is gone by now
          if (next?.type === 'chunk') files(next, found)
        }
        return found
      }

      const names: string[] = []
      const numberOf = (file: string) => (names.includes(file) ? names.indexOf(file) : names.push(file) - 1)
      const routeFiles: Record<string, number[]> = {}
      for (const table of entry.moduleIds.filter((id) => id.endsWith('/routes.ts')))
        for (const [, route, page] of readFileSync(table, 'utf8').matchAll(routeAndPage)) {
          const chunk = chunks.find(({ facadeModuleId }) => facadeModuleId === posix.join(posix.dirname(table), page!))
          if (chunk) routeFiles[route!] = [...files(chunk)].map((file) => numberOf(posix.relative(folder, file)))
        }
      const first = chunks.find(({ facadeModuleId }) => facadeModuleId?.endsWith('/shell/ahead.ts'))!
      return html
        .replace('files = []', `files = ${JSON.stringify(names)}`)
        .replace('routeFiles = {}', `routeFiles = ${JSON.stringify(routeFiles)}`)
        .replace(/<script[^>]+shell\/ahead\.ts"[^>]*>/, () => `<script>${alone(first.code)}`)
    },
  },
})

/** A chunk that needs no other as a script of its own: a module would have to wait for its turn. */
const alone = (code: string) => `(() => {${code.replace(/export\s*\{[^}]*\};?\s*$/, '')}})()`

const routeAndPage = /path: '(\/[^']+)'(?:(?!path:)[^])*?import\('([^']+)'\)/g
