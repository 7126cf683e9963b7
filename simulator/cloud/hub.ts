import { heard, later } from '../home/acks.ts'
import type { Answers, Call } from '../types.ts'

/** What an energy hub keeps by itself. */
const hub = ({ world, body }: Call) => world.keep(`hub ${body.wifiSn}`, () => ({ hotSpot: { ssid: false } }))

export default {
  /** The hub answers the call inside from the same tables, only later. */
  'POST /helvan/v1/Tolmar/device/commonSet': async (call) => {
    const { wifiSn, method, api, body } = call.body
    const { answer } = await import('../cloud.ts')
    const inner = { ...call, query: { wifiSn }, body: { wifiSn, ...body } }
    return later(call.world, (await answer(inner, method, api)) ?? {})
  },
  'POST /helvan/v1/Tolmar/device/commonResp': ({ world, body }) => heard(world, body.topic)?.content,

  'GET /helvan/v1/Tolmar/system/hotSpot': (call) => hub(call).hotSpot,
  'POST /helvan/v1/Tolmar/system/hotSpot': (call) => void (hub(call).hotSpot = { ssid: call.body.ssid }),
} satisfies Answers
