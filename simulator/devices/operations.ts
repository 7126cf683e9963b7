/*
 * Carries out the commands that pages send to a simulated device. A request enters through
 * operate, which checks the password, loads the registers and looks the name up in one table,
 * joined from the common commands here and the files in operations/. A name without an entry is
 * handled as a setting. Registers, login attempts and unknown settings are kept in the world by
 * serial number, so a later request finds what an earlier one changed.
 */
import { shipped } from '../settings.ts'
import type { World } from '../types.ts'
import { type Command, type Fields, good, no, type Operations, said, yes } from './operation.ts'
import { takes, type Device } from './define.ts'
import { liveWords } from './live.ts'
import { operatorOf } from './operator.ts'
import { registersOf } from './registers.ts'
import { codes } from './typical.ts'

/**
 * Loaded eagerly, as the table below is put together once, while this module loads. These entries
 * are spread last, so they win over a common command of the same name.
 */
const files = import.meta.glob<Operations>('./operations/*.ts', { eager: true, import: 'default' })

/** Commands that all devices know. Any other name is that of a setting. */
const operations: Operations = {
  getModuleInfo: ({ device: { dongle, sn, type, category } }) =>
    good({
      encryption: dongle.enciphered ? 1 : 0,
      batterySys: dongle.batterySystem ? 1 : 0,
      isMaster: dongle.batterySystem === 'slave' ? 0 : 1,
      version: dongle.frames ? '2.0' : '1.0',
      category: 5,
      deviceType: 1,
      inverters: [
        { sn, category, deviceType: type, newSafety: dongle.standards ? 1 : 0, japanOP: type === 104 ? 1 : 0 },
      ],
    }),

  newParaSetting: (command) =>
    command.fields.subOption === 'pwd'
      ? login(command.world, command.device, command.fields.Value)
      : takeSetting(command),

  ReadSetData: ({ device, registers }) => registers.list(device.dongle.direct),

  ReadRealTimeData({ world, device, registers }) {
    const { sn, type, firmware, dongle } = device
    if (device.category === 4) {
      // At home a charger goes by its mode, elsewhere it is started and stopped.
      const [use, mode, start] = type === 2 ? ([51, 52, 130] as const) : ([28, 2, 29] as const)
      // With type 2, register 130 decides if register 51 holds anything but 0; otherwise register
      // 52 does. The value 1 means fast charging.
      const isFast = registers.words.get(registers.words.get(use) ? start : mode) === 1
      // Chargers of the second family have a car connected, but no solar power.
      const state = isFast ? 2 : type === 2 ? 1 : 0
      return {
        SN: sn,
        Data: [state, 1, 1, isFast ? 7360 : 0, 84, 5400],
        Information: [11, type === 2 ? 3 : 1, sn, 0, firmware, 0, 0, 0, 0, 0, 0, 0, 0x200],
        type: 1,
        QRContent: operatorOf(world, sn).display,
      }
    }
    // An adapter box reports that there is a battery.
    if (device.category === 7) return { SN: sn, Data: Array.from({ length: 18 }, () => 1), type }
    const facts = [sn, 0, firmware, 0, firmware, 0]
    // Both layouts come to 12 entries, but a direct device has its serial number at index 3 and
    // the others at index 2.
    const about = dongle.direct ? [0, ...facts] : [...facts, 0]
    const Information = [0, type, ...about, dongle.direct ? 0 : 1, dongle.cellular ? 1 : 0, 0]
    return { SN: sn, Data: liveWords(world, device), Information, Error: { ErrorCode: device.faults }, type }
  },

  setReg({ device, fields, registers }) {
    const { Data } = JSON.parse(fields.data ?? fields.Data ?? '{}')
    const [first] = Data
    if (device.dongle.direct) return no
    // Register 0 takes the code that unlocks the settings.
    if (Number(first?.reg) === 0) return said(opens(registers.words, String(first.val)))
    // The list is written as a whole or not at all, and an empty one is refused. A list that
    // starts with register 0 never gets here, whatever follows in it.
    return said(registers.write(Data))
  },

  // Some pages send it as a field, some as data.
  setRTC: ({ fields, registers }) =>
    said(registers.setClock(fields.YMDHMS?.split(',') ?? JSON.parse(fields.data!).YMDHMS)),
  RTC: ({ fields: { year, month, day, hour, minute }, registers }) =>
    said(registers.setClock([year, month, day, hour, minute])),
  setNet: ({ registers, fields }) => said(registers.setNetwork(fields)),
  // A missing SafetyValue becomes NaN, which write refuses, so the answer is N.
  Safety: ({ registers, fields }) => said(registers.write([{ reg: 61, val: Number(fields.SafetyValue) }])),

  SelfTestRequest: () => ({ data: Array.from({ length: 91 }, (_, place) => (place < 3 ? 1 : 2300 + place)) }),

  historyAlarm: () =>
    good({
      alarms: [
        { errorCode: 3, reportTime: '2026-03-02 07:41:10', event: 1 },
        { errorCode: 3, reportTime: '2026-03-02 07:52:35', event: 0 },
      ],
    }),

  ...Object.assign({}, ...Object.values(files)),
}

export async function operate(world: World, device: Device, fields: Fields) {
  const { optType = '', pwd } = fields
  const open = optType === 'getModuleInfo' || (optType === 'newParaSetting' && fields.subOption === 'pwd')
  if (!open && !takes(device, pwd)) return no
  const registers = await registersOf(world, device)
  // While writes are refused, only names that begin like a reading command pass. The match is
  // case-sensitive, so selfCheck is answered with N.
  if (!open && world.switches.refuseWrites && !/^(get|Read|history|SelfTest)/.test(optType)) return no
  const operation = operations[optType] ?? takeSetting
  return operation({ world, device, fields, registers })
}

const tries = 5

function login(world: World, device: Device, password: string | undefined) {
  const state = world.keep(`login ${device.sn}`, () => ({ left: tries }))
  // The fourth wrong password in a row leaves 1 attempt, the fifth leaves 0. From then on the
  // right password fails too, as the check needs an attempt left.
  const right = takes(device, password) && state.left > 0
  state.left = right ? tries : Math.max(0, state.left - 1)
  if (!device.dongle.secure && !device.dongle.enciphered) return said(right)
  if (right) return { code: 200, data: { token: 'simulated' }, changePwd: password === device.wsn ? 1 : 0 }
  return { code: 400, attempts: state.left, lock: state.left ? 0 : 30 }
}

/** Which register has a new code differs from line to line, so any one counts that isn't empty. */
function opens(words: Map<number, number>, code: string) {
  const known = [...Object.values(codes).map(String), shipped.serviceAccessCode]
  // Leading zeros don't count here: 0123 fits a register that holds 123.
  return known.includes(code) || (/^(?!0000)\d{4}$/.test(code) && [...words.values()].includes(Number(code)))
}

/** Changes a setting by its name. An unknown one is stored as it is. */
function takeSetting({ world, device, fields: { optType = '', ...fields }, registers }: Command) {
  // Undefined means that the device has no such setting, false that the value was refused. A
  // refused value is answered with N and isn't stored below.
  const taken = registers.option(fields.subOption ?? optType, fields)
  if (taken !== undefined) return said(taken)
  world.keep(`named ${device.sn}`, () => new Map<string, Fields>()).set(optType, fields)
  return yes
}
