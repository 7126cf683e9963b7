/*
 * Feeds one socket with live values, taken from the same table of answers as the cloud's other
 * calls. A message from the page sets what is sent and starts the timer. The open sockets of a
 * world are kept in one set under the name 'sockets', through which checkSockets can end them
 * together.
 */
import type { WebSocket } from 'ws'
import { accountOf } from './accounts.ts'
import { answers } from './cloud.ts'
import { askedAbout } from './home/asked.ts'
import type { World } from './types.ts'

const every = 10_000

interface Wish {
  type: number
  version: number
  data: Record<string, string>
  command: 'LIST' | 'CURVE' | 'STOP'
}

/** Sends the newest values every ten seconds, from the page's first message until it stops or closes. */
export function stream(world: World, token: string, socket: WebSocket) {
  let timer: NodeJS.Timeout | undefined
  const log = (sent: unknown, answered: unknown, good: boolean) =>
    world.log({ to: 'cloud', title: 'Ten-second data', sent, answered, good, took: 0 })

  function push({ data, command }: Wish, first: boolean) {
    const { deviceOffline, deviceSilent } = world.switches
    // Nothing is sent or logged, but the timer runs on, so values come again once the switch is
    // off.
    if (deviceSilent) return
    const answer = answers[`${command} /websocket`]
    const call = { world, user: accountOf(token), query: { first: first ? '1' : '' }, body: data, headers: {} }
    const isSilent = deviceOffline || !answer || !askedAbout(call).online
    const reply = isSilent ? { type: 'NO_RESPONSE' } : { type: command, result: answer(call) }
    socket.send(JSON.stringify(reply))
    log(command, reply, reply.type === command)
  }

  const open = world.keep('sockets', () => new Set<WebSocket>())
  open.add(socket)
  // Comes after the socket was added, so that one opened while the network is off is ended at
  // once.
  checkSockets(world)

  socket.on('message', (text) => {
    const wish: Wish = JSON.parse(String(text))
    // A new wish replaces the old one. Otherwise two LIST messages would leave two timers running,
    // and only the later could be stopped.
    clearInterval(timer)
    if (wish.command === 'STOP') return log('STOP', '', true)
    push(wish, true)
    timer = setInterval(push, every, wish, false)
  })
  socket.on('close', () => {
    clearInterval(timer)
    open.delete(socket)
  })
}

/** Closes all sockets when the network is off, the phone is asleep, or the session has ended. */
export function checkSockets(world: World) {
  const { noNetwork, asleep, sessionExpired } = world.switches
  if (noNetwork || asleep || sessionExpired)
    for (const socket of world.keep('sockets', () => new Set<WebSocket>())) socket.terminate()
}
