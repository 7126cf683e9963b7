import type { RegisterValue } from '../../device/places.ts'
import { refuse } from '../answer.ts'
import { findDevice } from '../devices/find.ts'
import { registersOf } from '../devices/registers.ts'
import { later } from '../home/acks.ts'
import { listOf, writeBlock } from '../home/boxes.ts'
import type { Answers, Call } from '../types.ts'

/** The registers that a call is about. Boxes of the third generation have several blocks of them. */
const reached = async ({ world, body }: Call) => {
  const { boxType, deviceSn, deviceId } = body
  if (Number(boxType) !== 2) return registersOf(world, findDevice(deviceSn) ?? refuse('This device is not known.'))
  const id = deviceId === undefined ? undefined : String(deviceId)
  return {
    list: () => listOf(world, deviceSn, id ?? '255'),
    write: (values: RegisterValue[]) => writeBlock(world, deviceSn, id, values),
  }
}

export default {
  'POST /helvan/v1/remoteSetting/paramInit': async (call) => later(call.world, (await reached(call)).list()),
  /** A device that refuses doesn't answer. */
  'POST /helvan/v1/remoteSetting/regSetting': async (call) =>
    (await reached(call)).write(call.body.regData) ? later(call.world, []) : { topic: 'refused' },
} satisfies Answers
