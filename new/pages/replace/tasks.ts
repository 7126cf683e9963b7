import type { Row } from '../../../components/displayTable.ts'
import { formatByUS } from '../../../components/format.ts'
import type { ExchangeTask } from './requests.ts'

export type State = 'finish' | 'processing' | 'failed' | 'waiting'
type Look = 'success' | 'inProgress' | 'danger' | 'normal'

export const stateLooks: Record<State, Look> = {
  finish: 'success',
  processing: 'inProgress',
  failed: 'danger',
  waiting: 'normal',
}

/** How the search, the swap and the takeover of the energy totals stand, by the state of the task. */
const steps: Record<number, (State | undefined)[]> = {
  0: ['failed'],
  1: ['finish', 'processing', 'waiting'],
  2: ['finish', 'failed'],
  3: ['finish', 'finish', 'processing'],
  4: ['finish', 'finish', 'failed'],
  5: ['finish', 'finish', 'finish'],
}
export const stepsOf = (task: ExchangeTask | undefined) =>
  steps[task?.status ?? -1] ?? ['processing', 'processing', 'processing']

const processing = { name: 'config.processing', type: 'inProgress' } as const
const failure = { name: 'config.failure', type: 'danger' } as const
export const results: Record<number, { name: string; type: Look }> = {
  0: failure,
  1: processing,
  2: failure,
  3: processing,
  4: failure,
  5: { name: 'config.succeess', type: 'success' },
}

export const isRunning = (task: ExchangeTask | undefined) => task?.status === 1 || task?.status === 3
/** The old device is still in its place. */
export const isFailed = ({ status }: ExchangeTask) => status === 0 || status === 2

const energy = (key: string, name: string): Row => ({
  key,
  name: `instanceTask.${name}`,
  unit: 'kWh',
  format: (value) => formatByUS(value),
})

/** What the new device takes over from the old one. */
export const energies = [
  energy('pvEnergy', 'allPvYeild'),
  energy('yieldTotal', 'allInverterYeild'),
  energy('gen2Battery', 'allPvBtrCharge'),
  energy('grid2Battery', 'allGridBtrCharge'),
  energy('dischargeEnergy', 'allBtrCharge'),
]
