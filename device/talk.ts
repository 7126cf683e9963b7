import { pause } from '../base/poll.ts'
import { keepOpenFor } from '../base/saves.ts'
import type { Channel, Manner, Outcome, Turns } from './channels.ts'
import { createImage } from './image.ts'
import { registersIn, sharedBits, writeAll, type Place, type RegisterValue } from './places.ts'

/** What to consider when values are written. */
interface Care {
  /** For a clock, which has gone on when it is read again. */
  clockSetTo?: number
  /** Milliseconds that the device then needs to adapt other values. Nothing else is sent to it before that. */
  rest?: number
  /** A reason not to write them after all. It is asked when their turn comes, as earlier writes can rule them out. */
  objection?: () => Outcome | undefined
}

/**
 * Reads and writes the registers of a device, one request at a time. `image` holds what it has told. What a page wants to
 * do with them is in `device.ts`.
 */
export function talkThrough(channel: Channel, isLeft: () => boolean) {
  const turns: Turns = channel.turns ?? { last: Promise.resolve(), writes: 0 }
  const image = createImage()
  /** The registers that the last answer held. */
  let answered: number[] = []
  /** When that came. What was never read can't be old. */
  let readAt = Infinity
  /** How many writes it had taken then, with this page's own since. If there were more, they came from another page. */
  let writes = turns.writes
  /**
   * A read that waits for its turn. It serves everyone who wants one before it begins, unless something else was queued
   * after it. The very first read serves them until it has ended.
   */
  let waiting: Promise<boolean> | undefined
  /** How many saves haven't ended. */
  let saves = 0

  /** After the talk the device may need a `rest`, in which it changes other values. */
  const inTurn = <T>(talk: () => Promise<T>, rest?: number): Promise<T> => {
    waiting = undefined
    const turn = turns.last.then(() => talk())
    turns.last = turn.catch(() => {})
    if (rest === undefined) return turn
    turns.last = turns.last.then(() => {
      readAt = 0
      return pause(rest)
    })
    return turn
  }

  /** For each step of a save: the web view stays open for it, and its reads go on even if the page is left. */
  function partOfSave<T extends Outcome | boolean | undefined>(step: Promise<T>): Promise<T> {
    saves++
    turns.saved = Promise.allSettled([turns.saved, step]).then(() => {})
    const isTaken = step.then((outcome) => outcome === undefined || outcome === true || outcome === 'done')
    keepOpenFor(isTaken.finally(() => saves--))
    return step
  }

  /**
   * Resolves once all saves have ended, those of other pages too: between two steps of a save the device still has old
   * values. Until it is read after them, what is known of it counts as old. A save that waited for this would wait for
   * itself.
   */
  async function allSaved() {
    if (readAt < Infinity) readAt = 0
    let known: typeof turns.saved
    while (known !== turns.saved) await (known = turns.saved)
  }

  /** What is `doubted` was written without an answer. It counts as unread, unless the device tells it now. */
  async function load(doubted: RegisterValue[] = []) {
    const words = await channel.read(saves > 0).catch(() => undefined)
    image.doubt(doubted)
    if (!words) return false
    image.lose(answered.filter((reg) => !words.has(reg)))
    answered = [...words.keys()]
    image.load(words)
    readAt = Date.now()
    writes = turns.writes
    return true
  }

  const loadAgain = () =>
    (waiting ??= inTurn(async () => {
      if (!answered.length) return load().finally(() => (waiting = undefined))
      waiting = undefined
      return load()
    }))

  /** After a write without an answer: reads the device to see whether it took the values. */
  async function verify(values: RegisterValue[], places: Place[], clockSetTo?: number): Promise<Outcome> {
    const own = sharedBits(places)
    // Some registers can be written, but never read.
    if (!(await load(values)) || values.some(({ reg }) => image.at(reg) === undefined)) return 'unanswered'
    // A clock has gone on since.
    if (clockSetTo) return Math.abs(places[0]!.read(image.at)! - clockSetTo) < 5 ? 'done' : 'refused'
    // The rest of a shared register may have changed by itself.
    const isTaken = ({ reg, val }: RegisterValue) => !((image.at(reg)! ^ Number(val)) & (own[reg] ?? 0xffff))
    return values.every(isTaken) ? 'done' : 'refused'
  }

  function accept(words: RegisterValue[]) {
    image.accept(words)
    if (!channel.readsBack) return
    // The save doesn't wait for this read. It isn't needed if the next save has read the device already, or if the page
    // was left.
    void allSaved().then(() => readAt > 0 || isLeft() || loadAgain())
  }

  const isOld = (age = 60_000) => Date.now() - readAt > age || writes !== turns.writes

  function send(...given: Parameters<Channel['write']>) {
    if (writes === turns.writes) writes++
    turns.writes++
    return channel.write(...given)
  }

  /**
   * The registers to write. Some of their bits are written back as they were read: the rest of a shared register, or
   * rows that are hidden. If those were read long ago, or are unknown after a failed write, the device is read first.
   * What goes out as a command leaves them alone, and doesn't wait for that.
   */
  async function pack(values: [Place, number | undefined][], isCommand = false): Promise<RegisterValue[] | Outcome> {
    const kept = values.flatMap(([place, value]) =>
      registersIn(place).filter((reg) => value === undefined || place.bits[reg] !== 0xffff),
    )
    const isDoubted = kept.some((reg) => image.at(reg) === undefined && image.asRead(reg) !== undefined)
    const isOutdated = !isCommand && kept.length > 0 && isOld()
    if ((isDoubted || isOutdated) && !(await load())) return 'unanswered'
    const all = values.map(([place, value]): [Place, number] => [place, value ?? place.read(image.at) ?? NaN])
    return writeAll(all, image.at) ?? 'refused'
  }

  /**
   * Writes the values in one request. The registers are put together only when it is their turn, because an earlier
   * write may have changed a shared one. A place without a value is written back as it was read.
   */
  function write(
    values: [Place, number | undefined][],
    manner?: Manner,
    { clockSetTo, rest, objection }: Care = {},
  ): Promise<Outcome> {
    return inTurn(async () => {
      const commands = values.flatMap(([place, value]) => (value !== undefined && place.sent?.(value)) || [])
      const words = await pack(values, commands.length > 0)
      if (!Array.isArray(words)) return words
      const refusal = objection?.()
      if (refusal) return refusal
      const places = values.map(([place]) => place)
      const outcome = await send(commands.length ? commands : words, manner, places)
      if (outcome === 'unanswered') return verify(words, places, clockSetTo)
      if (outcome === 'done') accept(words)
      // The grid standard that it is taking over changes other values.
      else if (outcome === 'busy') readAt = 0
      // It may have taken some of the registers before it refused one.
      else if (words.length > 1) void inTurn(load)
      return outcome
    }, rest)
  }

  function setClock(place: Place, moment: number, manner?: Manner): Promise<Outcome> {
    return inTurn(async () => {
      const outcome = await channel.setClock(moment, manner)
      if (outcome === 'done') image.accept(place.write(moment, image.at) ?? [])
      return outcome
    })
  }

  /** Writes a command. Its register keeps no value, but any other one may change. */
  const command = (place: Place, value: number, manner?: Manner): Promise<Outcome> =>
    inTurn(async () => {
      const words = await pack([[place, value]])
      if (!Array.isArray(words)) return words
      const outcome = await send(words, manner)
      readAt = 0
      return outcome
    })

  return {
    image,
    inTurn,
    partOfSave,
    allSaved,
    load,
    loadAgain,
    isOld,
    write,
    setClock,
    command,
    forget() {
      image.forget()
      readAt = Infinity
    },
  }
}
