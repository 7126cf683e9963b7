/*
 * Turns the energy flows of a site into figures on battery, environment, income and consumption,
 * with curves, bars and forecasts. Each handler starts with `askedAbout`, which gives the site
 * and, where needed, its clock and tariff; `sides` then folds single flows into sums such as
 * solar, home and bought. A period of dimension 1 is a single day, and longer ones are drawn as
 * bars. Nothing is stored here: every answer is computed anew from the site and the moment.
 */
import { clockText, dateText, dayOf, timeText } from '../home/days.ts'
import { type Flows, minus, type Site, sides } from '../home/energy.ts'
import { measured } from '../home/measures.ts'
import { bars, columns, dayChosen, energyIn, lines, type Period, type Point, round } from '../home/periods.ts'
import { currencyOf, pricesOn, type Tariff } from '../home/prices.ts'
import { energyOf } from '../home/sites.ts'
import { type Asked, askedAbout } from '../home/asked.ts'
import type { Answers } from '../types.ts'

/**
 * The dimension may come as text or number, and a missing one means a day.
 */
const isDay = ({ dimension = 1 }: Period) => Number(dimension) === 1

/** The curves of a day in W and %, the bars of longer periods in kWh. */
function energyRecords({ place, energy, now }: Asked, period: Period) {
  if (isDay(period))
    return lines(energy, period, now, (moment, day) => {
      const { pvPower, acPower, epsPower, loadPower, feedInPower, batteryPower, batterySoc } = measured(
        place,
        moment,
        day,
      )
      // Battery and heat pump values are added only if the site has these devices, so the client
      // gets no empty curves for the others.
      return {
        pvPower,
        acPower,
        epsPower,
        loadPower,
        feedInPower,
        ...(place.plan.battery && { batteryPower, batterySoc }),
        ...(place.plan.habits.heatPump && { pumpPower: moment.flows.heatPump }),
      } as Record<string, number>
    })
  return bars(energy, period, now, (flows) => {
    const { solar, output, home, charge, discharge, sold, bought } = sides(flows)
    return {
      pvYield: solar,
      acYield: output,
      epsYield: 0,
      load: home,
      feedInEnergy: sold,
      consumedEnergy: bought,
      ...(place.plan.battery && { chargeYield: charge, disChargeYield: discharge }),
    } as Record<string, number>
  })
}

/** The prices of a whole day. */
const prices = (day: number, tariff: Tariff) => {
  const at = pricesOn(day, tariff)
  // 288 steps of five minutes make up 24 hours, and `n / 12` is the hour of the day: n = 6 is 0.5,
  // half past midnight.
  const rows = Array.from({ length: 288 }, (_, n) => {
    const { buying, selling } = at(n / 12)
    return [timeText(day, n / 12), { buyPrice: buying, sellPrice: selling }] as const
  })
  return columns(rows, undefined, 5)
}

/**
 * Rounds each value and keeps the names in the type, so that callers can still pick out single
 * results such as `income`.
 */
const rounded = <Name extends string>(values: Record<Name, number>) =>
  Object.fromEntries(Object.entries<number>(values).map(([name, value]) => [name, round(value)])) as Record<
    Name,
    number
  >

/** The money that was saved and earned with the sun, the battery and the heat pump. */
function earnings({ saved, sold, heatPump, ...flows }: Flows) {
  // The savings are split by the heat pump's share of what the home used. With 3 saved and 4 of 10
  // kWh going to the heat pump, 3 × 4 / 10 = 1.2 is its part and 1.8 remains as `selfIncome`. If
  // the home used nothing, the share is 0 instead of a division by zero.
  const home = flows.solarToHome + flows.batteryToHome + flows.gridToHome
  const heatPumpIncome = home ? (saved * heatPump) / home : 0
  return rounded({
    income: saved + sold,
    reduceElecIncome: saved,
    feedIncome: sold,
    selfIncome: saved - heatPumpIncome,
    heatPumpIncome,
  })
}

/** The earnings of each day, also of days to come. */
const forecast = (energy: Site, days: number[]): Point[] =>
  days.map((day) => {
    // The counters run on from day to day, so the earnings of one day are the difference between
    // its end and its start.
    const { saved, sold } = minus(energy.countedAt(day + 1), energy.countedAt(day))
    return { xais: dateText(day).slice(5), yais: round(saved + sold) }
  })

export default {
  'POST /helvan/v1/overview/batteryCardInfo': (call) => {
    const here = askedAbout(call)
    const { place, energy, now, online } = here
    const { battery } = place.plan
    const period = call.body as Period
    const today = call.world.now() // an offline site has a today, too
    const moment = energy.at(now)
    const { charge, discharge } = sides(moment.flows)
    const counted = sides(energyIn(energy, period, now))
    const idle = Math.abs(charge - discharge) < 20
    // The order of the tests matters. No battery or an offline site gives 0 whatever the flows
    // say, and a difference below 20 W counts as idle, 1. Only then does a discharge of 500 W give
    // 2 and a charge of 500 W give 3.
    const status = !battery || !online ? 0 : idle ? 1 : discharge ? 2 : 3
    // Without a battery there is no temperature, and comparing undefined with 8 yields false.
    const cold = measured(place, moment, dayOf(now)).batteryTemperature! < 8 // the battery heats itself
    // Hours until an amount of energy is moved at the present power: 5 kWh at 2000 W take 2.5.
    // With no power there is no end in sight, hence null, which also avoids dividing by zero.
    const hours = (kWh: number, watts: number) => (watts ? round((kWh * 1000) / watts) : null)
    // Prices are joined to the records for a single day only, as they are laid out by time of day
    // while longer periods have bars.
    const records = isDay(period)
      ? {
          ...energyRecords(here, period),
          ...prices(dayChosen(period, now), here.tariff),
        }
      : energyRecords(here, period)
    return {
      siteFlag: battery ? 1 : 0,
      isCurDay: isDay(period) && dayChosen(period, today) === dayOf(today),
      batteryStatus: status,
      heatLowerStatus: !status ? 0 : cold ? 2 : status === 3 ? 5 : 7,
      batterySoc: battery ? round((moment.stored / battery.capacity) * 100, 1) : null,
      surplusEnergy: battery ? round(moment.stored) : null,
      expectUse: battery ? hours(moment.stored - battery.reserve, discharge) : null,
      expectFill: battery ? hours(battery.capacity - moment.stored, charge) : null,
      chargeYield: round(counted.charge),
      disChargeYield: round(counted.discharge),
      records: battery ? records : {},
    }
  },

  'GET /helvan/v1/overview/envirCardInfo': (call) => {
    const { energy, now, place, tariff } = askedAbout(call)
    // `total` runs over the whole life of the site, unlike the flows of a chosen period.
    const { total } = energy.at(now)
    const { solar } = sides(total)
    // 10,000 kWh of solar energy make 4000 kg, which is sent below as 4 t and as 4000 / 18.3 =
    // 218.6 trees.
    const carbon = solar * 0.4 // kg
    return {
      siteCreateTime: dateText(place.built),
      yieldTotal: round(solar),
      incomeTotal: round(total.saved + total.sold),
      ...currencyOf(tariff),
      siteDays: dayOf(now) - place.built,
      treePlant: round(carbon / 18.3, 1),
      coalSave: round((solar * 0.32) / 1000, 3),
      carbonReduce: round(carbon / 1000, 3),
      gasolineSave: round(carbon / 2.3),
      loginName: call.user.name,
    }
  },

  'POST /helvan/v1/overview/incomeInfo': (call) => {
    const { energy, now, place, tariff } = askedAbout(call)
    const period = call.body as Period
    return {
      ...earnings(energyIn(energy, period, now)),
      ...currencyOf(tariff),
      dataTime: dateText(dayChosen(period, now)),
      pumpFlag: place.plan.habits.heatPump ? 1 : 0,
      hasElerPrice: Boolean(tariff.siteId),
      ...(!isDay(period) && { records: bars(energy, period, now, earnings) }),
    }
  },

  'POST /helvan/v1/overview/energyInfo': (call) => {
    const here = askedAbout(call)
    const { energy, now, place } = here
    const flows = energyIn(energy, call.body, now)
    const { solar, home, output } = sides(flows)
    // What the home got without the grid, directly from the sun or by way of the battery.
    const fromSystem = flows.solarToHome + flows.batteryToHome
    return {
      records: energyRecords(here, call.body),
      yieldValue: round(solar),
      consumptionYield: round(home),
      pvDataTime: dateText(place.built),
      siteShowFlag: place.plan.battery ? 1 : 0,
      siteFlag: 1,
      pvBatteryMerge: false,
      generatorFlag: 0,
      hasBattery: Boolean(place.plan.battery),
      yield: rounded({ total: output, toLoad: fromSystem, toGrid: flows.solarToGrid }),
      consumed: rounded({ total: home, fromSystem, fromGrid: flows.gridToHome, fromGenerator: 0 }),
      pvYieldResp: rounded({
        total: solar,
        toLoad: flows.solarToHome,
        toGrid: flows.solarToGrid,
        toBattery: flows.solarToBattery,
      }),
      inverterYieldResp: rounded({ total: output }),
      pvConsumedResp: rounded({
        total: home,
        fromPv: flows.solarToHome,
        fromBattery: flows.batteryToHome,
        fromGrid: flows.gridToHome,
        fromGenerator: 0,
      }),
    }
  },

  'POST /helvan/v1/overview/forecastIncome': (call) => {
    const here = askedAbout(call)
    const { place, tariff } = here
    const { dimension, year = here.now.getFullYear(), month = 1, week = 1 } = call.body
    const first = Date.UTC(year, 0, 1) / 86_400_000
    // Days are counted from 1 January 1970 in UTC. Dimension 2 starts at the first of the month;
    // otherwise weeks are steps of seven days from 1 January, so week 2 starts on 8 January
    // whatever the weekday.
    const start = Number(dimension) === 2 ? Date.UTC(year, month - 1, 1) / 86_400_000 : first + (week - 1) * 7
    const days = Array.from({ length: Number(dimension) === 2 ? 28 : 7 }, (_, n) => start + n)
    // Both forecasts cover the same days and differ in the simulated site: the intelligent one is
    // given `start` as its schedule, the standard one none.
    const site = (scheduled?: number) => forecast(energyOf(place, tariff, scheduled), days)
    return { records: { intelligent: site(start), standard: site() } }
  },

  'POST /helvan/v1/overview/getIncomeCal': (call) => {
    const { energy, now } = askedAbout(call)
    const { income } = bars(energy, call.body, now, earnings)
    // Bars without a value are dropped, so the client receives just those with a number.
    return { records: { incomeCal: income.filter(({ yais }) => yais !== null) } }
  },

  /** Solar energy and consumption in kWh for each quarter of an hour, with the forecast for the whole day. */
  'POST /helvan/v1/overview/getPowerPre': (call) => {
    const { energy, now } = askedAbout(call)
    const day = dayOf(now)
    // Keeps every third sample; with samples five minutes apart, that leaves one per quarter of an
    // hour.
    const quarters = energy.day(day).filter((_, n) => n % 3 === 0)
    // The samples hold running totals, so each row is a difference of neighbours. `slice(1)`
    // shifts the list by one, which makes `quarters[n]` the sample before `total`. The row is
    // labelled with the start of its interval: n = 2 is 0.5 hours.
    const rows = quarters.slice(1).map(({ total }, n): [string, Record<string, number>] => {
      const { solar, home } = sides(minus(total, quarters[n]!.total))
      // The forecast is derived from the same energy, with 5% more sun and 3% less consumption: 2
      // kWh of solar energy are forecast as 2.1.
      return [clockText(n / 4), { pvPower: solar, loadPower: home, solarPre: solar * 1.05, loadPre: home * 0.97 }]
    })
    return { records: columns(rows) }
  },
} satisfies Answers
