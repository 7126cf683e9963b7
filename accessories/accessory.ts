import { shallowRef } from 'vue'
import { local as stored } from '../base/storage.ts'
import { bringWords, type Texts } from '../base/words.ts'
import { cloudRegisters, localRegisters, rested, type Cloud } from '../device/channels.ts'
import type { Order } from '../device/order.ts'
import { edition, onSite, withFacts, type Facts } from '../device/facts.ts'
import { openDevice, type Device } from '../device/device.ts'
import { knownOf } from '../device/registers.ts'
import { numberingOf, settled } from '../device/settled.ts'
import { atOnce, sent, type Condition, type Row, type Rows, type Section } from '../device/rows.ts'
import type { Words } from '../device/places.ts'

/** A kind of charger or box. */
export interface Accessory {
  /** Its number in the cloud, if it has one. */
  deviceType?: number
  category: number
  types: number[]
  order: Order
  /** Kinds of rows that are sent through the cloud without the device type. */
  untyped?: Row['kind'][]
  facts?: (cloud: Cloud | undefined) => Promise<Facts>
  /** On site it needs a moment between two pages. */
  rests?: true
}

export interface AccessoryPage {
  path: string
  local?: true
  title: string
  back?: string
  of: Accessory
  rows: Rows
  /** While this holds, nothing can be changed. */
  closed?: { when: Condition; text: string }
  /** Redirects some devices to another page. */
  instead?: (at: Words) => string | undefined
}

/** Where the settings of an accessory begin. */
export interface AccessoryMenu {
  path: string
  local?: true
  title: string
  of: Accessory
  ways: Way[]
  /** Redirects some devices to another menu. */
  instead?: (at: Words) => string | undefined
}
export interface Way {
  title: string
  to: string
  /** It needs the code of the advanced settings. */
  coded?: true
  /** While this holds, it is disabled. */
  shut?: { when: Condition; text: string }
}

/** What differs between the front ends. */
export interface Front {
  cloud?: (of: Accessory) => Cloud
  leave(local: boolean, of: Accessory): void
  /** More facts for its pages. */
  facts?: Facts
  /** Other paths of menus, by the usual ones. */
  renamed?: Record<string, string>
}

/** The texts of an accessory stand beside its tables. */
const texts = import.meta.glob<Texts>('./*/*.json', { import: 'default' })

export interface Opening {
  device: Device
  sections: Section[]
}
export const opened = shallowRef<Opening>()
let coming: Promise<unknown> | undefined

export const bringOwnWords = (folder: string) => bringWords(texts, `./${folder}`)

const asSent = (rows: Section[], { untyped = [] }: Accessory) =>
  rows.map((section) => ({
    ...section,
    rows: section.rows.map((row) => (untyped.includes(row.kind) ? sent({ ...row.manner, untyped: true }, row) : row)),
  }))

/** `folder` is the name under which the settings list its registers. */
export async function open(
  { of, local, rows }: Pick<AccessoryPage, 'of' | 'local' | 'rows'>,
  front: Front,
  folder: string,
) {
  const cloud = local ? undefined : front.cloud?.(of)
  const known = knownOf(folder)
  const loading = rows()
  coming = loading
  const numbering = loading.then((table) => numberingOf(table.default, known, of.order))
  numbering.catch(() => {})
  const plain = cloud ? cloudRegisters(cloud, of.order, numbering) : localRegisters(of.order, numbering)
  const channel = of.facts ? withFacts(plain, () => of.facts!(cloud)) : plain
  const device = openDevice(of.rests && !cloud ? rested(channel) : channel)
  device.image.load([[edition, Number(stored('websiteType'))], [onSite, Number(!!local)], ...(front.facts ?? [])])
  void device.read()
  const [{ default: table }, { unplaced }] = await Promise.all([loading, numbering, bringOwnWords(folder)])
  // Someone may have gone on to another page by now.
  if (coming === loading) opened.value = { device, sections: settled(asSent(table, of), known, unplaced).map(atOnce) }
}
