/*
 * Describes the line and loads its pages, protocol and facts on demand.
 */
import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Pelmo Hybrid G2',
  key: 'pelmohybridg2',
  types: [19, 20, 21],
  protocol: () => import('./protocol.ts'),
  known: '16 160-164 199',
  readable: '405-635 750-753',
  safety: 702,
  // The address in the home network.
  assumed: [1111, 1112, 1113, 1114, 1115, 1116, 1117, 1118, 1119, 1120, 1121, 1122],
  // Without a cloud there are no facts, and workMode.ts then falls back to the unlisted TOU entry.
  facts: async (cloud) => (cloud ? (await import('./facts.ts')).scheduleFacts(cloud) : []),
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('./super.ts') },
  },
  // This page must contain a choice labelled WorkMode; tables.test.ts checks it.
  workMode: () => import('./basic.ts'),
})
