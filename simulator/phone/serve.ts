import vue from '@vitejs/plugin-vue'
import { join } from 'node:path'
import { build, type Connect, type Rolldown } from 'vite'

const page = '/simulator/phone/index.html'
const types: Record<string, string> = { js: 'text/javascript', css: 'text/css', html: 'text/html' }

/**
 * Builds the phone in memory, as it isn't part of the product: when it is first opened, and again after an edit. If the
 * development server served it like the pages, it would reload whenever one of them changes.
 */
export function servePhone(root: string) {
  let built: ReturnType<typeof buildPhone> | undefined
  const forget = () => void (built = undefined)
  const ready = () => (built ??= buildPhone(root))
  const handler: Connect.NextHandleFunction = async (request, response, next) => {
    const path = request.url!.split('?')[0]!
    if (path !== '/' && !path.startsWith('/assets/')) return next()
    try {
      const name = path === '/' ? page : path
      const content = (await ready()).get(name)
      response.setHeader('Content-Type', types[name.split('.').at(-1)!] ?? 'application/octet-stream')
      response.end(content)
    } catch (error) {
      forget()
      next(error)
    }
  }
  return { handler, forget, ready }
}

async function buildPhone(root: string) {
  const built = await build({
    root,
    configFile: false,
    logLevel: 'error',
    plugins: [vue()],
    build: {
      write: false,
      minify: false,
      // Reads only the icons that are used, not the whole set.
      rolldownOptions: { input: join(root, page), experimental: { lazyBarrel: true } },
    },
  })
  const { output } = (Array.isArray(built) ? built[0] : built) as Rolldown.RolldownOutput
  return new Map(output.map((part) => [`/${part.fileName}`, 'code' in part ? part.code : part.source]))
}
