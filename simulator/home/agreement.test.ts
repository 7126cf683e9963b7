/*
 * These tests put questions to the table of answers as the pages would, without a server, and
 * compare the numbers that different pages give for the same home. All of them share one world and
 * one fake clock. What one test saves or switches is therefore still there in the next, so the
 * order matters, and a test that moves the clock for a while has to set it back.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { accounts } from '../accounts.ts'
import { answers } from '../cloud.ts'
import { worldOf } from '../worlds.ts'
import type { Point } from './periods.ts'

const world = worldOf('agreement')
const year = new Date().getFullYear() - 1
// Only Date is faked, so timers run as usual while the clock stands still until setSystemTime()
// moves it. Months count from 0, so this is 12 September of last year, 13:17:20.
beforeAll(() => void vi.useFakeTimers({ now: new Date(year, 8, 12, 13, 17, 20), toFake: ['Date'] }))
afterAll(() => void vi.useRealTimers())

const home = { siteId: '100001', sn: 'HB0000011', inverterSn: 'HB0000011', wifiSn: 'WF0000011' }

// oxlint-disable-next-line typescript/no-explicit-any -- each answer has values of its own
function ask(name: string, fields: object = {}, query: Record<string, string> = {}): any {
  // Fields of the call replace those of the home, so a test can ask about another device.
  const sent = { ...home, ...fields }
  // A GET call carries everything in its query and has an empty body. Other calls carry the fields
  // in the body, and only what is given as `query` goes into the query.
  const call = name.startsWith('GET') ? { query: { ...sent, ...query }, body: {} } : { query, body: sent }
  return answers[name]!({ world, user: accounts[0]!, headers: { host: 'here' }, ...call })
}

/**
 * The same day as that of the fake clock. Dimension 1 asks for the curve of a day, dimension 2 for
 * the days of a month.
 */
const today = { dimension: 1, year, month: '09', day: '12' }
/**
 * The points are watts at every five minutes, so 12 of them at 1000 W make 1 kWh. A point without
 * a value counts as 0.
 */
const kWh = (points: Point[]) => points.reduce((sum, { yais }) => sum + (yais ?? 0) / 12_000, 0)

test('every page tells the same of the day', () => {
  const inverter = ask('GET /helvan/v1/devInverter/recentData')
  const energy = ask('POST /helvan/v1/overview/energyInfo', today)
  const battery = ask('POST /helvan/v1/overview/batteryCardInfo', today)
  const month = ask('POST /helvan/v1/overview/energyInfo', { ...today, dimension: 2 })
  const system = ask('POST /helvan/v1/batteryView/batterySysInfo')

  expect(inverter.pvYieldToday).toBeGreaterThan(3)
  expect(energy.yieldValue).toBe(inverter.pvYieldToday)
  // Days count from 0 in the records, so 11 is the 12th.
  expect(month.records.pvYield[11].yais).toBe(inverter.pvYieldToday)
  // Summing up the curve is coarser than the counter, so a difference below 0.5 kWh is allowed.
  expect(kWh(energy.records.pvPower)).toBeCloseTo(inverter.pvYieldToday, 0)
  expect([battery.chargeYield, battery.disChargeYield]).toEqual([
    inverter.batteryChargeToday,
    inverter.batteryDischargeToday,
  ])
  expect([system.soc, system.remainPower]).toEqual([inverter.batterySoc, battery.surplusEnergy])
  const { fromPv, fromBattery, fromGrid, total } = energy.pvConsumedResp
  expect(fromPv + fromBattery + fromGrid).toBeCloseTo(total, 1)
})

test('what a device takes is part of what the home takes, and all its pages tell the same', () => {
  const month = { ...today, dimension: 2 }
  const pump = ask('POST /helvan/v1/heatPump/realTimeData', { deviceSn: 'HP0000011' })
  const { elecConsumption } = ask('POST /helvan/v1/heatPump/statisticsData', {
    ...month,
    curveCodeList: ['elecConsumption'],
  })
  const meter = ask('POST /helvan/v1/meter/statisticsData', month)
  const { loadPower, smartLoadPower } = ask('POST /helvan/v1/bi/getRedisDataInfo', { deviceSn: 'BI0000011' })
  // A precision of -0.5 allows a difference of 10 ** 0.5 / 2, about 1.58 W. Three values that are
  // each rounded to whole watts can be off by 1.5 W together.
  expect(loadPower + smartLoadPower).toBeCloseTo(ask('GET /helvan/v1/devInverter/recentData').loadPower, -0.5)
  expect(pump.todayWaterConsumption).toBeGreaterThan(0)
  expect(pump.todayHeatConsumption + pump.todayWaterConsumption).toBeCloseTo(pump.todayElecConsumption, 1)
  expect([elecConsumption[11].yais, meter.impYieldToday2[11].yais]).toEqual([
    pump.todayElecConsumption,
    pump.todayElecConsumption,
  ])
  expect(pump.todayElecConsumption).toBeLessThan(ask('POST /helvan/v1/overview/energyInfo', today).consumed.total)

  // These fields replace the numbers of the home, which ask() would send along otherwise, so that
  // the call names nothing but the charger.
  const charger = { siteId: '', sn: '', inverterSn: '', wifiSn: 'WFXC00041', deviceSn: 'XC0000041' }
  const { totalCharge, todayCharge } = ask('GET /helvan/v1/charger/getInfo', charger)
  const days = ask('GET /helvan/v1/deviceEnergy/getChargePileYields', { ...charger, ...month, type: 2 })
  expect(totalCharge).toBeGreaterThan(100)
  expect(days.energy[11].yais).toBe(todayCharge)
})

test('the ten-second socket tells what the pages show, and goes on where it was', () => {
  const whole = ask('CURVE /websocket', {}, { first: '1' })
  const next = ask('CURVE /websocket')
  // One point every ten seconds from midnight to 13:17:20: 4680 for the hours, 102 for the
  // minutes, 2 for the seconds, and 1 as both ends are included, 4785 in all.
  expect(whole.pvP).toHaveLength(13 * 360 + 17 * 6 + 2 + 1)
  // The next message begins with the point that ended the first one, as the clock has not moved in
  // between.
  expect(whole.pvP.at(-1)).toEqual(next.pvP[0])
  const [acP, siteP, pvP, batP] = ['acP', 'siteP', 'pvP', 'batP'].map((name) => next[name][0].yais)
  // Battery power is positive while it charges, so it is missing from what the inverter gives.
  expect(acP).toBeCloseTo(pvP - batP, 1)
  const points = ask('LIST /websocket').inverter as { code: string; value: number }[]
  const value = (code: string) => points.find((point) => point.code === code)!.value
  expect([value('acPower'), value('feedInPower'), value('pvPower')]).toEqual([acP, siteP, pvP].map(Math.round))
  expect(value('acPower') - value('feedInPower') - value('loadPower')).toBeCloseTo(0, -0.5)
})

test('earnings follow the prices, and the battery the smart schedule, a strategy or a scene', () => {
  const setting = ask('POST /helvan/v1/elecPrice/getEprice')
  const { fromPv, fromBattery } = ask('POST /helvan/v1/overview/energyInfo', today).pvConsumedResp
  // Power that is sold earns nothing here, so the income is only what the home didn't have to buy:
  // 8 kWh from sun and battery at 0.5 are 4.
  const fixed = { elecSetType: 1, defaultInPrice: 0.5, outElecSetType: 1, defaultOutPrice: 0 }
  ask('POST /helvan/v1/elecPrice/editEprice', { ...setting, ...fixed })
  expect(ask('POST /helvan/v1/overview/incomeInfo', today).income).toBeCloseTo((fromPv + fromBattery) / 2, 1)

  const market = { priceInType: 1, importTariff: { apiType: 'DAYAHEAD', priceArea: 'AT' } }
  ask('POST /helvan/v1/elecPrice/editEprice', { ...setting, ...market })
  const { pickList, eleSource } = ask('POST /helvan/v1/elecPrice/priceList', { priceType: 1 })
  expect([pickList.length > 12, eleSource]).toEqual([true, 'Day-ahead market'])

  const january = { dimension: 2, year: year + 1, month: 1 }
  const sum = (points: Point[]) => points.reduce((sum, { yais }) => sum + yais!, 0)
  const { intelligent, standard } = ask('POST /helvan/v1/overview/forecastIncome', january).records
  expect(sum(intelligent)).toBeGreaterThan(sum(standard))

  const night = { ...today, month: '12', day: '13' }
  const charged = () => kWh(ask('POST /helvan/v1/overview/energyInfo', night).records.batteryPower)
  const now = Date.now()
  // The schedule is switched on the day before, so that it is in force for the whole night that is
  // looked at.
  vi.setSystemTime(new Date(year, 11, 12, 13))
  ask('POST /helvan/v1/Tolmar/ai/smartSchedulerSwitch', { switchX: 1 })
  vi.setSystemTime(new Date(year, 11, 13, 4))
  const planned = charged()
  // The same night is asked for again without the schedule. `planned` has to be read before this,
  // as the answer follows the present switch.
  ask('POST /helvan/v1/Tolmar/ai/smartSchedulerSwitch', { switchX: 0 })
  const alone = charged()
  expect(Math.abs(planned - alone)).toBeGreaterThan(1)

  const strategy = ask('POST /helvan/v1/touSetting/getTouInfo', { touStrategyId: '1' })
  const noon = { startTime: '13:00', endTime: '16:00', runStatus: 161, chargeGridAble: 161, chargeSoc: 100 }
  const [whole] = strategy.touDatePeriods
  // The strategy is saved with a single period from 13:00 to 16:00, and the other values of its
  // first date range are kept. It does nothing until controlDevice switches it on.
  ask('POST /helvan/v1/touSetting/saveTouStrategy', {
    ...strategy,
    deviceSnSet: [home.sn],
    touDatePeriods: [{ ...whole, timePeriods: [noon] }],
  })
  vi.setSystemTime(new Date(year, 11, 12, 13))
  ask('POST /helvan/v1/touSetting/controlDevice', { deviceSn: home.sn, switchStatus: 1 })
  const stored = () => ask('POST /helvan/v1/overview/batteryCardInfo', night).batterySoc
  vi.setSystemTime(new Date(year, 11, 12, 16))
  const followed = stored()
  ask('POST /helvan/v1/touSetting/controlDevice', { deviceSn: home.sn, switchStatus: 0 })
  // The second stored() runs after the strategy is off, at the same time of day, so the difference
  // of over 20 points is due to the strategy alone.
  expect(followed - stored()).toBeGreaterThan(20)

  const cheap = { subcategory: 4, condition: { priceType: 1, priceThreshold: 1 } }
  const full = { stage: 1, actionCode: 'BMS_CHARGE_PCT', actionParam: { targetSoc: 100 } }
  vi.setSystemTime(new Date(year, 11, 12, 13))
  // The market prices saved above still hold here, and the strategy is off again, so that it can't
  // be what fills the battery.
  ask('POST /helvan/v1/scene/buildScene', { sceneList: [{ triggerList: [cheap], actionList: [full] }] })
  vi.setSystemTime(new Date(year, 11, 13, 4))
  expect(stored()).toBeGreaterThan(95)
  // Back to September, as the next test uses the same clock.
  vi.setSystemTime(now)
})

test('what is saved is there when it is read again', () => {
  ask('POST /helvan/v1/devAccess/updDevName', { id: home.sn, devName: 'South roof' })
  expect(ask('GET /helvan/v1/devInverter/detail').deviceName).toBe('South roof')

  const pending = () => ask('POST /helvan/v1/alarmRecord/page', { alarmStatus: 1 }).records
  // There must be an open alarm at this site, or reading `alarm.id` below throws.
  const [alarm] = pending()
  ask('POST /helvan/v1/alarmRecord/dealAlarmToHistory', alarm)
  expect(pending()).not.toContainEqual(expect.objectContaining({ id: alarm.id }))

  const { topic } = ask('POST /helvan/v1/moduleReg/command', { tspModels: [{ reg: 0, val: 0 }] })
  expect(ask('POST /helvan/v1/ack/queryContent', { topic }).ackCode).toBe(1)
  // An answer is held back for 1500 ms, so 2000 ms later it has come.
  vi.setSystemTime(Date.now() + 2000)
  expect(ask('POST /helvan/v1/ack/queryContent', { topic })).toEqual({ ackCode: 0, content: [0] })

  const { historyId } = ask('POST /helvan/v1/upgrade/inverter/oneClickUpdate')
  const progress = () => ask('POST /helvan/v1/upgrade/inverter/upgradeBatchInfo', { historyId }).upgradeStatus
  expect(progress()).toBe(3)
  vi.setSystemTime(Date.now() + 120_000)
  expect(progress()).toBe(4)
  expect(ask('GET /installerApp/v1/update/currentVersion').deviceVersion).toBe('3.15')

  // This has to stay at the end: the world remembers the exchange, and from then on the first
  // inverter is offline and the spare one runs.
  ask('POST /helvan/v1/exchange/exchangeInverter', { fromDeviceSn: home.sn, toDeviceSn: 'HB0000012', extendData: 1 })
  const inverters = ask('POST /helvan/v1/ts/inverterEnable') as { onLineStatus: number }[]
  expect(inverters.map(({ onLineStatus }) => onLineStatus)).toEqual([0, 1])
})
