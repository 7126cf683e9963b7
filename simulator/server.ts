import type { IncomingMessage, ServerResponse } from 'node:http'
import type { WebSocket } from 'ws'
import { cipher } from './cipher.ts'
import { cloud } from './cloud.ts'
import { device } from './devices/device.ts'
import { standIn } from './outside.ts'
import { phone } from './phone/server.ts'
import { settingsFor, shipped } from './settings.ts'
import { stream } from './stream.ts'
import { worldOf } from './worlds.ts'

const secret = cipher(shipped.cipherKey, shipped.cipherVector)

/** Answers requests to the phone, the cloud and the devices. False if the request is for a front end. */
export async function handle(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
  const host = request.headers.host ?? ''
  const url = new URL(request.url!, `http://${host}`)
  const [, area, name = '', ...rest] = url.pathname.split('/')
  const script = url.pathname.endsWith('/settings.js') && settingsFor(worldOfBrowser(request), host)
  const text = script || standIn(url.pathname)
  if (text) {
    const type = text.startsWith('<') ? 'text/html' : 'text/javascript'
    response.writeHead(200, { 'Content-Type': type, 'Cache-Control': 'no-store' }).end(text)
    return true
  }
  const service = { cloud, device, phone }[area!]
  // A GET of /device/ is for the source folder of this name, as devices only take POST requests.
  if (!service || (service === device && request.method === 'GET')) return false
  url.pathname = `/${rest.join('/')}`
  await service(worldOf(name), url, request, response, secret)
  return true
}

const worldOfBrowser = (request: IncomingMessage) => /\bworld=(\w+)/.exec(request.headers.cookie ?? '')?.[1] ?? 'first'

/** The ten-second socket: /cloud/<world>/websocket/<user id>/<token>/<fingerprint>. */
export function connect(socket: WebSocket, request: IncomingMessage) {
  const [, , world, , , token] = request.url!.split('/')
  stream(worldOf(world!), token!, socket)
}
