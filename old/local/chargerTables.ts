import * as control from '../../accessories/charger/control.ts'
import { pile, power } from '../../accessories/charger/facts.ts'
import { setTimes, strengths } from '../../accessories/charger/groups.ts'
import { boosts } from '../../accessories/charger/lists.ts'
import { apartInWeek } from '../../accessories/charger/periods.ts'
import { local } from '../../base/storage.ts'
import { hourHigh, type Words } from '../../device/places.ts'
import {
  choice,
  chosen,
  custom,
  is,
  list,
  marks,
  number,
  section,
  time,
  together,
  where,
  type Condition,
  type Section,
} from '../../device/rows.ts'
import { unset } from '../../device/slots.ts'

// The controls and settings of a charger on its own Wi-Fi, with the registers of each family.

/** The highest current of a charger, in A, by what it is rated at in kW. For any other rating the lowest of them counts. */
const highest: Record<number, number> = { 4.6: 20, 6: 30, 7: 32, 7.6: 32, 9.6: 40, 11: 16, 11.5: 48, 22: 32 }
const most = (at: Words) => highest[at(power)!] ?? 16
const currents = (at: Words) => `6 ~ ${most(at)} A`
const ecoCurrents = (at: Words) => {
  const large: Record<number, number> = { 9.6: 6, 11.5: 7 }
  const small: Record<number, number> = { 4.6: 3, 11: 2 }
  return control.ecoCurrents(
    (at(pile) === 5 && large[at(power)!]) || small[at(power)!] || (highest[at(power)!] ? 5 : 2),
  )
}

/** Charging without waiting for solar power: in a period, or a given energy until a given time. */
function boost(mode: number) {
  const [isTimed, isSmart] = [is(mode, 1), is(mode, 2)]
  return section('Boost', [
    chosen({
      ...together('', [
        choice('Boost', mode, boosts),
        time('StartTime', hourHigh(mode + 1), isTimed),
        time('EndTime', hourHigh(mode + 2), isTimed),
        { ...number('BoostEnergy', mode + 3, '1 ~ 200 kWh', isSmart), whole: true },
        time('EndTime', hourHigh(mode + 4), isSmart),
      ]),
      overnight: 'the_next_day',
    }),
  ])
}

const { start, end, current, days, once } = control
const overlaps = apartInWeek('Time_periods_overlap', start, end, days, once)
const schedules = (counter?: number) =>
  section('BoostSchedules', [
    list({
      ...control.reservations(counter !== undefined),
      counter,
      rows: [
        time('StartTime', start),
        time('EndTime', end),
        number('ChargingCurrent', current, currents),
        choice('Repeats', once, { EveryWeek: 0, OnlyOnce: 1 }),
        marks('Repeated_week', days, 'Mo Tu We Th Fr Sa Su'.split(' '), is(once, 0)),
      ],
      // It is off until the user switches it on.
      fresh: [unset, unset, 6, 0],
      says: { overnight: 'the_next_day', removed: 'delete_suc' },
      wrong: (at, others) => (days.read(at) || once.read(at) ? overlaps(at, others) : 'ChooseDays'),
    }),
  ])

interface Family {
  /** Settings that take effect at a tap. */
  controls: Section[]
  settings: Section[]
  /** An operator controls the charger from afar. */
  isOperated: Condition
}

/** With the card's name, a choice between 0 and 1 would be a switch without words. */
const [mode, startStop] = ['ChargingMode', '=START / STOP']

export function firstFamily(): Family {
  const scene = 28
  const maximum = number('MaximumCurrent', 82, currents)
  return {
    isOperated: is(scene, 1),
    controls: [
      section(mode, [
        choice(mode, 2, control.modes, is(scene, 0)),
        choice(startStop, 29, control.firstStarts, is(scene, 2)),
      ]),
    ],
    settings: where(is(scene, 0, 2), [
      section('ChargingStrength', [strengths], is(scene, 0)),
      section(
        'MaximumCurrent',
        [{ ...custom(() => import('./ThroughCloud.vue'), { row: maximum }), fields: [maximum] }],
        // Whoever came here without logging in has no cloud.
        () => local('tokenId'),
      ),
      boost(11),
      section('ChargeWindow', setTimes),
      schedules(100),
    ]),
  }
}

export function secondFamily(): Family {
  const scene = 51
  return {
    isOperated: is(scene, 2),
    controls: [
      section(mode, [
        choice(mode, 52, control.modes, is(scene, 0)),
        choice(startStop, control.started, control.secondStarts, is(scene, 1)),
      ]),
    ],
    settings: where(is(scene, 0, 1), [
      section(
        'ChargingCurrent',
        [
          together('', [
            choice('=GREEN', 63, control.greenCurrents),
            choice('=ECO', 62, ecoCurrents),
            number('=FAST', 54, currents),
          ]),
        ],
        is(scene, 0),
      ),
      section('ChargingCurrent', [number('ChargingCurrent', 54, currents)], is(scene, 1)),
      boost(66),
      schedules(),
    ]),
  }
}
