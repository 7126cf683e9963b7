import { refuse } from '../answer.ts'
import { answerTo, later } from '../home/acks.ts'
import type { Answers, Call } from '../types.ts'

/*
 * Settings that are read and written as one list: those of a BI box for its smart circuits, and the load curve of an
 * inverter for a wind turbine.
 */

interface Entry {
  name: string
  value: string
}
const entries = (values: (string | number)[]) =>
  values.map((value, index): Entry => ({ name: `P${index}`, value: `${value}` }))

/** Mode, priority, start, end, the charge at which it is switched off, and its switch. */
const load = [160, 161, 7, 0, 22, 30, 30, 161]
const circuit = (voltage: number) => [voltage, ...load, ...load]
const turbine = [60, 120, 180, 240, 300, 360, 1, 3, 6, 10, 14, 18]
const first = {
  smartLoad: [161, ...circuit(161), ...circuit(161), ...circuit(160)],
  windTurbine: [1, 0, ...turbine, ...turbine.map((value) => value * 2)],
}

const command = (kind: keyof typeof first) => (call: Call) => {
  const { world, body } = call
  const held = world.keep(`${kind} ${body.deviceSn}`, () => ({ list: entries(first[kind]) }))
  if (body.commandType === 2) return later(world, { loadData: structuredClone(held.list) })
  if (world.switches.refuseWrites) refuse('The cloud refused to save this.')
  if (body.settingList?.length !== held.list.length) return later(world, { settingAck: 1 })
  held.list = structuredClone(body.settingList)
  return later(world, { settingAck: 0 })
}
const answer = ({ world, body }: Call) => answerTo(world, body.topic)?.content

export default {
  'POST /helvan/v1/smartLoad/smartLoadSetting': command('smartLoad'),
  'POST /helvan/v1/smartLoad/queryContent': answer,
  'POST /helvan/v1/windTurbine/windLoadSetting': command('windTurbine'),
  'POST /helvan/v1/windTurbine/queryWindContent': answer,
} satisfies Answers
