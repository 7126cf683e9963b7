import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { build, type Plugin, type Rolldown } from 'vite'

/** The oldest web views are those of early 2021. */
export const target = ['chrome88', 'safari14.1']

/**
 * Puts `ahead.ts` into a start page as its first script, and tells it which files each page needs: it asks for those of
 * the wanted one at once, not only when the router has run. Beside it lies `questions.ts` with what pages ask first.
 */
export const filesAhead = (define: Record<string, unknown>): Plugin => ({
  name: 'files-ahead',
  apply: 'build',
  async buildStart() {
    if (this.environment.name !== 'new') return
    const source = await script('new/shell/questions.ts', define)
    if (source.includes('__v_'))
      this.error('An ahead.ts brings the framework along: its requests.ts may import no more than calls')
    this.emitFile({ type: 'asset', name: 'questions.js', source })
  },
  transformIndexHtml: {
    order: 'post',
    async handler(html, { bundle = {}, chunk: entry, path }) {
      const tag = /<script[^>]+shell\/ahead\.ts"[^>]*>/.exec(html)
      if (!entry || !tag) return
      const folder = posix.dirname(path.slice(1))
      const chunks = Object.values(bundle).filter((part) => part.type === 'chunk')

      function files({ fileName, imports, viteMetadata }: Rolldown.OutputChunk, found = new Set<string>()) {
        if (found.has(fileName) || [entry!.fileName, ...entry!.imports].includes(fileName)) return found
        found.add(fileName)
        for (const name of imports) {
          const next = bundle[name] // a chunk of styles alone is gone by now
          if (next?.type === 'chunk') files(next, found)
        }
        // Last, so that a page's styles win over those of its parts.
        for (const file of viteMetadata?.importedCss ?? []) found.add(file)
        return found
      }

      const questions = posix.relative(
        folder,
        Object.keys(bundle).find((name) => name.includes('/questions-'))!,
      )
      const names: string[] = []
      const numberOf = (file: string) => (names.includes(file) ? names.indexOf(file) : names.push(file) - 1)
      const pages: Record<string, number[]> = {}
      for (const routes of chunks.filter(({ facadeModuleId }) => facadeModuleId?.endsWith('/routes.ts'))) {
        const table = routes.facadeModuleId!
        const area = posix.dirname(table)
        const ahead = existsSync(`${area}/ahead.ts`) ? readFileSync(`${area}/ahead.ts`, 'utf8') : ''
        for (const [, route, page] of readFileSync(table, 'utf8').matchAll(routeAndPage)) {
          const chunk = chunks.find(({ moduleIds }) => moduleIds.includes(posix.join(area, page!)))
          if (!chunk) continue
          // The list comes with every page. Only those that ask ahead, which are opened first, have all their files in it.
          const asks = ahead.includes(`'${route}'`)
          const needed = asks ? [...files(chunk), ...files(routes)] : [chunk.fileName, routes.fileName]
          pages[route!] = [
            `/${posix.relative('', table)}`,
            ...(asks ? [questions] : []),
            ...needed.map((file) => posix.relative(folder, file)),
          ].map(numberOf)
        }
      }
      const known = JSON.stringify({ names, pages, questions })
      const code = await script(`${folder}/shell/ahead.ts`, { ...define, 'import.meta.env.FILES': known })
      return html.replace(tag[0], () => `<script>${code}`)
    },
  },
})

/**
 * What the app starts with is one file, and what every sixth page needs is another. On its own, each small part would take
 * longer to be asked for than to come. Pages about a device have a file more in common; charts, which come after the
 * figures, stay apart.
 */
export function joined(folder: string): Rolldown.CodeSplittingOptions {
  const tables = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) => file.endsWith('routes.ts'))
  const pages = tables.flatMap((file) => [...readFileSync(`${folder}/${file}`, 'utf8').matchAll(routeAndPage)]).length
  const minShareCount = Math.ceil(pages / 6)
  return {
    groups: [
      { name: 'app', tags: ['$initial'], priority: 3 },
      { name: 'icons', test: /@lucide/, minShareCount: 2, priority: 2 },
      { name: 'common', test: /^(?!.*\/(charts|device)\/)/, minShareCount, priority: 1 },
      { name: 'device', test: /\/device\//, minShareCount },
    ],
  }
}

/** A module as a plain script with all that it needs: modules would have to wait for their turn. */
async function script(input: string, define: Record<string, unknown>) {
  const rolldownOptions = { input, output: { format: 'iife' } } as const
  const built = await build({
    configFile: false,
    logLevel: 'warn',
    define,
    build: { write: false, target, rolldownOptions },
  })
  return (built as Rolldown.RolldownOutput).output[0].code.trim()
}

const routeAndPage = /path: '(\/[^']+)'(?:(?!path:)[^])*?import\('([^']+)'\)/g
