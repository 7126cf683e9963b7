/*
 * Holds lists of texts with their values and answers requests for them by name. Both routes, one
 * for a single name and one for several at once, share one lookup: fixed names come from a table,
 * scene names are matched by pattern. The lists are built once, when the module loads, and
 * requests only read them.
 */
import { categories } from '../home/alarms.ts'
import { firmwareTypes } from '../home/firmware.ts'
import type { Answers } from '../types.ts'

interface Entry {
  /** The text to show. */
  code: string
  /**
   * A number in the lists made by `texts`, a string such as '48' (two days in hours) in
   * BATTERY_LOW_POWER_EMAIL.
   */
  value: string | number
  remark?: string
  conversion?: number
}

/**
 * Object keys arrive as strings, so they are turned back into numbers. Whole-number keys come in
 * ascending order however they are written: 0, 'No limit', is first in its list although it stands
 * last.
 */
const texts = (rows: Record<number, string>): Entry[] =>
  Object.entries(rows).map(([value, code]) => ({ code, value: Number(value) }))

const dictionaries: Record<string, Entry[]> = {
  UPGRADE_TASK_TYPE: Object.values(firmwareTypes).map(([value, code]) => ({ code, value })),
  UPGRADE_TASK_STATUS: texts({ 1: 'Waiting', 2: 'Sent', 3: 'Upgrading', 4: 'Upgraded', 5: 'Failed' }),
  DEVICE_CATEGORY: Object.values(categories).map(([value, code]) => ({ code, value })),
  // In this one, the texts are in `value`.
  PUMP_CTRL_TYPE_G2: ['DO', 'AO', 'SG Ready'].map((value, code) => ({ code: `${code}`, value })),
  // In hours; the sign tells hours (1) from days (0).
  BATTERY_LOW_POWER_EMAIL: [2, 4, 8, 12]
    .map((hours): Entry => ({ code: `${hours}h`, value: String(hours), remark: '1' }))
    .concat([1, 2, 3].map((days) => ({ code: `${days}d`, value: String(days * 24), remark: '1' }))),
  ALARM_DAILY_LIMIT_TYPES: texts({ 5: '5 e-mails', 10: '10 e-mails', 20: '20 e-mails', 0: 'No limit' }),
  ALARM_EMAIL_FREQUENCY_TYPES: texts({ 1: 'At once', 2: 'Every hour', 3: 'Once a day' }),
}

/** The dictionaries for scenes, whose names contain the device. Here all devices of a kind have the same. */
const scenes: [RegExp, Entry[]][] = [
  [/^SCENE_INVERTER_STATUS_/, texts({ 1: 'Standby', 2: 'Idle', 3: 'Fault', 4: 'Offline' })],
  [
    /^SCENE_INVERTER_WORKMODE_/,
    texts({ 1: 'Self-use', 2: 'Feed-in priority', 3: 'Backup mode', 4: 'Peak shaving', 5: 'TOU', 6: 'Manual' }),
  ],
  [/^SCENE_CHARGER_STATUS$/, texts({ 0: 'Available', 1: 'Preparing', 2: 'Charging', 3: 'Finished', 4: 'Fault' })],
  [/^SCENE_CHARGER_WORKMODE_/, texts({ 1: 'Fast', 2: 'ECO', 3: 'Green' })],
]
/**
 * The fixed table goes first, then the first pattern that fits. An unknown name gives an empty
 * list, not an error.
 */
const dictionary = (code: string) => dictionaries[code] ?? scenes.find(([pattern]) => pattern.test(code))?.[1] ?? []

export default {
  'POST /helvan/v1/sys/dictory': ({ body }) => dictionary(body.dictCode),

  'POST /helvan/v1/sys/queryDicByDictStrings': ({ body }) => {
    const codes = String(body.dictCode ?? '').split(',')
    // The answer is keyed by the names as sent, without trimming, so the caller finds each list
    // under its own spelling.
    return Object.fromEntries(codes.map((code) => [code, dictionary(code)]))
  },
} satisfies Answers
