/*
 * Extends the economic basic page with more work modes and the settings that some of them need,
 * then arranges it with sections for muting, contract current and peak shaving. The rows for modes
 * 2, 5 and 6 depend on the work mode.
 */
import { choice, is, section, unsaved, where } from '../../../device/rows.ts'
import { figures, tens } from '../blocks/figures.ts'
import { withOwn } from '../blocks/own.ts'
import { peakShaving } from '../blocks/peakShaving.ts'
import { free } from '../blocks/registers.ts'
import { onOff } from '../blocks/switched.ts'
import { smartSchedule, touState } from '../blocks/touState.ts'
import { basicOf, modes, workMode } from '../families/economic/basic.ts'

/** Amperes of the contracts that the grid's owner offers. */
const contracts = [10, 20, 30, 40, 50, 60, 75, 100, 150, 200]

/**
 * Of the ten contracts the economic setting gets the eight up to 100 A; the contract current below
 * offers 150 and 200 as well.
 */
const common = basicOf({
  modes: {
    ...modes,
    PeakShaving: 4,
    // These are started elsewhere.
    TOU_Mode: unsaved(5),
    SmartSchedule: unsaved(6),
    '=ECHONET': unsaved(11),
    BAT_EXPAND: unsaved(12),
    FIX_OUT: unsaved(13),
    VPP_CONTROL: unsaved(14),
    GEN_MODE: unsaved(15),
  },
  economic: contracts.filter((value) => value <= 100),
  more: [
    ...where(is(workMode, 2), [figures('Charge_battery_to', 200, tens(30))]),
    ...touState(free(210).named(), is(workMode, 5), { power: [220, 221], first: 0 }),
    smartSchedule(222, is(workMode, 6)),
  ],
})

/**
 * The two strings name sections of the common page. Peak shaving has a condition that is true in
 * every work mode, not just in mode 4.
 */
export default withOwn(common, [
  'Datetime',
  section('EPSMute', [choice('Mute', 201, onOff)]),
  'ChrgAndDischrgPeriod',
  section('ContractCurrent', [figures('ContractCurrent', 49, contracts, 'A')]),
  peakShaving(230, () => true, [240, 241, 242, 243]),
])
