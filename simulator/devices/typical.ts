import type { AccessoryPage } from '../../accessories/accessory.ts'
import microInverters from '../../remoteSetting/miniInvSet/models/simulated.ts'
import { lineOf } from '../../remoteSetting/shell/lines.ts'
import { accessories } from './all.ts'
import type { Device } from './define.ts'

/** The codes that unlock the settings of every simulated device, by access level. */
export const codes = { basic: 1111, advanced: 2222 }

/** Values of a product line that don't follow from its tables. */
const simulated = import.meta.glob<Record<number, number>>('../../remoteSetting/models/*/simulated.ts', {
  eager: true,
  import: 'default',
})

/** The same for accessories, by type. */
const ofAccessories = import.meta.glob<Record<number, Record<number, number>>>('../../accessories/*/simulated.ts', {
  eager: true,
  import: 'default',
})

export function typical({ type, category }: Device): Record<number, number> {
  const isOf = ({ of }: AccessoryPage) => of.category === category && of.types.includes(type)
  const file = Object.keys(accessories).find((name) => accessories[name]!.some(isOf))
  if (file) return ofAccessories[file.replace('pages.ts', 'simulated.ts')]?.[type] ?? {}
  const micro = microInverters[`${category}_${type}`]
  if (micro) return micro
  const { key, codes: { basic, advanced } = {} } = lineOf(type) ?? {}
  return {
    ...simulated[`../../remoteSetting/models/${key}/simulated.ts`],
    ...(basic !== undefined && { [basic]: codes.basic }),
    ...(typeof advanced === 'number' && { [advanced]: codes.advanced }),
  }
}
