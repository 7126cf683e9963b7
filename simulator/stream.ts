import type { WebSocket } from 'ws'
import { accountOf } from './accounts.ts'
import { answers } from './cloud.ts'
import type { World } from './types.ts'

const every = 10_000

interface Wish {
  type: number
  version: number
  data: Record<string, string>
  command: 'LIST' | 'CURVE' | 'STOP'
}

/** Pushes the newest figures every ten seconds, from the first wish of the page until it stops or leaves. */
export function stream(world: World, token: string, socket: WebSocket) {
  let timer: NodeJS.Timeout | undefined
  const log = (sent: unknown, answered: unknown, good: boolean) =>
    world.log({ to: 'cloud', title: 'Ten-second data', sent, answered, good, took: 0 })

  function push({ data, command }: Wish, first: boolean) {
    const { noNetwork, sessionExpired, deviceOffline, deviceSilent } = world.switches
    if (noNetwork || sessionExpired) return socket.terminate()
    if (deviceSilent) return
    const answer = answers[`${command} /websocket`]
    const query = { first: first ? '1' : '' }
    const reply =
      deviceOffline || !answer
        ? { type: 'NO_RESPONSE' }
        : { type: command, result: answer({ world, user: accountOf(token), query, body: data, headers: {} }) }
    socket.send(JSON.stringify(reply))
    log(command, reply, reply.type === command)
  }

  socket.on('message', (text) => {
    const wish: Wish = JSON.parse(String(text))
    clearInterval(timer)
    if (wish.command === 'STOP') return log('STOP', '', true)
    push(wish, true)
    timer = setInterval(push, every, wish, false)
  })
  socket.on('close', () => clearInterval(timer))
}
