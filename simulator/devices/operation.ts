import type { World } from '../types.ts'
import type { Device } from './define.ts'
import type { Registers } from './registers.ts'

export type Fields = Record<string, string>
/** A command to a device, with the device's registers. */
export interface Command {
  world: World
  device: Device
  fields: Fields
  registers: Registers
}

/** Commands by their `optType`. Each file in operations/ has such a table as its default export. */
export type Operations = Record<string, (command: Command) => unknown>

export const yes = 'Y'
export const no = 'N'
export const said = (done: boolean) => (done ? yes : no)
export const good = (data: unknown) => ({ code: 200, data })
