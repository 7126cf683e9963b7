import { watchEffect } from 'vue'
import { pause } from '../../base/poll.ts'
import { keep } from '../../base/storage.ts'
import { cloudNames, cloudRegisters, localNames, localRegisters, type Channel } from '../../device/channels.ts'
import { openDevice, type Device } from '../../device/device.ts'
import type { Rows, Section } from '../../device/rows.ts'
import type { Line } from '../models/line.ts'
import { protocolOf } from './lines.ts'
import { cloud } from './requests.ts'

/** What a settings page is about. */
export interface Opening {
  line: Line
  local: boolean
  device: Device
  sections: Section[]
}

let coming: Promise<Opening> | undefined
let opened: Opening

/** Asks the device while the page and its table are still on their way. */
export function begin(line: Line, rows: Rows | undefined, local: boolean, older = false) {
  const device = connect(line, local, older)
  if (rows) void device.read()
  coming = Promise.resolve(rows?.()).then((table) => ({ line, local, device, sections: table?.default ?? [] }))
}

/** Whoever sets out for another page waits no longer for the last one. */
export const setOut = () => void (coming = undefined)

/** A page is built once its table is there. */
export async function arrive() {
  const awaited = coming
  const opening = await awaited
  if (opening && awaited === coming) opened = opening
}

/** For the page that was just opened, and the parts of it that need more than their row. */
export function useOpening() {
  const { line, device } = opened
  watchEffect(() => {
    const code = line.safety === undefined ? undefined : device.image.at(line.safety)
    if (code !== undefined) keep(sessionStorage, { safety: code })
  })
  return opened
}

export const connect = (line: Line, local: boolean, older = false) => openDevice(channelOf(line, local, older))

function channelOf(line: Line, local: boolean, older: boolean): Channel {
  // The device is asked while its protocol is still on its way.
  const protocol = protocolOf(line)
  const order = protocol.then(({ order }) => order)
  const names = protocol.then(({ names = {} }) => names)
  if (!local) return older ? cloudNames(cloud, order, names) : cloudRegisters(cloud, order)
  const channel = older ? localNames(order, names) : localRegisters(order)
  let rested: Promise<void> | undefined
  // The device's own service needs a moment between two pages.
  return { ...channel, read: () => (rested ??= pause(1000)).then(channel.read) }
}
