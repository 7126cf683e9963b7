import { shallowReactive, shallowRef } from 'vue'
import { cutOff } from '../base/exchange.ts'
import { pause } from '../base/poll.ts'
import { keepOpenFor } from '../base/saves.ts'
import type { Channel, Manner, Outcome } from './channels.ts'
import { createImage } from './image.ts'
import type { Fields } from './local.ts'
import { registersIn, sharedBits, writeAll, type Place, type RegisterValue } from './places.ts'
import type { CommandRow, Condition, Row, Slot, SlotsRow, TextField, TextRow, Together, ValueRow } from './rows.ts'

export type Device = ReturnType<typeof openDevice>

type Work = () => Promise<Outcome | undefined>
/** Values by their fields. A list is a field of its own. */
type Given = [field: ValueRow | TextField | SlotsRow, value: unknown][]

/** The device that a page is about: its values, what was typed, and the ways to read and write it. */
export function openDevice(channel: Channel) {
  const turns = channel.turns ?? { last: Promise.resolve() }
  const image = createImage()
  /** What was typed or picked, and isn't saved yet. */
  const drafts = shallowReactive(new Map<ValueRow | TextField, string | number>())
  /** Lists with unsaved changes, and what they were before. */
  const lists = shallowReactive(new Map<SlotsRow, { from: Slot[]; to: Slot[] }>())
  /** What is being saved or run just now, and the values that were given for it. */
  const saving = shallowReactive(new Map<Row, { work: Work; given: Given }>())
  /** The texts that were read, by their rows. */
  const texts = shallowReactive(new Map<TextRow, string[]>())
  const asking = new Set<TextRow>()
  const state = shallowRef<'new' | 'reading' | 'read' | 'silent'>('new')
  let left = false
  /** The registers that the last answer held. */
  let told: number[] = []
  let readAt = Infinity
  let reading: Promise<boolean> | undefined
  /** A read that waits for its turn. It does for all who want one until then. */
  let waiting: Promise<boolean> | undefined

  const inTurn = <T>(talk: () => Promise<T>): Promise<T> => {
    const turn = turns.last.then(() => talk())
    turns.last = turn.catch(() => {})
    return turn
  }

  /** Saves that haven't ended. */
  let saves = 0
  /** A step of a save: the web view stays open for it, and what it reads is read although the page was left. */
  function lasting<T extends Outcome | boolean | undefined>(step: Promise<T>): Promise<T> {
    const end = (isTaken: boolean) => (saves--, isTaken)
    saves++
    keepOpenFor(
      step.then(
        (outcome) => end(outcome === undefined || outcome === true || outcome === 'done'),
        () => end(false),
      ),
    )
    return step
  }

  /** `doubted` was written without an answer: it counts as unread, unless this answer tells it. */
  async function load(doubted: RegisterValue[] = [], isNeeded = saves > 0) {
    const words = await channel.read(isNeeded).catch(() => undefined)
    image.doubt(doubted)
    if (!words) return false
    image.lose(told.filter((reg) => !words.has(reg)))
    told = [...words.keys()]
    image.load(words)
    readAt = Date.now()
    return true
  }

  async function loadAgain() {
    waiting ??= inTurn(() => {
      waiting = undefined
      return load()
    })
    const found = await waiting
    state.value = found ? 'read' : 'silent'
    return found
  }

  /** After a write without an answer: reads the device to see whether it took the values. */
  async function lookAgain(values: RegisterValue[], places: Place[], clockSetTo?: number): Promise<Outcome> {
    const own = sharedBits(places)
    // Some registers can be written, but never read.
    if (!(await load(values)) || values.some(({ reg }) => image.at(reg) === undefined)) return 'unanswered'
    // A clock has gone on since.
    if (clockSetTo) return Math.abs(places[0]!.read(image.at)! - clockSetTo) < 5 ? 'done' : 'refused'
    // The rest of a shared register may have changed by itself.
    const isTaken = ({ reg, val }: RegisterValue) => !((image.at(reg)! ^ Number(val)) & (own[reg] ?? 0xffff))
    return values.every(isTaken) ? 'done' : 'refused'
  }

  async function accept(words: RegisterValue[]) {
    image.accept(words)
    if (channel.readsBack) await load([], false)
  }

  const isOld = (age = 60_000) => Date.now() - readAt > age

  /**
   * The registers to write. Some of their bits are written back as they were read: the rest of a shared register, or
   * rows that are hidden. If those were read long ago, or are unknown after a failed write, the device is read first.
   */
  async function pack(values: [Place, number | undefined][]): Promise<RegisterValue[] | Outcome> {
    const kept = values.flatMap(([place, value]) =>
      registersIn(place).filter((reg) => value === undefined || place.bits[reg] !== 0xffff),
    )
    const isDoubted = kept.some((reg) => image.at(reg) === undefined && image.asRead(reg) !== undefined)
    if ((isDoubted || (kept.length && isOld())) && !(await load())) return 'unanswered'
    const all = values.map(([place, value]): [Place, number] => [place, value ?? place.read(image.at) ?? NaN])
    return writeAll(all, image.at) ?? 'refused'
  }

  /**
   * Writes the values in one request. The registers are put together only when it is their turn, because an earlier
   * write may have changed a shared one. A place without a value is written back as it was read.
   */
  function write(values: [Place, number | undefined][], manner?: Manner, clockSetTo?: number): Promise<Outcome> {
    return inTurn(async () => {
      const words = await pack(values)
      if (!Array.isArray(words)) return words
      const places = values.map(([place]) => place)
      const commands = values.flatMap(([place, value]) => (value !== undefined && place.sent?.(value)) || [])
      const outcome = await channel.write(commands.length ? commands : words, manner, places)
      if (outcome === 'unanswered') return lookAgain(words, places, clockSetTo)
      if (outcome === 'done') await accept(words)
      // It may have taken some of the registers before it refused one.
      else if (words.length > 1) void inTurn(load)
      return outcome
    })
  }

  function setClock(place: Place, moment: number, manner?: Manner): Promise<Outcome> {
    return inTurn(async () => {
      const outcome = await channel.setClock(moment, manner)
      if (outcome === 'done') image.accept(place.write(moment, image.at) ?? [])
      return outcome
    })
  }

  async function saveAll(row: Row) {
    try {
      for (;;) {
        const now = saving.get(row)!
        const outcome = await now.work()
        if (outcome !== 'done' || String(saving.get(row)!.given) === String(now.given)) return outcome
      }
    } finally {
      saving.delete(row)
    }
  }

  const device = {
    image,
    drafts,
    lists,
    saving,
    texts,
    state,
    channel,
    shows: ({ when }: { when?: Condition }) => !when || !!when(image.seen, image.asRead),

    /**
     * Saves or runs a row. Of further taps meanwhile only the last one counts, and only if it is for other values: these
     * are saved after that. The first tap gets the outcome.
     */
    async once(row: Row, work: Work, given: Given = []): Promise<Outcome | undefined> {
      const isUnderWay = saving.has(row)
      saving.set(row, { work, given })
      if (isUnderWay) return
      return lasting(saveAll(row))
    },

    /** Empties the page and reads again. */
    read(): Promise<boolean> {
      return (reading ??= inTurn(async () => {
        if (left) return false
        image.forget()
        readAt = Infinity
        drafts.clear()
        lists.clear()
        texts.clear()
        state.value = 'reading'
        const found = await load()
        state.value = found ? 'read' : 'silent'
        reading = undefined
        return found
      }))
    },

    /** Reads again, without emptying the page: what was typed stays. */
    async look(after = 0) {
      if (after) await pause(after)
      return left ? undefined : loadAgain()
    },

    /** Reads again if that isn't just done, or if values are in doubt: others may have changed them since. */
    renew: async () => !(isOld(5_000) || image.isDoubted()) || lasting(loadAgain()),

    /** Saves the value of a row, or those of a group. */
    async save(row: ValueRow | Together, values: [ValueRow, number][]): Promise<Outcome> {
      const [first] = values
      const given = new Map(values)
      /** A choice that hides other rows still writes those that counted until now, as they were read. */
      const ends = ({ when, place }: ValueRow) =>
        values.length === 1 && when?.(image.at, image.asRead) && place.read(image.at) !== undefined
      const counts = (field: ValueRow) => given.has(field) || ends(field)
      const rows = row.kind === 'together' ? row.rows.filter((field) => !row.shownOnly || counts(field)) : [row]
      const verdict = row.kind === 'choice' && (await row.check?.(first![1], channel))
      if (verdict && verdict !== 'done') return verdict
      const outcome =
        first && row.kind === 'clock' && !row.inRegisters
          ? await setClock(row.place, first[1], row.manner)
          : await write(
              rows.map((field) => [field.place, given.get(field)]),
              row.manner,
              row.kind === 'clock' ? first?.[1] : undefined,
            )
      if (outcome !== 'done') return outcome
      for (const [field, value] of values) if (Number(drafts.get(field)) === value) drafts.delete(field)
      if (row.thenRead !== undefined) void device.look(row.thenRead)
      return outcome
    },

    write: (...given: Parameters<typeof write>) => lasting(write(...given)),
    inTurn,

    option: (name: string, fields: Fields) => inTurn(() => channel.option(name, fields)),

    async readTexts(row: TextRow) {
      if (texts.has(row) || asking.has(row)) return
      asking.add(row)
      const reading = row.inCloud ? row.read(channel) : inTurn(() => row.read(channel))
      const found = await reading.catch(() => undefined)
      asking.delete(row)
      // What was saved meanwhile is newer.
      if (found && !texts.has(row)) texts.set(row, found)
    },

    async saveTexts(row: TextRow, given: string[]): Promise<Outcome> {
      const held = texts.get(row)
      const whole = given.map((text, index) => text || (row.fields[index]?.lasting && held?.[index]) || '')
      const outcome = await inTurn(() => row.write!(channel, whole)).catch((): Outcome => 'unanswered')
      if (outcome === 'done') {
        texts.set(row, whole)
        for (const [index, field] of row.fields.entries()) if (drafts.get(field) === given[index]) drafts.delete(field)
      }
      if (outcome === 'unanswered') {
        texts.delete(row)
        void device.readTexts(row)
      }
      return outcome
    },

    /** Runs a command. Its register keeps no value. */
    async command({ place, value, manner, thenRead, mute }: CommandRow): Promise<Outcome> {
      const outcome = await inTurn(async () => {
        const words = await pack([[place, value]])
        if (!Array.isArray(words)) return words
        const end = await channel.write(words, manner)
        // Any other value may have changed.
        readAt = 0
        if (end === 'done') await accept([])
        return mute && end === 'unanswered' && !cutOff() ? 'done' : end
      })
      // A reset takes a moment, and one that failed may have begun. A device that goes offline by it has nothing to tell.
      if (!mute) void device.look(thenRead ?? 5000)
      return outcome
    },

    /** The page was left: running writes still finish, but no new read begins. */
    leave: () => void (left = true),
  }
  return device
}
