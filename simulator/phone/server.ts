/*
 * Gives the phone the state of its simulated world. `/log` stays open as a stream of events, while
 * other requests get the full state as JSON. A POST applies its changes first, so its answer
 * already shows them.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { text } from 'node:stream/consumers'
import { sendJson } from '../exchange.ts'
import { devices } from '../devices/all.ts'
import { setClock } from '../home/clock.ts'
import { recommendedPages, scenesOf } from '../home/scenes.ts'
import { listPages } from '../pages.ts'
import { checkSockets } from '../stream.ts'
import type { LogEntry, World } from '../types.ts'

/** Answers the phone and its panel: pages, switches, the Wi-Fi, and the log while it is written. */
export async function phone(world: World, { pathname }: URL, request: IncomingMessage, response: ServerResponse) {
  if (pathname === '/log') return follow(world, response)
  if (request.method === 'POST') {
    const { switches, wifi, time, opened, remembered } = JSON.parse(await text(request))
    // Remembered state only fills a world that has no time yet. One that is already running keeps
    // its own.
    if (!world.time) Object.assign(world, remembered)
    // `Object.assign` skips undefined and false, so absent switches change nothing.
    Object.assign(world.switches, switches, opened && { asleep: false })
    checkSockets(world)
    // Null is a real value, the home network, so only undefined means no change.
    if (wifi !== undefined) world.wifi = wifi
    if (time || (opened && !world.time)) setClock(world, time)
  }
  const { switches, wifi, time, shift } = world
  sendJson(response, {
    pages: await listPages(),
    devices,
    scenes: [...scenesOf(world).values()].map(({ id, name, sceneCode = '' }) => {
      return { id, name, path: recommendedPages[sceneCode] ?? '/intelligent-scene/add' }
    }),
    switches,
    wifi,
    time,
    shift,
  })
}

function follow({ readers }: World, response: ServerResponse) {
  response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' })
  // Tells the browser to reconnect half a second after the stream breaks.
  response.write('retry: 500\n\n')
  const write = (entry: LogEntry) => response.write(`data: ${JSON.stringify(entry)}\n\n`)
  readers.add(write)
  // Without this, the world would go on writing to closed responses.
  response.on('close', () => readers.delete(write))
}
