import { shallowRef } from 'vue'
import { settings } from '../../base/settings.ts'
import { disabled, type Options } from '../../device/rows.ts'
import { standardNames } from './requests.ts'
import names from './standards.json'

/** The codes of the Italian standards, which some devices offer apart from all others. */
const italian: Record<number, number[]> = {
  4: [24, 49],
  15: [9, 38, 39],
  31: [9, 12, 38, 39],
  33: [9, 32],
  46: [9, 32],
}

const optionsOf = (list: (string | null)[], option: (code: number) => Options[string]) =>
  Object.fromEntries(list.flatMap((name, code) => (name ? [[`=${name}`, option(code)]] : [])))

/** The grid standards that a device can follow. The cloud knows their names; away from it only our own list is left. */
export function gridStandards(type: number) {
  const fromCloud = shallowRef<Options>()
  let asked = false
  async function ask() {
    asked = true
    const reply = await standardNames(type).catch(() => undefined)
    if (reply?.result?.length) fromCloud.value = optionsOf(reply.result, Number)
  }
  return (onlyItalian = false): Options => {
    if (!asked && !location.hash.startsWith('#/bd')) void ask()
    if (fromCloud.value) return fromCloud.value
    const offered = names.map((name, code) => (onlyItalian === !!italian[type]?.includes(code) ? name : null))
    // No document confirms which name belongs to which code.
    return optionsOf(offered, settings.confirmedRegisters ? Number : disabled)
  }
}
