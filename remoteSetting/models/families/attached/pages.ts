import type { Rows } from '../../../../device/rows.ts'

/** Pages for meters and loads at an inverter. Those in "PT" are for inverters that take registers. */
export interface Attached {
  word: string
  title: string
  rows: Rows
  /** It is reached through the menu "RF control". */
  load?: true
}

const load = (word: string, title: string, which: 'first' | 'second'): Attached => ({
  word,
  title,
  load: true,
  rows: async () => ({ default: (await import('./loads.ts'))[which]! }),
})
const [first, second] = [load('relay1', 'Load1Setting', 'first'), load('relay2', 'Load2Setting', 'second')]

export const older: Attached[] = [{ word: 'meter', title: 'Meter', rows: () => import('./meter.ts') }, first, second]
export const newer: Attached[] = [
  { word: 'meterPT', title: 'Meter', rows: () => import('./meterPT.ts') },
  { ...first, word: 'relay1PT' },
  { ...second, word: 'relay2PT' },
]
