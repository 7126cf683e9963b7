import type { At } from '../../../device/places.ts'
import { divider, is, show, where, type Condition, type Row } from '../../../device/rows.ts'

type Registers = Record<'minSoc' | 'doing' | 'selfUse' | 'fromGrid' | 'chargeTo' | 'rate' | 'dischargeTo' | 'peak', At>

interface Own {
  /** The power of the charging and of the discharging period, on devices that tell it. */
  power?: [charging: At, discharging: At, when?: Condition]
  /** The charging target shows only while the grid may charge the battery. */
  onlyFromGrid?: true
  /** The unit of percentages: some devices show none. */
  percent?: '%' | ''
  /** The first of its codes. */
  first?: number
}

const states = ['SelfUse', 'Charging', 'Discharging', 'BatteryOff', 'PeakShaving'] as const

/** What the inverter is doing by its schedule. The schedule itself has a page of its own. */
export function touState(
  reg: Registers,
  when: Condition,
  { power, onlyFromGrid, percent = '%', first = 160 }: Own = {},
): Row[] {
  const offOn = { Disable: first, Enable: first + 1 }
  const does = (what: (typeof states)[number]) => is(reg.doing, first + states.indexOf(what))
  return where(when, [
    divider('TOU_Mode'),
    show('MinSoc', reg.minSoc, percent),
    show('Current_Mode', reg.doing, Object.fromEntries(states.map((state, index) => [state, first + index]))),
    show('MinSoc', reg.selfUse, percent, does('SelfUse')),
    show('PeakLimits', reg.peak, 'W', does('PeakShaving')),
    ...where(does('Charging'), [
      show('Charge_from_grid', reg.fromGrid, offOn),
      ...where(onlyFromGrid ? is(reg.fromGrid, offOn.Enable) : () => true, [
        show('Charge_battery_to', reg.chargeTo, percent),
        ...(power ? [show('ChargingPower', power[0], 'W', power[2])] : []),
      ]),
    ]),
    ...where(does('Discharging'), [
      show('DischargeRate', reg.rate, percent),
      show('DischargeUntil', reg.dischargeTo, percent),
      ...(power ? [show('DischargingPower', power[1], 'W', power[2])] : []),
    ]),
  ])
}

/** By which strategy the cloud plans its day. */
export const smartSchedule = (reg: number, when: Condition) =>
  show('SmartSchedule', reg, { EcoFriendly: 0, Economic: 1, NoDischarge: 2 }, when)
