import type { IncomingMessage, ServerResponse } from 'node:http'
import { allowOrigin, bodyText } from '../exchange.ts'
import type { World } from '../types.ts'

export async function device(_world: World, _url: URL, request: IncomingMessage, response: ServerResponse) {
  if (allowOrigin(request, response)) return
  await bodyText(request)
  response.end('N')
}
