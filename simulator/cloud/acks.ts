import { answerTo } from '../home/acks.ts'
import type { Answers } from '../types.ts'

export default {
  'POST /helvan/v1/ack/queryContent': ({ world, body }) => {
    const ack = answerTo(world, body.topic)
    // Requests with a `type` get the registers with their numbers.
    if (ack && body.type) return { ackCode: 0, tspModels: ack.content }
    return ack ? { ackCode: 0, content: ack.content } : { ackCode: 1, content: null }
  },
} satisfies Answers
