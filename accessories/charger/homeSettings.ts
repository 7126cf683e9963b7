/*
 * Lists the everyday settings of a home charger. Mode, boost and sensor decide which further
 * sections and rows appear. Other pages reuse this table and pick sections by label: homeAll.ts
 * replaces the sensor, and homeOcpp.ts drops mode, strength and boost, so a renamed label would
 * slip past them.
 */
import { hourHigh, preceded, register } from '../../device/places.ts'
import { choice, is, number, password, section, time } from '../../device/rows.ts'
import { lock, screen } from './facts.ts'
import { loadBalance, modbus, strengths } from './groups.ts'
import { activationModes, boosts, displayLanguages, gridSensors, onOff, workModes } from './lists.ts'

const [mode, boost, sensor] = [2, 11, 1]
/**
 * Strength and boost both depend on this, so they show for modes 2 and 3.
 */
const bySun = is(mode, 2, 3)

/** Setting a time or an amount also selects the boost that it belongs to. */
const [timed, smart] = [{ [boost]: 1 }, { [boost]: 2 }]

/**
 * The two rows for the end time belong to different boosts: register 13 goes with boost 1,
 * register 15 with boost 2. Their conditions exclude each other, so one at most is visible.
 */
export default [
  section('ChargingMode', [choice('ChargingMode', mode, workModes)]),
  section('ChargingStrength', [strengths], bySun),
  section(
    'Boost',
    [
      choice('Boost', boost, boosts),
      time('StartTime', preceded(timed, hourHigh(12)), is(boost, 1)),
      time('EndTime', preceded(timed, hourHigh(13)), is(boost, 1)),
      number('BoostEnergy', preceded(smart, register(14)), '1 ~ 200 kWh', is(boost, 2)),
      time('EndTime', preceded(smart, hourHigh(15)), is(boost, 2)),
    ],
    bySun,
  ),
  section('Dynamic_load_balance', [loadBalance(18, 75)]),
  section('GridSensor', [choice('GridSensor', sensor, gridSensors)]),
  section('Modbus_Setting', [modbus(73, 74, 247)], is(sensor, 2)),
  section('Activation_mode', [choice('Activation_mode', 5, activationModes)]),
  section('ChargeCard', [choice('ChargeCard', 34, onOff), password('ChargeCardCode', [35, 36, 37], is(34, 1))]),
  section('cable_lock', [{ ...choice('cable_lock', 101, onOff), lock }]),
  section('LCD_Language', [choice('LCD_Language', 27, displayLanguages)], is(screen, 1)),
]
