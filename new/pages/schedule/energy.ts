/*
 * Prepares the energy analysis for display: the series of its charts, the records drawn in them,
 * and the sides of the energy flow. `seriesOf` picks curves or bars by dimension, and `below`
 * turns two of the bar series negative. `forecastOf` splits the records of a day at a given time.
 * `flowsOf` works on the other fields of the reply, and joins row lists fixed at module level with
 * the values that the site sent.
 */
import { t } from '../../../base/words.ts'
import type { ChartSeries } from '../../../components/charts/options.ts'
import type { ChartRecords } from '../../../components/charts/points.ts'
import type { Row } from '../../../components/displayTable.ts'
import { valueTrans } from '../../../components/format.ts'
import { ifGiven } from '../../components/device/device.ts'
import type { EnergyAnalysis } from './analysis.ts'

/**
 * A series starts hidden. `more` is spread last, so it can override that as well as add a label or
 * a stack.
 */
const series = (keyName: string, name: string, unit: string, selfColor: string, more: Partial<ChartSeries> = {}) => ({
  keyName,
  name,
  unit,
  selfColor,
  visible: false,
  ...more,
})
/**
 * Spread over the defaults, this makes a series visible from the start.
 */
const shown = { visible: true }
/**
 * The series that use this pass an empty name and carry a finished label instead, since the mark
 * has to follow the translated text, as in "name(+)".
 */
const sign = (name: string, mark: string) => ({ label: `${t(name)}(${mark})` })

/** The curves of a day. */
const powers = () => [
  series('pvPower', 'equipment.emsDetails.pv', 'W', '#FFC107'),
  series('acPower', 'equipment.emsDetails.pcs', 'W', '#2BA9C5', shown),
  series('epsPower', 'unit.epsPower', 'W', '#4DD0D9'),
  series('batterySoc', 'equipment.emsDetails.batteryCapacity', '%', '#51CFA8'),
  series('batteryPower', 'equipment.emsDetails.battery', 'W', '#16A085'),
  series('loadPower', 'hcSec.loads', 'W', '#93CD70'),
  series('feedInPower', 'hcSec.toGridChart', 'W', '#2F96E0', shown),
  series('generatorPower', 'equipment.emsDetails.alternator', 'W', '#6289AB'),
  series('pumpPower', 'adapterBoxDetails.heatPump', 'W', 'rgb(139, 209, 202)'),
  series('waterHeaterPower', 'adapterBoxDetails.immersionWaterHeater', 'W', 'rgb(254, 216, 133)'),
]

/** The bars of a month or a year. */
const energies = () => [
  series('pvYield', 'equipment.emsDetails.pv', 'kWh', '#FFC107'),
  series('acYield', 'equipment.emsDetails.pcs', 'kWh', '#2BA9C5', shown),
  series('epsYield', 'hcSec.epsYield', 'kWh', '#4DD0D9'),
  series('load', 'hcSec.loads', 'kWh', '#93CD70'),
  series('chargeYield', 'hcSec.batteryIn', 'kWh', '#51CFA8', { stacks: 'charges' }),
  series('disChargeYield', 'hcSec.batteryOut', 'kWh', '#16A085', { stacks: 'charges' }),
  series('feedInEnergy', '', 'kWh', '#2F96E0', { ...sign('hcSec.toGridChart', '+'), stacks: 'grid', ...shown }),
  series('consumedEnergy', '', 'kWh', '#81C2FF', { ...sign('hcSec.fromGridChart', '-'), stacks: 'grid' }),
  series('generatorEnergy', 'equipment.emsDetails.alternator', 'kWh', '#6289AB'),
]

/**
 * Any dimension but 1 gets the bars. The lists are built anew on each call, so the labels made by
 * `sign` use the words that are set at that time.
 */
export const seriesOf = (dimension: number) => (dimension === 1 ? powers() : energies())

/** Consumed and discharged energy is drawn below the axis. */
export const below = (records?: ChartRecords | null): ChartRecords =>
  Object.fromEntries(
    Object.entries(records ?? {}).map(([key, points]) => [
      key,
      ['consumedEnergy', 'disChargeYield'].includes(key)
        ? (points?.map((point) => ({ ...point, yais: Number(point.yais) > 0 ? -Number(point.yais) : point.yais })) ??
          null)
        : points,
    ]),
  )

/** What was measured until now, and what is expected of the rest of the day. */
export function forecastOf(records: ChartRecords, now: string): ChartRecords {
  // Only these four curves are used; whatever else the records hold is dropped from the result.
  const { pvPower, loadPower, solarPre, loadPre } = records
  // Times are compared as text, which works only while both have the same padded form: "09:45"
  // sorts before "12:00", but "9:45" would sort after it.
  const until = (points?: ChartRecords[string]) => (points ?? []).filter(({ xais }) => xais <= now)
  // Strictly later, so a point at `now` lands in the measured part alone and no time is in both.
  const after = (points?: ChartRecords[string]) => (points ?? []).filter(({ xais }) => xais > now)
  // With `now` at "12:00", a `pvPower` point at 12:00 goes to `yield`, and a `solarPre` point at
  // 12:15 to `yieldPre`. All four keys are present even when a curve is missing.
  return { yield: until(pvPower), yieldPre: after(solarPre), used: until(loadPower), usedPre: after(loadPre) }
}

/** One side of the energy flow. */
interface FlowSide {
  /**
   * A word key, still to be translated, whereas `explained` holds finished sentences.
   */
  title: string
  /**
   * Undefined where the reply lacks this part; the side is returned all the same.
   */
  values?: EnergyAnalysis['yield']
  rows: Row[]
  explained: string[]
}

/**
 * Every row of the flows is made here, so unit and format stay alike on all sides. The key must be
 * the name of a field in the side's `values`.
 */
const kWh = (key: string, name: string) => ifGiven({ key, name, unit: 'kWh', format: valueTrans })

/**
 * The total has to stay first, because `output` replaces it by position.
 */
const given = [
  kWh('total', 'hcSec.pvYeild'),
  kWh('toLoad', 'hcSec.pvToLoad'),
  kWh('toGrid', 'hcSec.pvToGrid'),
  kWh('toBattery', 'hcSec.pvToBattery'),
]
/**
 * The same destinations as in `given`, under another name for the total. The other rows are
 * shared, so a change to them shows in both lists.
 */
const output = [{ ...kWh('total', 'hcSec.inverterOutput') }, ...given.slice(1)]
const used = [
  kWh('total', 'hcSec.pvConsumed'),
  kWh('fromSystem', 'hcSec.fromSystem'),
  kWh('fromPv', 'hcSec.fromPv'),
  kWh('fromBattery', 'hcSec.fromBattery'),
  kWh('fromGrid', 'hcSec.fromGrid'),
]
/**
 * Kept apart from `used`, as only some sites have a generator.
 */
const fromGenerator = kWh('fromGenerator', 'hcSec.fromGenerator')

/** Where energy went to and came from, as far as the site can tell the panels from the battery. */
export function flowsOf(reply: EnergyAnalysis): FlowSide[] {
  const { siteShowFlag = 0, generatorFlag, pvBatteryMerge, pvDataTime: time = '' } = reply
  // `Number` lets the flag come as 1 or "1". A missing flag becomes NaN and counts as no
  // generator.
  const hasGenerator = Number(generatorFlag) === 1
  // A new array instead of a push: `used` lives as long as the module, and a pushed row would stay
  // for later replies.
  const usedRows = hasGenerator ? [...used, fromGenerator] : used
  // `pair('toX')` would join the words under `hcSec.toX` and `hcSec.toXTip`. A second argument
  // names another key for the explanation, as `fromGrid` needs.
  const pair = (name: string, tip = `${name}Tip`) => `${t(`hcSec.${name}`)}: ${t(`hcSec.${tip}`)}`
  // The number is part of the key: 9 gives `hcSec.consumedTip9`, and the empty text gives plain
  // `hcSec.consumedTip`.
  const tip = (number: number | '') => t(`hcSec.consumedTip${number}`, { time })
  // Gives a list so that it can be spread: without a generator it adds nothing, not even an empty
  // entry.
  const generator = (text: string) => (hasGenerator ? [text] : [])

  // A reply without the flag ends up here too, as it defaults to 0.
  if (Number(siteShowFlag) === 0)
    return [
      {
        title: 'hcSec.pvYeild',
        values: reply.yield,
        rows: output,
        explained: [pair('systemToLoad'), pair('systemToGrid')],
      },
      {
        title: 'hcSec.pvConsumed',
        values: reply.consumed,
        rows: usedRows,
        explained: [pair('fromSystem'), pair('fromGrid', 'fromGridContent'), ...generator(pair('fromGenerator'))],
      },
    ]
  // An unknown flag gives no sides at all, so callers must cope with an empty list.
  if (Number(siteShowFlag) !== 1) return []
  // The generator's text stands last whether or not `pvBatteryMerge` is set, just as its row does.
  return [
    {
      title: 'hcSec.pvYeild',
      values: reply.pvYieldResp,
      rows: given,
      explained: [t('hcSec.pvToast', { time }), pair('pvToLoad'), pair('pvToGrid'), pair('pvToBattery')],
    },
    {
      title: 'hcSec.inverterOutput',
      values: reply.inverterYieldResp,
      rows: output,
      explained: [tip(9), t('hcSec.inverterOutputTip'), t('hcSec.inverterOutputTip1')],
    },
    {
      title: 'hcSec.pvConsumed',
      values: reply.pvConsumedResp,
      rows: usedRows,
      explained: pvBatteryMerge
        ? [tip(''), tip(8), tip(2), ...generator(tip(3))]
        : [tip(''), tip(4), tip(6), tip(5), ...generator(tip(7))],
    },
  ]
}
