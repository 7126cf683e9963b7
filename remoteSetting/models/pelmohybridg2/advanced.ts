/*
 * Builds the advanced page from shared blocks and adds the switch for home backup, which shows
 * only under a condition. Unlike on the G3, the codes of the reactive power rules start at 0.
 */
import { low } from '../../../device/places.ts'
import { choice, guessed, password, section } from '../../../device/rows.ts'
import { gridStandard } from '../blocks/gridStandard.ts'
import { modesUnder } from '../blocks/modes.ts'
import { free } from '../blocks/registers.ts'
import { standardImport } from '../blocks/standardImport.ts'
import { reactivePower, rules } from '../families/pelmo/reactivePower.ts'

export const safetyCode = 702
const modes = Object.fromEntries(rules.map((rule, code) => [rule, code]))
const otherDevice = 586
const inParallel = 588
/**
 * An unread 586 hides the section, since it must be exactly 0, while an unread 588 doesn't. With
 * 586 at 0, a 588 of 1 shows it and 3 hides it.
 */
const hasBackupMode = (at: (register: number) => number | undefined) =>
  at(otherDevice) === 0 && ![2, 3, 4].includes(at(inParallel)!)

export default [
  gridStandard(safetyCode),
  standardImport,
  section(
    'Home_Backup_Mode',
    [choice('Home_Backup_Mode', low(199), { Off: guessed(0), ON: guessed(1) })],
    hasBackupMode,
  ),
  reactivePower(703, modesUnder(safetyCode, modes, { '02': [1], '01234': [4] }, '0123'), 0, free(1130)),
  section('NewPassword', [password('NewPassword', 704)]),
]
