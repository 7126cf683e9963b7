import { local, session } from '../../base/storage.ts'
import { bytesIn } from '../../device/frames.ts'
import { localPost } from '../../device/local.ts'
import { nationStandards } from '../../device/nationStandards.ts'

export interface Offer {
  /** Nation in the high byte, its standard in the low one. */
  codes: number[]
  current?: number
}

const currentAt = 50
const firstAt = 56
const checksum = 2

/** Both numbers in one, where they fit: there are none above. */
const codeOf = ([nation, nationHigh, standard, standardHigh]: number[]) =>
  nationHigh || standardHigh ? undefined : 256 * nation! + standard!

/** As the device sorts its list: byte by byte. */
function isBefore(one: number[], other: number[]) {
  const place = one.findIndex((byte, index) => byte !== other[index])
  return place >= 0 && one[place]! < other[place]!
}

/** What an inverter offers, with the standard that it follows now, by nations in the order in which they come. */
export function offerIn(frame: unknown): Offer {
  const bytes = [...bytesIn(frame)]
  if (bytes.length < firstAt + checksum) return { codes: [] }
  const current = bytes.slice(currentAt, currentAt + 4)
  const entries: number[][] = []
  for (let at = firstAt; at + 4 <= bytes.length - checksum; at += 4) entries.push(bytes.slice(at, at + 4))
  const next = entries.findIndex((entry) => !isBefore(entry, current))
  entries.splice(next < 0 ? entries.length : next, 0, current)

  const codes = entries.map(codeOf).filter((code) => code !== undefined)
  const nations = codes.map((code) => code >> 8)
  const inOrder = codes.sort((one, other) => nations.indexOf(one >> 8) - nations.indexOf(other >> 8))
  return { codes: [...new Set(inOrder)], current: codeOf(current) }
}

/** Some inverters have no list of their own. They accept all standards that we know. */
const hasNone = () => ['0', ''].includes(sessionStorage.getItem('newSafety')!)

/** Rejects when the dongle doesn't answer. */
export async function askNationStandards(): Promise<Offer> {
  if (hasNone()) return { codes: Object.values(nationStandards) }
  const Data = JSON.stringify({ InverterSN: [local('sn')] })
  const reply = await localPost({ optType: 'getSafetyList', pwd: session('bdPwd'), Data })
  const { code, data } = (reply ?? {}) as { code?: number; data?: { result?: { buf?: string }[] } }
  return offerIn(Number(code) === 200 ? data?.result?.[0]?.buf : '')
}
