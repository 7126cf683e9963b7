import { watchEffect } from 'vue'
import { bringWords, type Texts } from '../../base/words.ts'
import { local as stored } from '../../base/storage.ts'
import { cloudRegisters, localRegisters, rested, type Channel } from '../../device/channels.ts'
import { accessLevel, deviceType, edition, hyphened, onSite, withFacts } from '../../device/facts.ts'
import { openDevice, type Device } from '../../device/device.ts'
import { inHand, learn } from '../../device/inHand.ts'
import { cloudNames, localNames } from '../../device/names.ts'
import { knownOf, type Known, type Numbering } from '../../device/registers.ts'
import { numberingOf, settled } from '../../device/settled.ts'
import type { Rows, Section } from '../../device/rows.ts'
import type { Line } from '../models/line.ts'
import { granted } from './access.ts'
import { protocolOf } from './lines.ts'
import { cloudOf } from './requests.ts'

/** What a settings page is about. */
export interface Opening {
  line: Line
  local: boolean
  device: Device
  sections: Section[]
}

/** What only one line says comes with its tables, and with it all that lines have in common. */
const texts = import.meta.glob<Texts>('../models/**/*_*.json', { import: 'default' })
const bringTexts = (key: string) =>
  Promise.all(['blocks', 'families', key].map((folder) => bringWords(texts, `../models/${folder}`)))

let coming: Promise<Opening> | undefined
let opened: Opening

/**
 * What the settings name for a page. Older devices take settings by names, and of those that are guesses a deployment can
 * only say that all are right.
 */
function namedFor({ key }: Line, older: boolean): Known {
  const known = knownOf(key)
  return older && known !== true ? {} : known
}

/** Asks the device while the page and its table are still on their way. Ends when it has answered. */
export function begin(line: Line, rows: Rows | undefined, local: boolean, older = false) {
  const loading = Promise.resolve(rows?.()).then((table) => table?.default ?? [])
  const device = connect(line, local, older, loading)
  const reading = rows && device.read()
  coming = Promise.all([loading, protocolOf(line), bringTexts(line.key)]).then(([table, { order }]) => {
    const known = namedFor(line, older)
    return { line, local, device, sections: settled(table, known, numberingOf(table, known, order).unplaced) }
  })
  return Promise.resolve(reading)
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
  // Until it is read, no earlier device's counts.
  watchEffect(() => learn({ safety: line.safety && device.image.at(line.safety) }))
  return opened
}

/** The table of its page, if it has one, is still on its way. */
export function connect(line: Line, local: boolean, older = false, table: Promise<Section[]> = Promise.resolve([])) {
  const known = namedFor(line, older)
  // The settings can name the registers of its codes for the page that changes them: the hub compares with the same.
  const codes = [line.codes?.basic, line.codes?.advanced].filter((reg) => typeof reg === 'number')
  const more = [...(line.assumed ?? []), ...codes.filter((reg) => known !== true && reg in known)]
  const numbering = Promise.all([table, protocolOf(line)]).then(([rows, { order }]) =>
    numberingOf(rows, known, order, more),
  )
  // Who opened the page hears of a table that can't be loaded; here it only keeps the device from being read.
  numbering.catch(() => {})
  const channel = channelOf(line, local, older, numbering)
  const device = openDevice(line.facts ? withFacts(channel, () => line.facts!(channel.cloud)) : channel)
  device.image.load([
    [deviceType, Number(inHand().inverterType || line.types[0])],
    [accessLevel, granted()],
    [edition, Number(stored('websiteType'))],
    [onSite, Number(local)],
    [hyphened, Number(older)],
  ])
  return device
}

function channelOf(line: Line, local: boolean, older: boolean, numbering: Promise<Numbering>): Channel {
  // The device is asked while its protocol is still on its way.
  const protocol = protocolOf(line)
  const order = protocol.then(({ order }) => order)
  const names = protocol.then(({ names = {} }) => names)
  if (!local)
    return older ? cloudNames(cloudOf(1), order, names, numbering) : cloudRegisters(cloudOf(1), order, numbering)
  return rested(older ? localNames(order, names, numbering) : localRegisters(order, numbering))
}
