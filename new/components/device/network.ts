/** How a device's dongle is connected, as the replies about devices have it. */
export interface Network {
  /** 0 while it was never brought into a network. */
  configFlag?: number | string
  onlineStatus?: number | string
  /** 1 Wi-Fi, 2 mobile network, 4 cable. */
  networkConnectionType?: number | string
  /** "0" to "4". */
  rsrp?: number | string
}

export interface Signal {
  by: 'wifi' | 'mobile' | 'cable' | 'nothing'
  /** 0 to 4; none while it is offline. */
  level?: number
}

/** Compares numbers that may come as texts. An empty value is not 0. */
export const is = (value: unknown, number: number) => value != null && value !== '' && Number(value) === number

export function useSignalStrength({ configFlag, networkConnectionType, rsrp, onlineStatus }: Network): Signal {
  if (is(configFlag, 0)) return { by: 'nothing' }
  const by = is(networkConnectionType, 2) ? 'mobile' : is(networkConnectionType, 4) ? 'cable' : 'wifi'
  if (!is(onlineStatus, 1)) return { by }
  // Only texts are levels. A number is another measure of the signal.
  const measured = is(networkConnectionType, 1) || is(networkConnectionType, 2)
  return { by, level: measured && typeof rsrp === 'string' && /^[0-4]$/.test(rsrp) ? Number(rsrp) : 4 }
}
