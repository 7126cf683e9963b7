/*
 * Checks how findPage gets from an opened address to a front end and a path. A folder in front of
 * the # decides first, then the route table, and the type settles what is left.
 */
import { expect, test } from 'vitest'
import { findPage } from './fronts.ts'

const pages = [
  { front: 'new', path: '/locals/ci-setting/query' },
  { front: 'new', path: '/law/:odm/privacy' },
  { front: 'old', path: '/localin' },
  { front: 'remoteSetting', path: '/ev-charge' },
] as const

// The miniInvSet address also contains /remoteSetting/, so it passes only if deeper folders are
// tried first. The last path is in no route and falls back to new.
test.each([
  ['/localin?isExitFlag=1', 4, 'old', '/localin?isExitFlag=1'],
  ['/law/vexara/privacy', 4, 'new', '/law/vexara/privacy'],
  ['http://127.0.0.1:5173/new/index.html#/locals/ci-setting/query?pwd=1', 3, 'new', '/locals/ci-setting/query?pwd=1'],
  ['http://localhost:5173/cloud/w/remoteSetting/#/dorvisapollvset?sn=1', 2, 'remoteSetting', '/dorvisapollvset?sn=1'],
  ['http://localhost:5173/cloud/w/v6/remoteSetting/#/ev-charge', 2, 'remoteSetting', '/ev-charge'],
  ['/remoteSetting/miniInvSet/index.html#/Setting', undefined, 'miniInvSet', '/Setting'],
  ['/still-to-come', 4, 'new', '/still-to-come'],
])('%s, opened as type %s, is a page of %s', (target, type, front, path) => {
  expect(findPage(target, type, [...pages])).toEqual({ front, path })
})
