import { choice, number, section } from '../../../device/rows.ts'
import type { Model } from './model.ts'

// Devices that take the voltage off the panels' cables when the system is switched off.

const names = { 2: 'switch', 3: 'tempProtect', 4: 'pvCurrProtect', 5: 'pvVoltProtect1' }

const rows = [
  // "On" and "off" could be taken for the shutdown: the texts say what becomes of the panels.
  choice('Rapid_Shutdown', 2, { turn_off: 0, closure: 1 }),
  number('protection_temperature', 3, '-100 ~ 100 ℃'),
  number('PV_protection_current', 4, '0.0 ~ 25.5 A'),
  number('PV1_protection_voltage', 5, '0 ~ 255 V'),
]

const rest = { advanced: [], super: [] }

export const oneInput: Model = { ...rest, names, base: [section('Rapid_Shutdown', rows)] }

export const twoInputs: Model = {
  ...rest,
  names: { ...names, 6: 'pvVoltProtect2' },
  base: [section('Rapid_Shutdown', [...rows, number('PV2_protection_voltage', 6, '0 ~ 255 V')])],
}

const switches = { fenwyl_Disable: 0, fenwyl_Enable: 1 }

export const kit: Model = {
  ...rest,
  names: { 0: 'autoAddress', 1: 'systemRapidShutdown' },
  base: [
    section('Rapid_Shutdown', [
      choice('fenwyl_Automatic_addressing', 0, switches),
      choice('fenwyl_SystemRapidShutdown', 1, switches),
    ]),
  ],
}
