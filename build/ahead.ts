import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { build, type Plugin, type Rolldown } from 'vite'

/** The oldest web views are those of early 2021. */
export const target = ['chrome88', 'safari14.1']

/**
 * Puts `ahead.ts` into a start page as its first script, with a list of the files that each page needs. Those of the
 * wanted page are then loaded at once, before the router runs. `questions.ts`, with the first requests of some pages,
 * becomes a file of its own.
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
          const next = bundle[name] // chunks with only styles no longer exist here
          if (next?.type === 'chunk') files(next, found)
        }
        // After those of its imports, so that the styles of a page win over those of its components.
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
          // To keep the list short, only pages with first requests, which the app opens directly, list all their files.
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
 * Joins small files, as a request for each would take longer than the loading. One file has what the app starts with,
 * another what at least every sixth page needs, a third what pages about a device share. Charts stay separate, as they
 * are loaded after the page.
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

/** Builds a module and its imports as a classic script, as browsers run modules only after the page was parsed. */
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
