import vue from '@vitejs/plugin-vue'
import { readFile } from 'node:fs/promises'
import type { IncomingMessage, Server, ServerResponse } from 'node:http'
import { join } from 'node:path'
import {
  build,
  createServer,
  type Connect,
  type Plugin,
  type PreviewServer,
  type Rolldown,
  type ViteDevServer,
} from 'vite'
import { WebSocketServer } from 'ws'

type Simulator = typeof import('./server.ts')
type Load = () => Promise<Simulator>

const phonePage = '/simulator/phone/index.html'

/** Runs first in every page, so that the phone around it is there before the page's own code. */
const enter = '<script>parent !== window && parent.phone?.enter(window)</script>'

/** The phone, the cloud and the devices, behind the same port as the front ends. */
export function simulator(): Plugin {
  return {
    name: 'simulator',
    apply: (_, { command }) => command === 'serve' && !process.env.VITEST,

    configureServer(server) {
      // The one without a server of its own only loads modules for the built front ends.
      if (!server.httpServer) return
      const load: Load = () => server.ssrLoadModule('/simulator/server.ts') as Promise<Simulator>
      sit(server, load)
      server.middlewares.use(serveSources)
    },
    transformIndexHtml: { order: 'pre', handler: (html, { path }) => (path === phonePage ? html : entering(html)) },

    async configurePreviewServer(server) {
      const modules = await createServer({
        appType: 'custom',
        optimizeDeps: { noDiscovery: true },
        server: { middlewareMode: true, ws: false, watch: null },
      })
      sit(server, () => modules.ssrLoadModule('/simulator/server.ts') as Promise<Simulator>)
      server.middlewares.use(serveBuilt(server))
    },
  }
}

const entering = (html: string) => html.replace(/<head[^>]*>/, (head) => head + enter)

function sit({ middlewares, httpServer }: ViteDevServer | PreviewServer, load: Load) {
  async function answer(request: IncomingMessage, response: ServerResponse, next: Connect.NextFunction) {
    try {
      const { handle } = await load()
      if (!(await handle(request, response))) next()
    } catch (error) {
      next(error)
    }
  }
  middlewares.use((request, response, next) => {
    if (isPage(request) && !request.headers.cookie?.includes('world='))
      response.setHeader('Set-Cookie', `world=${Math.random().toString(36).slice(2, 10)}; Path=/; SameSite=Lax`)
    void answer(request, response, next)
  })
  const sockets = new WebSocketServer({ noServer: true })
  ;(httpServer as Server).on('upgrade', async (request, socket, head) => {
    if (!/^\/cloud\/\w+\/websocket\//.test(request.url ?? '')) return
    const { connect } = await load()
    sockets.handleUpgrade(request, socket, head, (opened) => connect(opened, request))
  })
}

const pathOf = (request: IncomingMessage) => request.url!.split(/[?#]/)[0]!
const isPage = (request: IncomingMessage) => /(\/|\.html)$/.test(pathOf(request))

/** In development each front end stands in its own folder; built, one opens the next below itself. */
const serveSources: Connect.NextHandleFunction = (request, response, next) => {
  if (pathOf(request).endsWith('/version.json')) return void response.end('{"version":0}')
  if (pathOf(request) === '/') request.url = phonePage
  request.url = request.url!.replace(/^\/old\/remoteSetting\//, '/remoteSetting/')
  next()
}

/** The phone is no part of what ships: it is built when it is first opened. */
function serveBuilt({ config }: PreviewServer): Connect.NextHandleFunction {
  const folder = join(config.root, config.build.outDir)
  let phone: ReturnType<typeof buildPhone> | undefined
  return async (request, response, next) => {
    const path = pathOf(request)
    if (path === '/' || path.startsWith('/assets/')) {
      phone ??= buildPhone(config.root)
      const found = (await phone).get(path === '/' ? phonePage : path)
      if (!found) return next()
      response.setHeader('Content-Type', types[path.split('.').at(-1)!] ?? 'text/html')
      return void response.end(found)
    }
    if (path === '/version.json') request.url = '/new/version.json'
    if (!isPage(request)) return next()
    const html = await readFile(join(folder, path.endsWith('/') ? `${path}index.html` : path), 'utf8').catch(() => '')
    if (!html) return next()
    response.setHeader('Content-Type', 'text/html')
    response.end(entering(html))
  }
}

const types: Record<string, string> = { js: 'text/javascript', css: 'text/css', svg: 'image/svg+xml' }

async function buildPhone(root: string) {
  const built = await build({
    root,
    configFile: false,
    logLevel: 'warn',
    plugins: [vue()],
    build: { write: false, rolldownOptions: { input: join(root, phonePage) } },
  })
  const { output } = Array.isArray(built) ? built[0]! : (built as Rolldown.RolldownOutput)
  return new Map(output.map((part) => [`/${part.fileName}`, 'code' in part ? part.code : part.source]))
}
