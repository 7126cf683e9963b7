import { session, local } from '../../base/storage.ts'
import type { Cloud } from '../../device/channels.ts'
import { localPost } from '../../device/local.ts'
import { bits } from '../../device/places.ts'
import { ownFacts, type Facts } from '../../device/facts.ts'

export const state = ownFacts + 0
export const power = ownFacts + 1
export const pile = ownFacts + 2
export const flags = ownFacts + 3
export const japanese = ownFacts + 4
export const screen = ownFacts + 5
/** Of the first generation: 0 for a family, 1 for operators, 2 for both. */
export const purpose = ownFacts + 6
export const flag = (bit: number) => bits(flags, bit).read

interface Live {
  Data: number[]
  Information: number[]
  type?: number
}
interface Detail {
  cpState?: number
  typePower?: number
  pileType?: number
  evChargerAttribute?: number
  typeScreen?: number
}

/** Through the cloud a record of the charger tells them, on site its live data. */
export async function chargerFacts(cloud: Cloud | undefined): Promise<Facts> {
  if (!cloud) {
    const { Data, Information, type } = (await localPost({
      optType: 'ReadRealTimeData',
      pwd: session('bdPwd'),
    })) as Live
    const attributes = Number(Information[12] ?? 0)
    return [
      [state, Data[0] ?? 0],
      [power, Number(Information[0])],
      [pile, Number(Information[1])],
      [flags, attributes],
      [japanese, type === 4 ? 1 : 0],
      [screen, (attributes >> 9) & 1],
    ]
  }
  const { tokenId, inverterSn } = cloud.device()
  const about = { tokenId, siteId: local('siteId'), pileSn: inverterSn, lang: local('lang') || 'en_US' }
  const detail = (await cloud.post('/devchargepile/getFlowChartData', about)) as Detail
  return [
    [state, Number(detail.cpState ?? 0)],
    [power, Number(detail.typePower ?? 0)],
    [pile, Number(detail.pileType ?? 0)],
    [flags, Number(detail.evChargerAttribute ?? 0)],
    [japanese, Number(detail.pileType) === 4 ? 1 : 0],
    [screen, Number(detail.typeScreen ?? 0)],
  ]
}
