import { register as nationRegister } from '../../remoteSetting/models/belkohybridg5/nationStandard.ts'
import { shipped } from '../settings.ts'
import type { World } from '../types.ts'
import { takes, type Device } from './define.ts'
import { standardsFrame } from './frames.ts'
import { liveWords } from './live.ts'
import { operatorOf } from './operator.ts'
import { registersOf, type Registers } from './registers.ts'

export type Fields = Record<string, string>
interface Asked {
  world: World
  device: Device
  fields: Fields
  registers: Registers
}

const yes = 'Y'
const no = 'N'
const said = (done: boolean) => (done ? yes : no)
const good = (data: unknown) => ({ code: 200, data })

/** What a device does by itself, named by `optType`. Any other name is a setting that it keeps. */
const operations: Record<string, (asked: Asked) => unknown> = {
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

  newParaSetting: (asked) =>
    asked.fields.subOption === 'pwd' ? login(asked.world, asked.device, asked.fields.Value) : takeSetting(asked),

  ReadSetData: ({ device, registers }) => registers.list(device.dongle.direct),

  ReadRealTimeData({ world, device }) {
    const { sn, type, firmware, dongle } = device
    if (device.category === 4)
      return {
        SN: sn,
        Data: [1, 1, 1],
        Information: [11, type, sn, 0, firmware, 0, 0, 0, 0, 0, 0, 0, 0x200],
        type: 1,
        QRContent: operatorOf(world, sn).display,
      }
    const facts = [sn, 0, firmware, 0, firmware, 0]
    const about = dongle.direct ? [0, ...facts] : [...facts, 0]
    const Information = [0, type, ...about, dongle.direct ? 0 : 1, dongle.cellular ? 1 : 0, 0]
    return { SN: sn, Data: liveWords(world, device), Information, Error: { ErrorCode: device.faults }, type }
  },

  setReg({ device, fields, registers }) {
    const { Data } = JSON.parse(fields.data ?? fields.Data ?? '{}')
    const [first] = Data
    if (device.dongle.direct) return no
    // Register 0 takes the code that opens the settings.
    if (Number(first?.reg) === 0) return said(opens(device, registers, String(first.val)))
    return said(registers.write(Data))
  },

  setRTC: ({ fields, registers }) => said(registers.setClock(fields.YMDHMS!.split(','))),
  RTC: ({ fields: { year, month, day, hour, minute }, registers }) =>
    said(registers.setClock([year, month, day, hour, minute])),
  setNet: ({ registers, fields }) => said(registers.setNetwork(fields)),
  Safety: ({ registers, fields }) => said(registers.write([{ reg: 61, val: Number(fields.SafetyValue) }])),

  SelfTestRequest: () => ({ data: Array.from({ length: 91 }, (_, place) => (place < 3 ? 1 : 2300 + place)) }),

  getSafetyList: ({ registers }) => good({ result: [{ buf: standardsFrame(registers.words.get(nationRegister)) }] }),

  historyAlarm: () =>
    good({
      alarms: [
        { errorCode: 3, reportTime: '2026-03-02 07:41:10', event: 1 },
        { errorCode: 3, reportTime: '2026-03-02 07:52:35', event: 0 },
      ],
    }),

  OCPPServerAndChargerId({ world, device, fields }) {
    const { OCPPServer: server, OCPPChargerId: id } = JSON.parse(fields.data!)
    return (Object.assign(operatorOf(world, device.sn), { server, id }), yes)
  },
  QRContentSet: ({ world, device, fields }) => (
    (operatorOf(world, device.sn).display = JSON.parse(fields.data!).value),
    yes
  ),

  getDongleInfo: ({ world, device }) => good(dongleOf(world, device)),
  setDongle: ({ world, device, fields }) => (Object.assign(dongleOf(world, device), JSON.parse(fields.data!)), yes),
  selfCheck: ({ world, device, fields }) => good(selfCheck(world, device, fields)),

  getJPOPSetting: ({ world, device }) => good(outputControl(world, device)),
  setJPOPSetting: ({ world, device, fields }) =>
    good(Object.assign(outputControl(world, device), JSON.parse(fields.data ?? '{}'))),

  getBatteryClusterInfo: ({ fields }) => cluster(Number(JSON.parse(fields.data ?? '{}').clusterIndex ?? 1)),
  getBatteryPackInfo: () => valued({ packUCellMax: 3.338, packUCellMin: 3.331, packTempMax: 27, packTempMin: 25 }),
}

export async function operate(world: World, device: Device, fields: Fields) {
  const { optType = '', pwd } = fields
  const open = optType === 'getModuleInfo' || (optType === 'newParaSetting' && fields.subOption === 'pwd')
  if (!open && !takes(device, pwd)) return no
  const registers = await registersOf(world, device)
  if (!open && world.switches.refuseWrites && !/^(get|Read|history|SelfTest)/.test(optType)) return no
  const operation = operations[optType] ?? takeSetting
  return operation({ world, device, fields, registers })
}

const tries = 5

function login(world: World, device: Device, password: string | undefined) {
  const state = world.keep(`login ${device.sn}`, () => ({ left: tries }))
  const right = takes(device, password) && state.left > 0
  state.left = right ? tries : Math.max(0, state.left - 1)
  if (!device.dongle.secure && !device.dongle.enciphered) return said(right)
  if (right) return { code: 200, data: { token: 'simulated' }, changePwd: password === device.wsn ? 1 : 0 }
  return { code: 400, attempts: state.left, lock: state.left ? 0 : 30 }
}

function opens({ type }: Device, { words }: Registers, code: string) {
  const own = [79, 80].map((reg) => String(words.get(reg) ?? '').padStart(4, '0'))
  const known = [...own, shipped.serviceAccessCode, shipped.advancedUnlockCode]
  return type === 104 ? known.includes(code) : /^\d+$/.test(code)
}

/** A setting by its name. One that the device's line doesn't know yet is kept as it came. */
function takeSetting({ world, device, fields: { optType = '', ...fields }, registers }: Asked) {
  const taken = registers.option(fields.subOption ?? optType, fields)
  if (taken !== undefined) return said(taken)
  world.keep(`named ${device.sn}`, () => new Map<string, Fields>()).set(optType, fields)
  return yes
}

const dongleOf = (world: World, { sn }: Device) =>
  world.keep(`dongle ${sn}`, () => ({
    Ver: '3.014',
    InCode: '30112',
    ICCID: '89490200001234567890',
    Signal: 24,
    Mcc: '262',
    Mnc: '01',
    Op: 'Mobile One',
    Apn: 'internet',
    NetDeploy: 'LTE',
    SSID: 1,
  }))

const checks = 6
const checkTakes = 1200

/** Goes through its items one by one; a device with faults fails the third. */
function selfCheck(world: World, { sn, faults }: Device, { action, item }: Fields) {
  const state = world.keep(`self-check ${sn}`, () => ({ first: 1, last: 0, since: 0 }))
  const wanted = Number(item)
  if (action === 'start') Object.assign(state, { first: wanted || 1, last: wanted || checks, since: Date.now() })
  if (action === 'stop') state.last = 0
  const next = state.first + Math.floor((Date.now() - state.since) / checkTakes)
  const results = Array.from({ length: checks }, (_, index) => index + 1)
    .filter((check) => check >= state.first && check < next && check <= state.last)
    .flatMap((check) => (faults && check === 3 ? [check, 1, 2, 4] : [check, 1, 1, 0]))
  const running = next <= state.last
  // The first byte says where the second part begins, and that one where the results do.
  const head = [10, 0, running ? next : 0, running ? 1 : 0, 0, 0, 0, 0, 0, checks, 1, 0, 0, 0, 0]
  return Buffer.from([...head, ...results]).toString('base64')
}

const outputControl = (world: World, { sn }: Device) =>
  world.keep(`output control ${sn}`, () => ({
    enable: 1,
    planGetMode: 1,
    OPUpperLimit: 100,
    OPChangePeriod: 5,
    OPMode: 0,
    OPServer: 0,
    ID: '',
    planGetTime: 0,
  }))

const valued = (fields: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, { value }]))

const cluster = (index: number) =>
  valued({
    batType: 1,
    runningStatus: 1,
    sn: `BMU00040${index}`,
    batteryVersion: '2.04',
    moduleInfoVersion: '1.12',
    hmiVersion: '1.03',
    faultCode: Array.from({ length: 42 }, () => 0),
    faultLevel: 0,
    soc: 64 + index,
    remainPower: 148.2 - index,
    balancedDays: 12,
    soh: 99,
    curr: -14.2,
    voltage: 768.4,
    chargingLimit: 140,
    dischargingLimit: 140,
  })
