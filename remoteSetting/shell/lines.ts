import type { Rows } from '../../device/rows.ts'
import { newer, older } from '../models/families/attached/pages.ts'
import type { Line, Page, PageWord, Protocol, Word } from '../models/line.ts'
import { edition } from './editions.ts'

export const lines = Object.values(import.meta.glob<Line>('../models/*/line.ts', { eager: true, import: 'default' }))

export const protocolOf = async ({ order = 0, protocol }: Line): Promise<Protocol> => protocol?.() ?? { order }

/** The rows of a page, which can depend on the edition. */
export const rowsOf = ({ rows, prennik }: Page, isLocal: boolean) =>
  (!isLocal && edition() === 'prennik' && prennik) || rows

/** Lines that have an older page beside each newer one. */
export const hasTwins = ({ pages }: Line) => 'basicPT' in pages

/** The pages for meters and loads, for lines that use the common hub. */
const attachedTo = (line: Line) => ('set' in line.pages ? [] : hasTwins(line) ? [...older, ...newer] : newer)

/** All tables of a line. */
export function tablesOf(line: Line) {
  const { pages, workMode } = line
  const tables = Object.entries(pages).flatMap(([word, page]): [string, Rows?][] => [
    [word, page?.rows],
    [`${word} of prennik`, page?.prennik],
  ])
  const attached = attachedTo(line).map(({ word, rows }) => [word, rows] as const)
  return [...tables, ...attached, ['work mode', workMode] as const].flatMap(([name, rows]) =>
    rows ? [{ name, rows }] : [],
  )
}

/** Storage and addresses hold the type as text. */
export const lineOf = (type: unknown) => lines.find((line) => line.types.includes(Number(type ?? NaN)))

/** These families feed three phases. */
export const isThreePhase = (type: unknown) => /^(Belko|Lunto)/.test(lineOf(type)?.name ?? '')

export const pathOf = ({ key, path = key, local: spelling }: Line, word: Word, local: boolean) =>
  local ? `/bd${path}${spelling?.[word] ?? word}` : `/${path}${word}`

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

/** The paths of pages on the device's own Wi-Fi begin with "bd". */
export const addressIn = (word: string, local: boolean) => `${local ? '/bd' : '/'}${word}`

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
  const words = passThrough ? [`${level}PT`, level, `${level}2`] : hasTwins(line) ? [level] : []
  return (words as PageWord[]).find((word) => word in line.pages)
}
