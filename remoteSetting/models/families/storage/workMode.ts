import { choice, guessed, is, section, type ChoiceRow, type Row } from '../../../../device/rows.ts'

export const workMode = 28

/** As on the sisters where they are known. */
export const usualModes = {
  SelfUse: guessed(0),
  FeedInPriority: guessed(1),
  BackupMode: guessed(2),
  Manual: guessed(3),
  PeakShaving: guessed(4),
}

export const manualMode = choice(
  'ManualMode',
  36,
  { StopChrgDischrg: 0, ForcedCharge: 1, ForcedDischarge: 2 },
  is(workMode, 3),
)

/** The work mode with all that belongs to it. Some lines ask before it is changed. */
export const workModeOf = (
  modes: ChoiceRow['options'],
  more: Row[],
  asked: (row: ChoiceRow) => Row[] = (row) => [row],
) => section('WorkMode', [...asked(choice('WorkMode', workMode, modes)), manualMode, ...more])
