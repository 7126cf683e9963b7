import type { Cloud } from '../../device/channels.ts'
import type { Order } from '../../device/order.ts'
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

/** A model line: devices that share their settings pages. Its folder has the name of its key. */
export interface Line {
  /** As people call it. */
  name: string
  /** The middle of its paths: /dorvisapollvbasic through the cloud, /bddorvisapollvbasic on the device's own Wi-Fi. */
  key: string
  /** The middle of its paths, if that isn't the key. */
  path?: string
  /** Its device-type numbers. */
  types: number[]
  /** Register n stands at position n + order in the list that the device answers with. */
  order?: number
  /** If that list has an order of its own; and the names that older devices have for their settings. */
  protocol?: () => Promise<Protocol>
  /** The register of its grid standard. */
  safety?: number
  /** Its documented registers: "28 36 251-263". Rows with any other register are guesses. */
  known?: string
  /** Registers that can be read, but nobody knows how they are written. */
  readable?: string
  /** More known registers, for the pages that take settings by their names and have a twin in "PT". */
  named?: string
  /** Other guesses: registers that conditions or components read, without a row on the same page. */
  assumed?: number[]
  /** Facts of its own, for conditions. On the device's own Wi-Fi there is no cloud. */
  facts?: (cloud: Cloud | undefined) => Promise<Facts>
  /** The device type whose self-test rules it has, if not its first. */
  selfTest?: number
  /**
   * Registers for access codes: `tried` takes the code that was entered (0 by default), `basic` and `advanced` hold the
   * codes of these levels. While those are unread, only the service access code opens a level. With `any`, each code
   * that the device accepts opens the advanced level.
   */
  codes?: { tried?: number; basic?: number; advanced?: number | 'setting'; any?: true }
  /**
   * Its pages by the last word of their paths. A line with a page "set" has a hub and a menu of its own. A page with a
   * twin in "PT" is for older devices, which take settings by their names.
   */
  pages: Partial<Record<PageWord, Page>>
  /** The rows of the work-mode page. */
  workMode?: Rows
  /** Other titles in its menu, or false to leave out the basic page. */
  menu?: { basic?: string | false; super?: string }
  /** Where the link to the dongle's network is: on the menu by default, on the hub, or nowhere. */
  dongle?: 'hub' | false
  /** The gerrowin edition has paths like /inverter14Set for it: its first type, and the word in this spelling. */
  gerrowin?: Spelling
  /** Other spellings of the words in its paths on the device's own Wi-Fi. */
  local?: Spelling
}

export interface Page {
  /** Message key. */
  title: string
  /** Missing if the page is empty. */
  rows?: Rows
  /** Other rows through the cloud in the prennik edition. */
  prennik?: Rows
  /** Replaces that of the line. */
  readable?: string
}

export interface Protocol {
  order: Order
  names?: Names
}

type Spelling = Partial<Record<Word, string>>

const among = (ranges: string) => {
  const spans = (ranges.match(/\S+/g) ?? []).map((range) => range.split('-').map(Number))
  return (register: number) => spans.some(([from, to = from]) => register >= from! && register <= to!)
}

/** Marks the guesses in a table when it is loaded. */
function marked(rows: Rows | undefined, known: string, readable: string): Rows | undefined {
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

/** A line whose rows are marked as guesses by `known` and `readable`: its tables needn't do that. */
export function defineLine(line: Line): Line {
  const { known = '', named = '', readable = '', safety = 0 } = line
  const pages = Object.entries(line.pages).map(([word, page]) => {
    const isOlder = `${word}PT` in line.pages
    const told = (rows?: Rows) => marked(rows, isOlder ? `${known} ${named}` : known, page.readable ?? readable)
    return [word, { ...page, rows: told(page.rows), prennik: told(page.prennik) }]
  })
  const isGuess = safety && !among(`${known} ${readable}`)(safety)
  return {
    ...line,
    pages: Object.fromEntries(pages),
    workMode: marked(line.workMode, known, readable),
    assumed: [...(isGuess ? [safety] : []), ...(line.assumed ?? [])],
  }
}
