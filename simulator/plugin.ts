import { readFile } from 'node:fs/promises'
import type { IncomingMessage, Server, ServerResponse } from 'node:http'
import { join } from 'node:path'
import { createServer, type Connect, type Plugin, type PreviewServer, type ViteDevServer } from 'vite'
import { WebSocketServer } from 'ws'
import { servePhone } from './phone/serve.ts'

type Simulator = typeof import('./server.ts')
type Load = () => Promise<Simulator>

/** Paths that the simulator answers. All others belong to the front ends. */
const asked = /^\/(cloud|device|phone)\/|^\/(login|email-verification|reset-password)$|\/settings\.js$/

/** The first script of every page. It makes the frame the phone's web view, before the page's own code runs. */
const enter = '<script>parent !== window && parent.phone?.enter(window)</script>'
const entering = (html: string) => html.replace(/<head[^>]*>/, (head) => head + enter)

/** The phone, the cloud and the devices, behind the same port as the front ends. */
export function simulator(): Plugin {
  return {
    name: 'simulator',
    apply: (_, { command }) => command === 'serve' && !process.env.VITEST,
    transformIndexHtml: { order: 'pre', handler: entering },

    configureServer(server) {
      // The server that `vite preview` starts below, only to load modules, has no httpServer.
      if (!server.httpServer) return
      const phone = serveSimulator(server, () => server.ssrLoadModule('/simulator/server.ts') as Promise<Simulator>)
      server.watcher.on('change', (file) => file.includes('/simulator/') && phone.forget())
      server.middlewares.use(findSources)
    },

    async configurePreviewServer(server) {
      const modules = await createServer({
        appType: 'custom',
        optimizeDeps: { noDiscovery: true },
        server: { middlewareMode: true, ws: false, watch: null },
      })
      serveSimulator(server, () => modules.ssrLoadModule('/simulator/server.ts') as Promise<Simulator>)
      server.middlewares.use(findBuilt(join(server.config.root, server.config.build.outDir)))
    },
  }
}

function serveSimulator({ config, middlewares, httpServer }: ViteDevServer | PreviewServer, load: Load) {
  async function answer(request: IncomingMessage, response: ServerResponse, next: Connect.NextFunction) {
    try {
      const { handle } = await load()
      if (!(await handle(request, response))) next()
    } catch (error) {
      next(error)
    }
  }
  const phone = servePhone(config.root)
  middlewares.use((request, response, next) => {
    // Browsers ask for this icon when a page has none.
    if (pathOf(request) === '/favicon.ico') return void response.writeHead(204).end()
    if (asked.test(pathOf(request))) return void answer(request, response, next)
    if (isPage(request) && !request.headers.cookie?.includes('world='))
      response.setHeader('Set-Cookie', `world=${Math.random().toString(36).slice(2, 10)}; Path=/; SameSite=Lax`)
    phone.handler(request, response, next)
  })
  // Built in advance, so that the first page needn't wait.
  phone
    .ready()
    .then(load)
    .catch((error) => config.logger.error(String(error)))

  const sockets = new WebSocketServer({ noServer: true })
  ;(httpServer as Server).on('upgrade', async (request, socket, head) => {
    if (!/^\/cloud\/\w+\/websocket\//.test(request.url ?? '')) return
    const { connect } = await load()
    sockets.handleUpgrade(request, socket, head, (opened) => connect(opened, request))
  })
  return phone
}

const pathOf = (request: IncomingMessage) => request.url!.split(/[?#]/)[0]!
const isPage = (request: IncomingMessage) => /(\/|\.html)$/.test(pathOf(request))

/** In a build, the remote settings are in old/. In development, requests for them are sent to their sources. */
const findSources: Connect.NextHandleFunction = (request, response, next) => {
  if (pathOf(request).endsWith('/version.json')) return void response.end('{"version":0}')
  request.originalUrl = request.url = request.url!.replace(/^\/old\/remoteSetting\//, '/remoteSetting/')
  next()
}

const findBuilt =
  (folder: string): Connect.NextHandleFunction =>
  async (request, response, next) => {
    const path = pathOf(request)
    if (path === '/version.json') request.url = '/new/version.json'
    if (!isPage(request)) return next()
    const html = await readFile(join(folder, path.endsWith('/') ? `${path}index.html` : path), 'utf8').catch(() => '')
    if (!html) return next()
    response.setHeader('Content-Type', 'text/html')
    response.end(entering(html))
  }
