import { conditions, loadConditions, stepRates } from '../../../accessories/box/control.ts'
import { register, type Place, type Words } from '../../../device/places.ts'
import {
  choice,
  type Condition,
  custom,
  number,
  section,
  type Section,
  together,
  type ValueRow,
} from '../../../device/rows.ts'

const text = (name: string) => `adapterBoxDetails.${name}`
const joined = { [text('and')]: 1, [text('or')]: 0 }
const signal = { [text('signalOFF')]: 0, [text('signalON')]: 1 }

/** The conditions that switch a load on and off. */
export const rules = (of: ReturnType<typeof conditions>, battery = true): ValueRow[] => [
  ...(battery ? [choice(text('logicGateOn'), of.onTogether, joined)] : []),
  number(text('feedinPowerOn'), ...of.feedIn),
  ...(battery ? [number(text('batterSocOn'), ...of.socAbove)] : []),
  ...(battery ? [choice(text('logicGateOff'), of.offTogether, joined)] : []),
  number(text('consumPowerOff'), ...of.consumption),
  ...(battery ? [number(text('batterSocOff'), ...of.socBelow)] : []),
  { ...number(text('sgOnMinDuration'), ...of.atLeast), heading: text('limitationSignal') },
  number(text('sgOnMaxDuration'), ...of.atMost),
]

/** The message if a load (second generation) would be switched off by the same charge that switches it on. */
export function crossed(load: number, at: Words) {
  const { socAbove, socBelow } = loadConditions(load)
  return at(socAbove[0])! <= at(socBelow[0])! ? text('batterySocThresholdError') : undefined
}

const numbered = (most: number) => Object.fromEntries(Array.from({ length: most + 1 }, (_, step) => [`=${step}`, step]))
/** A step of the analogue output, which is never above the highest one. */
function stepBelow(most: number, name: string, reg: number) {
  const lowered: Place = {
    ...register(reg),
    read: (at) => (at(reg) === undefined || at(most) === undefined ? undefined : Math.min(at(reg)!, at(most)!)),
  }
  return choice(text(name), lowered, (at) => numbered(at(most) ?? 0))
}
const highest = (reg: number) => choice(text('maxStep'), reg, numbered(15))

const steps = (about: object) => custom(() => import('./StepSettings.vue'), about)

const modes =
  (first: string, second: string) =>
  (...rows: [Section['rows'], Section['rows']]) => [section(text(first), rows[0]), section(text(second), rows[1])]
const [ofLoad, ofBox] = [modes('solarMode', 'quickMode'), modes('intelligentMode', 'manualMode')]

export interface BoxLoad {
  deviceType: number
  /** How it is connected. The codes differ between the generations. */
  communicationMode: number
  connectBat?: number
  /** Its present power in W. */
  consumePower?: number
}

/** How a load behind a box of the third generation runs by the sun, when it is in a hurry, and without the inverter. */
export function loadModesG3({ deviceType, communicationMode, consumePower }: BoxLoad): Section[] {
  if (deviceType === 2) {
    const shares = [
      { reg: 31, name: text('workPower') },
      { reg: 29, name: text('invOffPower') },
    ]
    return [section('', [custom(() => import('./PowerShares.vue'), { shares, now: consumePower })])]
  }
  if (communicationMode === 5) {
    const without = () => stepBelow(51, 'invOffGear', 29)
    return ofLoad(
      [together('', [highest(51), without()])],
      [together('', [stepBelow(51, 'stepSetting', 31), without()])],
    )
  }
  if (communicationMode === 4) {
    const chosen = [
      { reg: 29, name: text('invOffGear'), by: 'number' },
      { reg: 31, name: text('quickStepSet'), by: 'outputs' },
    ]
    return [section('', [steps({ rates: stepRates.G3, chosen })])]
  }
  if (![1, 2, 3].includes(communicationMode)) return []
  return ofLoad(
    [together('', [...rules(conditions(68)), choice(text('invOffSet'), 29, signal)])],
    [choice(text('signalSwitch'), 31, signal)],
  )
}

/** A box that gets its grid data from a meter, or has no battery, can't use the battery's charge as a condition. */
export const limitsSoc = (at: Words, connectBat: unknown) => at(68) === 1 || (at(68) === 0 && Number(connectBat) !== 1)

/** The same for a load behind a box of the second generation, whose steps are those of the box. */
export function loadModesG2({ communicationMode, connectBat }: BoxLoad, load: number): Section[] {
  if (communicationMode === 0) {
    const chosen = [{ reg: 8, name: text('stepSetting'), by: 'number' }]
    return [section('', [steps({ rates: stepRates.G2, chosen, count: 10 })])]
  }
  if (communicationMode === 1)
    return ofBox([together('', [highest(10), stepBelow(10, 'reverseGear', 11)])], [stepBelow(10, 'stepSetting', 8)])
  if (communicationMode !== 2) return []
  const fallback = () => choice(text('reverseGear'), 95 + load, signal)
  const isLimited: Condition = (at) => limitsSoc(at, connectBat)
  const of = loadConditions(load)
  return ofBox(
    [
      together('', [...rules(of), fallback()], (...at) => !isLimited(...at)),
      together('', [...rules(of, false), fallback()], isLimited),
    ],
    [choice(text('signalSwitch'), 99 + load, signal)],
  )
}
