import { deviceType } from '../../../../device/facts.ts'
import { assumedBut, choice, is, password, section, type ChoiceRow, type Section } from '../../../../device/rows.ts'
import { chargePeriods } from '../../blocks/chargePeriods.ts'
import { clockSection } from '../../blocks/clock.ts'
import { peakShaving } from '../../blocks/peakShaving.ts'
import { socLimits } from '../../blocks/socLimits.ts'

interface Own {
  languages: ChoiceRow['options']
  /** Where the access code to this page stands. */
  code: number
  /** The registers that are known here, if not all of them. */
  known?: number[]
  /** Where the grid may charge the battery in two further periods of peak shaving. */
  further?: number[]
  more?: Section[]
}

export const socRegisters = { first: 29, gridTied: 157, safety: 61 }

/** The basic page of newer inverters with a battery. */
export const basicOf = ({ languages, code, known, further, more = [] }: Own) => {
  const own = [
    section('Language', [choice('Language', 46, languages)]),
    section('EPSMute', [choice('Mute', 49, { No: 0, Yes: 1 })], (at) => at(deviceType) !== 41),
    ...socLimits(socRegisters),
    section('ChrgAndDischrgPeriod', chargePeriods(37)),
    peakShaving(201, is(28, 4), further),
    ...more,
    section('UserPassword', [password('UserPassword', code)]),
  ]
  // It can be set wherever it is read. Where that is a guess, it has numbers of its own: some lines take commands at 25 and 27.
  return known ? [clockSection(632), ...own.map(assumedBut(known))] : [clockSection(27), ...own]
}

/** The languages that all of them speak. */
export const languages = { English: 0, German: 1, French: 2, Polish: 3, Spanish: 4, Portuguese: 5 }
