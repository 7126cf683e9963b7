import type { RegisterValue, Words } from '../../../device/places.ts'
import type { ValueRow } from '../../../device/rows.ts'
import type { SchemaFormItem, TextItem } from '../../../components/form.ts'
import { labelOf, named, type OptionItem } from '../../../components/names.ts'
import type { How } from '../../shell/calls.ts'
import type { Fields } from '../../shell/cloud.ts'
import { adapterBox } from './requests.ts'
import { byRegister } from './roads.ts'
import type { Step } from './steps.ts'

/** What decides when the signal of a load comes and goes. */
interface Conditions {
  rows: ValueRow[]
  /** What is wrong with them together: a message key. */
  wrong?: (at: Words) => string | undefined
}

/** What is entered of a load that a box is to take. */
export interface NewLoad {
  /** 1 heat pump, 2 immersion heater, 3 EV charger, 4 another. */
  deviceType?: number
  /** In the unit that is asked for. */
  loadRatedPower?: number | ''
  communicationMode?: number
  steps?: Step[]
  /** By the registers of its conditions. */
  signals?: Record<number, number>
  /** The highest step of the analogue output. */
  most?: number
  [field: string]: unknown
}

// oxlint-disable-next-line typescript/no-explicit-any -- each field has values of its own
type Entered = any

/** What is set on a page or a slider of its own. */
export interface Opened extends Pick<SchemaFormItem, 'key' | 'name'> {
  type: 'page' | 'slider'
  /** Its value in a few words. */
  says(value: Entered): string
  /** What whoever forgets it is told. */
  lack?: string
  conditions?: Conditions
  /** Of the slider, with the unit that it counts in. */
  range?: [least: number, most: number]
  unit?: string
}
/** The register that a field is written to, or all that is written for it. */
type Written = number | ((value: Entered) => RegisterValue[])
export type Field = (SchemaFormItem | Opened) & { to?: Written }
export const isOpened = (field: Field): field is Opened => field.type === 'page' || field.type === 'slider'

/** What a page of its own is asked for: the steps of a load, or when its signal comes and goes. */
export type LoadRules = Pick<NewLoad, 'steps' | 'signals'>
export interface AskedRules extends LoadRules {
  conditions?: Conditions
}

export interface Group {
  title: string
  tip: string
  fields: Field[]
}

/** How a generation of boxes takes a load: what it has to choose from, what is asked, and what it is told. */
export interface LoadForm<Choices = unknown> {
  ask(how: How): Promise<Choices>
  fresh(choices: Choices): NewLoad
  /** What changes with the field that was changed. */
  follow?(load: NewLoad, key: string, choices: Choices): NewLoad
  /** What there is to enter of such a load. */
  groups(load: NewLoad, choices: Choices): Group[]
  request(load: NewLoad, choices: Choices): Fields
}

const text = (name: string) => `adapterBoxDetails.${name}`

/** The lines of its tip stand apart. */
export const group = (title: string, fields: (Field | false)[], tip: string[] = []): Group => ({
  title,
  tip: tip.join('\n\n'),
  fields: fields.filter((field) => field !== false),
})
export const picker = (key: string, name: string, options: readonly OptionItem[], to?: Written): Field => ({
  key,
  name,
  type: 'picker',
  options,
  required: true,
  to,
})
export const digits = (
  key: string,
  name: string,
  range: [least: number, most: number],
  to: Written,
  more: Partial<TextItem> = {},
): Field => ({ key, name, type: 'digit', required: true, range, to, ...more })

export const model: Field = { key: 'loadType', name: text('loadModle'), maxlength: 32 }
export const signalStates = named([0, text('signalOFF')], [1, text('signalON')])

export const signalling = (conditions: Conditions): Field => ({
  key: 'signals',
  name: text('signalSetting'),
  type: 'page',
  conditions,
  says: () => '✓',
  lack: text('signalSetTip'),
  to: (signals) => conditions.rows.map(registerOf).map((reg) => ({ reg, val: Number(signals[reg]) })),
})
export const stepping = (to: (steps: Step[]) => RegisterValue[]): Field => ({
  key: 'steps',
  name: text('stepSetting'),
  type: 'page',
  to,
  says: (steps: Step[]) => `0 – ${steps.length - 1}`,
  lack: text('stepSetTip'),
})
/** The highest step of the analogue output. */
export const highest = (name: string, lack: string, to: number): Field => ({
  key: 'most',
  name,
  type: 'slider',
  range: [1, 15],
  to,
  says: String,
  lack,
})

/** What the cloud offers: contacts of the box, its ports for meters, and how a load can hang on it. */
export async function askLists(about: { wifiSn: string; deviceType?: 2 }, selectTypeList: number[], how: How) {
  const lists = await adapterBox.getSelectList({ ...about, selectTypeList }, how)
  return (lists ?? []).map((list) => list.map(({ name, value }): OptionItem => ({ value: Number(value), label: name })))
}

/** What the fields write. */
export const registersOf = (groups: Group[], load: NewLoad) =>
  groups
    .flatMap(({ fields }) => fields)
    .flatMap(({ key, to = () => [] }): RegisterValue[] =>
      typeof to === 'number' ? [{ reg: to, val: Number(load[key]) }] : to(load[key]),
    )

/** What the cloud is told in words. */
export const chosenIn = (options: readonly OptionItem[], value: unknown) =>
  labelOf(options.find((option) => option.value === value))

/** Cloud requests about loads call a register's value by another name than all others. */
export const inOrder = (values: RegisterValue[]) => byRegister(values).map(({ reg, val }) => ({ reg, value: val }))

export const registerOf = ({ place }: ValueRow) => Number(Object.keys(place.bits)[0])
