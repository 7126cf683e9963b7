import { choice, is, number, section, thenRead, together, whole, withLock, type Condition } from '../../device/rows.ts'
import { flag, lock, pile, power, screen } from './facts.ts'
import { activationModes, baudRates, displayLanguages, onOff, phaseSwitching } from './lists.ts'
import { operator, qrCode } from './ocpp.ts'

const scene = 51
const ordinary: Condition = (at) => at(scene) !== 2
const hasLock: Condition = (at) => ordinary(at, at) && !flag(0)(at) && !flag(1)(at) && at(pile) !== 5
const hasPhases: Condition = (at) => at(scene) === 0 && [11, 22].includes(at(power)!)

export default [
  section('Activation_mode', [thenRead(0, choice('Activation_mode', 56, activationModes))], ordinary),
  section(
    'Dynamic_load_balance',
    [together('', [number('CurrentLimit', 73, '16 ~ 300 A'), choice('Dynamic_load_balance', 61, onOff)])],
    ordinary,
  ),
  section('Auto_phase_switching', [choice('Auto_phase_switching', 58, phaseSwitching)], hasPhases),
  section(
    'Modbus_Setting',
    [together('', [whole(number('ModBus485Address', 53, '1 ~ 250')), choice('ModBus485BraudRate', 124, baudRates)])],
    ordinary,
  ),
  section('cable_lock', [withLock(lock, choice('cable_lock', 136, onOff))], hasLock),
  section('=OCPP', [operator, ...qrCode], (at) => at(scene) === 2 && at(pile) !== 6),
  section('LCD_Language', [choice('LCD_Language', 75, displayLanguages)], is(screen, 1)),
]
