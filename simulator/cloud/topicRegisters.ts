import type { RegisterValue } from '../../device/places.ts'
import { refuse } from '../answer.ts'
import { findDevice } from '../devices/find.ts'
import { registersOf } from '../devices/registers.ts'
import { later } from '../home/acks.ts'
import type { Answers, Call } from '../types.ts'

/** An adapter box has a block of registers for itself, and one for each load. */
function blockOf({ world, body }: Call) {
  const words = world.keep(`box ${body.deviceSn} ${body.deviceId}`, () =>
    Array.from({ length: 80 }, (_, position) => ({ 1: 63, 2: 1, 3: 1 })[position] ?? 0),
  )
  return {
    list: () => [...words],
    write: (values: RegisterValue[]) => values.every(({ reg, val }) => ((words[reg - 1] = Number(val)), true)),
  }
}

const reached = (call: Call) =>
  call.body.deviceId === undefined
    ? registersOf(call.world, findDevice(call.body.deviceSn) ?? refuse('This device is not known.'))
    : blockOf(call)

export default {
  'POST /helvan/v1/remoteSetting/paramInit': async (call) => later(call.world, (await reached(call)).list()),
  /** A device that refuses says nothing. */
  'POST /helvan/v1/remoteSetting/regSetting': async (call) =>
    (await reached(call)).write(call.body.regData) ? later(call.world, []) : { topic: 'refused' },
} satisfies Answers
