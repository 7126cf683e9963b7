/*
 * Answers for the communication dongle of a device: its network data, which setDongle merges into
 * a kept record, and a self-check. The self-check has no timer; each request works out from the
 * start time how far it has come.
 */
import type { World } from '../../types.ts'
import { type Fields, good, type Operations, yes } from '../operation.ts'
import type { Device } from '../define.ts'

const mobile = {
  ICCID: '89490200001234567890',
  Signal: 24,
  Mcc: '262',
  Mnc: '01',
  Op: 'Mobile One',
  Apn: 'internet',
  NetDeploy: 'LTE',
}
const dongleOf = (world: World, { sn, dongle }: Device) =>
  world.keep(`dongle ${sn}`, () => ({ Ver: '3.014', InCode: '30112', SSID: 1, ...(dongle.cellular && mobile) }))

const checks = 6
const checkTakes = 1200

/** The self-check does one item after the other. In a device with faults, the third one fails. */
function selfCheck(world: World, { sn, faults }: Device, { action, item }: Fields) {
  const state = world.keep(`self-check ${sn}`, () => ({ first: 1, last: 0, since: 0 }))
  const wanted = Number(item)
  // Without an item, or with 0, all six checks run; with item 4, first and last are both 4.
  if (action === 'start') Object.assign(state, { first: wanted || 1, last: wanted || checks, since: Date.now() })
  // With 0 as the last check, no result passes the filter and nothing counts as running.
  if (action === 'stop') state.last = 0
  // The check in progress. 3000 ms after a full start it is 1 + 2 = 3, so checks 1 and 2 have
  // results.
  const next = state.first + Math.floor((Date.now() - state.since) / checkTakes)
  const results = Array.from({ length: checks }, (_, index) => index + 1)
    .filter((check) => check >= state.first && check < next && check <= state.last)
    .flatMap((check) => (faults && check === 3 ? [check, 1, 2, 4] : [check, 1, 1, 0]))
  const running = next <= state.last
  // The first byte is the position of the second part, which has the position of the results.
  const head = [10, 0, running ? next : 0, running ? 1 : 0, 0, 0, 0, 0, 0, checks, 1, 0, 0, 0, 0]
  return Buffer.from([...head, ...results]).toString('base64')
}

export default {
  getDongleInfo: ({ world, device }) => good(dongleOf(world, device)),
  setDongle: ({ world, device, fields }) => (Object.assign(dongleOf(world, device), JSON.parse(fields.data!)), yes),
  selfCheck: ({ world, device, fields }) => good(selfCheck(world, device, fields)),
} satisfies Operations
