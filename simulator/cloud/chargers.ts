/*
 * Answers the charger pages from two sources. The older routes look a serial up in the list of
 * devices, while the newer ones derive state, charging records and curves from the simulated
 * energy of the site asked about. Nothing is stored here: records are worked out again from the
 * energy counters on each request.
 */
import { bare } from '../answer.ts'
import { deviceOf, devices } from '../devices/all.ts'
import { askedAbout } from '../home/asked.ts'
import { dateText, dayOf, momentText, readDay, timeText } from '../home/days.ts'
import { minus } from '../home/energy.ts'
import { versionsOf } from '../home/firmware.ts'
import { network } from '../home/network.ts'
import { bars, lines, type Period, round } from '../home/periods.ts'
import { picture } from '../home/pictures.ts'
import { pricesOn } from '../home/prices.ts'
import type { Answers, Call } from '../types.ts'

/**
 * An unknown serial is undefined here and so counts as the first family.
 */
const isOfSecondFamily = ({ body }: Call) => deviceOf(body.pileSn)?.type === 2

export default {
  'POST /app_api/evcharger/getNewChargePage': ({ body }) => {
    // The serial must match in full and belong to category 4, otherwise the rows are empty.
    const found = devices.filter(({ category, sn }) => category === 4 && sn === body.deviceSn)
    return { rows: found.map(({ sn, name }) => ({ deviceSn: sn, devName: name, onLineStatus: 1 })) }
  },

  'POST /app_api/devchargepile/getFlowChartData': (call) =>
    bare({
      cpState: isOfSecondFamily(call) ? 1 : 0,
      typePower: 7,
      typePhase: 0,
      pileType: isOfSecondFamily(call) ? 3 : 1,
      evChargerType: 0,
      evChargerAttribute: 0,
      typeScreen: 1,
      lockStatus: true,
      iChargerVer: 1,
    }),

  'POST /app_api/overview/chargeSetting': ({ body }) => ({ managerBootVer: deviceOf(body.pileSn)?.firmware }),

  'GET /helvan/v1/charger/getInfo': (call) => {
    const here = askedAbout(call)
    // What askedAbout calls the inverter is the charger on this page, so its serial fills id and
    // deviceSn and finds the firmware.
    const { energy, now, place, model, inverter: sn, dongle, online } = here
    // Flows are the power of this moment, the other two are energy counters. The device state is
    // therefore 2 just while the charger draws power.
    const { flows, today, total } = energy.at(now)
    const versions = versionsOf(call.world, sn, 2)
    return {
      ...network(here),
      id: sn,
      deviceSn: sn,
      wifiSn: dongle,
      devName: here.nameOf(sn, model.name),
      thumbnailPicUrl: picture(call, 'charger'),
      onLineStatus: online ? 1 : 0,
      pileType: model.type === 2 ? 3 : 1,
      pileTypeName: 'Charge 7',
      typePower: 7,
      typeCharger: 0,
      cpState: 1,
      deviceState: flows.charger ? 2 : 0,
      chargingPower: flows.charger,
      todayCharge: round(today.charger),
      totalCharge: round(total.charger),
      updateTime: momentText(now),
      reportInterval: 60,
      ocppOfflineMode: 0,
      accessTime: `${dateText(place.built)} 12:05:00`,
      managerBootVer: versions.now.deviceVersion,
      moduleVersion: versions.now.moduleVersion,
      lcdVersion: versions.now.lcdVersion,
      typeScreen: true,
      needIccid: false,
      firmwareFlag: 1,
      upgradeStatus: versions.status,
    }
  },

  /** A record for each day on which a car was charged. */
  'GET /helvan/v1/charger/getChargeRecord': (call) => {
    const { energy, now, tariff } = askedAbout(call)
    // Both dates are required, as readDay gets them without a check.
    const [first, last] = [call.query.startTime, call.query.endTime].map((date) => readDay(date!))
    const days = Array.from({ length: Math.min(dayOf(now), last!) - first! + 1 }, (_, index) => last! - index)
    const records = days.flatMap((day) => {
      // Today is not over, so its counter is read at this moment. For any other day the count at
      // the start of the next day closes it.
      const ever = day === dayOf(now) ? energy.at(now).total : energy.countedAt(day + 1)
      // The difference of two counters is the energy of one day. If it rounds to 0, the day gets
      // no record.
      const electric = round(minus(ever, energy.countedAt(day)).charger)
      // The first step of the day with charging power gives both the start time and the power for
      // the duration.
      const start = electric ? energy.day(day).find(({ flows }) => flows.charger) : undefined
      if (!start) return []
      // Assumes that the power stays as it was at the start. Energy is in kWh and power in W, so 7
      // kWh at 7000 W give 7 / 7000 * 60000 = 60 minutes.
      const durationMinute = Math.round((electric / start.flows.charger) * 60_000)
      // The whole charge is priced at the hour it began, even if it runs into another price: 10
      // kWh at 0.30 cost 3.
      const cost = round(electric * pricesOn(day, tariff)(start.hour).buying)
      return [{ startTime: timeText(day, start.hour), durationMinute, electric, cost, unit: tariff.currencyCode }]
    })
    return { records, total: records.length }
  },

  'GET /helvan/v1/deviceEnergy/getChargePileYields': (call) => {
    const { energy, now } = askedAbout(call)
    // This request calls the dimension type, so it is copied to the name that the period functions
    // read.
    const period: Period = { ...call.query, dimension: call.query.type }
    // Type 1 gives curves of power, any other type bars of energy.
    return Number(period.dimension) === 1
      ? lines(energy, period, now, ({ flows }) => ({ power: flows.charger }))
      : bars(energy, period, now, ({ charger }) => ({ energy: charger }))
  },
} satisfies Answers
