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

/** The texts of a line, and those that lines share, are loaded together with its tables. */
const texts = import.meta.glob<Texts>('../models/**/*_*.json', { import: 'default' })
const bringTexts = (key: string) =>
  Promise.all(['blocks', 'families', key].map((folder) => bringWords(texts, `../models/${folder}`)))

let coming: Promise<Opening> | undefined
let opened: Opening

/** What `settings.js` names for a page. Older devices take settings by names: there it can only confirm all guesses at once. */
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

/** Another page is about to open: its predecessor is no longer waited for. */
export const setOut = () => void (coming = undefined)

/** Waits for the table of the page that is about to open. */
export async function arrive() {
  const awaited = coming
  const opening = await awaited
  if (opening && awaited === coming) opened = opening
}

/** What the open page is about, for the page and its components. */
export function useOpening() {
  const { line, device } = opened
  // Empty until it is read, so that nothing uses the standard of an earlier device.
  watchEffect(() => learn({ safety: line.safety && device.image.at(line.safety) }))
  return opened
}

/** Connects to a device of a line. The table of its page may still be loading. */
export function connect(line: Line, local: boolean, older = false, table: Promise<Section[]> = Promise.resolve([])) {
  const known = namedFor(line, older)
  // The settings can name the registers of its codes for the page that changes them: the hub compares with the same.
  const codes = [line.codes?.basic, line.codes?.advanced].filter((reg) => typeof reg === 'number')
  const more = [...(line.assumed ?? []), ...codes.filter((reg) => known !== true && reg in known)]
  const numbering = Promise.all([table, protocolOf(line)]).then(([rows, { order }]) =>
    numberingOf(rows, known, order, more),
  )
  // If the table can't be loaded, `arrive` fails and the user is told. Here the device just isn't read.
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
