import { shallowReactive } from 'vue'
import { deviceType, onSite } from '../../device/facts.ts'
import { placeOf, type At, type Words } from '../../device/places.ts'
import { guessed, type Option, type Options } from '../../device/rows.ts'
import { gridStandards as ours } from '../../device/gridStandards.ts'

/** The names of grid standards that the cloud has told, by device type and code. */
export const told = shallowReactive(new Map<number, string[]>())

const toOptions = (names: string[], option: (code: number) => number | Option): Options =>
  Object.fromEntries(
    names.flatMap((name, code) =>
      name ? [[names.indexOf(name) < code ? `=${name} (${code})` : `=${name}`, option(code)]] : [],
    ),
  )

/** On site one device type doesn't offer this standard. It shows where the device has it. */
const isWithheld = (at: Words, code: number) => at(deviceType) === 15 && at(onSite) === 1 && code === 44

/**
 * The grid standards of a device. Before the cloud has told them there is only our own list, whose codes are guesses.
 */
export function gridStandards(at: Words): Options {
  const names = told.get(at(deviceType) ?? NaN)
  return toOptions(names ?? ours, (code) => {
    const option = names ? { code } : guessed(code)
    return isWithheld(at, code) ? { ...option, unlisted: true } : option
  })
}

const isItalian = (name: string) => name.startsWith('=CEI')

/** Some devices have a register for whether they take the Italian standards (0) or all others. */
export const gridStandardsBy =
  (place: At) =>
  (at: Words): Options => {
    const wantsItalian = placeOf(place).read(at) === 0
    return Object.fromEntries(Object.entries(gridStandards(at)).filter(([name]) => isItalian(name) === wantsItalian))
  }
