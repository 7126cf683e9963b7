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

export const touStatuses = named(
  [0, 'touStatus.running'],
  [1, 'touStatus.down'],
  [2, 'touStatus.closing'],
  [3, 'touStatus.opening'],
  [4, 'touStatus.closingFailed'],
  [5, 'touStatus.openingFailed'],
)
export const touStatusMap = getObjMap(touStatuses)

export const touLoopTypes = named([2, 'hcTou.everyDay'], [3, 'hcTou.weekdayAndWeekend'])

/** Where the loop type asks for both, each has periods of its own. */
export const touDays = [
  { value: 'timePeriods', name: 'ePrice.weekday' },
  { value: 'weekendTimePeriods', name: 'ePrice.weekend' },
] as const
export type TouDays = (typeof touDays)[number]['value']

export const priceSources = named([2, 'ePrice.custom'], [1, 'hcTou.importElectricityPricePeriod'])
export const priceSourceMap = getObjMap(priceSources)
