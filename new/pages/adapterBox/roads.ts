import { loadBlock } from '../../../accessories/box/control.ts'
import type { RegisterValue } from '../../../device/places.ts'
import { type Registers, topicRegisters } from '../../components/device/registers.ts'

/** What a box of the third generation is told to do with a load: the first of its registers. */
export const order = { add: 1, change: 2, remove: 3, time: 4, reset: 1023 }

/** A box takes its registers in their order. */
export const byRegister = (values: RegisterValue[]) => [...values].sort((one, other) => one.reg - other.reg)

/** A command about a load of this type and number, and what it is to be set to. */
export const loadCommand = (task: number, type: number, load: number, values: RegisterValue[] = []) =>
  byRegister([{ reg: 17, val: task }, { reg: 18, val: type }, { reg: 19, val: load }, ...values])

/** All that a box of the second generation holds, its loads too. */
export const boxG2: Registers = (page, { wifiSn }, numbers) => {
  const box = topicRegisters(page, { wifiSn, deviceSn: wifiSn, boxType: 1 }, -1, numbers)
  return { ...box, write: (values) => box.write(byRegister(values)) }
}

/** What a box of the third generation holds for itself. */
export const boxG3: Registers = (page, { wifiSn }, numbers) =>
  topicRegisters(page, { wifiSn, deviceSn: wifiSn, deviceId: 255, boxType: 2 }, -1, numbers, 1500)

/** Where it keeps which load comes first: pairs of a load and its rank. */
export const ranks = [13, 15, 17, 19]

/** The loads in their new order. How the command names it is a guess. */
export const rankLoads: Registers = (page, { wifiSn }) => {
  const box = topicRegisters(page, { wifiSn, deviceSn: wifiSn, boxType: 2 }, -1)
  const pairs = (values: RegisterValue[]) =>
    values.map(({ val }, index): RegisterValue => ({ reg: index % 2 ? 32 : 19, val }))
  return {
    ...box,
    write: (values) => box.write([{ reg: 17, val: 256 * (values.length / 2) + 5 }, ...pairs(values)]),
  }
}

/** What it holds for the load that the page is about. The type can become known only when the page has asked for the load. */
export const loadRegisters =
  (type: () => number, task = order.change): Registers =>
  (page, { wifiSn }, numbers) => {
    const deviceId = page.param('deviceId')
    const about = { wifiSn, deviceSn: wifiSn, deviceId, boxType: 2 }
    const load = topicRegisters(page, about, loadBlock, numbers, 1500)
    return { ...load, write: (values) => load.write(loadCommand(task, type(), Number(deviceId), values)) }
  }
