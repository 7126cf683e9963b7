import { keep, keepInBoth, known, session } from '../base/storage.ts'

/**
 * transportType is 1 for devices that take registers, and 0 for those that take settings by their names. The last three
 * are found out by pages: the grid standard, and what a code has opened.
 */
const names = ['sn', 'wifiSn', 'inverterType', 'transportType', 'pileType', 'safety', 'setOption', 'showAll'] as const
type InHand = Record<(typeof names)[number], string>

/** The device that the settings are about. Other front ends and the phone know it by the same names in storage. */
export const inHand = () => Object.fromEntries(names.map((name) => [name, session(name)])) as InHand

export const learn = (facts: Partial<Record<keyof InHand, unknown>>) => keep(sessionStorage, facts)

export const isOther = (device: Record<string, unknown>) =>
  ['sn', 'wifiSn'].some((name) => name in device && String(device[name] ?? '') !== known(name))

/**
 * Stores everything that an address or a login tells, about the device as well as the user. Of an earlier device nothing
 * stays. The type is fixed for this session, even if unknown, so that another web view can't change it.
 */
export function take(given: Record<string, unknown>) {
  if (isOther(given)) keepInBoth(Object.fromEntries(names.map((name) => [name, undefined])))
  keepInBoth(given)
  learn({ inverterType: known('inverterType'), transportType: known('transportType') })
}
