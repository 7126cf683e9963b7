/*
 * Pairs the labels of charger settings with their codes. Some lists are plain objects; others are
 * functions of the words read, because the choices depend on where the page runs, on the power or
 * on the pile.
 */
import { onSite } from '../../device/facts.ts'
import type { Words } from '../../device/places.ts'
import { guessed, is, type Options } from '../../device/rows.ts'
import { pile, power } from './facts.ts'

// The options of chargers: first those of both families, then those of each.

export const onOff = { Disable: 0, Enable: 1 }
export const baudRates = { '=9600': 0, '=14400': 1, '=19200': 2, '=38400': 3, '=56000': 4, '=57600': 5, '=115200': 6 }
export const displayLanguages = {
  '=English': 0,
  '=Deutsch': 1,
  '=Türkçe': 2,
  '=русский': 3,
  '=Español': 4,
  '=Français': 5,
  '=Português': 6,
}
export const activationModes = { '=Plug&Charge': 0, '=RFID': 1, '=APP': 2 }
/** The codes differ between the families. */
const scenesBy =
  (operator: number, standard: number) =>
  (at: Words): Options => ({ [at(onSite) ? 'ChargingHome' : 'Home_ev']: 0, '=OCPP': operator, Standard: standard })

// The home family

const levels = (...currents: number[]): Options =>
  Object.fromEntries(
    currents.map((current, index) => [
      `=${current}`,
      { code: current, says: ['Level', `${index + 1} ${current}A`] as const },
    ]),
  )
/**
 * The code is the current itself and the level only its place in the list: levels(6, 10) gives
 * '=6' with code 6, said as Level '1 6A', and '=10' with code 10, said as Level '2 10A'.
 */
const [allEco, smallEco] = [levels(6, 10, 16, 20, 25), levels(6, 10)]
export const ecoLevels = (at: Words) => (at(power) === 1 ? smallEco : allEco)
export const greenLevels = levels(3, 6)

export const workModes = { '=STOP': 0, '=FAST': 1, '=ECO': 2, '=GREEN': 3 }
export const boosts = { '=None': 0, TimedBoost: 1, SmartBoost: 2 }
/**
 * OCPP is 1 and Standard 2 here, the reverse of secondScenes.
 */
export const scenes = scenesBy(1, 2)
export const gridSensors = { '=CT': 0, 'EVCharger.Meter': 1, '=MODBUS': 2 }
export const phases = { '=L1': 1, '=L2': 2, '=L3': 3 }
export const shares = { '=1': 1, '=2': 2 }

// The second family

export const secondScenes = scenesBy(2, 1)

/**
 * Of the secondPiles, 5 is the one that gets the three guessed codes.
 */
export const phaseSwitching = (at: Words): Options =>
  is(pile, 3, 6)(at) ? onOff : { Auto: guessed(0), OnePhase: guessed(1), ThreePhases: guessed(2) }
