import type { IncomingMessage, ServerResponse } from 'node:http'

/** Allows calls from another origin. True if the request was only the browser's question whether it may call. */
export function allowOrigin(request: IncomingMessage, response: ServerResponse) {
  response.setHeader('Access-Control-Allow-Origin', request.headers.origin ?? '*')
  response.setHeader('Access-Control-Expose-Headers', 'crytoVer, Content-Disposition')
  response.setHeader('Vary', 'Origin')
  if (request.method !== 'OPTIONS') return false
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST')
  response.setHeader('Access-Control-Allow-Headers', request.headers['access-control-request-headers'] ?? '*')
  response.setHeader('Access-Control-Max-Age', '600')
  response.writeHead(204).end()
  return true
}

export function sendJson(response: ServerResponse, body: unknown, status = 200) {
  response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8', 'Cache-Control': 'no-store' })
  response.end(JSON.stringify(body))
}

export const formFields = (form: string) => Object.fromEntries(new URLSearchParams(form))

export const pause = (ms: number) => new Promise((done) => setTimeout(done, ms))

const lag = Number(process.env.LAG ?? 0)
/** On a bad network a request takes a while: so many milliseconds on average as the variable LAG says. */
export const underWay = async () => void (lag && (await pause(lag * (0.5 + Math.random()))))

/** Closes the connection, so that the page's request fails as without a network. */
export const hangUp = (request: IncomingMessage) => request.socket.destroy()
