import {
  bits,
  high,
  hourHigh,
  low,
  momentParts,
  onlyRead,
  register,
  view,
  type Place,
  type Words,
} from '../../../device/places.ts'
import {
  assumed,
  atOnce,
  choice,
  date,
  is,
  list,
  marks,
  number,
  section,
  time,
  unsaved,
  type Condition,
  type Slot,
  type Slots,
} from '../../../device/rows.ts'
import { apart, unset } from '../../../device/slots.ts'
import { switched } from './registers.ts'

// The first words of a period: whether it is on, and when it holds.
const on = register(0)
const [start, end] = [hourHigh(1), hourHigh(2)]
const times = [time('startTime', start), time('endTime', end)]
const overlaps = apart('EVChange.timeOverlapTip', start, end)

function wrong(at: Words, others: Slot[]) {
  if (start.read(at)! >= end.read(at)!) return 'heatPumpDetail.timeError'
  // Periods that were never set can't overlap.
  return overlaps(
    at,
    others.filter((other) => other[1] || other[2]),
  )
}

/** A period that was never set has no times: whoever switches it on is asked for them. */
const ifSet = (place: Place): Place => ({ ...place, read: (at) => (at(1) || at(2) ? place.read(at) : undefined) })
const quiet: Slots = {
  words: (period) => [bits(5476, period), 5477 + period, 5479 + period],
  count: 2,
  fixed: true,
  each: true,
  on,
  rows: [time('startTime', ifSet(start)), time('endTime', ifSet(end))],
  fresh: [],
  wrong,
}

export const timedMute = [
  section('', [
    choice('heatPumpDetail.muteLevel', 5475, {
      'heatPumpDetail.firstLevel': 0,
      'heatPumpDetail.secondLevel': { code: 1, tag: 'heatPumpDetail.moreSilent' },
    }),
    list(quiet),
  ]),
].map(atOnce)

/** The lowest and highest target by mode: cooling, heating, hot water. */
const limits = [5407, 5408, 5409]
const limit = (part: (reg: number) => Place, at: Words) => part(5 + Math.min(at(3) ?? 0, 2)).read(at) ?? 0
/** The lowest target of the mode, until the user sets another one. */
const target: Place = { ...register(4), read: (at) => (at(4) === unset ? limit(high, at) : at(4)) }

/** Periods in four rows of registers: all starts, then all ends, modes and targets. */
const program = (first: number, turn: (period: number) => Place, count = 6): Slots => ({
  words: (period) => [
    turn(period),
    ...[0, 1, 2, 3].map((row) => first + row * count + period),
    ...limits.map(onlyRead),
  ],
  count,
  // This message speaks of six periods.
  says: { full: count === 6 ? 'heatPumpDetail.timePeriodsLimit' : undefined },
  each: true,
  used: (at) => [0, 1, 2, 3].some(at),
  on,
  rows: [
    ...times,
    choice('EVChange.modeSelect', 3, {
      'heatPumpDetail.coolingMode': 0,
      'heatPumpDetail.heatingMode': 1,
      'heatPumpDetail.lifeHotWaterMode': 2,
    }),
    number('heatPumpDetail.targetTemp', target, (at) => `${limit(high, at)} ~ ${limit(low, at)} °C`),
  ],
  fresh: (at) => [1, unset, unset, 0, unset, ...limits.map((reg) => at(reg) ?? 0)],
  wrong,
})

/** The days of the week that have times of their own. With none, the times of every day hold. */
export const weekly = 5435
const days = 'sunday monday tuesday wednesday thursday friday saturday'.split(' ').map((day) => `EVChange.${day}`)
/** The switch only shows the days. It has no register of its own: it is on while a day is chosen. */
function repeated(reg: number, when?: Condition) {
  const repeats = view(reg, (at) => (at(reg) === undefined ? undefined : Number(at(reg)! > 0)))
  return [
    choice('EVChange.loopSwitch', repeats, { 'status.close': 0, 'status.open': unsaved(1) }, when),
    marks(
      'EVChange.cyclePeriod',
      bits(reg, 0, 7),
      days,
      (at, asRead) => (!when || when(at, asRead)) && repeats.read(at),
    ),
  ]
}

export const loops = [
  section('', [
    ...repeated(weekly),
    list(
      program(5411, (period) => bits(5410, period)),
      is(weekly, 0),
    ),
    list(
      program(5436, (period) => bits(weekly, 7 + period)),
      (at) => at(weekly),
    ),
  ]),
].map(atOnce)

const sterilizes = bits(25, 5)
const sterilization = [
  choice('heatPumpDetail.timedSterilization', switched(sterilizes, 1034), { 'status.close': 0, 'status.open': 1 }),
  time('startTime', hourHigh(5474), is(sterilizes, 1)),
  ...repeated(5473, is(sterilizes, 1)),
]
const starts: Slots = {
  words: (turn) => [bits(5460, turn), 5461 + turn],
  count: 12,
  says: { none: 'heatPumpDetail.noStartupTime', full: 'heatPumpDetail.startupTimesLimit' },
  each: true,
  on,
  rows: [time('startTime', hourHigh(1))],
  fresh: [1, unset],
}
export const functions = [
  section('heatPumpDetail.timedSterilization', sterilization),
  section('heatPumpDetail.timedReturnWater', [list(starts)]),
].map(atOnce)

/** The day and the month in one word, the year in the next. */
const dayAt = (word: number): Place => ({
  bits: { [word]: 0xffff, [word + 1]: 0xffff },
  read(at) {
    const [day, month, year] = [high(word).read(at), low(word).read(at), at(word + 1)]
    return day && month && year ? Date.UTC(year, month - 1, day) / 60_000 : undefined
  },
  write(value) {
    const [year, month, day] = momentParts(value)
    return [
      { reg: word, val: 256 * day! + month! },
      { reg: word + 1, val: year! },
    ]
  },
})
const [leaving, back] = [dayAt(1), dayAt(3)]
const away: Slots = {
  words: () => [bits(5484, 0), 5485, 5486, 5487, 5488],
  count: 1,
  fixed: true,
  each: true,
  on,
  rows: [date('EVChange.startDate', leaving), date('EVChange.endDate', back)],
  fresh: [],
  wrong: (at) => (leaving.read(at)! < back.read(at)! ? undefined : 'heatPumpDetail.dateError'),
}
const offOn = { 'status.close': 0, 'status.open': 1 }

export const holidays = [
  section('heatPumpDetail.vacationAwayMode', [
    list(away),
    ...['heatingModeUsage', 'hotWaterModeUsage', 'sterilizeFuncUsage'].map((name, bit) =>
      choice(`heatPumpDetail.${name}`, bits(5484, bit + 1), offOn),
    ),
  ]),
  section('heatPumpDetail.vacationInMode', [
    choice('heatPumpDetail.vacationInMode', bits(5489, 0), offOn),
    assumed(list(program(5490, (period) => bits(5489, period + 1), 5))),
  ]),
].map(atOnce)

/** The holidays that somebody has set up. Only one of them holds, and being away comes first. */
export const holidaysIn = (at: Words) =>
  (
    [
      ['heatPumpDetail.awayHome', 5484, 5488],
      ['heatPumpDetail.atHome', 5489, 5511],
    ] as const
  )
    .filter(([, first, last]) =>
      Array.from({ length: last - first + 1 }, (_, index) => at(first + index)).some(Boolean),
    )
    .map(([name, first]) => ({ name, on: bits(first, 0).read(at)! }))
    .sort((one, other) => other.on - one.on)
    .map(({ name, on }, index) => ({ name, on, holds: on === 1 && index === 0 }))
