import { busy, toast } from '../../base/toast.ts'
import { t } from '../../base/words.ts'
import { followImport, registersOf, type StandardValue } from '../../device/standards.ts'
import { cloudOf } from './devices.ts'
import { SETAPI } from './settingApi.ts'
import { appStore } from './store.ts'

let following = new AbortController()

/** Lets the stored inverter take over the settings of a grid standard, as `setSafetyGetData` lists them. */
export async function batchSettings(list: StandardValue[], taskId: string, safetyCode: number | string) {
  const about = cloudOf('inverter').device
  const Data = registersOf(list)
  await busy(SETAPI.setSafetyPT({ optType: 'setReg', num: 1, ...about, taskId, safetyCode, Data }))
  toast(t('SetSuccess'), 'success')
  void getSettingsSchedule(taskId, about)
}

/** Keeps in the store how far an import is, until it has ended. `false` only ends the questions about an earlier one. */
export async function getSettingsSchedule(taskId: string | false, { inverterSn } = cloudOf('inverter').device) {
  following.abort()
  if (taskId === false) return
  const { signal } = (following = new AbortController())
  async function ask() {
    const state = await SETAPI.getSafetyStatus({ inverterSn, taskId: taskId as string }, { quiet: true })
    if (!signal.aborted) appStore.safteyArr = state
    return state
  }
  await followImport(ask, signal)
}
