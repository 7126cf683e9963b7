import { t } from '../../base/words.ts'
import type { Row, Values } from '../../components/displayTable.ts'
import { fixed } from '../shell/format.ts'
import type { Facts } from './inverter.ts'
import type { LiveName, LiveValues } from './liveMaps.ts'

// What the Data page shows of each inverter model, put together from a few sets of rows.

interface Model {
  types: number[]
  /** Number of PV strings. */
  solar: number
  /** Number of grid phases; without any, the page leaves out voltage and current. */
  grid: 0 | 1 | 2 | 3
  eps?: [phases: 1 | 2 | 3, unit: 'W' | 'VA']
  batteries?: 1 | 2
  /** Three digits in place of two decimals. */
  shortVersions?: true
  more?: (() => Section)[]
  moreAbout?: Row[]
}

export interface Section {
  /** A message key. */
  title: string
  rows: Row[]
}

const upTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1)
const row = (name: string, key: LiveName, unit: string, number?: number): Row => ({
  key,
  label: number ? `${t(name)} ${number}` : t(name),
  unit,
  format: fixed(1),
})

/** The largest inverter has names of its own for the strings behind the third. */
const strings = (count: number, own = false): Row[] => [
  ...upTo(count).map((n) => row(`PV${n}Voltage`, own && n > 3 ? `PvVoltage${n}` : `Vdc${n}`, 'V')),
  ...upTo(count).map((n) => row(`PV${n}Current`, own && n > 3 ? `PvCurrent${n}` : `Idc${n}`, 'A')),
  ...upTo(Math.min(count, 6)).map((n) => row(`PV${n}InputPower`, own && n > 3 ? `Powerdc${n}` : `PowerDc${n}`, 'W')),
]

const perPhase = (count: number, name: string, unit: string, key: (phase: 'A' | 'B' | 'C') => LiveName) =>
  (['A', 'B', 'C'] as const)
    .slice(0, count)
    .map((phase, index) => row(name, key(phase), unit, count > 1 ? index + 1 : undefined))

const gridRows = (count: number): Row[] => [
  ...perPhase(count, 'Voltage', 'V', (phase) => `Grid${phase}Voltage`),
  ...perPhase(count, 'Current', 'A', (phase) => `Grid${phase}Current`),
  ...perPhase(count === 3 ? 3 : 1, 'Frequency', 'Hz', (phase) => `Freqac${phase}`),
  row('GridPower', 'feedInPower', 'W'),
  row('ConsumeEnergy', 'ConsumeEnergy', 'kWh'),
  row('FeedInEnergy', 'FeedInEnergy', 'kWh'),
]

const epsRows = ([count, unit]: [number, string]): Row[] => [
  ...perPhase(count, 'EPSVoltage', 'V', (phase) => `EPS${phase}Voltage`),
  ...perPhase(count, 'EPSCurrent', 'A', (phase) => `EPS${phase}Current`),
  ...perPhase(count, 'EPSPower', unit, (phase) => `EPS${phase}Power`),
]

const packNames = ['BatteryCapacity', 'BatteryVoltage', 'BAT_Power', 'BatteryTemperature'] as const
function batteryRows(count: number): Row[] {
  const pack = (name: string, unit: string, key: (typeof packNames)[number]) =>
    count === 1 ? [row(name, key, unit)] : [row(name, `${key}1`, unit, 1), row(name, `${key}2`, unit, 2)]
  return [
    ...pack('BatteryCapacity', '%', 'BatteryCapacity'),
    ...pack('BatteryVoltage', 'V', 'BatteryVoltage'),
    ...pack('BatteryPower', 'W', 'BAT_Power'),
    ...pack('Temperature', '℃', 'BatteryTemperature'),
  ]
}

/** The values for the rows. With two battery packs, most inverters number only the second one. */
export function shownValues(values: LiveValues, facts: Facts) {
  const first = Object.fromEntries(packNames.map((name) => [`${name}1`, values[`${name}1`] ?? values[name]]))
  return { ...values, ...first, ...facts }
}

const throughputs = () => [row('throughput', 'Bthroughputs', 'Wh', 1), row('throughput', 'Bthroughputs2', 'Wh', 2)]

const branches = (count: number) => (): Section => ({
  title: 'Branches',
  rows: upTo(count).map((n) => row('BranchCurrent', `CurrBranch${n}`, 'A', n)),
})

const secondMeter = (): Section => ({
  title: 'meter_information',
  rows: [row('meter2_power', 'feedinPowerMeter2', 'W'), row('meter2_energy', 'feedinEnergyMeter2', 'kWh')],
})
const derating = (): Section => ({ title: 'Derating', rows: [{ key: 'derateState', name: 'derateState' }] })

const models: Model[] = [
  { types: [3], solar: 2, grid: 1, eps: [1, 'W'], batteries: 1 },
  { types: [4], solar: 2, grid: 1 },
  { types: [5, 14], solar: 2, grid: 3, eps: [3, 'W'], batteries: 1 },
  { types: [6, 7], solar: 2, grid: 3 },
  { types: [8], solar: 4, grid: 1 },
  { types: [9], solar: 0, grid: 1, batteries: 1 },
  { types: [10, 11, 12], solar: 4, grid: 1, eps: [1, 'W'], batteries: 1 },
  { types: [13], solar: 3, grid: 2, eps: [2, 'W'], batteries: 1 },
  { types: [15], solar: 2, grid: 1, eps: [1, 'VA'], batteries: 1 },
  { types: [16], solar: 3, grid: 3 },
  { types: [17], solar: 3, grid: 2, eps: [2, 'VA'], batteries: 1 },
  { types: [18, 22, 26], solar: 4, grid: 1, shortVersions: true },
  { types: [19, 20, 21], solar: 3, grid: 1, eps: [1, 'W'], batteries: 1, more: [secondMeter] },
  { types: [23, 41], solar: 3, grid: 1, eps: [1, 'VA'], batteries: 1 },
  { types: [24, 32, 35, 39, 40], solar: 3, grid: 3, eps: [3, 'VA'], batteries: 1 },
  { types: [25], solar: 3, grid: 3, eps: [3, 'VA'], batteries: 2 },
  { types: [31], solar: 6, grid: 3, eps: [3, 'VA'], batteries: 2 },
  {
    types: [33],
    solar: 2,
    grid: 3,
    eps: [3, 'VA'],
    batteries: 1,
    moreAbout: [
      { key: 'slave', name: 'DSPSlaveVersion', format: fixed(2) },
      { key: 'bms', name: 'BMSVersion', format: fixed(2) },
    ],
  },
  { types: [34, 46, 103], solar: 2, grid: 1, eps: [1, 'VA'], batteries: 1 },
  { types: [36, 37], solar: 3, grid: 3, eps: [3, 'VA'], batteries: 2 },
  { types: [38], solar: 5, grid: 2, eps: [2, 'W'], batteries: 2 },
  { types: [44], solar: 4, grid: 1, shortVersions: true },
  { types: [47], solar: 6, grid: 1, eps: [1, 'VA'], batteries: 2, more: [secondMeter] },
  {
    types: [100, 101],
    solar: 12,
    grid: 3,
    more: [branches(24), derating],
  },
  { types: [102], solar: 2, grid: 0, eps: [1, 'VA'], batteries: 1 },
  { types: [104], solar: 6, grid: 3, more: [branches(30)] },
]

/** Small inverters share a page: the type says how many strings it has, the fourth one only its values. */
const stringsOfSmallOnes: Record<number, number> = { 22: 1, 18: 2, 26: 4 }
const smallStrings = (type: number) =>
  strings(stringsOfSmallOnes[type]!).map((one) =>
    one.key!.endsWith('4') ? { ...one, when: (values: Values) => values[one.key!] } : one,
  )

/** Modules of transport type 0 write their versions as they are shown. */
const version =
  (shown: (version: number) => string) =>
  (value: number, _: string, { transportType }: Values) =>
    transportType ? shown(Number(value)) : value
const threeDigits = (version: number) => String(Math.round(version * 100)).padStart(3, '0')

/** The sections of a type, in their order; none for a type that has no page. */
export function sectionsOf(type: number): Section[] {
  const model = models.find(({ types }) => types.includes(type))
  if (!model) return []
  const { solar, grid, eps, batteries, shortVersions, more = [], moreAbout = [] } = model
  const format = version(shortVersions ? threeDigits : fixed(2))
  return [
    ...(solar
      ? [{ title: 'Solar', rows: type in stringsOfSmallOnes ? smallStrings(type) : strings(solar, type === 31) }]
      : []),
    { title: 'PowerGrid', rows: gridRows(grid) },
    ...(eps ? [{ title: 'EPS', rows: epsRows(eps) }] : []),
    ...(batteries
      ? [{ title: 'Battery', rows: [...batteryRows(batteries), ...(type === 25 ? throughputs() : [])] }]
      : []),
    ...more.map((section) => section()),
    {
      title: 'About',
      rows: [
        { key: 'inverterSn', name: 'InverterSN' },
        { key: 'dsp', name: 'DSPVersion', format },
        { key: 'arm', name: 'ARMVersion', format },
        ...moreAbout,
      ],
    },
  ]
}
