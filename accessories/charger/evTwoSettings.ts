import { choice, is, number, section, thenRead, together, type Condition } from '../../device/rows.ts'
import { flag, pile, power, screen } from './facts.ts'
import { baudRates, displayLanguages, onOff } from './lists.ts'

const scene = 51
const ordinary: Condition = (at) => at(scene) !== 2
const hasLock: Condition = (at) => ordinary(at, at) && !flag(0)(at) && !flag(1)(at) && at(pile) !== 5
const hasPhases: Condition = (at) => at(scene) === 0 && [11, 22].includes(at(power)!)

export default [
  section('Activation_mode', [
    thenRead(0, choice('Activation_mode', 56, { '=Plug&Charge': 0, '=RFID': 1, '=APP': 2 }, ordinary)),
  ]),
  section(
    'Dynamic_load_balance',
    [together('', [number('CurrentLimit', 73, '16 ~ 300 A'), choice('Dynamic_load_balance', 61, onOff)])],
    ordinary,
  ),
  section(
    'Auto_phase_switching',
    [
      choice('Auto_phase_switching', 58, (at) =>
        is(pile, 3, 6)(at, at) ? onOff : { Auto: 0, OnePhase: 1, ThreePhases: 2 },
      ),
    ],
    hasPhases,
  ),
  section(
    'Modbus_Setting',
    [together('', [number('ModBus485Address', 53, '1 ~ 250'), choice('ModBus485BraudRate', 124, baudRates)])],
    ordinary,
  ),
  section('cable_lock', [choice('cable_lock', 136, onOff)], hasLock),
  section('LCD_Language', [choice('LCD_Language', 75, displayLanguages)], is(screen, 1)),
]
