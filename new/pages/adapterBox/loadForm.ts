import { conditions } from '../../../accessories/box/control.ts'
import type { RegisterValue } from '../../../device/places.ts'
import type { Range } from '../../../device/range.ts'
import type { ValueRow } from '../../../device/rows.ts'
import type { SchemaFormItem } from '../../../components/form.ts'
import { labelOf, type OptionItem } from '../../../components/names.ts'
import type { How } from '../../shell/calls.ts'
import type { Fields } from '../../shell/cloud.ts'
import { rules } from './modes.ts'
import { adapterBox } from './requests.ts'
import { byRegister } from './roads.ts'
import type { Step } from './steps.ts'

interface SignalKind {
  /** The charge of a battery is no condition. */
  limited: boolean
  /** How low it can be. */
  least: number
  /** It switches a load on above the charge at which it switches it off. */
  ordered?: true
}
/** What decides when the signal of a load comes and goes: eight words in turn. */
export type Signals = Record<string, number>

/** What is entered of a load that a box is to take. */
export interface NewLoad {
  /** 1 heat pump, 2 immersion heater, 3 EV charger, 4 another. */
  deviceType?: number
  /** In the unit that is asked for. */
  loadRatedPower?: number | ''
  communicationMode?: number
  steps?: Step[]
  signals?: Signals
  /** The highest step of the analogue output. */
  most?: number
  [field: string]: unknown
}

/** What is set on a page or a slider of its own. `lack` is said to whoever forgets it. */
export interface Opened extends Pick<SchemaFormItem, 'key' | 'name' | 'label' | 'when'> {
  type: 'steps' | 'signals' | 'slider'
  lack?: string
  /** Of the slider, with the unit that it counts in. */
  least?: number
  most?: number
  unit?: string
  /** Its value in words. */
  says?: (value: number) => string
}
/** A field can have a register that it is written to. */
export type Field = (SchemaFormItem | Opened) & { reg?: number }
export const isOpened = (field: Field): field is Opened => ['steps', 'signals', 'slider'].includes(field.type!)

/** What a page of its own is asked for: the steps of a load, or the rules of its signal. */
export interface LoadRules {
  steps?: Step[]
  signals?: SignalKind
  rules?: Signals
}

export interface Group {
  title: string
  tip?: string
  fields: Field[]
}

/** How a generation of boxes takes a load: what it has to choose from, what is asked, and what it is told. */
export interface LoadForm<Choices = unknown> {
  signals: SignalKind
  ask(how: How): Promise<Choices>
  fresh(choices: Choices): NewLoad
  /** What changes with the field that was changed. */
  follow?(load: NewLoad, key: string, choices: Choices): NewLoad
  groups(load: NewLoad, choices: Choices): Group[]
  request(load: NewLoad, choices: Choices): Fields
}

/** What the cloud offers: contacts of the box, its ports for meters, and how a load can hang on it. */
export async function askLists(about: { wifiSn: string; deviceType?: 2 }, selectTypeList: number[], how: How) {
  const lists = await adapterBox.getSelectList({ ...about, selectTypeList }, how)
  return (lists ?? []).map((list) => list.map(({ name, value }): OptionItem => ({ value: Number(value), label: name })))
}

export const shownIn = (groups: Group[], load: NewLoad) =>
  groups.flatMap(({ fields }) => fields).filter(({ when }) => !when || when(load))

/** What the fields in sight write. */
export const registersOf = (groups: Group[], load: NewLoad): RegisterValue[] =>
  shownIn(groups, load).flatMap(({ key, reg }) => (reg === undefined ? [] : [{ reg, val: Number(load[key]) }]))

/** What the cloud is told in words. */
export const chosenIn = (options: readonly OptionItem[], value: unknown) =>
  labelOf(options.find((option) => option.value === value))

/** Cloud requests about loads call a register's value by another name than all others. */
export const inOrder = (values: RegisterValue[]) => byRegister(values).map(({ reg, val }) => ({ reg, value: val }))

/** The conditions of a signal as a form: its keys count the words. */
export function signalColumns({ limited, least }: SignalKind): SchemaFormItem[] {
  const columnOf = (row: ValueRow): SchemaFormItem => {
    const item = { key: Object.keys(row.place.bits)[0]!, name: String(row.label) }
    if (row.kind === 'choice') {
      const options = Object.entries(row.options).map(([name, value]) => ({ name, value: Number(value) }))
      return { ...item, type: 'radio', options }
    }
    const { spans, unit } = (row as { range: Range }).range
    return { ...item, type: 'digit', unit, required: true, range: spans[0] }
  }
  return rules(conditions(0, least), !limited).map(columnOf)
}

/** Both kinds of conditions have to hold, until somebody wants otherwise. */
export const freshSignals: Signals = { 2: 1, 5: 1 }

export const writeSignals = (first: number, signals: Signals, about: SignalKind) =>
  signalColumns(about).map(({ key }): RegisterValue => ({ reg: first + Number(key), val: Number(signals[key]) }))
