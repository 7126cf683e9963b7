import type { AccessoryPage } from '../../accessories/accessory.ts'
import type { Line } from '../../remoteSetting/models/line.ts'
import { lines } from '../../remoteSetting/shell/lines.ts'
import { device, type Device, type Dongle } from './define.ts'
import { devices as listed } from './list.ts'

/** The pages of each accessory. */
export const accessories = import.meta.glob<AccessoryPage[]>('../../accessories/*/pages.ts', {
  eager: true,
  import: 'default',
})

/** Makes a device for types that have pages, but no device in the list. */
function made(name: string, category: number, types: number[], dongle: Dongle = {}): Device[] {
  const isDirect = Boolean(dongle.direct)
  const fits = (one: Device) =>
    one.category === category && types.includes(one.type) && Boolean(one.dongle.direct) === isDirect
  if (listed.some(fits)) return []
  const number = `${category}${String(types[0]).padStart(3, '0')}${isDirect ? 'A' : 'B'}`
  return [device(name, types[0]!, `NN${number}01 WFNN${number}`, { category, dongle })]
}

const isBuilt = ({ pages, workMode }: Line) => workMode || Object.values(pages).some(Boolean)

/** The devices of a line. Lines with pages in "PT" also get an older device, for the pages without it. */
const ofLine = (line: Line) => [
  ...made(line.name, 1, line.types),
  ...('basicPT' in line.pages ? made(`${line.name}, oldest dongle`, 1, line.types, { mute: true, direct: true }) : []),
]

const kinds = Object.entries(accessories).flatMap(([file, pages]) =>
  [...new Set(pages.map(({ of }) => of))].map(({ category, types }) => ({
    name: `${file.split('/').at(-2)}, type ${types[0]}`,
    category,
    types,
  })),
)

export const devices = [
  ...listed,
  ...lines.filter(isBuilt).flatMap(ofLine),
  ...kinds.flatMap(({ name, category, types }) => made(name, category, types)),
]

export const deviceOf = (serial: string | null | undefined) =>
  devices.find(({ sn, wsn }) => sn === serial || wsn === serial)
