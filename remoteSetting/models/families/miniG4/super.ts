import { bits } from '../../../../device/places.ts'
import { choice, is, measured, number, section } from '../../../../device/rows.ts'
import { features, hasArc } from './common.ts'

const inSteps = bits(features, 1)
/** How sensitive arc detection is: a level, or on newer devices tens of percent from the least on. */
export const sensitivity = (least: number) => {
  const steps = Array.from({ length: 11 }, (_, step) => 10 * step).filter((percent) => percent >= least)
  return section(
    'ArcSensitivity',
    [
      number('ArcSensitivity', 172, '0 ~ 10', is(inSteps, 0)),
      measured(
        '%',
        choice('ArcSensitivity', 172, Object.fromEntries(steps.map((step) => [`=${step}`, step])), is(inSteps, 1)),
      ),
    ],
    hasArc,
  )
}
