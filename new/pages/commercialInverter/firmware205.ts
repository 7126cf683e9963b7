/*
 * Appends exportLimit to firmware101's basic sections; the advanced ones stay unchanged.
 */
import * as before from './firmware101.ts'
import { exportLimit } from './settings.ts'

export const base = [...before.base, exportLimit]
export const { advanced } = before
