import { local, readJson } from '../../base/storage.ts'
import type { Definition, Definitions } from '../../device/definitions.ts'
import type { MicroDevice } from '../../device/micro.ts'
import { post } from './requests.ts'

/** The document names each value, and says where in the device's answer it stands. */
function read(document: unknown): Definitions {
  const entries = document && typeof document === 'object' ? Object.values(document as Record<string, Definition>) : []
  return new Map(
    entries.flatMap((entry) => (entry?.settingNum === undefined ? [] : [[Number(entry.settingNum), entry]])),
  )
}

type Kind = Pick<MicroDevice, 'category' | 'deviceType'>
const keyOf = ({ category, deviceType }: Kind) => `readModeJson_${category}_${deviceType}`

/** What the cloud last said of a device type. */
export const keptDefinitions = (kind: Kind) => read(readJson(local(keyOf(kind))))

/** What the cloud says of a device type, kept until it has something newer. */
export async function definitionsOf({ category, deviceType }: Kind) {
  const key = keyOf({ category, deviceType })
  // Earlier releases kept one document for all types.
  if (localStorage.getItem('readModeJson') !== null) localStorage.removeItem(`${key}_Time`)
  localStorage.removeItem('readModeJson')
  const known = keptDefinitions({ category, deviceType })
  const latest = await post('/commonSetting/getModelUpdateTime', { category, deviceType }).catch(() => undefined)
  const time = String(latest?.object ?? '')
  if (!latest?.success || (known.size && time && local(`${key}_Time`) === time)) return known

  const document = await post('/commonSetting/getAnalModels', { category, deviceType }).catch(() => undefined)
  const fresh = read(document)
  if (!fresh.size) return known
  // The time is that of these definitions: without them it would keep older ones for good.
  localStorage.setItem(key, JSON.stringify(document))
  if (time) localStorage.setItem(`${key}_Time`, time)
  return fresh
}
