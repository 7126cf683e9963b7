import { keep, keepInBoth } from '../../base/storage.ts'
import { MyFlowChar } from '../shell/flow.ts'
import { appStore } from '../shell/store.ts'
import { knowsWords, liveValues, type LiveName, type LiveValues } from './liveMaps.ts'
import type { DataReply } from './requests.ts'

/** The inverter's facts from its answer. With transport type 0 they are one position later. */
export function factsOf({ Information: facts = [], SN, sn }: DataReply) {
  const type = Number(facts[1])
  const direct = type < 8 && Number(facts[9]) !== 1
  const at = direct ? 1 : 0
  return {
    type,
    transportType: direct ? 0 : 1,
    sn: SN ?? sn,
    inverterSn: facts[2 + at],
    dsp: facts[4 + at],
    arm: facts[6 + at],
    slave: facts[5],
    bms: facts[8],
    moduleType: facts[10],
    moduleWorkMode: facts[11],
  }
}
export type Facts = ReturnType<typeof factsOf>

/** Stores what the settings pages of the other front ends need to know. */
export function rememberInverter(reply: DataReply) {
  // An incomplete answer must not replace what is stored.
  if (!reply.Information) return
  const facts = factsOf(reply)
  // In both, as another tab may log in to another device.
  keepInBoth({
    inverterType: facts.type,
    transportType: facts.transportType,
    dongleWorkMode: facts.moduleWorkMode,
    firmwareVersion: (Number(facts.arm) || 0).toFixed(2),
  })
  keep(localStorage, { dongleModType: facts.moduleType, sn: facts.sn })
  keep(sessionStorage, { sn: facts.inverterSn })
  if (facts.transportType) keep(sessionStorage, { InverterArcVer: reply.Data?.[80] })
  appStore.DongleVis = Number(facts.moduleType)
}

export type Home = ReturnType<typeof homeOf>

/** What the home page shows of a reply. Meters that were once seen stay on the page. */
export function homeOf(reply: DataReply, before?: { secondMeter: boolean; solarInverter: boolean }) {
  const { type, transportType } = factsOf(reply)
  const values = liveValues(type, transportType, reply.Data ?? [])
  const sum = (...names: LiveName[]) => sumOf(values, names)

  const strings = Array.from({ length: 12 }, (_, index) => `PowerDc${index + 1}` as const)
  // The largest inverter has names of its own for the strings behind the third.
  const pv = [100, 101].includes(type)
    ? sum('GridAPower', 'GridBPower', 'GridCPower')
    : sum(...strings, 'Powerdc4', 'Powerdc5', 'Powerdc6')
  const battery = type === 25 ? sum('BAT_Power', 'BAT_Power2') : values.BAT_Power
  const feedin = values.feedInPower
  const isEps = values.RunMode === 7 || (transportType === 1 && values.RunMode === 6)
  const backup = transportType ? sum('EPSAPower', 'EPSBPower', 'EPSCPower') : values.EPSAPower
  const grid = isEps ? backup : sum('GridAPower', 'GridBPower', 'GridCPower')

  const isExtended = [19, 20, 21].includes(type)
  const seen = (...names: LiveName[]) => isExtended && names.some((name) => values[name]! > 0)
  const secondMeter = before?.secondMeter || seen('feedinPowerMeter2', 'feedinEnergyMeter2')
  const solarInverter = before?.solarInverter || seen('solarInverterPower', 'solarInverterEnergy')
  const third = isExtended ? (values.TotalThirdDevicePower ?? 0) : 0

  const load = transportType
    ? difference(grid, isEps ? -third : (feedin ?? 0) - third)
    : difference(values.OutputPower, feedin)
  const metered = [feedin, values.FeedInEnergy, values.ConsumeEnergy].some(Boolean)
  // This flag of the arrows has opposite meanings for the two kinds of modules.
  const isMeter = transportType ? isEps || metered : !metered

  return {
    type,
    isKnown: knowsWords(type, transportType),
    mode: values.RunMode,
    isEps,
    yieldToday: values.Yield_Today,
    yieldTotal: values.Yield_Total,
    pv,
    battery,
    feedin,
    grid,
    load,
    secondMeter,
    solarInverter,
    hasBattery: !(isExtended && values.InverterConfigStatus! & 1),
    /** Devices of other makers, where there are any. */
    third:
      isExtended && (third || values.TotalThirdDeviceYield)
        ? { power: third, energy: values.TotalThirdDeviceYield }
        : undefined,
    values,
    flow: MyFlowChar(
      ...([feedin, grid, pv, battery, load].map((value) => value ?? 0) as [number, number, number, number, number]),
      isMeter,
      secondMeter || solarInverter ? third : undefined,
    ),
  }
}

/** Missing parts count as nothing; without any part there is no sum. */
function sumOf(values: LiveValues, names: LiveName[]) {
  const parts = names.map((name) => values[name]).filter((value) => value !== undefined)
  return parts.length ? parts.reduce((sum, value) => sum + value, 0) : undefined
}

const difference = (one?: number, other?: number) =>
  one === undefined || other === undefined ? undefined : one - other
