import { bare, refuse } from '../answer.ts'
import { momentText } from '../home/days.ts'
import { picture } from '../home/pictures.ts'
import type { Answers, Call } from '../types.ts'

// Energy control centres, the gateways of sites: each is known by its site's number.

const entries = (...codes: string[]) => codes.map((code, value) => ({ code, value }))
const dictionaries: Record<string, unknown[]> = {
  GATEWAY_TYPES: entries('Data logger', 'Energy control centre', 'ECC-PLC module'),
  ADAPTER_BOX_TYPES: entries('Adapter box', 'Adapter box G2'),
  INVERTER_TYPES: entries('Inverter', 'Boost Air', 'Hybrid G5'),
  CHARGE_TYPES: entries('EV charger', 'EV charger, home'),
  ECC_METER_TYPES: entries('Meter', 'Grid meter'),
}

/** What hangs on it: a meter at the grid, two modules, and what the owner has bought over the years. */
const devices = Array.from({ length: 26 }, (_, index) => {
  const [categoryType, useType, deviceType] = [
    [7, 0, 1],
    [1, 3, 2],
    [1, 4, 1],
    [3, 0, 1],
  ][index] ?? [2, 0, 1]
  return { deviceSn: `ES${String(index + 1).padStart(7, '0')}`, categoryType, useType, deviceType }
})

/** Its answer, and where each value stands in it. */
const map = {
  threePhaseSystem: { settingNum: 0, dataType: 'uint16', accuracy: 1 },
  feedPowerControl: { settingNum: 1, dataType: 'uint16', accuracy: 1 },
  feedPowerMode: { settingNum: 2, dataType: 'uint16', accuracy: 1 },
  feedPowerActive: { settingNum: 3, dataType: 'int32', accuracy: 0.1 },
  plcModuleSignal: { settingNum: 5, dataType: 'int16', accuracy: 1 },
  plcModuleSignalLower: { settingNum: 6, dataType: 'INT16', accuracy: 1 },
  plcModuleSignalUpper: { settingNum: 7, dataType: 'int16', accuracy: 1 },
  meterCtSetting: { settingNum: 8, dataType: 'uint16', accuracy: 1 },
}
const restarts = 8000 // ms

/** It falls silent while it restarts. */
function gateway({ world }: Call, sn: string) {
  if (world.switches.deviceOffline) refuse('The gateway is offline.')
  const now = world.now().getTime()
  const kept = world.keep(`energy centre ${sn}`, () => ({
    words: [1, 1, 0, 35_000, 0, 65_476, 65_436, 65_516, 0],
    heard: now,
    silentUntil: 0,
  }))
  const isBack = now >= kept.silentUntil
  if (isBack) kept.heard = Math.max(kept.heard, kept.silentUntil)
  return { kept, isBack }
}

export default {
  'POST /app_api/devdatalogger/gatewayPage': ({ world, body }) => {
    const row = {
      wifiSn: `WE${body.siteId}`,
      deviceSn: `EC${body.siteId}`,
      categoryType: 1,
      deviceType: 1,
      configFlag: 1,
      onLineStatus: world.switches.deviceOffline ? 0 : 1,
      updateFlag: 3,
    }
    return bare({ total: 1, rows: [row] })
  },
  'POST /app_api/eccModel/getEccSonDevPage': ({ body }) => {
    const size = Number(body.size)
    const first = (Number(body.current) - 1) * size
    return bare({ total: devices.length, rows: devices.slice(first, first + size) })
  },
  'POST /app_api/devdatalogger/unbundlingWifiSN': () => bare({ code: 0 }),
  'POST /app_api/devdatalogger/queryWsnTypeInfo': () => ({
    category: 1,
    deviceType: 1,
    networkType: 1,
    bluetoothCap: 1,
  }),
  'POST /app_api/devicePic/getPicInfoByDeviceSn': (call) => ({ mainPicUrl: picture(call, 'dongle') }),
  'POST /app_api/dictionary/getDictionaryBatch': ({ body }) =>
    bare(
      Object.fromEntries(
        String(body.dictCodes)
          .split(',')
          .map((code) => [code, dictionaries[code] ?? []]),
      ),
    ),

  'POST /app_api/commonSetting/getAnalModels': () => bare(map),
  'POST /app_api/commonSetting/settingInit': (call) => {
    const { kept, isBack } = gateway(call, call.body.sn)
    return isBack ? kept.words : []
  },
  'POST /app_api/commonSetting/setting': (call) => {
    const { kept } = gateway(call, call.body.sn)
    const settings: { field: keyof typeof map | 'restart'; value: number }[] = JSON.parse(call.body.settingList)
    for (const { field, value } of settings)
      if (field === 'restart') kept.silentUntil = call.world.now().getTime() + restarts
      else if (map[field]) kept.words[map[field].settingNum] = value
      else refuse('No setting has this name.', 3)
    return null
  },
  'POST /app_api/eccModel/getEccRedisInfo': (call) => ({
    uploadTime: momentText(new Date(gateway(call, String(call.body.wifiSn).replace('WE', 'EC')).kept.heard)),
  }),
  'POST /app_api/safeRule/getUsSafety': () => ({
    useNationCode: 49,
    useNationName: 'Germany',
    useSafeCode: 4105,
    useSafeName: 'VDE 4105',
  }),
} satisfies Answers
