/*
 * Lays out the results of a self-test as rows of text, a title, the serial number and a table for
 * each phase, which tablePicture draws as one picture.
 */
import { t } from '../../base/words.ts'
import { inHand } from '../../device/inHand.ts'
import { columns, resultsOf, type Phase } from '../shell/selfTest.ts'
import { tablePicture } from '../shell/tablePicture.ts'

/** The results as a picture, one table below the other. */
export function resultPicture(words: number[], phases: readonly Phase[]) {
  // The position of a phase, not its name, picks its results out of the words.
  const tables = phases.flatMap((phase, index) => [
    [`${t('Phase')} ${phase}`],
    columns.map((column) => column && t(column)),
    ...resultsOf(words, index).map(({ name, cells, passed }) => [name, ...cells, passed ? 'Pass' : '-']),
  ])
  return tablePicture([[t('Self_Test_Results')], [`SN ${inHand().sn}`], ...tables])
}
