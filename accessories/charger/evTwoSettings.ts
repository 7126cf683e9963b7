/*
 * Lists the settings of a charger and decides from its scene and facts which of them appear. Scene
 * 2 swaps the ordinary sections for those of the operator.
 */
import { oldFront, onSite } from '../../device/facts.ts'
import type { Words } from '../../device/places.ts'
import { choice, is, section, thenRead } from '../../device/rows.ts'
import { flag, lock, phase, pile, screen } from './facts.ts'
import { loadBalance, modbus } from './groups.ts'
import { activationModes, displayLanguages, onOff, phaseSwitching } from './lists.ts'
import { operator, qrCode } from './ocpp.ts'

const scene = 51
/**
 * A scene that hasn't been read yet counts as ordinary, whereas `hasPhases` waits for a known 0.
 */
const ordinary = (at: Words) => at(scene) !== 2
/** On site the front ends differ on those of type 5. */
const mayLock = (at: Words) => at(pile) !== 5 || !at(onSite) || at(oldFront)
/**
 * Either of the first two flags rules the lock out, whatever the type of the charger.
 */
const hasLock = (at: Words) => ordinary(at) && !flag(0)(at) && !flag(1)(at) && mayLock(at)
/** Those of 11 and 22 kW have three phases. */
const hasPhases = (at: Words) => at(scene) === 0 && at(phase) === 0

/**
 * evTwoSettings.test.ts calls `when` on each section, so a new one needs a condition too.
 * evTwoOcpp.ts finds the OCPP section by its label. With scene 2 a charger of type 6 keeps at most
 * the language section.
 */
export default [
  section('Activation_mode', [thenRead(0, choice('Activation_mode', 56, activationModes))], ordinary),
  section('Dynamic_load_balance', [loadBalance(73, 61)], ordinary),
  section('Auto_phase_switching', [choice('Auto_phase_switching', 58, phaseSwitching)], hasPhases),
  section('Modbus_Setting', [modbus(53, 124, 250)], ordinary),
  section('cable_lock', [{ ...choice('cable_lock', 136, onOff), lock }], hasLock),
  section('=OCPP', [operator, ...qrCode], (at) => at(scene) === 2 && at(pile) !== 6),
  section('LCD_Language', [choice('LCD_Language', 75, displayLanguages)], is(screen, 1)),
]
