import type { Device } from './define.ts'

const files = import.meta.glob<Device[]>('./known/*.ts', { eager: true, import: 'default' })

/** The device that is chosen at first. */
const first = 'WF0000011'

/** All devices in known/. Every protocol is among them. */
export const devices = Object.values(files)
  .flat()
  .sort((one, other) => Number(other.wsn === first) - Number(one.wsn === first))
