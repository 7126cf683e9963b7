import { high, low, moment } from '../../../../device/places.ts'
import { choice, clock, password, section } from '../../../../device/rows.ts'
import { onOff } from './common.ts'

const clockPlace = moment(high(1), low(1), high(2), low(2), high(3))

export default [
  section('Datetime', [clock('Datetime', clockPlace, 'inRegisters')]),
  section('Language', [choice('Language', 5, { English: 0 })]),
  section('EPSMute', [choice('Mute', 117, onOff)]),
  section('Battery_Sleep', [choice('Battery_Sleep', 112, onOff)]),
  section('=DI', [choice('=DI', 134, { Disable: 0, EmergStop: 1 })]),
  section('=DO', [choice('=DO', 135, { Disable: 0, Gen: 1 })]),
  section('LCD_Steady_Bright', [choice('LCD_Steady_Bright', 151, onOff)]),
  section('UserPassword', [password('UserPassword', 4)]),
]
