import { known } from '../../base/storage.ts'
import { Told } from '../../base/told.ts'
import { datProcessing, groupPackaging, reads } from '../../device/frames.ts'
import { localPostRaw } from '../../device/local.ts'
import { register, scaled, signed, wide, type Place } from '../../device/places.ts'

// Micro inverters answer byte frames through their module. Which devices they are was found out at the login.

export const microType = () => Number(known('localDeviceType') || 28)

const ask = async (domain: number, reading: 1 | 2) => {
  const [category, deviceType] =
    reading === 2 ? ['localMolCategory', 'localMolDeviceType'] : ['localCategory', 'localDeviceType']
  const frame = groupPackaging({
    category: known(category!) || 0,
    deviceType: known(deviceType!) || 0,
    sn: known('localSn'),
    bDataDomain: [domain, 0, 0],
  })
  const reply = datProcessing(await localPostRaw(frame).catch(() => ''), reading)
  if (reply.code !== 0) throw new Told('No answer')
  return reply
}

/** Each rejects when the device doesn't answer, or refuses. */
export const miniInvRequests = {
  getRealTimeData: async () => microValues(microType(), (await ask(reads.live, 1)).data),
  getAlarmData: async () => (await ask(reads.alarms, 1)).errorlist,
  getBasicData: async () => (await ask(reads.facts, 1)).Information,
  getMolBasicData: async () => (await ask(reads.facts, 2)).molInformation,
}

type MicroValues = Partial<Record<string, number>>

const series = (unit: string, count: number, first: number, scale: number) =>
  Object.fromEntries(
    Array.from({ length: count }, (_, index) => [`Pv${index + 1}_${unit}`, scaled(scale, first + index)] as const),
  )

/** Both types have the same words; the one with four panels keeps more of each kind. */
const wordsOf = (panels: number, temperature: Place): Record<string, Place> => ({
  Grid_A_Volt: scaled(10, 0),
  Grid_A_Curr: scaled(10, signed(1)),
  Grid_A_Power: signed(2),
  Grid_A_Freq: scaled(100, 3),
  ...series('Volt', panels, 4, 10),
  ...series('Curr', panels, 4 + panels, 10),
  ...series('Power', panels, 4 + 2 * panels, 1),
  Yield_Total: scaled(10, wide(5 + 3 * panels, 6 + 3 * panels)),
  Yield_Today: scaled(10, 7 + 3 * panels),
  Invert_temprature: temperature,
})

export const miniInvDataMap: Record<number, Record<string, Place>> = {
  28: wordsOf(2, register(15)),
  29: wordsOf(4, signed(21)),
}

export const microValues = (type: number, words: number[]): MicroValues =>
  Object.fromEntries(
    Object.entries(miniInvDataMap[type] ?? {}).map(([name, place]) => [
      name,
      place.read((position) => words[position]),
    ]),
  )
