/*
 * Reads and writes the registers of a device and the settings of its dongle. Register calls pass
 * through `reached`, which finds the device or refuses, and then through `registersOf`; `write`
 * leaves it to `take` to pick the kind of change by `optType`. Settings of a dongle live in a map
 * in the world, while the operator's server and id are stored for the device.
 */
import { bare, refuse } from '../answer.ts'
import { findDevice } from '../devices/find.ts'
import type { Device } from '../devices/define.ts'
import { operatorOf, operatorWords } from '../devices/operator.ts'
import { registersOf, type Registers } from '../devices/registers.ts'
import type { Answers, Call } from '../types.ts'

/** The device of a call, which has its serial number or that of its dongle. */
export function reached({ world, body }: Call): Promise<Device> | Device {
  // Offline is tested before silent, so with both switches on the call is refused at once instead
  // of hanging.
  if (world.switches.deviceOffline) refuse('The device is offline.')
  // Never answers: the cloud waits for a silent device longer than the page waits.
  if (world.switches.deviceSilent) return new Promise(() => {})
  return findDevice(body.inverterSn) ?? findDevice(body.sn) ?? refuse('This device is not known.')
}

/**
 * `asShown` is set for `setting/paramInit` alone, which also wraps the list in JSON text.
 */
const read = async (call: Call, asShown = false) => (await registersOf(call.world, await reached(call))).list(asShown)

async function write(call: Call) {
  const { world, body } = call
  const registers = await registersOf(world, await reached(call))
  // Only an explicit false is a refusal. A change that returns nothing counts as accepted.
  if (take(registers, body) === false) refuse('The device refused these values.')
  return null
}

function take(registers: Registers, { optType, Data, YMDHMS, subOption, ...fields }: Call['body']) {
  // The text is split into its runs of digits: “2026-03-14 10:42:08” gives 2026, 03, 14, 10, 42
  // and 08. Text without digits gives an empty list.
  if (optType === 'setRTC') return registers.setClock(String(YMDHMS).match(/\d+/g) ?? [])
  if (optType === 'setNet') return registers.setNetwork(fields)
  if (optType === 'RTC') return registers.setClock([fields.year, fields.month, fields.day, fields.hour, fields.minute])
  // Whatever isn't `setReg` by now is a named option, and `subOption` goes before `optType` as its
  // name.
  if (optType !== 'setReg') return registers.option(subOption ?? optType, fields)
  // An empty list has no first register, so it passes the test for 0 and goes on to `write`.
  const values = JSON.parse(Data)
  // Register 0 takes the code that unlocks the settings, which the page has checked already.
  return Number(values[0]?.reg) === 0 || registers.write(values)
}

/** The named settings of a dongle. */
const dongle = ({ world, body }: Call) => world.keep(`dongle ${body.sn}`, () => new Map([['hideSsid', '0']]))

export default {
  'POST /app_api/settingnew/paramInit': (call) => read(call),
  'POST /app_api/settingnew/paramSet': write,
  'POST /app_api/setting/paramInit': async (call) => JSON.stringify(await read(call, true)),
  'POST /app_api/setting/paramSet': write,
  'POST /app_api/settingnew/initModule': async (call) =>
    call.body.optType ? dongle(call).get(call.body.optType) : operatorWords(call.world, (await reached(call)).sn),
  // Named values are stored without reaching the device, so this works while it is offline.
  // `setString` does need the device, and the first two entries of its JSON list are the server
  // and the id, in this order.
  async 'POST /app_api/settingnew/setModule'(call) {
    const { optType, value, stringData } = call.body
    if (optType !== 'setString') return void dongle(call).set(optType, value)
    const [server, id] = (JSON.parse(stringData) as { val: string }[]).map(({ val }) => val)
    Object.assign(operatorOf(call.world, (await reached(call)).sn), { server, id })
  },
  'POST /app_api/settingnew/getInverterArcVer': () => bare('1.00'),
} satisfies Answers
