import { shallowReactive, shallowRef } from 'vue'
import type { Channel, Outcome } from './channels.ts'
import { createImage } from './image.ts'
import { writeAll, type Place, type RegisterValue } from './places.ts'
import type { CommandRow, Condition, Manner, Together, ValueRow } from './rows.ts'

export type Device = ReturnType<typeof openDevice>

/** A device that a page is about: what it holds, and one conversation at a time. */
export function openDevice(channel: Channel) {
  const image = createImage()
  /** What was typed or picked, and isn't saved. */
  const drafts = shallowReactive(new Map<ValueRow, string | number>())
  const state = shallowRef<'new' | 'reading' | 'read' | 'silent'>('new')
  let last: Promise<unknown> = Promise.resolve()
  let left = false
  let reading: Promise<boolean> | undefined

  const inTurn = <T>(talk: () => Promise<T>): Promise<T> => {
    const turn = last.then(talk, talk)
    last = turn.catch(() => {})
    return turn
  }

  async function load() {
    const words = await channel.read().catch(() => undefined)
    if (words) image.load(words)
    return !!words
  }

  /** Nobody knows whether the device took these values until it is asked again. */
  async function lookAgain(values: RegisterValue[]): Promise<Outcome> {
    image.doubt(values)
    // Some registers take a value and never give it back.
    if (!(await load()) || values.some(({ reg }) => image.at(reg) === undefined)) return 'unanswered'
    return values.every(({ reg, val }) => image.at(reg) === (Number(val) & 0xffff)) ? 'done' : 'refused'
  }

  async function accept(words: RegisterValue[]) {
    image.accept(words)
    if (channel.readsBack) await load()
  }

  /** Where an earlier write had no answer, the device is asked first what it holds. */
  async function pack(values: [Place, number][]) {
    const registers = values.flatMap(([{ bits }]) => Object.keys(bits).map(Number))
    if (registers.some((reg) => image.at(reg) === undefined && image.asRead(reg) !== undefined)) await load()
    return writeAll(values, image.at)
  }

  /** Values that share a register are packed when their turn comes: an earlier write may have changed the rest. */
  function write(values: [Place, number][], manner?: Manner): Promise<Outcome> {
    return inTurn(async () => {
      const words = await pack(values)
      if (!words) return 'refused'
      const places = values.map(([place]) => place)
      const outcome = await channel.write(words, manner, places)
      if (outcome === 'unanswered') return lookAgain(words)
      if (outcome === 'done') await accept(words)
      return outcome
    })
  }

  function setClock(place: Place, moment: number): Promise<Outcome> {
    return inTurn(async () => {
      const outcome = await channel.setClock(moment)
      if (outcome === 'done') image.accept(place.write(moment, image.at) ?? [])
      return outcome
    })
  }

  const device = {
    image,
    drafts,
    state,
    channel,
    shows: ({ when }: { when?: Condition }) => !when || !!when(image.seen, image.asRead),

    /** Empties the page and reads again. */
    read(): Promise<boolean> {
      return (reading ??= inTurn(async () => {
        image.forget()
        drafts.clear()
        state.value = 'reading'
        const found = await load()
        state.value = found ? 'read' : 'silent'
        reading = undefined
        return found
      }))
    },

    /** Saves the value of a row, or of rows that belong together: those that don't show go out as they are. */
    async save(row: ValueRow | Together, values: [ValueRow, number][]): Promise<Outcome> {
      const [first] = values
      const given = new Map(values)
      const rows = row.kind === 'together' ? row.rows : [row]
      const outcome =
        first && row.kind === 'clock' && !row.inRegisters
          ? await setClock(row.place, first[1])
          : await write(
              rows.map((field) => [field.place, given.get(field) ?? field.place.read(image.at) ?? NaN]),
              row.manner,
            )
      if (outcome !== 'done') return outcome
      for (const [field, value] of values) if (Number(drafts.get(field)) === value) drafts.delete(field)
      if (row.thenRead !== undefined) setTimeout(() => left || device.read(), row.thenRead)
      return outcome
    },

    write,

    /** A command leaves nothing behind in its register. */
    command({ place, value, manner }: CommandRow): Promise<Outcome> {
      return inTurn(async () => {
        const words = await pack([[place, value]])
        if (!words) return 'refused'
        const outcome = await channel.write(words, manner)
        if (outcome === 'done') await accept([])
        return outcome
      })
    },

    /** Its page was left: what is being written still ends, and nothing new begins. */
    leave: () => void (left = true),
  }
  return device
}
