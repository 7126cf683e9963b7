/*
 * Lists the everyday basics as sections on literal registers, so their order on the page can
 * change without moving a setting.
 */
import { choice, password, section } from '../../../../device/rows.ts'
import { writtenClock } from '../../blocks/clock.ts'
import { onOff } from './common.ts'

/**
 * The clock is the one section that takes three registers; each of the others holds a single
 * setting.
 */
export default [
  writtenClock(1, 2, 3),
  section('Language', [choice('Language', 5, { English: 0 })]),
  section('EPSMute', [choice('Mute', 117, onOff)]),
  section('Battery_Sleep', [choice('Battery_Sleep', 112, onOff)]),
  section('=DI', [choice('=DI', 134, { Disable: 0, EmergStop: 1 })]),
  section('=DO', [choice('=DO', 135, { Disable: 0, Gen: 1 })]),
  section('LCD_Steady_Bright', [choice('LCD_Steady_Bright', 151, onOff)]),
  section('UserPassword', [password('UserPassword', 4)]),
]
