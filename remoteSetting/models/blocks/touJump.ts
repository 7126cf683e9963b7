import { onSite } from '../../../device/facts.ts'
import { custom, type Condition } from '../../../device/rows.ts'

/** The way to the schedule, while the inverter works by it. On site the app has no such page. */
export const touJump = (when: Condition) =>
  custom(
    () => import('../../components/TouJump.vue'),
    undefined,
    (at, asRead) => !at(onSite) && when(at, asRead),
  )
