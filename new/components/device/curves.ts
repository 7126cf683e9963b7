import type { CurveItem } from '../../../components/charts/curves.ts'

/** Names of the groups in which the cloud lists the curves of a device. Other groups show their code. */
const kinds: Record<string, string> = {
  power: 'unit.power',
  battery: 'config.battery',
}

export const groupsOf = (offered: Record<string, CurveItem[]> = {}) =>
  Object.entries(offered)
    .filter(([, items]) => items?.length)
    .map(([kind, items]) => ({ ...(kinds[kind] ? { name: kinds[kind] } : { label: kind.toUpperCase() }), items }))
