/*
 * Checks what a visit leaves in session and local storage: the device, the unlocked level, the
 * server with its token, and the definitions. Requests go to a fake fetch that answers from a
 * shared table, and both storages are emptied after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { settingCloud } from '../../base/settingCloud.ts'
import { settings } from '../../base/settings.ts'
import { definitionsOf } from './definitions.ts'
import { begin, deviceInHand, grant, granted, isLocal } from './visit.ts'

/**
 * Answers are keyed by the last part of the path and stay from test to test, while the list of
 * requests is emptied each time.
 */
const answers: Record<string, unknown> = {}
const asked: string[] = []
beforeEach(() => {
  asked.length = 0
  vi.stubGlobal('fetch', async (address: string) => {
    const path = address.split('/').at(-1)!
    asked.push(path)
    return Response.json(answers[path])
  })
})
afterEach(() => {
  vi.unstubAllGlobals()
  localStorage.clear()
  sessionStorage.clear()
})

// The empty query returns early and changes nothing. The grant is stored as "advanced S1", so it
// stops matching once the serial number is S2. The session's 0 outranks the 1 that another tab
// puts in local storage.
test('a visit to another device keeps nothing of the one before', () => {
  begin({ category: '2', deviceType: '28', wifiSn: 'W1', sn: 'S1', isLocal: '1' })
  grant('advanced', 'S1')
  begin({})
  expect([isLocal(), granted('advanced'), granted('super')]).toEqual([true, true, false])
  begin({ category: '2', deviceType: '29', wifiSn: 'W2', sn: 'S2' })
  expect(deviceInHand()).toEqual({ category: '2', deviceType: '29', wsn: 'W2', sn: 'S2' })
  localStorage.setItem('isLocal', '1') // by another tab
  expect([isLocal(), granted('advanced')]).toEqual([false, false])
  localStorage.setItem('platformType', 'web')
  begin({ sn: 'S3', isLocal: '1' })
  expect([isLocal(), deviceInHand().category]).toEqual([false, ''])
})

// A visit without a token leaves the stored pair as it was. A token without a server falls back to
// region 1, as local storage names none at that time.
test('settings go through the server that the opener names with its token', () => {
  const server = 'https://centre.example'
  begin({ sn: 'S1', tokenId: 't', domain: server })
  expect(settingCloud()).toBe(server)
  begin({ sn: 'S1', domain: 'https://elsewhere.example' })
  expect(settingCloud()).toBe(server)
  begin({ sn: 'S1', tokenId: 'u' })
  localStorage.setItem('domain', 'https://elsewhere.example') // by another tab
  expect(settingCloud()).toBe(settings.settingClouds[1])
})

// The time must not be stored when the definitions fail to come, or the next call would take the
// old ones for current. So "tuesday" with a null answer still gives "s", and the call after it
// fetches "ms".
test('definitions are kept until the cloud has newer ones, and their time only with them', async () => {
  const model = { category: '2', deviceType: '29' }
  const unit = async () => (await definitionsOf(model)).get(65)?.unit
  const fieldIn = (unit: string) => ({ quTau3: { settingNum: 65, field: 'quTau3', unit } })

  answers.getModelUpdateTime = { success: true, object: 'monday' }
  answers.getAnalModels = { success: false }
  expect(await unit()).toBeUndefined()
  answers.getAnalModels = fieldIn('s')
  expect(await unit()).toBe('s')
  asked.length = 0
  expect(await unit()).toBe('s')
  expect(asked).toEqual(['getModelUpdateTime'])

  answers.getModelUpdateTime = { success: true, object: 'tuesday' }
  answers.getAnalModels = null
  expect(await unit()).toBe('s')
  answers.getAnalModels = fieldIn('ms')
  expect(await unit()).toBe('ms')
  answers.getModelUpdateTime = { success: false }
  expect(await unit()).toBe('ms')
})
