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
  if (Number(boxType) !== 2) {
    const registers = await registersOf(world, findDevice(deviceSn) ?? refuse('This device is not known.'))
    const { words } = registers
    // In its manual mode, an older box gives its loads the signals that the user has chosen.
    if (Number(boxType) === 1 && words.get(7) === 0)
      for (const load of [1, 2, 3, 4]) words.set(load, words.get(99 + load) ?? 0)
    return registers
  }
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
