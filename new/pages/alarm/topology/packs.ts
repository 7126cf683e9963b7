import { twoDigits } from '../../../../base/digits.ts'
import type { Cell, DeviceRecord, PackRecord } from './requests.ts'

/** How a cluster stands in its cabinet: packs one above the other, more of them with some kinds of cooling. */
export const packsAbove = ({ refrigerationType }: DeviceRecord) =>
  [145, 161, 163].includes(Number(refrigerationType)) ? 16 : 8

export function packOf({ code, runState, alarmState }: PackRecord) {
  const number = Number(code) > 0 ? Number(code) : 0
  const state =
    runState === undefined ? 'normal' : runState + Number(alarmState) === 2 ? 'alarm' : runState ? 'normal' : 'off'
  return { number, label: number ? twoDigits(number) : '', empty: code === '-1', state }
}

export interface CellPack {
  list: Cell[]
  maxV: number
  maxT: number
}

/** The cells of a cluster come in one list; each pack begins with its first cell. */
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
