import { known, local, session } from '../../base/storage.ts'
import type { Cloud } from '../../device/channels.ts'
import { localPost } from '../../device/local.ts'
import { bits } from '../../device/places.ts'
import { knownOf } from '../../device/registers.ts'
import { hyphened, ownFacts, type Facts } from '../../device/facts.ts'

export const state = ownFacts + 0
/** What it is rated at: in kW on site, as a code of its own in the cloud. */
export const power = ownFacts + 1
export const pile = ownFacts + 2
export const flags = ownFacts + 3
export const japanese = ownFacts + 4
export const screen = ownFacts + 5
/** Of the first generation: 0 for a family, 1 for operators, 2 for both. */
export const purpose = ownFacts + 6
/** 0 is a charger with three phases. */
export const phase = ownFacts + 7
/** Whether it holds its cable just now. */
export const lock = ownFacts + 8
/** 1 when its dongle can hide the name of its network. */
export const version = ownFacts + 9
export const flag = (bit: number) => bits(flags, bit).read

export interface Live {
  Data: number[]
  Information: (number | string)[]
  type?: number
  QRContent?: string
}
interface Detail {
  cpState?: number
  typePower?: number
  typePhase?: number
  pileType?: number
  evChargerType?: number
  evChargerAttribute?: number
  typeScreen?: number
  lockStatus?: boolean
  iChargerVer?: number
}

/** Facts from the cloud's record of the charger, or from its live data on its own Wi-Fi. Missing ones stay unknown. */
const factsOf = (inCloud: (detail: Detail) => unknown[][], onSite: (live: Live) => unknown[][]) =>
  async function facts(cloud: Cloud | undefined): Promise<Facts> {
    const told = cloud ? inCloud(await detailOf(cloud)) : onSite(await liveData())
    return told
      .filter(([, value]) => value !== undefined && value !== null)
      .map(([fact, value]) => [Number(fact), Number(value)])
  }

const asked = ({ device: { tokenId, inverterSn } }: Cloud) => ({
  tokenId,
  siteId: known('siteId'),
  pileSn: inverterSn,
  lang: local('lang') || 'en_US',
})
const detailOf = (cloud: Cloud) => cloud.post('/devchargepile/getFlowChartData', asked(cloud)) as Promise<Detail>
/** What the overview of its site has on it. */
export const cardOf = (cloud: Cloud) =>
  cloud.post('/overview/chargeSetting', asked(cloud)) as Promise<{ result?: { managerBootVer?: string } | null }>

export const liveData = () => localPost({ optType: 'ReadRealTimeData', pwd: session('bdPwd') }) as Promise<Live>

const alike = (detail: Detail) => [
  [state, detail.cpState],
  [power, detail.typePower],
  [pile, detail.pileType],
  [japanese, detail.pileType === 4],
  [screen, detail.typeScreen],
  [phase, detail.typePhase],
  [lock, detail.lockStatus],
  [version, detail.iChargerVer],
  [hyphened, 1],
]

/** The positions of these in the live data are a guess. */
const places = { state: 0, lock: 1, screen: 2, power: 3, energy: 4, duration: 5 }
export function wordsIn(data: Live['Data']) {
  const known = knownOf('chargerLive')
  return (name: keyof typeof places) => data[known === true ? places[name] : (known[places[name]] ?? -1)]
}

function alikeOnSite({ Data, Information, type }: Live) {
  const word = wordsIn(Data)
  const rated = Number(Information[0])
  return [
    [state, word('state')],
    [power, rated],
    [pile, Information[1]],
    [japanese, type === 4],
    [screen, word('screen')],
    [phase, session('Tpye_phase') || ![11, 22].includes(rated)],
    [lock, word('lock')],
  ]
}

export const homeFacts = factsOf(
  (detail) => [...alike(detail), [flags, detail.evChargerType ?? 0]],
  (live) => [...alikeOnSite(live), [flags, live.Data[27] ?? 0]],
)
export const evTwoFacts = factsOf(
  (detail) => [...alike(detail), [flags, detail.evChargerAttribute ?? 0]],
  (live) => {
    const attributes = Number(live.Information[12] ?? 0)
    return [...alikeOnSite(live), [flags, attributes], [screen, (attributes >> 9) & 1]]
  },
)
