/*
 * Lists the advanced settings as sections of rows. Many rows take their registers from one shared
 * counter that starts at 520, while the grid standard, reactive power and the password name theirs
 * directly. The order in which the rows are written therefore decides which register a counted row
 * gets.
 */
import type { Words } from '../../../device/places.ts'
import { choice, number, password, section, time, type Options } from '../../../device/rows.ts'
import { gridStandard } from '../blocks/gridStandard.ts'
import { free } from '../blocks/registers.ts'
import { standardImport } from '../blocks/standardImport.ts'
import { switched } from '../blocks/switched.ts'
import { boxName, gridMeter, hardwareVersion, offOn, taggedTime } from '../families/pelmo/common.ts'
import { reactivePower, rules } from '../families/pelmo/reactivePower.ts'

const safetyCode = 61
/**
 * Arguments count in order too: the switch for heating takes 520, the one for its period 521, then
 * come start and end. A row put in between shifts all that follow, and simulated.ts relies on 520
 * and 521.
 */
const reg = free(520)

/** Only one grid standard knows the last one. */
const modes = (at: Words): Options => {
  // While the safety code isn't read yet, the whole list is offered, as under code 4. Cutting from
  // the end leaves the numbers of the others alone: the first rule is 160 either way.
  const known = [4, undefined].includes(at(safetyCode)) ? rules : rules.slice(0, -1)
  return Object.fromEntries(known.map((rule, index) => [rule, 160 + index]))
}

export default [
  gridStandard(safetyCode),
  standardImport,

  reactivePower(600, modes, 160, free(601)),
  section(
    'BatteryHeating',
    switched(
      'BatteryHeating',
      reg(),
      switched(
        'HeatingPeriod',
        reg(),
        ['Start_Time', 'EndTime'].map((label) => ({ ...time(label, taggedTime(reg())), barred: 5 })),
        offOn,
      ),
      offOn,
    ),
  ),
  section('BlackStart', [choice('BlackStart', reg(), offOn)]),
  section('microGridFunction', [choice('MicroGrid', reg(), offOn)]),
  section('PanelLimit', [choice('PanelLimit', reg(), offOn)]),
  section(
    'ImportExport',
    switched('ImportExport', reg(), [choice('SiteImport', reg(), offOn), choice('SiteExport', reg(), offOn)], offOn),
  ),
  section(
    'PowerLimit',
    switched('LimitActivePowerEn', reg(), [number('ActivePowerLimit', reg(), '0.00 ~ 100.00 %')], offOn),
  ),
  section('PvOnly', [choice('PvOnly', reg(), offOn)]),
  section('GridMeter', [gridMeter(reg())]),
  section(boxName, [hardwareVersion(reg())]),
  section('NewPassword', [password('NewPassword', 80)]),
]
