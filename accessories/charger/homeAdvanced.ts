/*
 * Lists the advanced settings of a home charger, from its scene and voltage limits to resets and
 * the name of its network. Conditions on scene and facts hide what doesn't apply, and homeAll.ts
 * reuses the sections.
 */
import { onSite } from '../../device/facts.ts'
import type { Words } from '../../device/places.ts'
import { asking, choice, command, custom, link, number, section, thenRead } from '../../device/rows.ts'
import { japanese, phase, version } from './facts.ts'
import { imbalance, parallel, randomDelay } from './groups.ts'
import { scenes } from './lists.ts'

/**
 * Unknown values count as ordinary, so these sections show until a 1 is read. The imbalance also
 * needs a phase known to be 0.
 */
const ordinary = (at: Words) => at(28) !== 1 && at(japanese) !== 1

/**
 * homeAll.ts leaves out sections whose first row is a link, so anything put behind a link would
 * vanish there as well.
 */
export default [
  section('Application_scene', [choice('Application_scene', 28, scenes)]),
  {
    ...section('Alarm_setting', [
      number('OvervoltageLimit', 6, '260 ~ 300 V'),
      number('UndervoltageLimit', 7, '80 ~ 160 V'),
    ]),
    // The lower limit comes first although its register is the higher one: 100 in 7 and 280 in 6
    // give 100-280 V.
    summary: (at: Words) => `=${at(7)}-${at(6)} V`,
  },
  section('', [link('Charging_restrict', '/EVsettingtype', '/settingtype')], ordinary),
  section('Random_charging_delay', [randomDelay], ordinary),
  section('Three_phase_imbalance', [imbalance], (at) => ordinary(at) && at(phase) === 0),
  section('Reset', [
    thenRead(5000, asking('RestoreFactoryConfirm', command('RestoreFactory', 19))),
    asking('ResetChargerConfirm', command('EVChargerReset', 22)),
  ]),
  section('Parallel_setting', [parallel]),
  section('', [custom(() => import('./NetworkName.vue'))], (at) => !at(onSite) && at(version) === 1),
]
