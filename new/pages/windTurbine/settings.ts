/*
 * Describes the settings of two wind turbines as rows over one numbered list of registers. Places
 * 0 and 1 hold the switches, 2 to 13 the first load curve, 14 to 25 the second. Both curves come
 * from the same builder, called with their places swapped, so that each can be filled from the
 * other.
 */
import { placeOf } from '../../../device/places.ts'
import { assumed, choice, custom, numbers, section, together } from '../../../device/rows.ts'
import { listRegisters } from '../../components/device/registers.ts'

export const turbineLoads = listRegisters({
  command: '/helvan/v1/windTurbine/windLoadSetting',
  answer: '/helvan/v1/windTurbine/queryWindContent',
  device: { category: 101, deviceType: 1 },
  commanded: { commandSonType: 5 },
})

const onOff = { 'status.close': 0, 'status.open': 1 }

/** The load curve of a turbine: six voltages, then six currents. */
const size = 12
/**
 * With `first` 2 this gives 2 to 13, with 14 it gives 14 to 25. The ranges must not overlap, or
 * two rows would share a place.
 */
const placesFrom = (first: number) => Array.from({ length: size }, (_, index) => first + index)
const [one, other] = [2, 2 + size].map(placesFrom) as [number[], number[]]

/**
 * The first half of `own` are voltages, the second half currents. `from` and `to` keep the same
 * order, so equal indexes mean the same point of the curve.
 */
const curve = (name: string, own: number[], copy: string, from: number[]) =>
  section(name, [
    assumed(
      together('', [
        ...numbers(['unit.voltage', ' '], own.slice(0, size / 2), '0 ~ 1000 V'),
        ...numbers(['unit.current', ' '], own.slice(size / 2), '0.0 ~ 50.0 A'),
      ]),
    ),
    custom(() => import('./CopyCurve.vue'), { label: copy, from: from.map(placeOf), to: own.map(placeOf) }),
  ])

/** The names of the settings are known. Where they stand in the list is a guess. */
export const settings = [
  assumed(
    section('windTurbine.fuctionControl', [
      choice('windTurbine.windCOMM', 0, onOff),
      choice('windTurbine.pv1pv2COMM', 1, onOff),
    ]),
  ),
  curve('windTurbine.windTurbine1', one, 'windTurbine.copyText1', other),
  curve('windTurbine.windTurbine2', other, 'windTurbine.copyText2', one),
]
