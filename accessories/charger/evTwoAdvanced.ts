/*
 * Offers the scene and the way to the restrictions. The scene's register 51 also decides which
 * sections evTwoSettings.ts shows.
 */
import { choice, link, section } from '../../device/rows.ts'
import { secondScenes } from './lists.ts'

export default [
  section('Application_scene', [choice('Application_scene', 51, secondScenes)]),
  section('', [link('Charging_restrict', '/EvTwoRestrict', '/EvTwoRestrictLocal')]),
]
