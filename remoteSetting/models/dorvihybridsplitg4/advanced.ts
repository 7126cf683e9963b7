import { choice, section, where } from '../../../device/rows.ts'
import { figures, tens } from '../blocks/figures.ts'
import { generator } from '../blocks/generator.ts'
import { gridStandard } from '../blocks/gridStandard.ts'
import { modesUnder } from '../blocks/modes.ts'
import { free } from '../blocks/registers.ts'
import { onOff } from '../blocks/switched.ts'
import { advancedOf, forService } from '../families/economic/advanced.ts'

const safetyCode = 400
const reg = free(401)

/** One grid standard lets the power factor follow the power. */
const modes = modesUnder(
  safetyCode,
  { Off: 0, OverExcited1: 1, UnderExcited1: 2, 'PF(P)': 3, 'Q-Set': 5 },
  { '01235': [1] },
  '0125',
)

export default [
  gridStandard(safetyCode),
  ...advancedOf(modes, [
    'Modbus',
    section('ComPort', [choice('ComPort', reg(), { Modbus: 0, Meter: 1 })]),
    'EPS_setting',

    section('SuperBackup', [choice('SuperBackup', reg(), onOff)]),
    section('microGridFunction', [choice('MicroGrid', reg(), onOff)]),
    generator(free(410).named({ periods: 430 })),
    'Global_MPPT',
    section('ARCCheck', [
      choice('Arc_Enable', reg(), onOff),
      ...where(forService, [
        figures('ArcTestCount', reg(), [1, 6, 30], ''),
        figures('ArcAccuracy', reg(), [90, 98, 100]),
        figures('ArcSensitivity', reg(), tens()),
      ]),
    ]),
  ]),
]
