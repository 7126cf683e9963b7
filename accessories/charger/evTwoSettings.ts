import type { Words } from '../../device/places.ts'
import { choice, is, section, thenRead } from '../../device/rows.ts'
import { flag, lock, pile, power, screen } from './facts.ts'
import { loadBalance, modbus } from './groups.ts'
import { activationModes, displayLanguages, onOff, phaseSwitching } from './lists.ts'
import { operator, qrCode } from './ocpp.ts'

const scene = 51
const ordinary = (at: Words) => at(scene) !== 2
const hasLock = (at: Words) => ordinary(at) && !flag(0)(at) && !flag(1)(at) && at(pile) !== 5
const hasPhases = (at: Words) => at(scene) === 0 && [11, 22].includes(at(power)!)

export default [
  section('Activation_mode', [thenRead(0, choice('Activation_mode', 56, activationModes))], ordinary),
  section('Dynamic_load_balance', [loadBalance(73, 61)], ordinary),
  section('Auto_phase_switching', [choice('Auto_phase_switching', 58, phaseSwitching)], hasPhases),
  section('Modbus_Setting', [modbus(53, 124, 250)], ordinary),
  section('cable_lock', [{ ...choice('cable_lock', 136, onOff), lock }], hasLock),
  section('=OCPP', [operator, ...qrCode], (at) => at(scene) === 2 && at(pile) !== 6),
  section('LCD_Language', [choice('LCD_Language', 75, displayLanguages)], is(screen, 1)),
]
