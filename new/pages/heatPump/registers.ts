import { bits, placeOf, signed, type At, type Place, type Words } from '../../../device/places.ts'
import {
  choice,
  is,
  number,
  section,
  thenRead,
  type ChoiceRow,
  type Condition,
  type NumberRow,
  type Options,
} from '../../../device/rows.ts'

/** The values of group 1, by position. Those that can be written have a register; others go by their position. */
const order: Record<number, number> = {
  ...Array.from({ length: 96 }, (_, position) => position),
  2: 6400,
  32: 6401,
  33: 6402,
  34: 6403,
  37: 6407,
  39: 6410,
  40: 6411,
  41: 6412,
}
export const summary = { 1: order }
export const timerGroup = { 23: -5406 }

/** A flag that the command `on` sets, and the one after it clears. */
export const switched = (flag: Place, on: number): Place => ({
  ...flag,
  sent: (value) => [{ reg: value ? on : on + 1, val: 0xff00 }],
})

const target = (at: At, least: At, most: At, when?: Condition): NumberRow => {
  const limit = (place: At, at: Words) => placeOf(place).read(at) ?? 0
  return number('heatPumpDetail.targetTemp', at, (at) => `${limit(least, at)} ~ ${limit(most, at)} °C`, when)
}
/** Changes other values as well: all are read again a second later. */
const tap = (name: string, at: At, options: Options) => thenRead(1000, choice(name, at, options))
const part = (name: string, flag: Place, on: number, targets: NumberRow[], when?: Condition) => {
  const turn = tap(name, switched(flag, on), { 'status.close': 0, 'status.open': 1 })
  return section(name, [turn, ...targets], when)
}

const mode = 6400
const layout = 89
const [isTwo, isThree] = [is(layout, 2, 3), is(layout, 4)]
const runs = (at: Words) => ([1, 2].includes(at(mode)!) ? at(mode) : at(3))
const cools: Condition = (at) => runs(at) === 1
const heats: Condition = (at) => runs(at) !== 1

const parts = [
  part('heatPumpDetail.areaA', bits(25, 0), 1024, [
    target(signed(6401), signed(5), signed(4), cools),
    target(6402, signed(5), signed(4), heats),
  ]),
  part('heatPumpDetail.areaB', bits(25, 1), 1026, [target(6407, 17, 16)], isTwo),
  part('heatPumpDetail.areaB1', bits(25, 1), 1087, [target(6410, 22, 21)], isThree),
  part('heatPumpDetail.areaB2', bits(26, 2), 1089, [target(6411, 24, 23)], isThree),
  part('heatPumpDetail.domesticWater', bits(25, 2), 1028, [target(6403, 9, 8)], is(95, 1)),
]

export const power = section('heatPumpDetail.powerMode', [
  choice('heatPumpDetail.powerMode', 6412, {
    'heatPumpDetail.standard': { code: 0, ask: 'heatPumpDetail.standardAlert' },
    'heatPumpDetail.energyConservation': { code: 2, ask: 'heatPumpDetail.energyConservationAlert' },
    'heatPumpDetail.powerful': { code: 1, ask: 'heatPumpDetail.powerfulAlert' },
    'config.auto': { code: 3, ask: 'heatPumpDetail.autoAlert' },
  }),
])
export const mute = section('heatPumpDetail.oneMute', [
  choice('heatPumpDetail.oneMute', switched(bits(26, 0), 1073), {
    'status.close': { code: 0, ask: 'heatPumpDetail.alertClose' },
    'status.open': { code: 1, ask: 'heatPumpDetail.alertTurnOn' },
  }),
])

/** Holidays are set on a page of their own. */
export const holiday = section('heatPumpDetail.vacationMode', [])

export const workMode = tap('heatPumpDetail.workMode', mode, {
  'heatPumpDetail.heating': { code: 2, ask: 'heatPumpDetail.alertHot' },
  'airCondition.cooling': { code: 1, ask: 'heatPumpDetail.alertCold' },
  'config.auto': { code: 3, ask: 'heatPumpDetail.alertAuto' },
})

/** What is done at a tap. */
export const controls = [section('heatPumpDetail.workMode', [workMode]), ...parts, holiday, power, mute]
/** While a schedule runs, the power mode can't be chosen. */
export const scheduled = controls.map((one) => (one === power ? section(one.label, []) : one))

/** During a holiday, only power mode and mute can be changed. */
export const isHoliday = (at: Words) => Boolean((at(25) ?? 0) & 0x180)
/** No part of the house is switched on. */
export const isOff = (at: Words) =>
  parts.every(({ when, rows: [turn] }) => (when && !when(at, at)) || !(turn as ChoiceRow).place.read(at))
