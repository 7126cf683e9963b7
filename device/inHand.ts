import { keep, keepInBoth, known, session } from '../base/storage.ts'

/**
 * With transportType 1 it takes registers, with 0 settings by their names. The last three are what pages have found out:
 * its grid standard, and what a code has opened.
 */
const names = ['sn', 'wifiSn', 'inverterType', 'transportType', 'pileType', 'safety', 'setOption', 'showAll'] as const
type InHand = Record<(typeof names)[number], string>

/** The device that the settings are about. Other front ends and the phone know it by the same names in storage. */
export const inHand = () => Object.fromEntries(names.map((name) => [name, session(name)])) as InHand

export const learn = (facts: Partial<Record<keyof InHand, unknown>>) => keep(sessionStorage, facts)

export const isOther = (device: Record<string, unknown>) =>
  ['sn', 'wifiSn'].some((name) => name in device && String(device[name] ?? '') !== known(name))

/**
 * Takes what an address or a login says, the user and all else included. Of another device before it nothing stays, and what
 * isn't known of this one now, nobody else's storage will tell.
 */
export function take(given: Record<string, unknown>) {
  if (isOther(given)) keepInBoth(Object.fromEntries(names.map((name) => [name, undefined])))
  keepInBoth(given)
  learn({ inverterType: known('inverterType'), transportType: known('transportType') })
}
