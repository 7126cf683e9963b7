import microInverters from '../../remoteSetting/miniInvSet/models/simulated.ts'
import { lineOf } from '../../remoteSetting/shell/lines.ts'
import type { Device } from './list.ts'

/** Four digits that open the settings of every simulated device, by access level. */
export const codes = { basic: 1111, advanced: 2222 }

/** What the devices of a line hold that no row can tell stands beside its tables. */
const simulated = import.meta.glob<Record<number, number>>('../../remoteSetting/models/*/simulated.ts', {
  eager: true,
  import: 'default',
})

/** Those of accessories by type. */
const accessories = import.meta.glob<Record<number, Record<number, number>>>('../../accessories/*/simulated.ts', {
  eager: true,
  import: 'default',
})

export function typical({ type, category }: Device): Record<number, number> {
  const accessory = category === 4 && accessories['../../accessories/charger/simulated.ts']?.[type]
  if (accessory) return accessory
  const micro = microInverters[`${category}_${type}`]
  if (micro) return micro
  const { key, codes: { basic, advanced } = {} } = lineOf(type) ?? {}
  return {
    ...simulated[`../../remoteSetting/models/${key}/simulated.ts`],
    ...(basic !== undefined && { [basic]: codes.basic }),
    ...(typeof advanced === 'number' && { [advanced]: codes.advanced }),
  }
}
