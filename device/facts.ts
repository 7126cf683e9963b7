import type { Channel } from './channels.ts'

/**
 * What is known about a device besides its registers: its type, its state, who is looking at it. Conditions read facts
 * like registers, under numbers above those of registers.
 */
export type Facts = [fact: number, value: number][]

export const isFact = (register: number) => register > 0xffff

export const deviceType = 0x10000
export const accessLevel = 0x10001
/** The number of the app's edition: 0 is Vexara's own. */
export const edition = 0x10002
/** The page speaks on the device's own Wi-Fi. */
export const onSite = 0x10003
/** The page stands in the old front end, which calls some things by other names. */
export const oldFront = 0x10004
/** Messages write ranges as 1-200, not as 1 ~ 200. */
export const hyphened = 0x10005
/** From here on each kind of device has facts of its own. */
export const ownFacts = 0x10100

/**
 * Inverters from this type on take registers. For older ones it depends on the dongle, so there is nothing to pass on.
 */
export const transportOf = (type: unknown): Record<string, number> => (Number(type) >= 8 ? { transportType: 1 } : {})

/** Adds facts to what is read. If they can't be found out, the device is read without them. */
export const withFacts = (channel: Channel, facts: () => Facts | Promise<Facts>): Channel => ({
  ...channel,
  async read(isNeeded) {
    const known = Promise.resolve(facts()).catch((): Facts => [])
    const words = await channel.read(isNeeded)
    if (!words) return undefined
    for (const [fact, value] of await known) words.set(fact, value)
    return words
  },
})
