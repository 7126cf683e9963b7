/*
 * Appends offGrid as fifth basic section; advanced ones remain firmware101's.
 */
import * as before from './firmware205.ts'
import { offGrid } from './settings.ts'

export const base = [...before.base, offGrid]
export const { advanced } = before
