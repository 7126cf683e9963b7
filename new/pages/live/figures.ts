import { BatteryMedium, House, Sun, UtilityPole } from '@lucide/vue'
import type { Component } from 'vue'

interface Figure {
  code: string
  name: string
  icon: Component
  color: string
  /** A power whose sign says where the energy goes. It shows beside another figure, or is the figure itself. */
  flow?: { code: string; in: string; out: string }
}

/** What an owner wants to know first. */
export const figures: Figure[] = [
  { code: 'pvPower', name: 'siteLiveData.pv', icon: Sun, color: 'var(--solar)' },
  { code: 'loadPower', name: 'unit.usage', icon: House, color: 'var(--load)' },
  {
    code: 'batterySoc',
    name: 'siteLiveData.battery',
    icon: BatteryMedium,
    color: 'var(--battery)',
    flow: { code: 'batteryPower', in: 'runState.charge', out: 'runState.discharge' },
  },
  {
    code: 'feedInPower',
    name: 'siteLiveData.powerGrid',
    icon: UtilityPole,
    color: 'var(--grid)',
    flow: { code: 'feedInPower', in: 'intelligent.toGrid', out: 'intelligent.fromGrid' },
  },
]
