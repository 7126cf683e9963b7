import { t } from '../../base/words.ts'
import type { SchemaFormItem } from '../../components/form.ts'
import type { TimePlanEntry } from '../shell/api.ts'
import { ifNull } from '../shell/format.ts'

/** What an inverter does in a part of the day. */
export const modes = [
  { value: 160, name: 'Self-Use', color: 'var(--battery)' },
  { value: 161, name: 'Allow-Charging', color: 'var(--charge)' },
  { value: 162, name: 'Maximize-Discharge-To-Grid', color: '#35b3bd' },
  { value: 163, name: 'Battery-Off', color: 'var(--load)' },
  { value: 164, name: 'Peak-Shaving', color: 'var(--solar)' },
]
export const modeOf = ({ rm }: TimePlanEntry) => modes.find(({ value }) => value === rm)
/** For times without an entry. */
export const restColor = '#cdc6ec'

const soc = { type: 'digit', unit: '%', required: true, range: [10, 100] } as const

/** The values that each mode needs. */
export const modeFields: SchemaFormItem[] = [
  { key: 'ms', name: 'Min.Soc', ...soc, when: ({ rm }) => rm === 160 },
  {
    key: 'cf',
    name: 'Chargefromgrid',
    type: 'switch',
    activeValue: 161,
    inactiveValue: 160,
    when: ({ rm }) => rm === 161,
  },
  { key: 'cfg', name: 'TOU_Charge_BAT_To', ...soc, when: ({ rm, cf }) => rm === 161 && cf === 161 },
  { key: 'pl', name: 'TOU_Rate_Of_AC_Power', ...soc, range: [0, 100], when: ({ rm }) => rm === 162 },
  { key: 'ds', name: 'Dischargingto', ...soc, when: ({ rm }) => rm === 162 },
  {
    key: 'ts',
    name: 'TOU_threshold',
    type: 'number',
    unit: 'kW',
    required: true,
    range: [0, 100],
    when: ({ rm }) => rm === 164,
  },
]
const usual = { cf: 161, cfg: 100, pl: 100 }

/** The values of an entry as texts. */
export function detailsOf(entry: TimePlanEntry) {
  const value = (name: string, given?: number | string, unit = '') => `${t(name)}: ${ifNull(given, unit)}`
  const { rm, ms, cf, cfg, pl, ds, ts } = entry
  if (rm === 160) return [value('Min.Soc', ms, '%')]
  if (rm === 161 && cf === 161) return [value('Chargefromgrid', t('Enable')), value('TOU_Charge_BAT_To', cfg, '%')]
  if (rm === 161) return [value('Chargefromgrid', cf && t('Disable'))]
  if (rm === 162) return [value('TOU_Rate_Of_AC_Power', pl, '%'), value('Dischargingto', ds, '%')]
  return rm === 164 ? [value('TOU_threshold', ts, 'KW')] : []
}

/** An entry while it is edited. */
export type Draft = { start: string; end: string } & Omit<TimePlanEntry, 't'>

/** `least` is what the plan leaves in the battery. */
export function draftOf(entry?: TimePlanEntry, others: readonly TimePlanEntry[] = [], least = 10): Draft {
  const last = others[others.length - 1]?.t.slice(6) ?? '00:00'
  // After a time that ends the day, the next one begins it.
  const from = last < '23:59' ? last : '00:00'
  const { t: time = `${from}-${from < '06:00' ? '06:00' : '23:59'}`, ...rest } = entry ?? { rm: 160 }
  const [start = '', end = ''] = time.split('-')
  // Only another mode starts with the usual values: those of this one may be missing, but aren't guessed.
  const own =
    entry && Object.fromEntries(modeFields.filter(({ when }) => when!(entry)).map(({ key }) => [key, undefined]))
  return { ...usual, ms: least, ds: least, ...own, ...rest, start, end }
}

/** The entry with only those values that its mode needs. */
export const entryOf = (draft: Draft): TimePlanEntry => ({
  t: `${draft.start}-${draft.end}`,
  rm: draft.rm,
  ...Object.fromEntries(
    modeFields.filter(({ when }) => when!(draft)).map(({ key }) => [key, draft[key as keyof Draft]]),
  ),
})

/** The times that an entry covers. One that ends before it starts goes past midnight, and has two parts. */
function partsOf({ t: time }: TimePlanEntry) {
  const [start = '', end = ''] = time.split('-')
  if (start < end) return [{ start, end }]
  return [
    { start, end: '24:00' },
    { start: '00:00', end },
  ]
}

/** Whether an entry has a time in common with others. */
export const meets = (entry: TimePlanEntry, others: readonly TimePlanEntry[]) =>
  partsOf(entry).some((part) => others.flatMap(partsOf).some(({ start, end }) => start < part.end && part.start < end))

/** The message key for an entry that can't be saved, such as one that overlaps with others. */
export function faultOf(entry: TimePlanEntry, others: readonly TimePlanEntry[]) {
  if (partsOf(entry).length > 1) return 'AdapterBox.timeTips'
  return meets(entry, others) ? 'TimePlan_meets' : undefined
}

/** The entries of a day for `DayStrip`. */
export const stripOf = (plan: readonly TimePlanEntry[]) =>
  plan.flatMap((entry) => {
    const mode = modeOf(entry)
    return mode ? partsOf(entry).map((part) => ({ ...part, color: mode.color, label: t(mode.name) })) : []
  })
