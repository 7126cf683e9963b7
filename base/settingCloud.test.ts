/*
 * Web addresses pass through `settingCloud` without their final slashes; empty, "null" and "1"
 * give the second configured cloud, any other text the first.
 */
import { expect, test } from 'vitest'
import { settings } from './settings.ts'
import { settingCloud } from './settingCloud.ts'

test.each([
  ['https://eu.vexara.example/', 'https://eu.vexara.example'],
  ['0', settings.settingClouds[0]],
  ['1', settings.settingClouds[1]],
  ['null', settings.settingClouds[1]],
  ['', settings.settingClouds[1]],
  ['javascript:alert(1)', settings.settingClouds[0]],
])('the server of "%s" is %s', (domain, server) => {
  expect(settingCloud(domain)).toBe(server)
})
