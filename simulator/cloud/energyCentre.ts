/*
 * Plays an energy control centre, the devices behind it and its settings. Gateway and dongle
 * numbers are made from the site's id, so either one leads back to the same site and the same kept
 * state. Settings are held as a list of words: `map` tells callers where each value lies, and the
 * same map is used to write changes. Yields and meter values are computed from the time and the
 * site's energy when asked for. A restart makes the gateway silent for a while, which shows in its
 * settings and in the time of its last report.
 */
import { placeIn } from '../../old/energyCentre/values.ts'
import type { ReadMap } from '../../old/shell/settingApi.ts'
import { bare, refuse } from '../answer.ts'
import { askedAbout } from '../home/asked.ts'
import { dayOf, hourOf, momentText, readDay, timeText } from '../home/days.ts'
import { type Flows, minus, sides } from '../home/energy.ts'
import { pageOf } from '../home/pages.ts'
import { round } from '../home/periods.ts'
import { picture } from '../home/pictures.ts'
import { reportedBy } from '../devices/reported.ts'
import type { Answers, Call } from '../types.ts'

// Energy control centres, the gateways of sites.

const entries = (...codes: string[]) => codes.map((code, value) => ({ code, value }))
/**
 * `entries` numbers its texts from 0, so their order is their meaning: in CRM_CHECK_STATUS,
 * 'Valid' is 1. FIRM_TYPE is written out because its values are strings and start at 1. Names that
 * aren't here are passed to `reportedBy`.
 */
const dictionaries: Record<string, unknown[]> = {
  FIRM_TYPE: [
    { value: '1', code: 'Manufacturer' },
    { value: '2', code: 'Installer' },
  ],
  CRM_CHECK_STATUS: entries('Under review', 'Valid', 'Refused'),
  GATEWAY_TYPES: entries('Data logger', 'Energy control centre', 'ECC-PLC module'),
  ADAPTER_BOX_TYPES: entries('Adapter box', 'Adapter box G2'),
  INVERTER_TYPES: entries('Inverter', 'Boost Air', 'Hybrid G5'),
  CHARGE_TYPES: entries('EV charger', 'EV charger, home'),
  ECC_SON_TYPE: entries('Device', 'Inverter', 'Meter'),
  ECC_METER_TYPES: entries('Meter', 'Grid meter'),
}

/** The devices on the gateway: a meter, two modules, and many others. */
const atFirst = Array.from({ length: 26 }, (_, index) => {
  // The first four devices have rows of their own; the other 22 take the fallback. The second,
  // ES0000002, is the module that `hanging` uses as parent, so the order matters.
  const [categoryType, useType, deviceType] = [
    [7, 0, 1],
    [1, 3, 2],
    [1, 4, 1],
    [3, 0, 1],
  ][index] ?? [2, 0, 1]
  return { deviceSn: `ES${String(index + 1).padStart(7, '0')}`, categoryType, useType, deviceType }
})

/**
 * Each world starts with a copy, because addSonDev pushes into this list and `atFirst` is shared
 * by the whole module.
 */
const devicesOf = ({ world }: Call) => world.keep('devices on energy centres', () => [...atFirst])

/** So many devices have a port each. The others are behind a module, and one of them is offline. */
const ports = 7
/**
 * The chart type by category and use type, joined by a space. It needs a key for each pair among
 * the first seven devices, which have a port.
 */
const kinds: Record<string, number> = { '7 0': 2, '1 3': 1, '1 4': 5, '3 0': 3, '2 0': 4 }
/**
 * Builds a tree: `psn` is the serial number of the parent. Indexes 0 to 6 hang on the gateway at
 * ports 1 to 7, later ones on ES0000002. The offline one is index 9, ES0000010, the third behind
 * the module.
 */
const hanging = (call: Call, gateway: string) =>
  devicesOf(call).map(({ deviceSn, categoryType, useType }, index) => ({
    sn: deviceSn,
    ...(index < ports
      ? { psn: gateway, chartType: kinds[`${categoryType} ${useType}`]!, com: index + 1 }
      : { psn: atFirst[1]!.deviceSn, chartType: 6, wsn: `WE${deviceSn}`, mainPicUrl: picture(call, 'inverter') }),
    onlineStatus: index === ports + 2 ? 0 : 1,
  }))

/** The values of a day until now, every ten minutes. */
function day<Values extends object>({ world, body }: Call, at: (hour: number) => Values) {
  const now = world.now()
  // Expects year, month and date joined by hyphens. Months count from 0 in a Date, hence the minus
  // one.
  const [year, month, date] = String(body.queryTime).split('-').map(Number)
  const asked = dayOf(new Date(year!, month! - 1, date))
  // An earlier day is complete, a later one is empty, and today ends at the present hour.
  const until = asked < dayOf(now) ? 24 : asked > dayOf(now) ? 0 : hourOf(now)
  // At 10.5 hours there are 63 entries, the last for 10:20, as the entry for 10:30 itself isn't
  // included yet. A full day has 144, up to 23:50.
  return Array.from({ length: Math.floor(until * 6) }, (_, n) => ({
    uploadTimeValue: timeText(asked, n / 6),
    ...at(n / 6),
  }))
}
/**
 * Half a sine wave from 6 to 18 o'clock: 0 at both ends, about 0.71 at 9 and 1 at noon. The
 * maximum with 0 cuts off the negative half at night.
 */
const sun = (hour: number) => Math.max(0, Math.sin(((hour - 6) / 12) * Math.PI))
/**
 * One micro inverter at an hour. The voltage stays within 2 V of 230, and the current is derived
 * from the rounded power and voltage so that the three fit together: at noon 380 W at 231.5 V make
 * about 1.64 A. The temperature follows the sun an hour late and peaks at 44 °C at 13 o'clock.
 */
const micro = (hour: number) => {
  const vac1 = round(230 + Math.sin(hour * 7) * 2, 1)
  const pac1 = round(380 * sun(hour), 0)
  return { pac1, vac1, iac1: round(pac1 / vac1), temperature: round(14 + 30 * sun(hour - 1), 1) }
}

/**
 * A rule is identified by both codes together: safety code 1 occurs for Austria and for the
 * Netherlands.
 */
const gridCodes = [
  [49, 'Germany', 4105, 'VDE 4105'],
  [49, 'Germany', 4110, 'VDE 4110'],
  [43, 'Austria', 1, 'TOR Erzeuger'],
  [39, 'Italy', 21, 'CEI 0-21'],
  [39, 'Italy', 16, 'CEI 0-16'],
  [31, 'Netherlands', 1, 'EN 50549-1'],
].map(([nationCode, nationName, safetyCode, safetyName]) => ({ nationCode, nationName, safetyCode, safetyName }))

/** The position of each value in the gateway's answer. */
const map: ReadMap = {
  threePhaseSystem: { settingNum: 0, dataType: 'uint16', accuracy: 1 },
  feedPowerControl: { settingNum: 1, dataType: 'uint16', accuracy: 1 },
  feedPowerMode: { settingNum: 2, dataType: 'uint16', accuracy: 1 },
  feedPowerActive: { settingNum: 3, dataType: 'int32', accuracy: 0.1, unit: 'W', min: 0, max: 100_000 },
  plcModuleSignal: { settingNum: 5, dataType: 'int16', accuracy: 1 },
  plcModuleSignalLower: { settingNum: 6, dataType: 'INT16', accuracy: 1 },
  plcModuleSignalUpper: { settingNum: 7, dataType: 'int16', accuracy: 1 },
  meterCtSetting: { settingNum: 8, dataType: 'uint16', accuracy: 1 },
  nationCode: { settingNum: 9, dataType: 'uint16', accuracy: 1 },
  safetyCode: { settingNum: 10, dataType: 'uint16', accuracy: 1 },
}
const restarts = 8000 // ms

/** The state of a gateway, by the digits that its dongle has, too. It reports every minute, but not while it restarts. */
function gateway({ world }: Call, sn: string) {
  if (world.switches.deviceOffline) refuse('The gateway is offline.')
  const now = world.now().getTime()
  // Only the digits go into the key, so WE12 and EC12 share one state. The words are in the order
  // of `map`: 35_000 at accuracy 0.1 is 3500 W and takes positions 3 and 4. The signal values are
  // negative 16-bit numbers: 65_476 is -60, between the limits 65_436 (-100) and 65_516 (-20). The
  // last two are Germany's VDE 4105.
  const kept = world.keep(`energy centre ${`${sn}`.replace(/^\D+/, '')}`, () => ({
    words: [1, 1, 0, 35_000, 0, 65_476, 65_436, 65_516, 0, 49, 4105],
    heard: now,
    silentUntil: 0,
  }))
  const isBack = now >= kept.silentUntil
  // The latest of the former report, the end of the restart and the start of this minute. After a
  // restart at 10:00:55, silence ends at 10:01:03; asked at 10:01:05, the last report is 10:01:03,
  // not 10:01:00. During the silence the old time stays.
  if (isBack) kept.heard = Math.max(kept.heard, kept.silentUntil, now - (now % 60_000))
  return { kept, isBack }
}

/** The serial number of the gateway with this dongle. */
const numberOf = (wifiSn: unknown) => String(wifiSn ?? '').replace('WE', 'EC')

/** The site of a gateway, by the number of the gateway or of its dongle. */
function siteBehind(call: Call, number: string) {
  const [, siteId] = /^(?:WE|EC)(\d+)$/.exec(number) ?? []
  // WE12 and EC12 both mean site 12, as gatewayPage builds them. Other numbers are looked up as
  // those of a dongle.
  return askedAbout({ ...call, body: siteId ? { siteId } : { wifiSn: number } })
}

/** What the meter at the grid says. */
const metered = (flows: Flows, today: Flows) => ({
  feedinpower: Math.round(sides(flows).grid),
  feedinenergy: round(today.solarToGrid),
  consumeenergy: round(today.gridToHome + today.gridToBattery),
})

export default {
  'POST /app_api/devdatalogger/gatewayPage': ({ world, body }) => {
    // Both numbers end in the site's id; `gateway` and `siteBehind` depend on that.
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
  'POST /app_api/eccModel/getEccSonDevPage': (call) => {
    // This request calls its paging fields `current` and `size`, and its answer has `rows` for
    // `records`.
    const { total, records: rows } = pageOf(devicesOf(call), { pageNo: call.body.current, pageSize: call.body.size })
    return bare({ total, rows })
  },
  'POST /app_api/eccModel/findSonDev': (call) => {
    const added = devicesOf(call).map(({ deviceSn }) => deviceSn)
    // Offers one device that is already on the gateway and two that are new at first. Those
    // already added are ticked and locked, so the new ones change once addSonDev has taken them.
    return [added[0]!, 'ES0000101', 'ES0000102'].map((sn, index) => {
      const isAdded = added.includes(sn)
      return { sn, deviceType: index ? 1 : 2, isCheck: isAdded, isDisable: isAdded }
    })
  },
  'POST /app_api/eccModel/addSonDev': (call) => {
    const devices = devicesOf(call)
    // Numbers already in the list are skipped, so adding twice makes no duplicate. New devices go
    // to the end and therefore appear behind the module, not at a port.
    for (const deviceSn of String(call.body.sns).split(','))
      if (!devices.some((one) => one.deviceSn === deviceSn))
        devices.push({ deviceSn, categoryType: 2, useType: 0, deviceType: 0 })
    return null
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
          .map((code) => [code, dictionaries[code] ?? reportedBy(code)]),
      ),
    ),

  'POST /app_api/commonSetting/getAnalModels': () => bare(map),
  'POST /app_api/commonSetting/settingInit': (call) => {
    const { kept, isBack } = gateway(call, call.body.sn)
    // While it restarts, the gateway answers with no words. If it is offline, `gateway` has
    // already refused the request.
    return isBack ? kept.words : []
  },
  'POST /app_api/commonSetting/setting': (call) => {
    const { kept } = gateway(call, call.body.sn)
    const settings: { field: string; value: number }[] = JSON.parse(call.body.settingList)
    // 'restart' is a command, not a setting: it has no place in `map` and only starts the silence.
    for (const { field, value } of settings)
      if (field === 'restart') kept.silentUntil = call.world.now().getTime() + restarts
      else {
        const entry = map[field] ?? refuse('No setting has this name.', 3)
        const words = placeIn(entry).write(value, (position) => kept.words[position])
        // A missing limit is replaced by the value itself, so the comparison can't fail. Only
        // `feedPowerActive` has limits: 100_000 passes, 100_001 is refused. The words are stored
        // after this check, so a refused value leaves its setting as it was.
        if (!words || value < (entry.min ?? value) || value > (entry.max ?? value)) refuse('It does not fit.', 4)
        for (const { reg, val } of words) kept.words[reg] = Number(val)
      }
    return null
  },
  'POST /app_api/eccModel/getEccRedisInfo': (call) => ({
    uploadTime: momentText(new Date(gateway(call, numberOf(call.body.wifiSn)).kept.heard)),
  }),
  'POST /app_api/eccModel/getEccRealData': (call) => {
    const { kept } = gateway(call, numberOf(call.body.wifiSn))
    const { energy, now } = siteBehind(call, call.body.wifiSn)
    const { flows, today } = energy.at(now)
    return { uploadTime: momentText(new Date(kept.heard)), ...metered(flows, today) }
  },

  'POST /app_api/eccModel/getEccChart': (call) => {
    const sn = numberOf(call.body.wifiSn)
    const onlineStatus = call.world.switches.deviceOffline ? 0 : 1
    // The gateway comes first as the root of the tree; the devices after it refer to its `sn` or
    // to that of the module.
    return { data: [{ sn, psn: '', chartType: 0, onlineStatus }, ...hanging(call, sn)] }
  },
  'POST /app_api/eccModel/getEccChartMicroInfo': ({ world }) => ({ inverterType: 0, ...micro(hourOf(world.now())) }),
  'POST /app_api/eccModel/getEccMicroYield': (call) => day(call, micro),
  'POST /app_api/eccModel/getEccMeterYield': (call) => {
    const { energy } = siteBehind(call, call.body.wifiSN)
    const asked = readDay(call.body.queryTime)
    // Steps of 600 seconds, the same ten minutes as in `day`, so that hour times 6 is an index
    // here.
    const moments = energy.closely(asked, 0, 24, 600)
    return day(call, (hour) => {
      // The hour was made by dividing by 6, so it is rounded to be a whole index again.
      const { flows, total } = moments[Math.round(hour * 6)]!
      // The counters at the start of the day are taken off, which leaves the energy of that day
      // alone.
      return metered(flows, minus(total, energy.countedAt(asked)))
    })
  },

  'POST /app_api/safeRule/getUsSafety': (call) => {
    const { words } = gateway(call, numberOf(call.body.wifiSn)).kept
    // Words 9 and 10 must form a pair in the table. The starting words 49 and 4105 find VDE 4105.
    const code = gridCodes.find(({ nationCode, safetyCode }) => nationCode === words[9] && safetyCode === words[10])!
    return {
      useNationCode: code.nationCode,
      useNationName: code.nationName,
      useSafeCode: code.safetyCode,
      useSafeName: code.safetyName,
    }
  },
  'POST /app_api/safeRule/listByNation': ({ body }) => ({
    safetyCodeVOS: gridCodes.filter(({ nationName }) => !body.nationName || nationName === body.nationName),
  }),
  'POST /app_api/safeRule/queryUseSafetyByWsnAndSafetyName': ({ body }) =>
    gridCodes.filter(({ safetyName }) =>
      String(safetyName).toLowerCase().includes(String(body.safeName).toLowerCase()),
    ),
} satisfies Answers
