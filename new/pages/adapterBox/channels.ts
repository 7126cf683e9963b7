import { loadBlock } from '../../../accessories/box/control.ts'
import type { RegisterValue } from '../../../device/places.ts'
import { type Registers, topicRegisters } from '../../components/device/registers.ts'

/** Commands about a load to a box of the third generation. */
export const order = { add: 1, change: 2, remove: 3, time: 4, reset: 1023 }

/** A box expects registers in ascending order. */
export const byRegister = (values: RegisterValue[]) => [...values].sort((one, other) => one.reg - other.reg)

/** A command about a load of this type and number, with new values. */
export const loadCommand = (task: number, type: number, load: number, values: RegisterValue[] = []) =>
  byRegister([{ reg: 17, val: task }, { reg: 18, val: type }, { reg: 19, val: load }, ...values])

/** The registers of a box of the second generation, including those of its loads. */
export const boxG2: Registers = (page, { wifiSn }, numbers) => {
  const box = topicRegisters(page, { wifiSn, deviceSn: wifiSn, boxType: 1 }, -1, numbers)
  return { ...box, write: (values) => box.write(byRegister(values)) }
}

/** The registers of a box of the third generation, without those of its loads. */
export const boxG3: Registers = (page, { wifiSn }, numbers) =>
  topicRegisters(page, { wifiSn, deviceSn: wifiSn, deviceId: 255, boxType: 2 }, -1, numbers, 1500)

/** The registers for the order of the loads. Each is followed by the one with the rank. */
export const ranks = [13, 15, 17, 19]

/** Writes the new order of the loads. The registers of this command are a guess. */
export const rankLoads: Registers = (page, { wifiSn }) => {
  const box = topicRegisters(page, { wifiSn, deviceSn: wifiSn, boxType: 2 }, -1)
  const pairs = (values: RegisterValue[]) =>
    values.map(({ val }, index): RegisterValue => ({ reg: index % 2 ? 32 : 19, val }))
  return {
    ...box,
    write: (values) => box.write([{ reg: 17, val: 256 * (values.length / 2) + 5 }, ...pairs(values)]),
  }
}

/** The registers of the load that the page is about. `type` is a function, as it may still be loading. */
export const loadRegisters =
  (type: () => number, task = order.change): Registers =>
  (page, { wifiSn }, numbers) => {
    const deviceId = page.param('deviceId')
    const about = { wifiSn, deviceSn: wifiSn, deviceId, boxType: 2 }
    const load = topicRegisters(page, about, loadBlock, numbers, 1500)
    return { ...load, write: (values) => load.write(loadCommand(task, type(), Number(deviceId), values)) }
  }
