/*
 * Builds the sections of settings that templates.ts and the firmware modules put together. Each
 * section binds its rows to registers, with the range or the choices a row accepts. Rows wrapped
 * in `followed` have the device read again after saving, since other values may have changed with
 * them. The power factor needs places of its own, because two rows write the same register.
 */
import { gridStandards } from '../../../device/gridStandards.ts'
import { bits, phoneClock, type Place, scaled, signed } from '../../../device/places.ts'
import {
  asking,
  assumed,
  choice,
  clock,
  command,
  guessed,
  is,
  number,
  type Row,
  section,
  thenRead,
} from '../../../device/rows.ts'

// Only registers 12 and 38 are documented. All others are guesses, and marked as `assumed`.

const onOff = { 'status.close': 0, 'status.open': 1 }

/** For settings that change others: the device is read again 300 ms after they were saved. */
const followed = <R extends Row>(row: R) => thenRead(300, row)

export const time = section('commercialInverter.clock', [clock('commercialInverter.clock', phoneClock)])
export const running = assumed(
  section('commercialInverter.running', [
    choice('commercialInverter.running', 201, { 'status.open': 1, 'status.close': 0 }),
  ]),
)
export const battery = assumed(
  section('config.battery', [
    number('management.minimumBatterySOC', 202, '5 ~ 100 %'),
    number('management.maximumBatterySOC', 203, '50 ~ 100 %'),
  ]),
)
/**
 * The percentage depends on register 204 being 1, so it belongs to the switch above it.
 */
export const exportLimit = assumed(
  section('commercialInverter.exportLimit', [
    followed(choice('commercialInverter.exportLimit', 204, onOff)),
    number('commercialInverter.activePower', 205, '0 ~ 100 %', is(204, 1)),
  ]),
)
export const offGrid = assumed(
  section('commercialInverter.offGrid', [choice('commercialInverter.offGrid', bits(206, 0), onOff)]),
)

/** With the standard, the device changes its limits, too. */
export const gridStandard = assumed(
  section('commercialInverter.gridStandard', [
    followed(
      choice(
        'commercialInverter.gridStandard',
        211,
        Object.fromEntries(gridStandards.map((name, code) => [`=${name}`, guessed(code)])),
      ),
    ),
  ]),
)
export const gridProtection = assumed(
  section('commercialInverter.gridProtection', [
    number('commercialInverter.underVoltage', 212, '40.0 ~ 230.0 V'),
    number('commercialInverter.overVoltage', 213, '230.0 ~ 300.0 V'),
    number('commercialInverter.underFrequency', 214, '45.00 ~ 60.00 Hz'),
    number('commercialInverter.overFrequency', 215, '50.00 ~ 65.00 Hz'),
  ]),
)
export const activePower = assumed(
  section('commercialInverter.activePower', [number('commercialInverter.activePower', scaled(10, 216), '0 ~ 110 %')]),
)

/** One register holds the power factor and its sign. Each of them can be changed without the other. */
const factor = signed(38)
/**
 * Makes a place for one aspect of the factor: `read` takes it out of the held number, and `join`
 * puts a new value back into it. Both directions start from what the register holds. While that is
 * unknown they return undefined, because a write would have to guess the other aspect.
 */
const part = (read: (factor: number) => number, join: (value: number, factor: number) => number): Place => ({
  bits: factor.bits,
  read(at) {
    const held = factor.read(at)
    return held === undefined ? undefined : read(held)
  },
  write(value, at) {
    const held = factor.read(at)
    return held === undefined ? undefined : factor.write(join(value, held), at)
  },
})
/**
 * The held sign is kept: 900 written over -950 gives -900, and over 950 gives 900.
 */
const size = part(Math.abs, (value, held) => (held < 0 ? -value : value))
/**
 * The held size is kept: 0 written over -950 gives 950, and 1 written over 950 gives -950. Taking
 * the absolute value first makes it harmless to write the same sign twice.
 */
const isNegative = part(
  (held) => Number(held < 0),
  (negative, held) => (negative ? -Math.abs(held) : Math.abs(held)),
)
export const powerFactor = section('meterDetails.currentPowerFactor', [
  number('commercialInverter.powerFactor', size, '800 ~ 1000'),
  choice('commercialInverter.powerFactorSign', isNegative, {
    'commercialInverter.negative': 1,
    'commercialInverter.positive': 0,
  }),
])

export const resetRegister = 12
export const communication = section('firmwareUpgrade.communicationModule', [
  asking('locals.resetModuleTips', command('equipment.reset', resetRegister)),
])
