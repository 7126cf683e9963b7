/*
 * Answers the inverter pages with its description, live values, selectable curves and their
 * history. The live reply joins measured values, energy counters and tables for strings, phases
 * and battery, and the detail page builds on that same reply. For curves, one route offers the
 * codes and the next takes the chosen ones back, so both must use the same codes. Renaming is the
 * only step that changes shared state.
 */
import { commercial } from '../../new/pages/commercialInverter/templates.ts'
import { dateText, dayOf, hourOf, momentText } from '../home/days.ts'
import { sides } from '../home/energy.ts'
import { measured, measures, measuresOf } from '../home/measures.ts'
import { bars, lines, type Period, round } from '../home/periods.ts'
import { picture } from '../home/pictures.ts'
import { serial, siteId } from '../home/sites.ts'
import { network } from '../home/network.ts'
import { versionsOf } from '../home/firmware.ts'
import { changes, type Asked, askedAbout } from '../home/asked.ts'
import type { Answers, Call } from '../types.ts'

/** The energy counters of an inverter, for today and in total. */
function yields({ energy, now, place }: Asked) {
  // Battery counters are left out altogether for a site without a battery. Working hours run
  // without a break since the site was built: ten days later at half past six they are 10 * 24 +
  // 6.5 = 246.5.
  const moment = energy.at(now)
  const [today, ever] = [sides(moment.today), sides(moment.total)]
  return {
    pvYieldToday: round(today.solar),
    pvYieldTotal: round(ever.solar),
    acYieldToday: round(today.output),
    acYieldTotal: round(ever.output),
    ...(place.plan.battery && {
      batteryChargeToday: round(today.charge),
      batteryChargeTotal: round(ever.charge),
      batteryDischargeToday: round(today.discharge),
      batteryDischargeTotal: round(ever.discharge),
    }),
    epsYieldToday: 0,
    epsYieldTotal: 0,
    workHoursToday: round(hourOf(now), 1),
    workHoursTotal: round((dayOf(now) - place.built) * 24 + hourOf(now), 1),
  }
}

/** A table of voltage, current and power, with a line for each string or phase. */
const lineTable = (values: Record<string, number>, code: string, label: string) =>
  [1, 2, 3]
    .filter((n) => `${code}${n}Power` in values)
    .map((n) => ({
      name: `${label}${n}`,
      voltage: values[`${code}${n}Voltage`],
      current: values[`${code}${n}Current`],
      power: values[`${code}${n}Power`],
    }))

function batteries(here: Asked, values: Record<string, number>) {
  // Returns before any battery value is read, since a site without a battery need not have them.
  if (!here.place.plan.battery) return []
  // Positive means charging. Less than 20 W in either direction counts as rest, so 15 is
  // NEUTRALITY, 500 is CHARGING and -500 is DISCHARGING.
  const power = values.batteryPower!
  return [
    {
      name: 'Terminal1',
      sn: serial('battery', here.place),
      soc: Math.round(values.batterySoc!),
      status: Math.abs(power) < 20 ? 'NEUTRALITY' : power > 0 ? 'CHARGING' : 'DISCHARGING',
      bmsOn: here.online,
      list: measures
        .filter(({ group }) => group === 'battery')
        .map(({ code, name, unit }) => ({ code, name, unit, value: values[code] })),
    },
  ]
}

/**
 * Serves as a route and as the base of the detail reply, which is why it takes the whole call.
 */
function recentData(call: Call) {
  const here = askedAbout(call)
  const { place, model, energy, now } = here
  // The same values feed the tables. A table gets a line only for numbers whose power is among
  // them, so with pv1Power and pv2Power there are two strings.
  const values = measured(place, energy.at(now), dayOf(now))
  return {
    ...values,
    ...yields(here),
    ratedPower: model.watts / 1000,
    pvInsulationResistance: 2_400_000,
    updateTime: momentText(now),
    pvList: lineTable(values, 'pv', 'PV'),
    acList: lineTable(values, 'ac', 'L'),
    batteryList: batteries(here, values),
  }
}

/** Curves whose code differs from that of the value. */
const curveCodes: Record<string, string> = { batteryPower: 'batPower1' }

function rename({ world, body }: Call) {
  // A blank name is turned down before anything is stored.
  const name = String(body.devName ?? '').trim()
  if (!name) return { flag: false }
  // The first serial present in the order id, sn, wifiSn is the key, so a dongle is renamed by
  // sending wifiSn alone.
  changes(world).names[body.id ?? body.sn ?? body.wifiSn] = name
  return { flag: true }
}

export default {
  'GET /helvan/v1/devInverter/detail': (call) => {
    const here = askedAbout(call)
    // The number of the inverter within its site decides parallelStatus: only the first one at
    // place 1 is MASTER, all others get an empty text.
    const { place, model, online, inverter, dongle, now } = here
    // The current versions are spread last in the reply, so they win over live values of the same
    // name.
    const firmware = versionsOf(call.world, inverter)
    return {
      ...recentData(call),
      id: inverter,
      sn: inverter,
      wsn: dongle,
      siteId: siteId(place),
      deviceName: here.nameOf(inverter, model.name),
      deviceType: model.type,
      deviceTypeName: model.name,
      mainPicUrl: picture(call, 'inverter'),
      statusName: online ? 'Normal' : 'Offline',
      ...network(here),
      hasBattery: Boolean(place.plan.battery),
      hasPv: true,
      parallelStatus: place.number === 1 && here.which === 1 ? 'MASTER' : '',
      // A commercial inverter is set on site only.
      functionSet: ['DEVICE_REPLACEMENT', ...(model.type === commercial ? [] : ['REMOTE_SETTING'])],
      accessTime: `${dateText(place.built)} 10:42:00`,
      lastUpdateTime: momentText(now),
      displayUnbind: true,
      firmwareFlag: 1,
      upgradeStatus: firmware.status,
      versionTitle: firmware.title,
      ...firmware.now,
    }
  },

  'GET /helvan/v1/devInverter/recentData': recentData,

  /** The curves that can be chosen, by kind. */
  'GET /helvan/v1/inverterEnergy/analysisIndex': (call) => {
    // Offers batteryPower as batPower1, because the chosen code is later looked up among the
    // measured values. Codes without an entry in the table stay as they are.
    const list = measuresOf(askedAbout(call).place).map((row) => ({ ...row, code: curveCodes[row.code] ?? row.code }))
    // A set keeps the order of first appearance, so the groups follow the order of the measures.
    const groups = new Set(list.map(({ group }) => group))
    return Object.fromEntries([...groups].map((group) => [group, list.filter((row) => row.group === group)]))
  },

  'POST /helvan/v1/inverterEnergy/analysis': (call) => {
    const { place, energy, now } = askedAbout(call)
    const period = call.body as Period
    // A missing list and an empty one are treated alike and lead to the default curves.
    const chosen: string[] = call.body.curveCodeList ?? []
    const codes = chosen.length ? chosen : ['pvPower', 'acPower', 'feedInPower', 'loadPower', 'batPower1', 'batterySoc']
    // Only a single day, also assumed when no dimension is sent, uses the chosen codes. Longer
    // periods return a fixed set of yields.
    if (Number(period.dimension ?? 1) === 1)
      return {
        records: lines(energy, period, now, (moment, day) => {
          const values = measured(place, moment, day)
          // Leaves out codes without a value, such as battery curves for a site that has no
          // battery, instead of returning undefined points.
          return Object.fromEntries(codes.filter((code) => code in values).map((code) => [code, values[code]!]))
        }),
      }
    return {
      records: bars(energy, period, now, (flows) => {
        const { solar, output, charge, discharge } = sides(flows)
        // Undefined without a battery, and spreading it then adds no fields.
        const batteryYields = place.plan.battery && { chargeYield: charge, disChargeYield: discharge }
        return { pvYield: solar, acYield: output, ...batteryYields } as Record<string, number>
      }),
    }
  },

  'POST /helvan/v1/devAccess/updDevName': rename,

  'POST /helvan/v1/devAccess/list': (call) => {
    // The list holds just the inverter asked about, so the total is fixed at 1.
    const { place, inverter, dongle } = askedAbout(call)
    return { records: [{ id: inverter, siteId: siteId(place), sn: inverter, wsn: dongle }], total: 1 }
  },
} satisfies Answers
