import { is, number } from '../../../device/rows.ts'
import { figures, tens } from '../blocks/figures.ts'
import { arcInPercent, arcThreshold } from './protocol.ts'

const inPercent = is(arcInPercent, 1)

/** The prennik edition sets it on another page. */
export const threshold = [
  figures('ArcThreshold', arcThreshold, tens(), '', inPercent),
  number('ArcThreshold', arcThreshold, '0 ~ 6000', (at) => !inPercent(at)),
]
