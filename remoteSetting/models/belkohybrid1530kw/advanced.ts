import type { Words } from '../../../device/places.ts'
import { choice, guessed, number, section } from '../../../device/rows.ts'
import type { Reactive } from '../blocks/reactivePower.ts'
import { advancedOf, modesBy, safetyCode, under } from '../families/threePhase/advanced.ts'

const usual = modesBy({ '01235': [7], '0125': [12, 16, 17, 18, 20, 24] })
const ownWords = { Off: 0, OverExcited1: 1, UnderExcited1: 2, Watt_Enable: 3, Var_Volt_Enable: 4, QMode_TOR: 5 }

/** Around the usual voltage, and under one grid standard on either side of it. */
const locks: Reactive['locks'] = (direction) => {
  const either = (first: string, second: string, other: string) => (at: Words) =>
    at(safetyCode) !== 9 ? other : at(direction) === 0 ? first : second
  return [either('100 ~ 110 %', '90 ~ 100 %', '105 ~ 110 %'), either('90 ~ 100 %', '100 ~ 110 %', '90 ~ 98 %')]
}

export default advancedOf({
  modes: (at) => (at(safetyCode) === 5 ? ownWords : usual(at)),
  reactive: { locks },
  own: [
    'GridReconnection',
    section(
      'FrequencyChange',
      [
        choice('FrequencyChange', 266, { Disable: guessed(0), Enable: guessed(1) }),
        number('FrequencyChangeLimit', 267, '0.1 ~ 10.0 Hz/s'),
        number('OperateTime', 268, '0.01 ~ 10.00 s'),
      ],
      under(7, 32, 50),
    ),
  ],
  tested: [9, 12, 38, 39],
})
