import { session } from '../../../../base/storage.ts'
import type { Cloud } from '../../../../device/channels.ts'
import type { Facts } from '../../../../device/facts.ts'
import { arcVersion } from './common.ts'

/** Which arc detection the inverter has, 0 for none: the cloud knows, and on site the page with its live data has told. */
export async function arcFacts(cloud?: Cloud): Promise<Facts> {
  const { tokenId, inverterSn } = cloud?.device ?? {}
  const answer = cloud
    ? await cloud.post('/settingnew/getInverterArcVer', { tokenId, inverterSn })
    : session('InverterArcVer')
  const version = Number((answer as { result?: unknown } | null)?.result ?? answer)
  return [[arcVersion, version || 0]]
}
