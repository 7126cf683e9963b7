import type { How } from '../../base/page.ts'
import { session } from '../../base/storage.ts'
import { fail } from '../shell/requests.ts'
import { SETAPI } from '../shell/settingApi.ts'
import { decoded } from './values.ts'

/** The gateway that the settings are about, as the page that leads to them has left it. */
export const chosen = () => ({
  wsn: session('wsn'),
  sn: session('sn'),
  deviceType: session('deviceType'),
  category: session('category'),
})
export type Chosen = ReturnType<typeof chosen>

/** The values that are set, by their names. */
export async function readSettings(about: Chosen, how?: How) {
  const { deviceType, category } = about
  const [map, words] = await Promise.all([
    SETAPI.getAnalModels({ deviceType, category }, how),
    SETAPI.settingInit(about, how),
  ])
  return words?.length ? decoded(words, map) : fail('Device_response_failed', how)
}

export const writeSetting = (about: Chosen, field: string, value: number) =>
  SETAPI.setting({ ...about, optType: 'setReg', settingList: [{ field, value }] })
