/*
 * Extends the basic page of older storage devices with two work modes and the settings that belong
 * to them. The rows for modes 4 and 5 are tied to these codes by inMode(), so the numbers there
 * must match those in the list of modes below. basicOf() builds the page and withOwn() then
 * changes its sections.
 */
import { choice, divider, number, section, time } from '../../../device/rows.ts'
import { withOwn, without } from '../blocks/own.ts'
import { onOff } from '../blocks/switched.ts'
import { basicOf, byHour, inMode } from '../families/older/storage.ts'
import { order } from './protocol.ts'

/** Power that is cut where the house draws much of it. */
const demand = inMode(4, [
  number('DischargeAbove', 576, '0 ~ 60000 W'),
  number('ThresholdRate', 577, '0 ~ 100 %'),
  ...[578, 582].flatMap((first, index) => [
    divider(['DischargePeriod', index + 1]),
    byHour('Start_Time', first),
    byHour('EndTime', first + 2),
  ]),
  divider('Charging'),
  choice('Charge_from_grid', 587, onOff),
  number('ChargeUntil', 586, '10 ~ 100 %'),
  number('PowerLimit', 588, '0 ~ 60000 W'),
])

/**
 * These registers are 400 plus a position in the device's answer, as protocol.ts maps them: 441 is
 * read from position 41. A row on another such number needs its position there as well.
 */
const constantPower = inMode(5, [
  choice('Charge_from_grid', 432, onOff),
  time('ChargePeriodStartTime', 441),
  time('ChargePeriodEndTime', 442),
  time('AllowedDiscPeriodStartTime', 443),
  time('AllowedDiscPeriodEndTime', 444),
  number('DischargingPower', 433, '0 ~ 60000 W'),
  number('CompensationRate', 434, '0 ~ 100 %'),
])

export default withOwn(
  basicOf({
    order,
    languages: { English: 0 },
    further: { modes: { '=Demand Mode': 4, '=ConstPow Mode': 5 }, rows: [...demand, ...constantPower] },
  }),
  [
    ...without('Battery'),

    section('EPS_setting', [choice('Mute', 264, { No: 0, Yes: 1 }), number('MinESCSOC', 574, '0 ~ 100 %')]),
    section('GridMayCharge', [choice('GridMayCharge', 594, onOff)]),
    section('PVStartDelay', [number('PVStartDelay', 592, '0 ~ 60000 s')]),
    section('FunctionCode', [number('FunctionCode', 575, '0 ~ 65535')]),
  ],
)
