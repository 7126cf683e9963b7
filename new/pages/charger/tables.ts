import { isFirstPile } from '../../../accessories/charger/orders.ts'
import * as control from '../../../accessories/charger/control.ts'
import { apartInWeek } from '../../../accessories/charger/periods.ts'
import { hourHigh, register } from '../../../device/places.ts'
import {
  atOnce,
  choice,
  chosen,
  divider,
  is,
  list,
  marks,
  number,
  readable,
  section,
  show,
  time,
  together,
  type Row,
} from '../../../device/rows.ts'
import { isInstallerApp } from '../../components/device/device.ts'
import { weekdays } from '../../components/tables.ts'
import type { ChargerInfo } from './requests.ts'

type Kind = Pick<ChargerInfo, 'pileType' | 'typePower'> & { typeCharger?: number }

/** Whether the cloud has told a charger's size. It is a code, and 0 is one, too. */
const isTold = (typePower: number | null | undefined) => Number(typePower ?? NaN) >= 0

/** The lowest and the highest current that a charger can be set to, in A. Until its size is known, each takes 16. */
export function currentRange({ pileType, typePower }: Kind): [least: number, most: number] {
  const most: Record<number, number> = Number(pileType) === 5 ? { 4: 20, 6: 40, 7: 48 } : { 4: 20, 7: 16 }
  return [6, isTold(typePower) ? (most[typePower] ?? 32) : 16]
}

const { start, end, current, days, once } = control
const overlaps = apartInWeek('EVChange.timeOverlapTip', start, end, days, once)

/**
 * Operators' chargers of the first generation have one time to start and one to end, each with a switch. Installers can
 * only switch them on and off.
 */
function ownTime(label: string, turn: number, at: number): Row[] {
  const row = time(label, hourHigh(1))
  const rows = [isInstallerApp() ? readable(row) : row]
  const words = () => [turn, at]
  return [divider(label), list({ words, count: 1, fixed: true, each: true, on: register(0), rows, fresh: [] })]
}

/** The times at which a charger starts by itself. */
export function reservations(charger: Kind) {
  const isFirst = isFirstPile(charger)
  if (isFirst && Number(charger.typeCharger) === 1)
    return [section('', [...ownTime('startTime', 32, 30), ...ownTime('endTime', 33, 31)])]
  const [least, most] = currentRange(charger)
  return [
    section('', [
      list({
        ...control.reservations(isFirst),
        rows: [
          time('EVChange.appointmentStart', start),
          time('EVChange.appointmentEnd', end),
          number('EVChange.chargingCurrent', current, `${least} ~ ${most} A`),
          choice('EVChange.mode', once, { 'EVChange.loop': 0, 'EVChange.onlyOnce': 1 }),
          marks('EVChange.cyclePeriod', days, weekdays, is(once, 0)),
        ],
        fresh: [22 * 256, 6 * 256, Math.min(16, most), 0x17f],
        says: { overnight: 'EVChange.nextDay' },
        wrong(at, others) {
          if (start.read(at) === end.read(at)) return 'EVChange.improveParameters'
          return days.read(at) || once.read(at) ? overlaps(at, others) : 'EVChange.chooseRepeatMethod'
        },
      }),
    ]),
  ]
}

/** How many currents the mode ECO offers. */
function ecoCount({ pileType, typePower }: Kind) {
  const large: Record<number, number> = { 6: 6, 7: 7 }
  const small: Record<number, number> = { 4: 3, 7: 2 }
  return (Number(pileType) === 5 && large[typePower]) || small[typePower] || (isTold(typePower) ? 5 : 2)
}

/** The currents of a charger's modes (second generation). Installers can't change them. */
export function gears(charger: Kind) {
  const rows = [
    choice('EVChange.greenTitle', 63, control.greenCurrents),
    choice('EVChange.ecoTitle', 62, control.ecoCurrents(ecoCount(charger))),
    number('EVChange.maxTitle', 54, `${currentRange(charger).join(' ~ ')} A`),
  ]
  return [section('', isInstallerApp() ? rows.map(({ label, place }) => show(label, place, 'A')) : rows.map(atOnce))]
}

/** Fast charging, without waiting for solar power: in a period, or a given energy until a given time. */
export function boosts(charger: Kind) {
  const mode = isFirstPile(charger) ? 11 : 66
  const [isTimed, isSmart] = [is(mode, 1), is(mode, 2)]
  return [
    section('', [
      chosen({
        ...together('', [
          choice('EVChange.fastCharging', mode, { 'status.close': 0, 'EVChange.boosted': 1, 'EVChange.smartBoost': 2 }),
          time('startTime', hourHigh(mode + 1), isTimed),
          time('endTime', hourHigh(mode + 2), isTimed),
          { ...number('EVChange.chargingCapacity', mode + 3, '1 ~ 200 kWh', isSmart), whole: true },
          time('endTime', hourHigh(mode + 4), isSmart),
        ]),
        overnight: 'EVChange.nextDay',
        wrong: (at) => (at(mode) === 1 && at(mode + 1) === at(mode + 2) ? 'EVChange.improveParameters' : undefined),
      }),
    ]),
  ]
}
