import type { Cloud, Order } from '../../device/channels.ts'
import type { Facts } from '../../device/facts.ts'
import type { Names } from '../../device/names.ts'
import { registersIn } from '../../device/places.ts'
import { assumed, readable as onlyRead, type Row, type Rows } from '../../device/rows.ts'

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
  /** The middle of its paths where it shares that with a sister, and has only words of its own. */
  path?: string
  /** Its device-type numbers. */
  types: number[]
  /** In the list that the device answers with, a register stands this far from its number. */
  order?: number
  /** Where that list has an order of its own; and how older devices, whose pages have a twin in "PT", call settings. */
  protocol?: () => Promise<Protocol>
  /** The register of its grid standard. */
  safety?: number
  /** The registers that are known, "28 36 251-263". What a row rests on besides is a guess. */
  known?: string
  /** Registers that are known but for how they are written. */
  readable?: string
  /** What else is known on the pages that take settings by their names, where newer ones stand beside them. */
  named?: string
  /** Registers that its conditions read on a guess, where a page has no row for them. */
  assumed?: number[]
  /** What conditions need to know beside registers, type, access level and edition; on site there is no cloud to ask. */
  facts?: (cloud: Cloud | undefined) => Promise<Facts>
  /** The device type under which the rules of its self test are filed, if not its first. */
  selfTest?: number
  /**
   * Registers of its codes: where one is tried (0 unless said), and those that open the basic and the advanced level.
   * Where they can't be read, only the service access code opens a level. With `any`, each code that the device accepts
   * opens the advanced level.
   */
  codes?: { tried?: number; basic?: number; advanced?: number | 'setting'; any?: true }
  /**
   * Its pages by the last word of their paths. With a page "set" a line has a hub of its own and a menu. Pages that have a
   * twin in "PT" speak the older protocol.
   */
  pages: Partial<Record<PageWord, Page>>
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
  /** If less is readable here than on the other pages of its line. */
  readable?: string
}

export interface Protocol {
  order: Order
  names?: Names
}

type Spelling = Partial<Record<Word, string>>

const among = (ranges = '') => {
  const spans = ranges.split(' ').map((range) => range.split('-').map(Number))
  return (register: number) => spans.some(([from, to = from]) => register >= from! && register <= to!)
}

/** A table whose guesses are marked. */
function marked(rows: Rows | undefined, known: string, readable?: string): Rows | undefined {
  const [isKnown, isReadable] = [among(known), among(readable)]
  function mark<R extends Row>(row: R): R {
    if ('rows' in row) return { ...row, rows: row.rows.map(mark) }
    const registers = 'place' in row ? registersIn(row.place) : []
    const unknown = registers.filter((register) => !isKnown(register))
    if (!unknown.length) return row
    return unknown.every(isReadable) ? onlyRead(row) : assumed(row)
  }
  return rows && (async () => ({ default: (await rows()).default.map(mark) }))
}

/** Tables needn't say what is a guess: that follows from the registers that their line knows. */
export function defineLine(line: Line): Line {
  const { known = '', named, readable, safety = 0 } = line
  const pages = Object.entries(line.pages).map(([word, page]) => {
    const isOlder = `${word}PT` in line.pages
    const told = (rows?: Rows) => marked(rows, isOlder ? `${known} ${named}` : known, page.readable ?? readable)
    return [word, { ...page, rows: told(page.rows), local: told(page.local), prennik: told(page.prennik) }]
  })
  const isGuess = safety && !among(`${known} ${readable}`)(safety)
  return {
    ...line,
    pages: Object.fromEntries(pages),
    workMode: marked(line.workMode, known, readable),
    assumed: [...(isGuess ? [safety] : []), ...(line.assumed ?? [])],
  }
}
