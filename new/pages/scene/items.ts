import { t } from '../../../base/words.ts'
import { labelOf, type Named, type OptionItem } from '../../../components/names.ts'
import { type DictionaryRow, dictionaryOptions } from '../../components/requests.ts'
import { actions, conditions, type Field, type Item, type Kind, targets, triggers, type Values } from './kinds.ts'
import type { SceneAction, SceneDevice } from './requests.ts'

export type Dictionaries = Record<string, DictionaryRow[]>

export const isAction = (item: Item): item is SceneAction => 'actionType' in item
const codeOf = (item: Item) => (isAction(item) ? item.actionCode : item.subcategory)
const valuesOf = (item: Item): Values =>
  isAction(item) ? { ...item.actionParam } : { planTime: item.planTime || 0, ...item.condition }

/** The kinds that an item like this can have. */
function kindsOf(item: Item): Kind[] {
  const about = isAction(item) || item.triggerType === 'DEVICE' ? item.deviceList?.[0]?.category : item.triggerType
  return (isAction(item) ? actions : conditions)[about ?? ''] ?? []
}
const find = (kinds: Kind[], code: unknown) => kinds.find((kind) => `${kind.code}` === `${code}`)

/** The code of the dictionary with the words of a device. */
function dictionaryOf({ category, deviceType, typeCharger }: SceneDevice, words: 'status' | 'workMode') {
  if (Number(category) === 2) return `SCENE_INVERTER_${words.toUpperCase()}_${deviceType}`
  return words === 'status' ? 'SCENE_CHARGER_STATUS' : `SCENE_CHARGER_WORKMODE_${typeCharger}`
}
export const dictionariesOf = (items: Item[]) => [
  ...new Set(
    items.flatMap((item) =>
      (item.deviceList ?? []).map((device) => dictionaryOf(device, isAction(item) ? 'workMode' : 'status')),
    ),
  ),
]

function optionsOf({ dictionary, options = [] }: Field, item: Item, values: Values, known: Dictionaries) {
  const device = item.deviceList?.[0]
  const rows = dictionary && device && known[dictionaryOf(device, dictionary)]
  return rows?.length ? dictionaryOptions(rows) : typeof options === 'function' ? options(values, item) : options
}

export const sourceOf = (item: Item) =>
  isAction(item) ? targets[0] : triggers.find(({ key }) => key === item.triggerType)

/** An item in two lines: what it is, and its values. */
export function summary(item: Item, known: Dictionaries = {}) {
  const kind = find(kindsOf(item), codeOf(item))
  if (!kind) return { title: labelOf(sourceOf(item)) || '--', note: '' }
  const values = valuesOf(item)
  const told = (kind.told ?? kind.fields ?? []).flatMap((field) => {
    const { key, after, unit = '', tell } = field
    const value = values[key] ?? ''
    if (after === undefined || value === '') return []
    const option = !tell && optionsOf(field, item, values, known).find((one) => `${one.value}` === `${value}`)
    const shown = tell?.(value, values) ?? `${value}${typeof unit === 'string' ? unit : unit(values)}`
    return `${after && `${t(after)}:`}${option ? labelOf(option) : shown}`
  })
  const between = sourceOf(item)?.key === 'TARIFF' ? '|' : ' | '
  return { title: kind.title ? t(kind.title) : labelOf(kind), note: told.join(between) }
}

/** The kinds that the user can choose for the item. */
export const offeredFor = (item: Item) => kindsOf(item).filter(({ offered }) => !offered || offered(item))

/** What the item's page edits: the code of its kind, and the values of all kinds that it can have. */
export function draftOf(item: Item): Values {
  const starts = kindsOf(item).flatMap(({ fields = [] }) => fields.map(({ key, start }) => [key, start ?? '']))
  const values = Object.entries(valuesOf(item)).filter(([, value]) => (value ?? '') !== '')
  const kind = find(kindsOf(item), codeOf(item)) ?? offeredFor(item)[0]
  return { ...Object.fromEntries([...starts, ...values]), code: kind?.code }
}

/** One value of an item, ready to be shown and changed. */
export interface Setting extends Named, Pick<Field, 'key' | 'range' | 'tell'> {
  type: NonNullable<Field['type']>
  options: readonly OptionItem[]
  unit: string
  min?: string
  max?: string
}

export const settingsOf = (item: Item, draft: Values, known: Dictionaries = {}): Setting[] =>
  (find(offeredFor(item), draft.code)?.fields ?? []).map((field) => ({
    key: field.key,
    name: field.name,
    label: field.label,
    type: field.type ?? 'number',
    range: field.range,
    tell: field.tell,
    options: optionsOf(field, item, draft, known),
    unit: typeof field.unit === 'function' ? field.unit(draft) : (field.unit ?? ''),
    min: field.min?.(draft),
    max: field.max?.(draft),
  }))

/** Whether each value is there, and each choice one of those on offer. */
export const isWhole = (settings: Setting[], draft: Values) =>
  settings.every(({ key, type, options }) =>
    type === 'picker'
      ? options.some(({ value }) => `${value}` === `${draft[key]}`)
      : type === 'text' || `${draft[key] ?? ''}` !== '',
  )

/** The item with the values of its page. */
export function itemOf<One extends Item>(item: One, draft: Values): One {
  const kind = find(kindsOf(item), draft.code)
  if (!kind?.fields) return item // made by the cloud, and left as it is
  const chosen = kind.fields.filter(({ type }) => type !== 'text').map(({ key }) => [key, draft[key]])
  const along = Object.entries(kind.along ?? {}).map(([key, value]) => [key, value ?? draft[key]])
  const values: Values = Object.fromEntries([...along, ...chosen])
  if (isAction(item)) return { ...item, actionCode: kind.code, actionParam: values }
  const { planTime, ...condition } = values
  return {
    ...item,
    ...(kind.code !== undefined && { subcategory: kind.code }),
    ...(planTime !== undefined && { planTime }),
    ...(Object.keys(condition).length && { condition }),
  }
}
