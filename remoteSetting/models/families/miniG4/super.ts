import { bits } from '../../../../device/places.ts'
import { is, number, section } from '../../../../device/rows.ts'
import { figures, tens } from '../../blocks/figures.ts'
import { features, hasArc } from './common.ts'

const inSteps = bits(features, 1)

/** How sensitive arc detection is: a level, or on newer devices tens of percent from the least on. */
export const sensitivity = (least: number) =>
  section(
    'ArcSensitivity',
    [
      number('ArcSensitivity', 172, '0 ~ 10', is(inSteps, 0)),
      figures('ArcSensitivity', 172, tens(least), '%', is(inSteps, 1)),
    ],
    hasArc,
  )
