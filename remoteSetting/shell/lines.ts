import type { Names, Order } from '../../device/channels.ts'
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
export type PageWord = Exclude<Word, 'setlist'>

/**
 * A family of devices that share their settings pages. The folder of models/ that is called by its key holds all that is
 * known of it.
 */
export interface Line {
  /** As people call it. */
  name: string
  /** The middle of its paths: /dorvisapollvbasic through the cloud, /bddorvisapollvbasic on the device's own Wi-Fi. */
  key: string
  /** Its device-type numbers. */
  types: number[]
  /** In the list that the device answers with, a register stands this far from its number. */
  order?: number
  /** Where that list has an order of its own; and how older devices, whose pages have a twin in "PT", call settings. */
  protocol?: () => Promise<Protocol>
  /** The register of its grid standard. */
  safety?: number
  /** The device type under which the rules of its self test are filed, if not its first. */
  selfTest?: number
  /**
   * Registers of its codes: where one is tried (0 unless said), and those that open the basic and the advanced level.
   * Where they can't be read, only the service access code opens a level. With `any`, each code that the device accepts
   * opens the advanced level.
   */
  codes?: { tried?: number; basic?: number; advanced?: number; any?: true }
  /**
   * Its pages by the last word of their paths; null where one is not built yet. With a page "set" a line has a hub of
   * its own and a menu. Pages that have a twin in "PT" speak the older protocol.
   */
  pages: Partial<Record<PageWord, Page | null>>
  /** Rows of its work mode, for the work-mode page. */
  workMode?: Rows
  /** Titles of the menu's cells that differ, false where a cell is missing. */
  menu?: { basic?: string | false; super?: string }
  /** The way to its dongle's network stands on its menu, unless it is on its hub or nowhere. */
  dongle?: 'hub' | false
  /** The gerrowin edition starts it at /inverter, its first type and the word, spelt so. */
  gerrowin?: Spelling
  /** Words that its paths on the device's own Wi-Fi spell otherwise. */
  local?: Spelling
}

export interface Page {
  /** Message key. */
  title: string
  /** None where there is nothing to set. */
  rows?: Rows
  /** Where the page has other rows on the device's own Wi-Fi, or through the cloud in the prennik edition. */
  local?: Rows
  prennik?: Rows
}

interface Protocol {
  order: Order
  names?: Names
}

type Spelling = Partial<Record<Word, string>>

const built = Object.values(import.meta.glob<Line>('../models/*/line.ts', { eager: true, import: 'default' }))

/** A line that is built takes the place of what was planned. */
export const lines: Line[] = [...built, ...planned.filter(({ key }) => !built.some((line) => line.key === key))]

export const protocolOf = async ({ order = 0, protocol }: Line): Promise<Protocol> => protocol?.() ?? { order }

/** The rows that a page has here. */
export const rowsOf = ({ rows, local, prennik }: Page, isLocal: boolean) =>
  (isLocal ? local : edition() === 'prennik' && prennik) || rows

/** All that a line can show. */
export function tablesOf({ pages, workMode }: Line) {
  const tables = Object.entries(pages).flatMap(([word, page]): [string, Rows?][] => [
    [word, page?.rows],
    [`${word} on site`, page?.local],
    [`${word} of prennik`, page?.prennik],
  ])
  return [...tables, ['work mode', workMode] as const].flatMap(([name, rows]) => (rows ? [{ name, rows }] : []))
}

/** Storage and addresses hold the type as text. */
export const lineOf = (type: unknown) => lines.find((line) => line.types.includes(Number(type ?? NaN)))

/** These families feed three phases. */
export const isThreePhase = (type: unknown) => /^(Belko|Lunto)/.test(lineOf(type)?.name ?? '')

export const pathOf = (line: Line, word: Word, local: boolean) =>
  local ? `/bd${line.key}${line.local?.[word] ?? word}` : `/${line.key}${word}`

const aliasOf = (line: Line, word: Word) => `/inverter${line.types[0]}${line.gerrowin?.[word] ?? word}`

export interface Address {
  path: string
  word: Word
  local: boolean
}

/** Every path of a line, of pages that are built and of those that are not. */
export function addressesOf(line: Line): Address[] {
  const words = Object.keys(line.pages) as Word[]
  if ('set' in line.pages) words.push('setlist')
  return words.flatMap((word) => [
    { path: pathOf(line, word, false), word, local: false },
    { path: pathOf(line, word, true), word, local: true },
    ...(line.gerrowin ? [{ path: aliasOf(line, word), word, local: false }] : []),
  ])
}

export const hubPath = (local: boolean) => (local ? '/bdinverter-setting' : '/inverter-setting')

/** The first page of a line, or the basic one that the common hub opens: some have a path of their own in an edition. */
export function startOf(line: Line, local: boolean, word: Word = 'set', type: unknown = line.types[0]) {
  const alias = !local && line.gerrowin && edition() === 'gerrowin' && Number(type) === line.types[0]
  return alias ? aliasOf(line, word) : pathOf(line, word, local)
}

const microInverters = [27, 28, 29]

/** Where the settings of a device begin. */
export function entryOf(type: unknown, local: boolean) {
  const line = lineOf(type)
  if (line && 'set' in line.pages) return startOf(line, local)
  return !local && microInverters.includes(Number(type)) ? '/miniInv' : hubPath(local)
}

/** The page that the common hub opens for a level. Devices without register pass-through have only the older pages. */
export function hubPage(line: Line, level: 'basic' | 'advanced' | 'super', passThrough: boolean): PageWord | undefined {
  if ('set' in line.pages) return
  const twins = 'basicPT' in line.pages
  const words = passThrough ? [`${level}PT`, level, `${level}2`] : twins ? [level] : []
  return (words as PageWord[]).find((word) => word in line.pages)
}
