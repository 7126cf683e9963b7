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
  more?: Section[]
  moreAbout?: Row[]
}

export interface Row {
  /** A message key, and a number behind its text. */
  label: string
  number?: number
  unit?: string
  /** The first of these that the inverter has. */
  value: LiveName[] | ((facts: Facts) => number | string | undefined)
  isShown?: (values: LiveValues) => boolean
}
export interface Section {
  title: string
  rows: Row[]
}

const upTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1)
const phases = ['A', 'B', 'C'] as const

/** Strings 4 to 6 of some inverters have names of their own. */
const strings = (count: number): Row[] => [
  ...upTo(count).map((n): Row => ({ label: `PV${n}Voltage`, unit: 'V', value: [`PvVoltage${n}`, `Vdc${n}`] })),
  ...upTo(count).map((n): Row => ({ label: `PV${n}Current`, unit: 'A', value: [`PvCurrent${n}`, `Idc${n}`] })),
  ...upTo(Math.min(count, 6)).map((n): Row => ({
    label: `PV${n}InputPower`,
    unit: 'W',
    value: [`Powerdc${n}`, `PowerDc${n}`],
  })),
]

const perPhase = (count: number, label: string, unit: string, name: (phase: 'A' | 'B' | 'C') => LiveName) =>
  phases.slice(0, count).map((phase, index): Row => ({
    label,
    unit,
    value: [name(phase)],
    ...(count > 1 && { number: index + 1 }),
  }))

const gridRows = (count: number): Row[] => [
  ...perPhase(count, 'Voltage', 'V', (phase) => `Grid${phase}Voltage`),
  ...perPhase(count, 'Current', 'A', (phase) => `Grid${phase}Current`),
  ...perPhase(count === 3 ? 3 : 1, 'Frequency', 'Hz', (phase) => `Freqac${phase}`),
  { label: 'GridPower', unit: 'W', value: ['feedInPower'] },
  { label: 'ConsumeEnergy', unit: 'kWh', value: ['ConsumeEnergy'] },
  { label: 'FeedInEnergy', unit: 'kWh', value: ['FeedInEnergy'] },
]

const epsRows = ([count, unit]: [number, string]): Row[] => [
  ...perPhase(count, 'EPSVoltage', 'V', (phase) => `EPS${phase}Voltage`),
  ...perPhase(count, 'EPSCurrent', 'A', (phase) => `EPS${phase}Current`),
  ...perPhase(count, 'EPSPower', unit, (phase) => `EPS${phase}Power`),
]

function batteryRows(count: number): Row[] {
  const pack = (
    label: string,
    unit: string,
    name: 'BatteryCapacity' | 'BatteryVoltage' | 'BAT_Power' | 'BatteryTemperature',
  ) =>
    count === 1
      ? [{ label, unit, value: [name, `${name}1`] } as Row]
      : [
          { label, unit, number: 1, value: [`${name}1`, name] } as Row,
          { label, unit, number: 2, value: [`${name}2`] } as Row,
        ]
  return [
    ...pack('BatteryCapacity', '%', 'BatteryCapacity'),
    ...pack('BatteryVoltage', 'V', 'BatteryVoltage'),
    ...pack('BatteryPower', 'W', 'BAT_Power'),
    ...pack('Temperature', '℃', 'BatteryTemperature'),
  ]
}

const throughputs: Row[] = [
  { label: 'throughput', number: 1, unit: 'Wh', value: ['Bthroughputs'] },
  { label: 'throughput', number: 2, unit: 'Wh', value: ['Bthroughputs2'] },
]

const branches = (count: number): Section => ({
  title: 'Branches',
  rows: upTo(count).map((n) => ({ label: 'BranchCurrent', number: n, unit: 'A', value: [`CurrBranch${n}`] })),
})

const secondMeter: Section = {
  title: 'meter_information',
  rows: [
    { label: 'meter2_power', unit: 'W', value: ['feedinPowerMeter2'] },
    { label: 'meter2_energy', unit: 'kWh', value: ['feedinEnergyMeter2'] },
  ],
}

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
      { label: 'DSPSlaveVersion', value: ({ slave }) => twoDecimals(slave) },
      { label: 'BMSVersion', value: ({ bms }) => twoDecimals(bms) },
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
    more: [branches(24), { title: 'Derating', rows: [{ label: 'derateState', value: ['derateState'] }] }],
  },
  { types: [102], solar: 2, grid: 0, eps: [1, 'VA'], batteries: 1 },
  { types: [104], solar: 6, grid: 3, more: [branches(30)] },
]

/** Small inverters share a page: the type says how many strings it has, the fourth one only its values. */
const stringsOfSmallOnes: Record<number, number> = { 22: 1, 18: 2, 26: 4 }
const smallStrings = (type: number) =>
  strings(stringsOfSmallOnes[type]!).map((row): Row => {
    const [, name] = row.value as LiveName[]
    return row.label.startsWith('PV4') ? { ...row, isShown: (values) => !!values[name!] } : row
  })

const twoDecimals = (version?: number | string) => (version ? Number(version).toFixed(2) : version)
const threeDigits = (version?: number | string) =>
  version ? String(Math.round(Number(version) * 100)).padStart(3, '0') : version

/** The sections of a type, in their order; none for a type that has no page. */
export function sectionsOf(type: number): Section[] {
  const model = models.find(({ types }) => types.includes(type))
  if (!model) return []
  const { solar, grid, eps, batteries, shortVersions, more = [], moreAbout = [] } = model
  const version = (which: 'dsp' | 'arm') => (facts: Facts) =>
    !facts.transportType ? facts[which] : shortVersions ? threeDigits(facts[which]) : twoDecimals(facts[which])
  return [
    ...(solar ? [{ title: 'Solar', rows: type in stringsOfSmallOnes ? smallStrings(type) : strings(solar) }] : []),
    { title: 'PowerGrid', rows: gridRows(grid) },
    ...(eps ? [{ title: 'EPS', rows: epsRows(eps) }] : []),
    ...(batteries
      ? [{ title: 'Battery', rows: [...batteryRows(batteries), ...(type === 25 ? throughputs : [])] }]
      : []),
    ...more,
    {
      title: 'About',
      rows: [
        { label: 'InverterSN', value: ({ inverterSn }) => inverterSn },
        { label: 'DSPVersion', value: version('dsp') },
        { label: 'ARMVersion', value: version('arm') },
        ...moreAbout,
      ],
    },
  ]
}
