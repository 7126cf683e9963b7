import { shallowReactive, shallowRef } from 'vue'
import { cutOff } from '../base/exchange.ts'
import { pause, poll } from '../base/poll.ts'
import { closeRead } from '../base/toast.ts'
import type { Channel, Outcome } from './channels.ts'
import type { Fields } from './local.ts'
import { type Place, writeAll } from './places.ts'
import type { CommandRow, Condition, Row, Slot, SlotsRow, TextField, TextRow, Together, ValueRow } from './rows.ts'
import { talkThrough } from './talk.ts'
import { isOffered, notSaved } from './values.ts'

export type Device = ReturnType<typeof openDevice>

/** A row, or the first field of a form that is none. */
type Saved = Row | TextField
type Work = () => Promise<Outcome | undefined>
/** Values by their fields. A list is a field of its own. */
type Given = [field: ValueRow | TextField | SlotsRow, value: unknown][]

/** The device that a page is about: its values, what was typed, and the ways to read and write it. */
export function openDevice(channel: Channel) {
  const talk = talkThrough(channel, () => left)
  const { image, inTurn, partOfSave } = talk
  /** What was typed or picked, and isn't saved yet. */
  const drafts = shallowReactive(new Map<ValueRow | TextField, string | number>())
  /** Lists with unsaved changes, and what they were before. */
  const lists = shallowReactive(new Map<SlotsRow, { from: Slot[]; to: Slot[] }>())
  /** What is being saved or run just now, and the values that were given for it. */
  const saving = shallowReactive(new Map<Saved, { work: Work; given: Given }>())
  /** The texts that were read, by their rows. */
  const texts = shallowReactive(new Map<TextRow, string[]>())
  /** The reads of texts under way, by their rows. */
  const asking = shallowReactive(new Map<TextRow, Promise<string[] | undefined>>())
  const state = shallowRef<'new' | 'reading' | 'read' | 'silent'>('new')
  let commands = 0
  let left = false
  let reading: Promise<boolean> | undefined

  async function loadAgain() {
    const found = await talk.loadAgain()
    state.value = found ? 'read' : 'silent'
    return found
  }

  /**
   * Reads what a command has changed. A device that restarts is silent for a while: that's no failure. Of several
   * commands only the last one is followed by a read, or the next one would have to wait for it.
   */
  async function readAfter(command: number, after: number) {
    const isWanted = () => !left && command === commands
    await pause(after)
    const found = await poll({ ask: async () => !isWanted() || talk.loadAgain(), done: Boolean, every: 10_000 })
    if (isWanted()) state.value = found ? 'read' : 'silent'
  }

  async function saveAll(row: Saved) {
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
    asking,
    state,
    channel,
    /** The last answer is missing, so nobody knows what the device holds. */
    isSilent: () => state.value === 'silent' || image.isDoubted(),
    shows: ({ when }: { when?: Condition }) => !when || !!when(image.seen, image.asRead),

    /**
     * Saves or runs a row. Of the taps that come while this is under way only the last one counts: if it is for other
     * values, these are saved next. The first tap gets the outcome.
     */
    async submit(row: Saved, work: Work, given: Given = []): Promise<Outcome | undefined> {
      closeRead()
      const isUnderWay = saving.has(row)
      saving.set(row, { work, given })
      if (isUnderWay) return
      return partOfSave(saveAll(row))
    },

    /** Saves a value as soon as it is tapped. Until the device has answered, it shows as a draft. */
    async apply(row: ValueRow, value: number): Promise<Outcome | undefined> {
      const isFirst = !saving.has(row)
      drafts.set(row, value)
      try {
        return await device.submit(row, () => device.save(row, [[row, value]]), [[row, value]])
      } finally {
        if (isFirst) drafts.delete(row)
      }
    },

    /**
     * Empties the page and reads again, or joins such a read under way. What was typed before goes once there is an
     * answer, what is typed meanwhile stays.
     */
    read(): Promise<boolean> {
      if (reading) return reading
      if (state.value === 'new') state.value = 'reading'
      const [typed, listed] = [[...drafts], [...lists]]
      const load = async () => {
        if (left) return false
        talk.forget()
        texts.clear()
        state.value = 'reading'
        const found = await talk.load()
        if (found) {
          for (const [field, value] of typed) if (drafts.get(field) === value) drafts.delete(field)
          for (const [row, list] of listed) if (lists.get(row) === list) lists.delete(row)
        }
        state.value = found ? 'read' : 'silent'
        reading = undefined
        return found
      }
      return (reading = talk.allSaved().then(() => inTurn(load)))
    },

    /**
     * Reads again, without emptying the page: what was typed stays. Within a save use `renew` instead, as this waits for
     * the end of all saves.
     */
    async look(after = 0) {
      if (after) await pause(after)
      await talk.allSaved()
      return left ? undefined : loadAgain()
    },

    /**
     * Before something is saved that depends on what the device holds, such as a list: reads it again unless that was
     * just done or is under way, as others may have changed it since.
     */
    renew() {
      const isFresh = async () => state.value === 'read' && !talk.isOld(5_000) && !image.isDoubted()
      return partOfSave(inTurn(isFresh).then((fresh) => fresh || loadAgain()))
    },

    /** Saves the value of a row, or those of a group. */
    async save(row: ValueRow | Together, values: [ValueRow, number][]): Promise<Outcome> {
      const [first] = values
      const given = new Map(values)
      /** A choice that hides other rows still writes those that counted until now, as they were read. */
      const ends = ({ when, place }: ValueRow) =>
        values.length === 1 && when?.(image.at, image.asRead) && place.read(image.at) !== undefined
      const counts = (field: ValueRow) => given.has(field) || ends(field)
      const rows = row.kind === 'together' ? row.rows.filter((field) => !row.shownOnly || counts(field)) : [row]
      if (row.kind === 'together' && row.wrong) {
        const next = writeAll(
          values.map(([{ place }, value]): [Place, number] => [place, value]),
          image.at,
        )
        const problem = row.wrong((reg) => Number(next?.find((one) => one.reg === reg)?.val ?? image.at(reg)))
        if (problem) return { refused: problem }
      }
      const verdict = row.kind === 'choice' && (await row.check?.(first![1], channel))
      if (verdict && verdict !== 'done') return verdict
      /** What is saved before it, such as another grid standard, may hide a row or change its limits. */
      const isFitting = () => isOffered(values, image)
      const wasFitting = isFitting()
      const objection = (): Outcome | undefined =>
        wasFitting && !isFitting() ? { refused: `=${notSaved([first![0].label], image.seen)}` } : undefined
      const outcome =
        first && row.kind === 'clock' && !row.inRegisters
          ? await talk.setClock(row.place, first[1], row.manner)
          : await talk.write(
              rows.map((field) => [field.place, given.get(field)]),
              row.manner,
              {
                clockSetTo: row.kind === 'clock' ? first?.[1] : undefined,
                rest: row.thenRead,
                objection,
              },
            )
      // What can't be chosen any more would stay there with a Save that can't be tapped.
      if (outcome !== 'done' && row.kind === 'choice' && !isFitting()) {
        drafts.delete(row)
        image.choose(row.place)
      }
      if (outcome !== 'done') return outcome
      for (const [field, value] of values) {
        if (Number(drafts.get(field)) !== value) continue
        drafts.delete(field)
        image.choose(field.place)
      }
      if (row.thenRead !== undefined) void device.look(row.thenRead)
      return outcome
    },

    write: (...given: Parameters<typeof talk.write>) => partOfSave(talk.write(...given)),
    inTurn,

    option: (name: string, fields: Fields) => inTurn(() => channel.option(name, fields)),

    /** The texts of a row. They are read unless they are known, or that is under way. */
    async readTexts(row: TextRow): Promise<string[] | undefined> {
      if (texts.has(row)) return texts.get(row)
      if (!asking.has(row)) {
        const reading = (row.inCloud ? row.read(channel) : inTurn(() => row.read(channel))).catch(() => undefined)
        asking.set(row, reading)
      }
      const found = await asking.get(row)
      asking.delete(row)
      // What was saved meanwhile is newer.
      if (found && !texts.has(row)) texts.set(row, found)
      return texts.get(row)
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
      const count = ++commands
      const end = await talk.command(place, value, manner)
      const outcome = mute && end === 'unanswered' && !cutOff() ? 'done' : end
      // A reset takes a moment, and one that failed may have begun. A device that goes offline by it has nothing to tell.
      if (!mute) void readAfter(count, thenRead ?? 5000)
      return outcome
    },

    /** The page was left: running writes still finish, but no new read begins. */
    leave: () => void (left = true),
  }
  return device
}
