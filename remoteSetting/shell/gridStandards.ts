import { shallowReactive } from 'vue'
import { settings } from '../../base/settings.ts'
import { readJson } from '../../base/storage.ts'
import { disabled, type Option, type Options } from '../../device/rows.ts'
import { edition } from './editions.ts'
import { standardNames } from './requests.ts'
import names from './standards.json'

const toOptions = (list: string[], option: (code: number) => number | Option): Options =>
  Object.fromEntries(list.flatMap((name, code) => (name ? [[`=${name}`, option(code)]] : [])))

const told = shallowReactive(new Map<number, Options>())

/** By device type, the code that the prennik edition doesn't offer. */
const withheld: Record<number, number> = { 4: 5, 16: 40, 100: 5, 101: 5 }

/** The cloud knows what each code means to a device type. On site we hold to what it said last. */
export async function askStandards(type: number, local: boolean) {
  if (told.has(type)) return
  const kept = `gridStandards${type}`
  const reply = local ? undefined : await standardNames(type).catch(() => undefined)
  if (reply?.result?.length) localStorage.setItem(kept, JSON.stringify(reply.result))
  const names = (readJson(localStorage.getItem(kept)) ?? []) as string[]
  if (edition() === 'prennik') delete names[withheld[type]!]
  if (names.length) told.set(type, toOptions(names, Number))
}

/**
 * The grid standards that a device can follow. Where the cloud was never asked there is only our own list, whose codes no
 * document confirms. Tables are also read where no page and no settings are.
 */
export const gridStandards = (type: number) => (): Options => {
  const sure = (settings as typeof settings | undefined)?.confirmedRegisters ?? true
  return told.get(type) ?? toOptions(names, sure ? Number : disabled)
}
