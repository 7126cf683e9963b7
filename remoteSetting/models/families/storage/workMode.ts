import { choice, guessed, is, section, type ChoiceRow, type Options, type Row } from '../../../../device/rows.ts'

export const workMode = 28

/** As on the sisters where they are known. */
export const usualModes = {
  SelfUse: guessed(0),
  FeedInPriority: guessed(1),
  BackupMode: guessed(2),
  Manual: guessed(3),
  PeakShaving: guessed(4),
}

const manualBy = (option: (code: number) => Options[string]) => {
  const options = { StopChrgDischrg: option(0), ForcedCharge: option(1), ForcedDischarge: option(2) }
  return choice('ManualMode', 36, options, is(workMode, 3))
}
export const manualMode = manualBy(guessed)
/** On lines of which these codes are known. */
export const knownManualMode = manualBy(Number)

/** The work mode with all that belongs to it. Some lines ask before it is changed. */
export const workModeOf = (
  modes: ChoiceRow['options'],
  more: Row[],
  asked: (row: ChoiceRow) => Row[] = (row) => [row],
  manual = manualMode,
) => section('WorkMode', [...asked(choice('WorkMode', workMode, modes)), manual, ...more])
