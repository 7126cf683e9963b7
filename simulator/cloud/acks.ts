import { heard } from '../home/acks.ts'
import type { Answers } from '../types.ts'

export default {
  'POST /helvan/v1/ack/queryContent': ({ world, body }) => {
    const ack = heard(world, body.topic)
    return ack ? { ackCode: 0, content: ack.content } : { ackCode: 1, content: null }
  },
} satisfies Answers
