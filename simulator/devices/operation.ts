import type { World } from '../types.ts'
import type { Device } from './define.ts'
import type { Registers } from './registers.ts'

export type Fields = Record<string, string>
/** What a device is told, and the registers that it keeps. */
export interface Command {
  world: World
  device: Device
  fields: Fields
  registers: Registers
}

/** What devices do by themselves, by `optType`. Each file of operations/ exports such a table as its default. */
export type Operations = Record<string, (command: Command) => unknown>

export const yes = 'Y'
export const no = 'N'
export const said = (done: boolean) => (done ? yes : no)
export const good = (data: unknown) => ({ code: 200, data })
