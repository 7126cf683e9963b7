import { hasText, t } from '../../../base/words.ts'
import type { Row } from '../../../components/displayTable.ts'
import { formatByUS, isNumber, valueTrans } from '../../../components/format.ts'

/** Rounds a value of a battery, by the name of its field or by its unit, and gives large ones a larger unit. */
export function formatBatteryValue<Value>(key: string, value: Value, unit = '') {
  if (!isNumber(value)) return { value, unit }
  if (['totalEnergy', 'bmuDisAndCharge', 'power'].includes(key)) return valueTrans(value, unit)
  if (['totalChgWh', 'totalDsgWh'].includes(key)) return valueTrans(Math.round(Number(value) / 10) / 100, 'kWh')
  if (key.startsWith('packUCell')) return { value: formatByUS(value, 3), unit }
  if (['soc', 'soh'].includes(key) || ['V', 'A', '°C'].includes(unit)) return { value: formatByUS(value, 1), unit }
  return { value, unit }
}

export const batteryRow = (key: string, name: string, unit?: string): Row => ({
  key,
  name,
  unit,
  format: (value) => formatBatteryValue(key, value, unit),
})

/** The highest currents that the battery allows. */
export const limitRows: Row[] = [
  batteryRow('chargingLimit', 'locals.batCharingLimit', 'A'),
  batteryRow('dischargingLimit', 'locals.batDischaringLimit', 'A'),
]

export const packRows: Row[] = [
  batteryRow('packUCellMax', 'battery.maxIndividualVoltage', 'V'),
  batteryRow('packUCellMin', 'battery.minIndividualVoltage', 'V'),
  batteryRow('packTempMax', 'battery.cellMaxTemp', '°C'),
  batteryRow('packTempMin', 'battery.cellMinTemp', '°C'),
]

/** What a battery or a cluster is doing, by the number that it reports. Empty for an unknown number. */
export function stateText(kind: 'bmsStatus' | 'bmsClusterStatus', state: unknown) {
  const key = `locals.${kind}${state}`
  return hasText(key) ? t(key) : ''
}

/** Battery models by their number. The first four are makers of cells. */
export const batteryModels: Record<number, string> = {
  81: 'BAK',
  82: 'REPT',
  83: 'Sinowatt',
  84: 'Gotion',
  85: 'VY001_V50',
  86: 'VY002_VW25',
  87: 'VY003_VW36',
  88: 'VY004_VMZ50E',
  89: 'VY005_MZ25',
  90: 'VY006_MZ36',
  91: 'VY007_V58_II',
  92: 'VY008_QW25_36',
  93: 'VY009_QK53',
  94: 'VY010_QK150',
  95: 'VY011_QK51',
  96: 'VY012_MZ50ED',
  97: 'VY013_MZ50JD',
  98: 'VY014_MZ36_TIGO',
  99: 'VY015_QK117',
  100: 'VY016_V58V3',
  101: 'VY017_QK160',
  129: 'V58_P_V58V1_Parallel',
  130: 'VY201_V50_P',
  131: 'VY202_VW25_P',
  132: 'VY203_V58V1_V2_Parallel',
  140: 'VY211_ZUL_BOX',
  141: 'VY212_V58V30_PG2',
  145: 'VY061_MZ51',
  146: 'VYCU004_W522_DC',
  161: 'VYCU001_W140',
  162: 'VYCU002_W460',
  163: 'VYCU003_W140_Split',
  164: 'VYCU004_W522_DC',
  165: 'VYCU005_MW1044_FOREGIN',
  166: 'VYCU006_MW1044_CHINA',
  167: 'VYCU007_MW76',
  168: 'VYCU008_1044KWH',
  169: 'VYCU009_MW522_CHINA',
}
