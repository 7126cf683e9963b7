import { onSite } from '../../../device/facts.ts'
import { scaled } from '../../../device/places.ts'
import { choice, command, guessed, number, numbers, password, section, show } from '../../../device/rows.ts'
import { gridConnection } from '../blocks/gridConnection.ts'
import { gridStandard } from '../blocks/gridStandard.ts'
import { reactivePower } from '../blocks/reactivePower.ts'
import { free } from '../blocks/registers.ts'
import { selfTest } from '../blocks/selfTest.ts'
import { everyMode } from '../families/older/powerFactor.ts'

const reg = free(410)
const time = '0.00 ~ 600.00 s'
const offOn = { Disable: guessed(0), Enable: guessed(1) }

/** The first two stages of protection; the third one is for experts. */
const protection = [
  section('VoltageProtection', [
    ...numbers('OverVoltageStage', reg.some(2), '180.0 ~ 300.0 V'),
    ...numbers('OverVoltageTimeStage', reg.some(2), time),
    ...numbers('UnderVoltageStage', reg.some(2), '40.0 ~ 230.0 V'),
    ...numbers('UnderVoltageTimeStage', reg.some(2), time),
  ]),
  section('FrequencyProtection', [
    ...numbers('OverFrequencyStage', reg.some(2), '50.00 ~ 65.00 Hz'),
    ...numbers('OverFrequencyTimeStage', reg.some(2), time),
    ...numbers('UnderFrequencyStage', reg.some(2), '45.00 ~ 60.00 Hz'),
    ...numbers('UnderFrequencyTimeStage', reg.some(2), time),
  ]),
  section('TripValues', [show('TripVoltage', scaled(10, reg()), 'V'), show('TripFrequency', scaled(100, reg()), 'Hz')]),
]

export default [
  gridStandard(400),
  ...protection,
  ...gridConnection(reg),
  reactivePower(reg, everyMode),
  section('FrequencyRideThrough', [choice('LFRT_curve', 153, offOn), choice('HFRT_curve', 154, offOn)]),
  section('PowerLimit', [number('ActivePowerLimit', reg(), '0 ~ 100 %')]),
  selfTest((at) => !at(onSite)),

  section('Reset', [command('ResetErrorLog', reg())]),
  section('NewPassword', [password('NewPassword', reg())]),
]
