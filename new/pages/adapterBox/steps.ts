import type { RegisterValue, Words } from '../../../device/places.ts'
import { t } from '../../../base/words.ts'
import { formatByUS } from '../../../components/format.ts'

/** The outputs that are switched on (D1 is the lowest bit), and the share of its power, in %, that the load takes. */
export interface Step {
  outputs: number
  rate?: number
}

/** The first register of the rates, one for each combination of outputs, and the value for those without a step. */
interface Rates {
  first: number
  none: number
}
const combinations = Array.from({ length: 16 }, (_, outputs) => outputs)

/** The first of all steps. */
export const allOff: Step = { outputs: 0, rate: 0 }

/** The steps by their power. Undefined while any of them is unread. */
export function readSteps({ first }: Rates, at: Words): Step[] | undefined {
  const rates = combinations.map((outputs) => ({ outputs, rate: at(first + outputs) }))
  if (rates.some(({ rate }) => rate === undefined)) return undefined
  const used = rates.filter(({ outputs, rate }) => outputs && rate && rate !== 255)
  return [allOff, ...used.sort((one, other) => one.rate! - other.rate!)]
}

export const writeSteps = ({ first, none }: Rates, steps: Step[]): RegisterValue[] =>
  combinations.map((outputs) => ({
    reg: first + outputs,
    val: steps.find((step) => step.outputs === outputs)?.rate ?? none,
  }))

/** A share of a load's rated power in watts and percent. */
export const shareText = (share: number, rated: number) =>
  `${formatByUS(Number(((share / 100) * rated).toFixed(2)))} W (${share} %)`

/** The steps as options. Some registers have the number of a step, others its outputs. */
export const stepOptions = (steps: Step[], by: 'number' | 'outputs') =>
  steps.map(({ outputs, rate = '--' }, index) => ({
    value: by === 'number' ? index : outputs,
    label: `${t('adapterBoxDetails.step')} ${index} (${rate} %)`,
  }))

/** Each step must have a higher rate than the one before it. */
export const leastRate = (steps: Step[], index: number) => (steps[index - 1]?.rate ?? 0) + 1

const isRated = (steps: Step[]) =>
  steps.every(({ rate }, index) => !index || (rate !== undefined && rate >= leastRate(steps, index) && rate <= 100))

/** Why these steps can't be saved, and no further step added. */
export function wrongSteps(steps: Step[]): string | undefined {
  if (!isRated(steps)) return t('adapterBoxDetails.stepTip')
  const isRepeated = ({ outputs }: Step, index: number) => steps.findIndex((one) => one.outputs === outputs) < index
  const repeated = steps.map((step, index) => (isRepeated(step, index) ? index : 0))
  const last = Math.max(...repeated)
  return last ? t('adapterBoxDetails.addStepErrTip3').replace('1', String(last)) : undefined
}
