import { local, readJson } from '../../../base/storage.ts'
import type { ChartRecords } from '../../../components/charts/points.ts'
import { getCurrentparam } from '../../shell/address.ts'
import { getUUID } from '../../shell/fingerprint.ts'
import { server, sessionToken } from '../../shell/session.ts'
import type { LivePoints } from './requests.ts'

export interface Wish {
  command: 'LIST' | 'CURVE'
  inverterSn: string
  wifiSn: string
  /** Curves of these points in place of the powers. */
  codes?: string
}

export type Result = LivePoints | ChartRecords

export interface Reply {
  /** "COMMAND" has no data, "NO_RESPONSE" means that the device is silent. All others have data. */
  type: string
  result?: Result
}

type Heard = 'open' | 'lost' | Reply

function socketAddress() {
  const base = server() || local('apiHost')
  const user = localStorage.getItem('userId') || getCurrentparam('userId')
  return base && `${base.replace(/^http/, 'ws')}/websocket/${user}/${sessionToken(base)}/${getUUID()}`
}

/** A web view refuses some addresses at once, such as a plain one on a secure page. */
function openSocket() {
  const address = socketAddress()
  try {
    return address ? new WebSocket(address) : undefined
  } catch {} // its message would name the token
}

/** Asks for the values of a device every ten seconds, and keeps what comes until somebody listens. */
function connect({ command, ...data }: Wish) {
  const kept: Heard[] = []
  let hear = (heard: Heard): void => void kept.push(heard)
  const socket = openSocket()
  if (!socket) hear('lost')
  else {
    socket.addEventListener('open', () => {
      socket.send(JSON.stringify({ type: 2, version: 6, data, command }))
      hear('open')
    })
    socket.addEventListener('message', (event) => {
      const reply = readJson(event.data) as Reply | undefined
      if (reply) hear(reply)
    })
    socket.addEventListener('close', () => hear('lost'))
  }
  return {
    listen(listener: typeof hear) {
      hear = listener
      kept.splice(0).forEach(listener)
    },
    close() {
      hear = () => {}
      socket?.close(1000)
    },
  }
}

declare global {
  /** Asked for while the page was still being built; `lineFor` takes over. */
  var liveLine: { about: string; line: ReturnType<typeof connect> } | undefined
}

export const askAhead = (wish: Wish) =>
  void (globalThis.liveLine = { about: JSON.stringify(wish), line: connect(wish) })

export function lineFor(wish: Wish) {
  const ready = globalThis.liveLine
  globalThis.liveLine = undefined
  if (ready?.about === JSON.stringify(wish)) return ready.line
  ready?.line.close()
  return connect(wish)
}
