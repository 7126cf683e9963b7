import { twoDigits } from '../../../../base/digits.ts'
import { valueTrans } from '../../../../components/format.ts'
import { formatBatteryValue } from '../../../components/battery/values.ts'
import { formatTemp } from '../../../components/temperature.ts'
import type { Cell, DeviceRecord, PackRecord } from './requests.ts'

export const volts = (value: number) => formatBatteryValue('packUCell', value).value
export const degrees = (value: number) => valueTrans(formatTemp(value)).value

/** How many packs stand one above the other. Some kinds of cooling leave room for more. */
export const packsAbove = ({ refrigerationType }: DeviceRecord) =>
  [145, 161, 163].includes(Number(refrigerationType)) ? 16 : 8

function stateOf({ runState, alarmState }: PackRecord) {
  if (runState == null) return 'normal'
  if (runState === 1 && Number(alarmState) === 1) return 'alarm'
  return runState ? 'normal' : 'off'
}

export function packOf(pack: PackRecord) {
  const number = Math.max(0, Number(pack.code) || 0)
  return { number, label: number ? twoDigits(number) : '', empty: pack.code === '-1', state: stateOf(pack) }
}

export interface CellPack {
  list: Cell[]
  maxV: number
  maxT: number
}

/** Splits the cells of a cluster by pack. The number of each pack's first cell ends with "-1". */
export function cellPacks(cells: readonly Cell[]): CellPack[] {
  const packs: CellPack[] = []
  let pack: CellPack | undefined
  for (const cell of cells) {
    if (!pack || cell.cellNo.endsWith('-1')) packs.push((pack = { list: [], maxV: 0, maxT: 0 }))
    pack.list.push(cell)
    pack.maxV = Math.max(pack.maxV, cell.cellVoltage)
    pack.maxT = Math.max(pack.maxT, cell.cellTemp)
  }
  return packs
}
