import { numberOf, register, scaled, signed, wide, wideSigned, type Place } from '../../device/places.ts'
import type { ReadMap } from '../shell/settingApi.ts'

/** How to read each number format. In those of two words, the low word comes first. */
const kinds: Record<string, (position: number) => Place> = {
  int16: signed,
  uint16: register,
  int32: (position) => wideSigned(position, position + 1),
  uint32: (position) => wide(position, position + 1),
}

export const placeIn = ({ settingNum, dataType, accuracy }: ReadMap[string]) =>
  scaled(1 / (accuracy || 1), (kinds[String(dataType).toLowerCase()] ?? register)(Number(settingNum)))

/** The values in an answer by name. One that lies behind its end is undefined. */
export const decoded = (words: (number | string)[], map: ReadMap): Record<string, number | undefined> =>
  Object.fromEntries(
    Object.entries(map).map(([name, entry]) => [name, placeIn(entry).read((position) => numberOf(words[position]))]),
  )
