import { type RegisterValue, registersIn, type Words } from '../../../device/places.ts'
import type { ValueRow } from '../../../device/rows.ts'
import type { SchemaFormItem, TextItem } from '../../../components/form.ts'
import { labelOf, named, type OptionItem } from '../../../components/names.ts'
import type { How } from '../../shell/calls.ts'
import type { Fields } from '../../shell/cloud.ts'
import { adapterBox } from './requests.ts'
import { byRegister } from './channels.ts'
import type { Step } from './steps.ts'

/** The conditions that switch a load on and off. */
interface Conditions {
  rows: ValueRow[]
  /** The message key if the values don't fit together. */
  wrong?: (at: Words) => string | undefined
}

/** The form for a new load of a box. */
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

/** A field that opens a page or a slider. */
export interface Opened extends Pick<SchemaFormItem, 'key' | 'name'> {
  type: 'page' | 'slider'
  /** Its value in a few words. */
  says(value: Entered): string
  /** The message if it is missing. */
  lack?: string
  conditions?: Conditions
  /** The limits of the slider. */
  range?: [least: number, most: number]
  unit?: string
}
/** The register of a field, or a function that gives all registers to write for it. */
type Written = number | ((value: Entered) => RegisterValue[])
export type Field = (SchemaFormItem | Opened) & { to?: Written }
export const isOpened = (field: Field): field is Opened => field.type === 'page' || field.type === 'slider'

/** The part of the form that `LoadRules.vue` edits: the steps of a load, or when it is switched on and off. */
export type LoadRules = Pick<NewLoad, 'steps' | 'signals'>
export interface AskedRules extends LoadRules {
  conditions?: Conditions
}

export interface Group {
  title: string
  tip: string
  fields: Field[]
}

/** How loads are added to one generation of boxes: the lists of choices, the fields of the form, and the request. */
export interface LoadForm<Choices = unknown> {
  ask(how: How): Promise<Choices>
  fresh(choices: Choices): NewLoad
  /** Adjusts other fields after a change. */
  follow?(load: NewLoad, key: string, choices: Choices): NewLoad
  /** The fields for such a load. */
  groups(load: NewLoad, choices: Choices): Group[]
  request(load: NewLoad, choices: Choices): Fields
}

const text = (name: string) => `adapterBoxDetails.${name}`

/** Each line of the tip becomes a paragraph. */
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

/** Lists of choices from the cloud: contacts of the box, its ports for meters, and ways to connect a load. */
export async function askLists(about: { wifiSn: string; deviceType?: 2 }, selectTypeList: number[], how: How) {
  const lists = await adapterBox.getSelectList({ ...about, selectTypeList }, how)
  return (lists ?? []).map((list) => list.map(({ name, value }): OptionItem => ({ value: Number(value), label: name })))
}

/** The registers that the fields write, with their values. */
export const registersOf = (groups: Group[], load: NewLoad) =>
  groups
    .flatMap(({ fields }) => fields)
    .flatMap(({ key, to = () => [] }): RegisterValue[] =>
      typeof to === 'number' ? [{ reg: to, val: Number(load[key]) }] : to(load[key]),
    )

/** The text of the chosen option: some fields are sent to the cloud as texts. */
export const chosenIn = (options: readonly OptionItem[], value: unknown) =>
  labelOf(options.find((option) => option.value === value))

/** Cloud requests about loads call a register's value by another name than all others. */
export const inOrder = (values: RegisterValue[]) => byRegister(values).map(({ reg, val }) => ({ reg, value: val }))

export const registerOf = ({ place }: ValueRow) => registersIn(place)[0]!
