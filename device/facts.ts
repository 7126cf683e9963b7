import type { Channel } from './channels.ts'

/**
 * What is known of a device beside its registers: its type, who looks at it, its state. Conditions read facts like
 * registers, under numbers that no register has.
 */
export type Facts = [fact: number, value: number][]

export const isFact = (register: number) => register > 0xffff

export const deviceType = 0x10000
export const accessLevel = 0x10001
/** Whose edition of the app it is, by its number: 0 is Vexara's own. */
export const edition = 0x10002
/** The page speaks on the device's own Wi-Fi. */
export const onSite = 0x10003
/** The page stands in the old front end, which calls some things by other names. */
export const oldFront = 0x10004
/** The limits of what can be typed are told as 1-200, not as 1 ~ 200. */
export const hyphened = 0x10005
/** From here on each kind of device has facts of its own. */
export const ownFacts = 0x10100

/** From this type on all inverters take registers. Of older ones only their dongle can tell: there is nothing to pass on. */
export const transportOf = (type: unknown): Record<string, number> => (Number(type) >= 8 ? { transportType: 1 } : {})

/** A device whose facts can't be told is read all the same. */
export const withFacts = (channel: Channel, facts: () => Facts | Promise<Facts>): Channel => ({
  ...channel,
  async read() {
    const known = Promise.resolve(facts()).catch((): Facts => [])
    const words = await channel.read()
    if (!words) return undefined
    for (const [fact, value] of await known) words.set(fact, value)
    return words
  },
})
