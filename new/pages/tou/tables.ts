import type { SchemaFormItem, TextItem } from '../../../components/form.ts'
import { getObjMap, named } from '../../../components/names.ts'

export const touWorkModes = named(
  [160, 'runState.selfUse'],
  [161, 'runState.allowCharge'],
  [164, 'runState.peakShaving'],
  [163, 'runState.batteryMaintenance'],
  [162, 'runState.maximizingDischargeToTheGrid'],
)
export const touWorkModeMap = getObjMap(touWorkModes)

export const touModeColors: Record<number, string> = {
  160: 'var(--battery)',
  161: 'var(--load)',
  164: 'var(--solar)',
  163: 'var(--text-faint)',
  162: 'var(--grid)',
}

/** So many periods a day can have. Prices that were taken over can bring more. */
export const mostPeriods = 10

const touStatuses = named(
  [0, 'touStatus.running'],
  [1, 'touStatus.down'],
  [2, 'touStatus.closing'],
  [3, 'touStatus.opening'],
  [4, 'touStatus.closingFailed'],
  [5, 'touStatus.openingFailed'],
)
export const touStatusMap = getObjMap(touStatuses)

/** How an inverter's state looks, and where its switch stands; it can't be turned while something is under way. */
export const touStates: Record<number, { type?: 'success' | 'danger'; on: boolean; moving?: boolean }> = {
  0: { type: 'success', on: true },
  1: { on: false },
  2: { on: false, moving: true },
  3: { on: true, moving: true },
  4: { type: 'danger', on: true },
  5: { type: 'danger', on: false },
}

export const touLoopTypes = named([2, 'hcTou.everyDay'], [3, 'hcTou.weekdayAndWeekend'])

/** Where the loop type asks for both, each has periods of its own. */
export const touDays = [
  { value: 'timePeriods', name: 'ePrice.weekday' },
  { value: 'weekendTimePeriods', name: 'ePrice.weekend' },
] as const
export type TouDays = (typeof touDays)[number]['value']

export const priceSources = named([2, 'ePrice.custom'], [1, 'hcTou.importElectricityPricePeriod'])

/** No message at each field: one dialog says that something is missing. */
export const must = { required: true, rules: [] }

/** The mode for times without a period, and the lowest charge of the battery. */
export const defaultRunMode: SchemaFormItem = {
  key: 'defaultRunMode',
  name: 'hcTou.defaultMode',
  type: 'picker',
  ...must,
  options: touWorkModes.filter(({ value }) => [160, 163].includes(value)),
}
export const minSoc: TextItem = {
  key: 'minSoc',
  name: 'tou.minSOC',
  type: 'digit',
  unit: '%',
  ...must,
  clamp: [10, 100],
}
