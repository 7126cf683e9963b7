/*
 * Sorts sections of settings.ts into three basic and five advanced ones, in order.
 */
import {
  activePower,
  battery,
  communication,
  gridProtection,
  gridStandard,
  powerFactor,
  running,
  time,
} from './settings.ts'

export const base = [time, running, battery]
export const advanced = [gridStandard, gridProtection, activePower, powerFactor, communication]
