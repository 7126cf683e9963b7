import { choice, guesses, is, section, type ChoiceRow, type Options, type Row } from '../../../../device/rows.ts'

export const workMode = 28

/** The codes of lines where they are documented. */
export const usualModes = guesses({ SelfUse: 0, FeedInPriority: 1, BackupMode: 2, Manual: 3, PeakShaving: 4 })

const byHand = { StopChrgDischrg: 0, ForcedCharge: 1, ForcedDischarge: 2 }
const manual = (options: Options) => choice('ManualMode', 36, options, is(workMode, 3))
export const manualMode = manual(guesses(byHand))

/** The work mode with all that belongs to it. Some lines ask before it is changed. */
export function workModeOf(
  modes: ChoiceRow['options'],
  more: Row[],
  asked: (row: ChoiceRow) => Row[] = (row) => [row],
) {
  // If the code of the manual mode is a guess, so are those of its options.
  const isKnown = typeof modes === 'function' || modes.Manual === 3
  return section('WorkMode', [
    ...asked(choice('WorkMode', workMode, modes)),
    isKnown ? manual(byHand) : manualMode,
    ...more,
  ])
}
