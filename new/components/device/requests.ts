import { get, post } from '../../shell/calls.ts'

/** Whether the cloud did what was asked. */
export interface Done {
  flag: boolean
}

/** The cloud keeps the device's answer under this topic. */
export interface TopicReply {
  topic: string
}

export interface AckReply {
  /** 0 once the device has answered. */
  ackCode: number
  /** Register values, by register. */
  content: (number | string)[]
}

/** What the phone must know of a dongle to bring it into a network. */
export interface WsnTypeInfo {
  category: number
  deviceType: number
  bluetoothCap: number
  networkType: number
}

/** Renames a device: `id` is that of its access record. */
export const updDevName = post<Done, { id: string | number; wifiSn: string; devName: string; sn?: string }>(
  '/helvan/v1/devAccess/updDevName',
)

/** What a device answered under a topic. */
export const queryContent = post<AckReply | null, TopicReply>('/helvan/v1/ack/queryContent')

export const getParamInit = post<TopicReply>('/helvan/v1/remoteSetting/paramInit')
export const setParamData = post<TopicReply>('/helvan/v1/remoteSetting/regSetting')

export const getWsnTypeInfo = post<WsnTypeInfo, { wsn: string }>('/helvan/v1/dongle/queryWsnTypeInfo')

/** Removes devices from their plant, by the registration numbers of their dongles. */
export const unbind = post<Done, { wifiSnSet: string[] }>('/helvan/v1/dongle/unbind', { needs: ['wifiSnSet'] })

export const delLoadDev = post<unknown>('/helvan/v1/adapterBox/delBoxDetail')

/** Removes a load from an adapter box of the third generation, by a command in the box's registers. */
export const removeLoad = (wifiSn: string, deviceType: number, deviceId: string) =>
  delLoadDev({
    wifiSn,
    deviceType,
    boxType: 2,
    deviceId,
    regData: [
      { reg: '17', value: '3' },
      { reg: '18', value: deviceType },
      { reg: '19', value: deviceId },
    ],
  })

/** The picture that helps with a dongle which is offline (3) or was never brought into a network (4). */
export const getPicInfoByDeviceSn = get<{ mainPicUrl?: string } | null, { wifiSn: string; picType: 3 | 4 }>(
  '/helvan/v1/devicePic/getPicInfoByDeviceSn',
)
