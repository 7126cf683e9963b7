import { choice, section } from '../../../device/rows.ts'

const levels = { Off: 0, low: 1, Middle: 2, High: 3 }

/** How thoroughly the inverter looks for the best point of its panels: of all, and of its second input and those after. */
export const mpptScans = (all: number, ...inputs: number[]) =>
  section('Global_MPPT', [
    choice('Global_MPPT', all, levels),
    ...inputs.map((reg, index) => choice(['MPPT', 2 + index], reg, levels)),
  ])
