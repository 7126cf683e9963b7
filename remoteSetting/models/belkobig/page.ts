import { signed, type Words } from '../../../device/places.ts'
import {
  choice,
  command,
  disabled,
  number,
  numbers,
  section,
  type Label,
  type Row,
  type Section,
} from '../../../device/rows.ts'
import { onOff } from '../blocks/switched.ts'

export const toggle = (label: Label, reg: number) => choice(label, reg, onOff)

const protectionLevel = 57
/** A device can have been set up in a way of its own: that shows, but can't be chosen. */
const levels = (at: Words) => ({
  '=0': 0,
  '=1': 1,
  '=2': 2,
  '=3': 3,
  ...(at(protectionLevel)! > 3 && { Individual: disabled(at(protectionLevel)!) }),
})

const time = '0.00 ~ 600.00 s'

/** The expert page: the last stage of protection, and what is seldom touched. Editions end it in different ways. */
export const pageOf = (functions: Row[], more: Section[] = []) => [
  section('VoltageProtection', [
    number(['OverVoltageStage', 3], 25, '180.0 ~ 300.0 V'),
    number(['OverVoltageTimeStage', 3], 33, time),
    number(['UnderVoltageStage', 3], 28, '40.0 ~ 230.0 V'),
    number(['UnderVoltageTimeStage', 3], 36, time),
  ]),
  section('FrequencyProtection', [
    number(['OverFrequencyStage', 3], 40, '50.00 ~ 65.00 Hz'),
    number(['OverFrequencyTimeStage', 3], 48, time),
    number(['UnderFrequencyStage', 3], 43, '45.00 ~ 60.00 Hz'),
    number(['UnderFrequencyTimeStage', 3], 51, time),
  ]),
  section('DcInjection', [...numbers('DcLimit', [53, 54], '0 ~ 5000 mA'), ...numbers('TripTime', [55, 56], time)]),
  section('PowerSlope', [number('ActiveSlope', 71, '0.0 ~ 100.0'), number('ReactiveSlope', 75, '0.0 ~ 100.0')]),
  section('GenerationCorrection', [number('GenerationCorrection', signed(63), '-3000.0 ~ 3000.0')]),
  section('Functions', [
    choice('ProtectionLevel', protectionLevel, levels),
    toggle('AntiIslanding', 76),
    toggle('=GFCI', 77),
    toggle('=ISO', 78),
    toggle('=DCI', 79),
    toggle('OverVoltageAdjust', 80),
    ...functions,
  ]),
  ...more,
  section('Reset', [command('ResetInverterE2PROM', 401)]),
]
