import { pause } from '../../../base/poll.ts'
import { type FoundDevice, hubApi, type SearchParams } from '../../components/hub/requests.ts'

/** Looks for the devices that `params` describe, or lets the hub look around until it finds some. */
export async function search(
  wifiSn: string,
  params: SearchParams | undefined,
  signal: AbortSignal,
): Promise<FoundDevice[] | undefined> {
  if (params) return (await hubApi.manualAddDevice({ ...params, wifiSn }, { signal }))?.devices
  let taskId = (await hubApi.autoAddDevice({ wifiSn }, { signal }))?.taskId
  while (taskId && !signal.aborted) {
    await pause(10_000, signal)
    const found = await hubApi.autoAddDeviceUp({ wifiSn, taskId }, { signal })
    if (found?.devices?.length) return found.devices
    taskId = found?.taskId ?? taskId
  }
}

/** Groups devices by what can be done with them. */
export function sorted(found: readonly FoundDevice[]) {
  const devices = found.map((device) => ({ ...device, port: device.port?.slice(device.port.lastIndexOf('/') + 1) }))
  const kindOf = ({ firmware_update, ipAddress }: FoundDevice) =>
    firmware_update ? 'outdated' : ipAddress ? 'network' : 'wired'
  const of = (kind: string) => devices.filter((device) => kindOf(device) === kind)
  return { wired: of('wired'), network: of('network'), outdated: of('outdated') }
}

export const isNew = (device: FoundDevice) => Number(device.isNew) === 1
