import type { Component } from 'vue'
import { ChartNoAxesColumn, House, RadioTower, TriangleAlert } from '@lucide/vue'

export interface Tab {
  /** A message key. */
  label: string
  path: string
  icon: Component
  /** Shown only for a device whose module is a 4G dongle. */
  dongle?: true
}

const tabs = (home: string, alarm: string, data: string): Tab[] => [
  { label: 'Home', path: home, icon: House },
  { label: 'Alarm', path: alarm, icon: TriangleAlert },
  { label: 'Data', path: data, icon: ChartNoAxesColumn },
]
const dongle = (path: string): Tab => ({ label: 'Dongle', path, icon: RadioTower, dongle: true })

export const microTabs = tabs('/local/miniInvHome', '/local/miniInvAlarm', '/local/miniInvData')
export const inverterTabs = [...tabs('/local/localflow', '/local/alarm', '/local/data'), dongle('/local/dongleview')]
export const chargerTabs = [
  ...tabs('/evlocal/localflow', '/evlocal/alarm', '/evlocal/data'),
  dongle('/evlocal/dongleview'),
]
