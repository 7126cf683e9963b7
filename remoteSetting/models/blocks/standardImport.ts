import { onSite } from '../../../device/facts.ts'
import { custom, section } from '../../../device/rows.ts'

/** Through the cloud some devices take over all that their grid standard rules at once. */
export const standardImport = section(
  'ImportStandard',
  [custom(() => import('../../components/StandardImport.vue'))],
  (at) => !at(onSite),
)
