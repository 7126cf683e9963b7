/*
 * Builds the sections by which single-phase inverters support the grid, on fixed registers. The
 * frequency and voltage parts are functions, since lines add rows to them, while ride-through is
 * one constant. `byFrequency` gives a list to be spread into a page, `byVoltage` a single section.
 */
import { choice, number, numbers, section, type Options, type Row } from '../../../../device/rows.ts'
import { overFrequency, underFrequency } from '../../blocks/frequencyPower.ts'
import { onOff, switched } from '../../blocks/switched.ts'

/** How single-phase inverters with a battery support the grid, by its frequency. */
export const byFrequency = (firstHigh: Row[] = [], firstLow: Row[] = [], shapes?: Options) => [
  overFrequency(
    { shape: 88, stop: 89, start: 90, end: 131, droop: 91, delay: 92 },
    [number('FrequencyAtLeastPower', 163, '51.00 ~ 53.00 Hz'), number('TransitionFrequency', 165, '50.50 ~ 52.00 Hz')],
    firstHigh,
    shapes,
  ),
  underFrequency(
    { start: 93, droop: 94, delay: 95, end: 132 },
    [number('FrequencyAtMostPower', 164, '47.00 ~ 49.00 Hz'), number('ChargeStopFrequency', 166, '48.00 ~ 49.50 Hz')],
    firstLow,
  ),
]

/** By its voltage, on some lines also while it charges. */
export const byVoltage = (powers: Row[], charging: Row[] = []) =>
  section(
    'puFunction',
    switched('puFunction', 82, [
      ...numbers('ResponseV', [83, 150, 85, 86], '207.0 ~ 276.0 V'),
      ...powers,
      number('=3Tau', 137, '3 ~ 180 s'),
      ...charging,
    ]),
  )

/**
 * Register 123 is the upper voltage and 122 the lower, against the order of the rows. Their ranges
 * meet at 230.0 V, so the lower limit can't exceed the upper.
 */
export const rideThrough = section(
  'H/LVRTFunction',
  switched('H/LVRTFunction', 121, [
    choice('FRT_ZeroCurrent', 124, onOff),
    number('UpperVoltage', 123, '230.0 ~ 276.0 V'),
    number('LowerVoltage', 122, '46.0 ~ 230.0 V'),
  ]),
)
