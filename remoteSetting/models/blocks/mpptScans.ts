import { choice, section } from '../../../device/rows.ts'

const levels = { Off: 0, low: 1, Middle: 2, High: 3 }

/** How often the inverter scans its panels for the best operating point: all of them, then input 2 and up. */
export const mpptScans = (all: number, ...inputs: number[]) =>
  section('Global_MPPT', [
    choice('Global_MPPT', all, levels),
    ...inputs.map((reg, index) => choice(['MPPT', 2 + index], reg, levels)),
  ])
