/*
 * Answers the calls with which the app looks for newer firmware, installs it, cancels an upgrade
 * and follows its progress. A call is first reduced to a serial number and a module type, which
 * select the parts that have a newer version. Both ways of starting an upgrade run through the
 * same checks and differ only in the parts they pass on. Versions and tasks are asked of the
 * firmware module with the world of the call, so nothing is remembered here.
 */
import { refuse } from '../answer.ts'
import { cancel, newer, taskRecord, tasksOf, upgrade, versionsOf } from '../home/firmware.ts'
import { pageOf } from '../home/pages.ts'
import type { Answers, Call } from '../types.ts'

/** The device of a call, which has its serial number in one of several fields. */
function device({ query, body }: Call) {
  // A field in the body wins over one of the same name in the query. Only a missing `moduleType`
  // becomes 1; a null one ends up as 0.
  const { deviceSn, inverterSn, sn, wifiSn, wsn, wifiSnSet, moduleType = 1 } = { ...query, ...body }
  const dongle: string = wifiSn ?? wsn ?? wifiSnSet?.[0] ?? ''
  // The dongle's number is the last resort, so a call that names only a dongle has the same value
  // in `sn` and `dongle`.
  return { sn: String(deviceSn ?? inverterSn ?? sn ?? dongle), dongle, moduleType: Number(moduleType) }
}

const waiting = (call: Call) => newer(call.world, device(call).sn, device(call).moduleType)

function start(call: Call, parts: ReturnType<typeof waiting>) {
  const { sn, dongle } = device(call)
  // Both checks come before `upgrade`, so a refused call creates no task.
  if (!parts.length) refuse('This firmware is up to date.')
  if (versionsOf(call.world, sn).status === 3) refuse('An upgrade is running already.')
  const fields = parts.map(({ field }) => field)
  return { historyId: upgrade(call.world, sn, dongle, fields) }
}

export default {
  'GET /installerApp/v1/update/currentVersion': (call) => {
    const { sn, moduleType } = device(call)
    return { oneClickUpEnable: moduleType === 1, typeScreen: 1, ...versionsOf(call.world, sn, moduleType).now }
  },

  /** The parts of a device that can be upgraded separately. */
  'GET /installerApp/v1/update/upgradeableComponent': (call) =>
    waiting(call).map(({ type, name, version }) => ({ type, name, version })),

  /** Sends `firmwareType`, the `type` of a part. */
  'POST /installerApp/v1/update/getUpdateVersion': (call) =>
    waiting(call)
      .filter(({ type }) => type === Number(call.body.firmwareType))
      .map(({ newVersion, releaseNote }) => ({ version: newVersion, releaseNote })),

  'POST /installerApp/v1/update/upgradeVersion': (call) =>
    start(
      call,
      waiting(call).filter(({ type }) => type === Number(call.body.firmwareType)),
    ),

  'POST /helvan/v1/upgrade/inverter/oneClickUpdate': (call) => start(call, waiting(call)),

  'POST /installerApp/v1/update/resetBySn': ({ world, body }) => {
    cancel(world, String(body.historyId))
    return true
  },

  'POST /helvan/v1/upgrade/inverter/historyList': (call) =>
    pageOf(
      tasksOf(call.world, device(call).sn)
        .map((task) => taskRecord(call.world, task))
        .reverse(),
      call.body,
    ),

  'POST /helvan/v1/upgrade/inverter/upgradeBatchInfo': (call) => {
    // Ids are compared as text, so 7 and "7" in the body find the same task.
    const task = tasksOf(call.world, device(call).sn).find(({ id }) => id === String(call.body.historyId))
    return task ? taskRecord(call.world, task) : refuse('This upgrade is not known.')
  },

  'POST /helvan/v1/upgrade/inverter/oneVersionDetail': (call) => {
    const parts = waiting(call)
    const newest = tasksOf(call.world, device(call).sn).at(-1)
    // While parts are waiting, they are the answer. After that it is the content of the latest
    // task, or the empty list if there has been none.
    return parts.length || !newest ? parts : taskRecord(call.world, newest).upgradeInfos
  },
} satisfies Answers
