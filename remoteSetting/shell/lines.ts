import type { Order } from '../../device/channels.ts'
import type { Rows } from '../../device/rows.ts'
import { edition } from './editions.ts'
import { planned } from './planned.ts'

export type Word =
  | 'set'
  | 'setlist'
  | 'basic'
  | 'advanced'
  | 'super'
  | 'basicPT'
  | 'advancedPT'
  | 'superPT'
  | 'basic2'
  | 'advanced2'

/** A family of devices that share their settings pages. One folder of models/ holds all that is known of it. */
export interface Line {
  /** As people call it. */
  name: string
  /** The middle of its paths: /dorvisapollvbasic through the cloud, /bddorvisapollvbasic on the device's own Wi-Fi. */
  key: string
  /** Its device-type numbers. */
  types: number[]
  /** Where a register stands in the list that the device answers with. */
  order?: Order
  /** The register of its grid standard. */
  safety?: number
  /**
   * Registers of its codes: where one is tried (0 unless said), and those that open the basic and the advanced level.
   * Where they can't be read, only the service access code opens a level.
   */
  codes?: { tried?: number; basic?: number; advanced?: number }
  /**
   * Its pages by the last word of their paths; null where one is not built yet. With a page "set" a line has a hub of
   * its own and a menu. Pages that have a twin in "PT" speak the older protocol.
   */
  pages: Partial<Record<Exclude<Word, 'setlist'>, Page | null>>
  /** Rows of its work mode, for the work-mode page. */
  workMode?: Rows
  /** Titles of the menu's cells that differ, false where a cell is missing. */
  menu?: { basic?: string | false; super?: string }
  /** The gerrowin edition starts it at /inverter, its first type and the word, spelt so. */
  gerrowin?: Spelling
  /** Words that its paths on the device's own Wi-Fi spell otherwise. */
  local?: Spelling
}

export interface Page {
  /** Message key. */
  title: string
  rows: Rows
}

type Spelling = Partial<Record<Word, string>>

const built = import.meta.glob<Line>('../models/*/line.ts', { eager: true, import: 'default' })

export const lines: Line[] = [...Object.values(built), ...planned]

/** Storage and addresses hold the type as text. */
export const lineOf = (type: unknown) => lines.find((line) => line.types.includes(Number(type ?? NaN)))

export const pathOf = (line: Line, word: Word, local: boolean) =>
  local ? `/bd${line.key}${line.local?.[word] ?? word}` : `/${line.key}${word}`

export const aliasOf = (line: Line, word: Word) => `/inverter${line.types[0]}${line.gerrowin?.[word] ?? word}`

export const hubPath = (local: boolean) => (local ? '/bdinverter-setting' : '/inverter-setting')

const microInverters = [27, 28, 29]

/** Where a device's settings begin. */
export function entryPath(type: unknown, local: boolean) {
  const line = lineOf(type)
  if (line && 'set' in line.pages) return firstPath(line, 'set', type, local)
  return !local && microInverters.includes(Number(type)) ? '/miniInv' : hubPath(local)
}

/** A page that the common hub opens. Devices without register pass-through have only the older pages of a few lines. */
export function hubPage(type: unknown, level: 'basic' | 'advanced' | 'super', passThrough: boolean, local: boolean) {
  const line = lineOf(type)
  if (!line || 'set' in line.pages) return
  const twins = 'basicPT' in line.pages
  const words = passThrough ? ([`${level}PT`, level, `${level}2`] as Word[]) : twins ? [level] : []
  const word = words.find((word) => word in line.pages)
  return word && (level === 'basic' ? firstPath(line, word, type, local) : pathOf(line, word, local))
}

function firstPath(line: Line, word: Word, type: unknown, local: boolean) {
  const alias = !local && line.gerrowin && edition() === 'gerrowin' && Number(type) === line.types[0]
  return alias ? aliasOf(line, word) : pathOf(line, word, local)
}
