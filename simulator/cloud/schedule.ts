/*
 * Answers the app's calls about the smart schedule: a month's report, the present run, the
 * settings, and the switch itself. Nearly every answer starts from `askedAbout(call)`, which gives
 * the site, its energy, its tariff and the present time, and then derives its figures from the
 * energy. Two things are written here: the solar capacities that `updateInverterSetting` stores
 * and `needs` reads back, and the moment of switching on, stored under the site's number. `needs`
 * serves both as an answer of its own and as a part of `settingInfo`.
 */
import { type Asked, askedAbout, changes } from '../home/asked.ts'
import { clockText, dateText, dayOf, exactDay } from '../home/days.ts'
import { sides } from '../home/energy.ts'
import { bars, energyIn, round } from '../home/periods.ts'
import { picture } from '../home/pictures.ts'
import { pricesOn } from '../home/prices.ts'
import { earnedBySchedule } from '../home/schedule.ts'
import { serial } from '../home/sites.ts'
import type { Answers, Call } from '../types.ts'
import { sourceOf } from './prices.ts'

/** The size of the solar system in kWp, by inverter, if the user has entered it. */
const capacities = ({ world }: Call) => world.keep('capacities', () => new Map<string, unknown>())

/**
 * A capacity counts as entered only if it isn't 0 or empty, while the value itself is passed on as
 * it was stored. So a stored 0 is sent as `pvInstalledCapacity: 0` with status 0, and one never
 * stored as null with status 0.
 */
function needs(call: Call) {
  const { inverter, model, nameOf, tariff } = askedAbout(call)
  const capacity = capacities(call).get(inverter) ?? null
  return {
    priceStatus: tariff.siteId ? 1 : 0,
    pvInstalledCapacityStatus: capacity ? 1 : 0,
    inverterSettingInfoList: [
      {
        sn: inverter,
        deviceName: nameOf(inverter, model.name),
        pvInstalledCapacity: capacity,
        mainPicUrl: picture(call, 'inverter'),
        thumbnailPicUrl: picture(call, 'inverter'),
      },
    ],
  }
}

/** The earnings and the consumption of each day of a month until now, and their sums. */
function monthOf({ energy, now }: Asked, year: number, month: number) {
  // Both series come from one call of `bars`, so that an index means the same day in `income` and
  // in `load`.
  const days = bars(energy, { dimension: 2, year, month }, now, (flows) => ({
    income: flows.saved + flows.sold,
    load: sides(flows).home,
  }))
  // The income is joined by index before the filter runs, because dropping days first would shift
  // the indexes. Days whose load is null disappear, so the length of the list is the number of
  // days with data, on which the averages rest.
  const list = days.load
    .map(({ xais, yais }, index) => ({ day: xais, load: yais, income: days.income[index]!.yais }))
    .filter(({ load }) => load !== null)
  // The totals are taken from the whole month and rounded once, not added up from the entries of
  // the list.
  const whole = energyIn(energy, { dimension: 2, year, month }, now)
  const total = { income: round(whole.saved + whole.sold), load: round(sides(whole).home) }
  // A load of 96 over 12 listed days gives 8 a day. With an empty list the divisor is 1, which
  // avoids a division by zero.
  const mean = (all: number) => round(all / (list.length || 1))
  return { list, total: { ...total, avgIncome: mean(total.income), avgLoad: mean(total.load) } }
}

export default {
  'POST /helvan/v1/smartSchedule/monthReport': (call) => {
    const here = askedAbout(call)
    const { energy, place, tariff, now, nameOf } = here
    const { year, month } = call.body
    const [current, before] = [monthOf(here, year, month), monthOf(here, year, month - 1)]
    // `monthIncr` sets this month against as many average days of the month before. If that month
    // brought 300 in 30 days and 12 days are listed now, 120 is the measure, and a yield of 150
    // gives 30.
    const solar = (at: number) => sides(energyIn(energy, { dimension: 2, year, month: at }, now)).solar
    // Of a day, since this month isn't over.
    const loadDiff = round(current.total.avgLoad - before.total.avgLoad)
    // The relative change, from which `loadAnalysisFlag` makes steps of 5 %, signed and at most 5.
    // From 10 to 11.2 a day the change is 0.12, times 20 is 2.4, rounded up to 3; a fall of the
    // same size gives -3. Anything beyond 20 % gives 5. If the average before is 0, the difference
    // itself stands in for the change.
    const change = loadDiff / (before.total.avgLoad || 1)
    const { heatPump } = energyIn(energy, { dimension: 2, year, month }, now)
    return {
      siteYieldInfo: {
        yield: round(solar(month)),
        monthIncr: round(solar(month) - (solar(month - 1) * current.list.length) / (before.list.length || 1)),
        totalIncr: round(sides(energy.at(now).total).solar),
      },
      theMonthEnergy: current.total,
      lastMonthEnergy: before.total,
      theMonthEnergyList: current.list,
      lastMonthEnergyList: before.list,
      siteInfo: { siteName: place.name, currencyCode: tariff.currencyCode, siteCreateTime: dateText(place.built) },
      devLoadSortList: place.plan.habits.heatPump
        ? [
            {
              sn: serial('heatPump', place),
              devName: nameOf(serial('heatPump', place), 'Heat pump'),
              categoryName: 'Heat pump',
              picUrl: picture(call, 'heatPump'),
              load: round(heatPump),
            },
          ]
        : [],
      energyAnalysis: {
        loadDiff,
        loadAnalysisFlag: Math.sign(change) * Math.min(5, Math.ceil(Math.abs(change) * 20)),
        loadPercent: 15,
      },
    }
  },
  'POST /helvan/v1/smartSchedule/siteRunInfo': (call) => {
    const here = askedAbout(call)
    const { energy, now, place } = here
    const { battery } = place.plan
    const { stored, today, total } = energy.at(now)
    const earned = earnedBySchedule(here)
    // The three battery figures are null without a battery, which differs from an empty battery
    // with 0. `incomeRate` relates the schedule's earnings to what would have come in without
    // them: 200 out of 1000 is 200 / 800, so 25 %.
    return {
      batterySoc: battery ? round((stored / battery.capacity) * 100, 0) : null,
      surplusEnergy: battery ? round(stored) : null,
      chargeYield: battery ? round(sides(today).charge) : null,
      incomeRate: round((earned / (total.saved + total.sold - earned)) * 100, 1),
    }
  },
  'POST /helvan/v1/smartSchedule/getSmartScheduleDevInfo': (call) => {
    const { place, inverter, model, online } = askedAbout(call)
    // Without a battery there is no hub to list. With one, the hub is listed even while the
    // inverter is offline, but then its device list is empty.
    if (!place.plan.battery) return []
    const devices = online ? [{ sn: inverter, deviceName: model.name }] : []
    return [{ wsn: serial('hub', place), subDeviceInfoForSmartScheduleList: devices }]
  },
  'POST /helvan/v1/smartSchedule/getSupportSmartScheduleDevInfo': (call) => [
    { thumbnailPicUrl: picture(call, 'inverter'), categoryName: 'Inverter', deviceTypeName: 'Hybrid inverters' },
    { thumbnailPicUrl: picture(call, 'heatPump'), categoryName: 'Heat pump', deviceTypeName: 'SG Ready' },
    { thumbnailPicUrl: picture(call, 'charger'), categoryName: 'EV charger', deviceTypeName: 'Charge 7, Charge 11' },
  ],

  'POST /helvan/v1/smartSchedule/getInverterSettingInfo': needs,

  'POST /helvan/v1/smartSchedule/settingInfo': (call) => {
    const here = askedAbout(call)
    const { tariff, now } = here
    // `pricesOn` is asked once for today and gives a function of the hour, which the list of 24
    // hours below calls with 0 to 23.
    const at = pricesOn(dayOf(now), tariff)
    return {
      smartScheduleOpenConfirmInfo: needs(call),
      totalIncomeIncr: round(earnedBySchedule(here)),
      currencyCode: tariff.currencyCode,
      priceList: Array.from({ length: 24 }, (_, hour) => {
        const { buying, selling } = at(hour)
        return { startTime: clockText(hour), inValue: round(buying, 5), outValue: round(selling, 5) }
      }),
      buyEleSource: sourceOf(tariff, 'buying'),
      sellEleSource: sourceOf(tariff, 'selling'),
    }
  },
  'POST /helvan/v1/smartSchedule/updateInverterSetting': (call) => {
    // Stores each inverter's capacity under its serial number. Inverters that the call doesn't
    // mention keep theirs, and a second entry for the same number replaces the first.
    for (const { sn, pvInstalledCapacity } of call.body.inverterSettingList)
      capacities(call).set(sn, pvInstalledCapacity)
    return true
  },

  /** Switches the smart schedule on, which charges the battery when the price is low. */
  'POST /helvan/v1/Tolmar/ai/smartSchedulerSwitch': (call) => {
    const { place, now } = askedAbout(call)
    // Keeps the moment of switching on rather than a mere yes, and `undefined` for off. Switching
    // on again while it is on replaces the earlier moment with the present one.
    changes(call.world).scheduled[place.number] = call.body.switchX ? exactDay(now) : undefined
    return { switchX: call.body.switchX }
  },
} satisfies Answers
