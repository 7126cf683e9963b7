/*
 * Gives the box one on-site menu under two paths, both spreading the same object so that title and
 * ways can't drift apart.
 */
import type { AccessoryMenu } from '../accessory.ts'
import { box } from './kinds.ts'

const home = {
  local: true,
  title: 'AdapterBox.Box',
  of: box,
  ways: [
    { title: 'AdapterBox.Control', to: '/bdadaptersettings' },
    { title: 'AdapterBox.Schedule', to: '/bdadapterschedule' },
  ],
} as const satisfies Omit<AccessoryMenu, 'path'>

/** Each front end knows it by another path. */
export default [
  { path: '/bdadapter-box', ...home },
  { path: '/bdadaptermain', ...home },
] satisfies AccessoryMenu[]
