/*
 * Checks how items of a scene, triggers as well as actions, are summed up, offered, edited and
 * sent. Most tests build a bare item with the helpers below, turn it into a draft with draftOf,
 * and look at the settings or the item that come out. Texts are compared in English.
 */
import { beforeEach, expect, test } from 'vitest'
import { setWords } from '../../../base/words.ts'
import english from '../../catalogs/en.json'
import { dictionariesOf, draftOf, isWhole, itemOf, offeredFor, settingsOf, summary } from './items.ts'
import { fitted, type Item, type Values } from './kinds.ts'
import type { SceneDevice } from './requests.ts'
import { weekText } from './week.ts'

// The expected titles and notes come from the English catalog, so it has to be in place before
// each test.
beforeEach(() => setWords(english))

/**
 * Type 33 ends up in the names of its dictionaries, and the storage flag decides about the battery
 * actions.
 */
const inverter: SceneDevice = { devName: 'Roof', deviceSn: 'HB1', category: 2, deviceType: 33, storageFlag: '1' }
const charger: SceneDevice = { devName: 'Car', deviceSn: 'SC1', category: 3, typeCharger: 2, pileGen: 2 }
/**
 * Code and values may be left out, as for an action that was just added; the cast lets such an
 * item through.
 */
const action = (actionCode?: string, actionParam?: object, device = inverter) =>
  ({ actionType: 'DEVICE', actionCode, actionParam, stage: 1, deviceList: [device] }) as Item
const state = (subcategory: number, condition: object, device = inverter) =>
  ({ triggerType: 'DEVICE', subcategory, condition, deviceList: [device] }) as Item
/**
 * Serves the table below; two later tests declare a `price` of their own, which hides this one.
 */
const price = { priceTriggerType: 1, priceType: 1, priceThreshold: 0.3, currency: 'EUR' }

// Some values read differently from what they hold: a charging power of 101 is the maximum, an
// export control of 0 means that zero export is on, and a plan time of -1440 minutes is 24 hours
// ago.
test.each<[Item, string, string]>([
  [
    action('BMS_CHARGE_PCT', { targetSoc: 90, chargerPower: 5 }),
    'Device charging (by percentage)',
    'Percentage:90% | Power:5kW',
  ],
  [
    action('BMS_CHARGE_PCT', { targetSoc: 90, chargerPower: 101 }),
    'Device charging (by percentage)',
    'Percentage:90% | Power:Maximum power',
  ],
  [
    action('POWER_CTRL', { activePowerDataType: 1, activePower: 50 }),
    'Maximum output power',
    'Percentage | Parameter setting:50%',
  ],
  [action('POWER_CTRL_ZERO', { exportControl: 0 }), 'Zero export', 'ON'],
  [state(7, { invStatus: 3 }), 'Device status', 'Inverter status:Broken'],
  [state(10, {}), 'Battery temperature too low', ''],
  [{ triggerType: 'TARIFF', subcategory: 3, condition: price }, 'Price', 'Based on:Import price|Price:0.3EUR'],
  [{ triggerType: 'TIME', subcategory: 14, condition: { reserveTime: '07:30' } }, 'Timer', 'Timed start:07:30'],
  [{ triggerType: 'BLACKOUT_WARNING', planTime: -1440 }, 'Power outage warning', 'Started 24 hours ago'],
  [{ triggerType: 'DISASTER_WARNING_US', planTime: '' }, 'Disaster warning', 'it begins'],
  [{ triggerType: 'DEPT', condition: {} }, 'Price tracking', ''],
])('%j is summed up', (item, title, note) => {
  // The dictionary has the text '3' while the condition holds the number 3, and both must still
  // meet.
  const known = { SCENE_INVERTER_STATUS_33: [{ value: '3', code: 'Broken' }] }
  expect(summary(item, known)).toEqual({ title, note })
})

test('a limit that the cloud has set in kW is shown in kW', () => {
  const limit = action('POWER_CTRL', { activePowerDataType: 2, activePower: 5 })
  // The first setting is the choice of the data type, which has no unit. Type 2 gives kW, where
  // type 1 in the table above gives percent.
  expect(settingsOf(limit, draftOf(limit)).map(({ unit }) => unit)).toEqual(['', 'kW'])
})

test('each device is offered what it can do', () => {
  const offered = (item: Item) => offeredFor(item).map(({ code }) => code)
  expect(offered(action())).toEqual(
    'SYSTEM_SWITCH POWER_CTRL POWER_CTRL_ZERO BMS_CHARGE_PCT BMS_DISCHARGE_PCT WORK_MODE'.split(' '),
  )
  // Without storage the two battery actions and the work mode drop out.
  expect(offered(action(undefined, undefined, { ...inverter, storageFlag: 0 }))).toEqual(
    'SYSTEM_SWITCH POWER_CTRL POWER_CTRL_ZERO'.split(' '),
  )
  expect(offered(action(undefined, undefined, charger))).toEqual(['SYSTEM_SWITCH', 'PILE_CHARGING'])
  expect(dictionariesOf([state(7, {}), action(), action(undefined, undefined, charger)])).toEqual([
    ...['SCENE_INVERTER_STATUS_33', 'SCENE_INVERTER_WORKMODE_33', 'SCENE_CHARGER_WORKMODE_2'],
  ])
})

test('an item is sent with all values of its kind and none of another', () => {
  const price = { triggerType: 'TARIFF', condition: { priceTriggerType: 2 } }
  // Only the trigger type came with the item and only the currency was chosen; the rest are
  // defaults that must be sent along. The code of the draft becomes the subcategory.
  expect(itemOf(price, { ...draftOf(price), code: 6, currency: 'EUR' })).toEqual({
    triggerType: 'TARIFF',
    subcategory: 6,
    condition: {
      priceTriggerType: 2,
      priceType: 1,
      priceThreshold: 0,
      currency: 'EUR',
      periodStart: '00:00',
      periodEnd: '24:00',
      maxDuration: 2,
    },
  })
  expect(draftOf(state('8' as never, {})).code).toBe(8) // as it may come
  const made = action('BMS_CHARGE_NUM', { targetEnergy: 5, chargerPower: 3 })
  // toBe asks for the very same object: an item that nobody edited isn't rebuilt.
  expect(itemOf(made, draftOf(made))).toBe(made)
  const warning = { triggerType: 'DISASTER_WARNING_JP' }
  // A missing plan time is filled in with 0.
  expect(itemOf(warning, draftOf(warning))).toEqual({ ...warning, planTime: 0 })
})

test('a period of prices is an hour long at least, and nothing is sought for longer than it lasts', () => {
  const price = { triggerType: 'TARIFF', condition: { priceTriggerType: 2 } }
  const at = (values: Values) => settingsOf(price, { ...draftOf(price), ...values })
  const [start, end, duration] = at({ periodStart: '10:15', periodEnd: '13:00' })
  // The period can start at 12:00 at the latest, an hour before 13:00, and end at 11:15 at the
  // earliest. From 10:15 to 13:00 are 2 hours 45 minutes, which leaves durations of 1 and 2 hours.
  expect([start!.max, end!.min, duration!.options.length]).toEqual(['12:00', '11:15', 2])
  // A duration of 3 hours no longer fits, and it goes back to 1, not to the longest that would
  // fit.
  expect(fitted({ periodStart: '10:15', periodEnd: '13:00', maxDuration: 3 }).maxDuration).toBe(1)
})

test('an item is whole when each value is there, and each choice on offer', () => {
  const whole = (item: Item, values: Values = {}) => {
    const draft = { ...draftOf(item), ...values }
    return isWhole(settingsOf(item, draft), draft)
  }
  expect(whole(action())).toBe(true)
  // The power of 0 counts as a value; what is missing is the target, as the next line shows by
  // adding it.
  expect(whole(action('BMS_CHARGE_PCT', { chargerPower: 0 }))).toBe(false)
  expect(whole(action('BMS_CHARGE_PCT', { chargerPower: 0, targetSoc: 90 }))).toBe(true)
  expect(whole(state(7, {}, charger))).toBe(false) // what it can be isn't known yet
})

test('the days of a week are seven bits, Sunday first', () => {
  // Sunday is the highest bit, 64, and Saturday the lowest, 1. So 62 = 32 + 16 + 8 + 4 + 2 is
  // Monday to Friday, 65 = 64 + 1 the weekend, and 34 = 32 + 2 Monday and Friday. With no bit set,
  // the text asks for a choice.
  expect([62, 65, 127, 34, 64, 0].map((mask) => weekText(mask))).toEqual([
    ...['Weekdays', 'Weekends', 'Every day', 'Mon,Fri', 'Sun', 'Please set'],
  ])
})
