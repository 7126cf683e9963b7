import type { Section } from '../../../device/rows.ts'

/** The device type whose settings stand here. */
export const commercial = 104

interface Template {
  base: Section[]
  advanced: Section[]
}

/** What can be set hangs on the firmware. */
const templates = {
  '3.00': () => import('./firmware300.ts'),
  '2.05': () => import('./firmware205.ts'),
  '1.01': () => import('./firmware101.ts'),
} satisfies Record<string, () => Promise<Template>>
type Version = keyof typeof templates

/** From which firmware on each holds. Versions are compared as texts: what lies before all of them is of the second kind. */
const since: [string, Version][] = [
  ['3.00', '3.00'],
  ['2.04', '2.05'],
  ['0.00', '1.01'],
]

export const versionOf = (type: string | number, firmware: string): Version | undefined =>
  Number(type) === commercial ? (since.find(([least]) => least <= firmware)?.[1] ?? '2.05') : undefined

/** The settings of a device; nothing for a type that has none here. */
export const templateOf = async (type: string | number, firmware: string): Promise<Template | undefined> =>
  templates[versionOf(type, firmware)!]?.()

/** The newest firmware knows what all others know. */
export async function allSettings() {
  const { base, advanced } = await templates['3.00']()
  return [...base, ...advanced]
}
