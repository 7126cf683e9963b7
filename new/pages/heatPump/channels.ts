import { pumpRegisters, type Registers } from '../../components/device/registers.ts'
import { summary, timerGroup } from './registers.ts'

/** How it runs, and its timers: a group of registers each. */
export const running: Registers = (page, about) => pumpRegisters(page, about, summary)
export const timers: Registers = (page, about, numbers) => pumpRegisters(page, about, timerGroup, numbers)
export const both: Registers = (page, about) => pumpRegisters(page, about, { ...summary, ...timerGroup })
