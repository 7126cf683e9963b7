import { shallowReactive } from 'vue'
import { settings } from '../../base/settings.ts'
import { disabled, type Option, type Options } from '../../device/rows.ts'
import ours from './gridStandards.json'

/** By device type, what the cloud calls its codes. */
export const told = shallowReactive(new Map<number, string[]>())

const toOptions = (names: string[], option: (code: number) => number | Option): Options =>
  Object.fromEntries(names.flatMap((name, code) => (name ? [[`=${name}`, option(code)]] : [])))

/**
 * The grid standards that a device can follow. Where the cloud was never asked there is only our own list, whose codes no
 * document confirms. Tables are also read where no page and no settings are.
 */
export function gridStandards(type: number) {
  const sure = () => (settings as typeof settings | undefined)?.confirmedRegisters ?? true
  return (): Options => toOptions(told.get(type) ?? ours, told.has(type) || sure() ? Number : disabled)
}
