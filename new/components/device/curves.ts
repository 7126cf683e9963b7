import type { CurveItem } from '../../../components/charts/curves.ts'

/** The kinds of curves that the cloud sorts them by. */
const kinds: Record<string, string> = {
  power: 'unit.power',
  battery: 'config.battery',
}

export const groupsOf = (offered: Record<string, CurveItem[]> = {}) =>
  Object.entries(offered)
    .filter(([, items]) => items?.length)
    .map(([kind, items]) => ({ ...(kinds[kind] ? { name: kinds[kind] } : { label: kind.toUpperCase() }), items }))
