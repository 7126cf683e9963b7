import { command, section, type Row } from '../../../device/rows.ts'

/** What newer inverters with a battery clear and reset, each by a register of its own. */
export const resets = (...more: Row[]) =>
  section('Reset', [
    command('ClearInverterHistory_dorviHARNU', 27),
    command('Reset_ErrorLog', 22),
    command('Reset_Meter_CT_1', 24),
    command('Reset_Meter_CT_2', 25),
    command('Restorefactorysettings', 23),
    command('ClearOverloadFault', 21),
    ...more,
  ])
