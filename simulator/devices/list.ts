import type { Device } from './define.ts'

const files = import.meta.glob<Device[]>('./known/*.ts', { eager: true, import: 'default' })

/** The phone has it in hand until another one is chosen. */
const first = 'WF0000011'

/** All that known/ names: each way to speak with a device is among them. */
export const devices = Object.values(files)
  .flat()
  .sort((one, other) => Number(other.wsn === first) - Number(one.wsn === first))
