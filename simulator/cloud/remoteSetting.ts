/*
 * Answers the calls of remote setting: login to an inverter, export of its settings, its outputs
 * and ripple control, the import of grid standards and test results. Outputs and ripple control
 * are kept in the world by inverter, imports by task, and many other answers are fixed. Login and
 * export refuse an unknown serial number through `found`; outputs and ripple control skip that
 * check and start with defaults for whatever number is sent.
 */
import { gridStandards as names } from '../../device/gridStandards.ts'
import { bare, file, refuse } from '../answer.ts'
import { findDevice } from '../devices/find.ts'
import type { Answers, Call } from '../types.ts'

/** After so many requests for its state, an import of grid standards is done. */
const steps = 6
/**
 * Maps a task id to the number of times its state was asked for.
 */
const imports = ({ world }: Call) => world.keep('imports of grid standards', () => new Map<string, number>())

/**
 * Callers get the kept object itself, so `sendCommand` changes the state simply by assigning
 * `enable`.
 */
const ripple = ({ world, body: { inverterSn } }: Call) =>
  world.keep(`ripple control ${inverterSn}`, () => ({ enable: 0, drmStatus: 7 }))

const outputs = ({ world, body: { inverterSn } }: Call) =>
  world.keep(`outputs ${inverterSn}`, () => ({ inverterSn, do1: 'Pool', do2: '', do3: '' }))

/**
 * A serial number in the body goes before one in the query.
 */
const found = ({ body, query }: Call) =>
  findDevice(body.inverterSn ?? query.inverterSn) ?? refuse('No inverter has this serial number.')

/**
 * A grid standard is known by its place in `names`: `getDictionary` sends the index as its code,
 * so reordering that list would change the codes and move the remark that belongs to 38.
 */
export default {
  'POST /app_api/login/remoteLogin.do': (call) => {
    const { sn, wsn, type, dongle } = found(call)
    return { tokenId: 'installer', sn, wifiSn: wsn, inverterType: type, transportType: dongle.direct ? 0 : 1 }
  },
  'POST /app_api/settingnew/exportInverterSetting.do': (call) =>
    file(`${found(call).sn}.xlsx`, 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet', 'PK'),

  'POST /app_api/setting/querySafetyRule': () => names,
  'POST /app_api/setting/getDictionary': () =>
    names.map((_, code) => ({ value: String(code), remark: code === 38 ? '2' : '' })),

  'POST /app_api/settingnew/battery_charge_schedule/is_conflicted': () => false,

  'POST /app_api/inverter/getInverterFromRedis': () => bare({ success: true, touModeEn: 161 }),
  'POST /app_api/inverter/findInverterDo': (call) => outputs(call),
  'POST /app_api/inverter/saveInverterDo': (call) => {
    // Only these three are taken over, so a call can't change the `inverterSn` of the kept object.
    // One that is missing in the call overwrites the kept text with undefined.
    const { do1, do2, do3 } = call.body
    Object.assign(outputs(call), { do1, do2, do3 })
  },

  'POST /app_api/ripplecommand/query': (call) => ripple(call),
  'POST /app_api/ripplecommand/sendCommand': (call) => void (ripple(call).enable = call.body.enable),

  'POST /app_api/devsettingimp/list': () =>
    bare([
      { reg: 32, value: 30, type: 'uint8l' },
      { reg: 33, value: 90, type: 'uint16' },
    ]),
  'POST /app_api/settingnew/safeImp': (call) => void imports(call).set(call.body.taskId, 0),
  'POST /app_api/settingnew/safeImpStatus': (call) => {
    // The request is counted before it is answered. After `safeImp` has set the task to 0,
    // requests 1 to 5 give code 1 and the sixth gives 2, as do later ones. A task that was never
    // started counts from 0 too.
    const step = (imports(call).get(call.body.taskId) ?? 0) + 1
    imports(call).set(call.body.taskId, step)
    return bare({ success: true, code: step < steps ? 1 : 2 })
  },

  'POST /app_api/italytest/getTestResult': () =>
    Array.from({ length: 91 }, (_, place) => (place < 3 ? 1 : 2300 + place)),
  'POST /italyTest/getResultState': () => bare({ code: 0 }),
  'GET /italyTest/getPdf': ({ query }) => file(`${query.inverterSn}.pdf`, 'application/pdf', '%PDF-1.4'),

  'POST /helvan/v1/dongle/briefInfo': () => ({ ssidFlag: true, factoryResetFlag: true }),
} satisfies Answers
