import { deviceType } from '../../../../device/facts.ts'
import { choice, is, password, section, type ChoiceRow, type Section } from '../../../../device/rows.ts'
import { chargePeriods } from '../../blocks/chargePeriods.ts'
import { clockSection } from '../../blocks/clock.ts'
import { peakShaving } from '../../blocks/peakShaving.ts'
import { socLimits } from './socLimits.ts'

interface Own {
  languages: ChoiceRow['options']
  /** Where the access code to this page stands. */
  code: number
  /** The last register of its clock, if that is known. */
  clock?: number
  /** See `peakShaving`. */
  further?: number[]
  more?: Section[]
}

/** The basic page of newer inverters with a battery. */
export const basicOf = ({ languages, code, clock = 632, further, more = [] }: Own) => [
  clockSection(clock),
  section('Language', [choice('Language', 46, languages)]),
  section('EPSMute', [choice('Mute', 49, { No: 0, Yes: 1 })], (at) => at(deviceType) !== 41),
  ...socLimits,
  section('ChrgAndDischrgPeriod', chargePeriods(37)),
  peakShaving(201, is(28, 4), further),
  ...more,
  section('UserPassword', [password('UserPassword', code)]),
]

/** The languages that all of them speak. */
export const languages = { English: 0, German: 1, French: 2, Polish: 3, Spanish: 4, Portuguese: 5 }
