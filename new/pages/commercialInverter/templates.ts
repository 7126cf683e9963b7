import type { Section } from '../../../device/rows.ts'
import {
  activePower,
  battery,
  communication,
  exportLimit,
  gridProtection,
  gridStandard,
  offGrid,
  powerFactor,
  running,
  time,
} from './settings.ts'

/** The device type whose settings stand here. */
export const commercial = 104

interface Template {
  base: Section[]
  advanced: Section[]
}

const first: Template = {
  base: [time, running, battery],
  advanced: [gridStandard, gridProtection, activePower, powerFactor, communication],
}
const second: Template = { ...first, base: [...first.base, exportLimit] }
const third: Template = { ...second, base: [...second.base, offGrid] }

/** From which firmware on each holds. Versions are compared as texts: "10.00" comes before "2.04". */
const templates: [since: string, Template][] = [
  ['3.00', third],
  ['2.04', second],
  ['0.00', first],
]

/** What can be set on a device. Nothing for other types than this one. */
export const templateOf = (type: string | number, firmware: string): Template | undefined =>
  Number(type) === commercial ? (templates.find(([since]) => since <= firmware)?.[1] ?? second) : undefined

/** The newest firmware has all settings. */
export const allSettings = [...third.base, ...third.advanced]
