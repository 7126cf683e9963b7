import type { Values } from '../../../components/displayTable.ts'
import type { SchemaFormItem } from '../../../components/form.ts'
import { named } from '../../../components/names.ts'
import { tolmarControlActions } from './tables.ts'

/** What the hub does while its contacts are in one combination. */
export type DryPoint = { key: number } & Values

export const contactNames = ['DI1', 'DI2', 'DI3', 'DI4']
/** Every combination of the four contacts, by its number: the first contact is the lowest bit. */
export const combinations = Array.from({ length: 16 }, (_, key) =>
  contactNames.map((_, bit) => Boolean(key & (1 << bit))),
)

/** The modes of a grid operator, each with a contact of the same name. */
export const drmNames = ['DRM0', 'DRM5', 'DRM6', 'DRM7', 'DRM8']
export const drmModes = [
  { name: 'Tolmar.inverterShutdown', most: '' },
  { name: 'Tolmar.outputActivePower', most: '0 %' },
  { name: 'Tolmar.outputActivePower', most: '≤ 50 %' },
  { name: 'Tolmar.outputActivePower', most: '≤ 75 %' },
  { name: 'Tolmar.outputActivePower', most: '≤ 100 %' },
].map((mode, index) => ({ ...mode, closed: drmNames.map((_, at) => at === index) }))

const reactive = ({ setting }: Values) => setting === 2
const share = (key: string, setting: number): SchemaFormItem => ({
  key,
  name: 'intelligent.pct',
  type: 'number',
  unit: '%',
  clamp: [0, 100],
  when: (point) => point.setting === setting,
})

export const pointColumns: SchemaFormItem[] = [
  { key: 'setting', name: 'intelligent.powerControl', type: 'picker', options: tolmarControlActions },
  share('active', 0),
  share('anti_active', 1),
  share('export_control', 3),
  {
    key: 'reactiveMode',
    name: 'Tolmar.outputReactivePower',
    type: 'picker',
    options: named([1, 'meterDetails.currentPowerFactor'], [2, 'fixedReactivePowerPercentageControl']),
    when: reactive,
  },
  {
    key: 'mode',
    name: 'Tolmar.workMode',
    type: 'picker',
    options: [
      { value: 1, label: 'Q > 0' },
      { value: 2, label: 'Q < 0' },
    ],
    when: (point) => reactive(point) && point.reactiveMode,
  },
  { key: 'reactive', name: 'intelligent.num', type: 'number', when: (point) => reactive(point) && point.mode },
  { key: 'enable', name: 'strategy.onOff', type: 'switch', activeValue: '1', inactiveValue: '0' },
]

/** Some hubs leave out the kind of reactive power. */
export const asRead = (point: DryPoint): DryPoint => (point.mode ? { reactiveMode: 2, ...point } : point)

/** Drops the values that only belonged to the action chosen before, and fields that were emptied. */
export function changed(point: DryPoint, key: string): DryPoint {
  const left = key === 'reactiveMode' ? { ...point, mode: undefined } : point
  const belongs = ([name, value]: [string, unknown]) => {
    const item = pointColumns.find((column) => column.key === name)
    return value !== undefined && value !== '' && (!item?.when || item.when(left))
  }
  return Object.fromEntries(Object.entries(left).filter(belongs)) as DryPoint
}

/** Whether a contact that is switched on says all that the hub does then. */
export const isWhole = (point: DryPoint) =>
  point.enable !== '1' || pointColumns.every(({ key, when }) => (when && !when(point)) || `${point[key] ?? ''}` !== '')

/** Actions without values, and what is sent for them. */
const switches: Record<number, object> = {
  4: { switch: '0' },
  5: { manual_switch: '1' },
  6: { manual_switch: '0' },
  7: { evc_switch: '0' },
}

const none = { switch: undefined, manual_switch: undefined, evc_switch: undefined }

export const asSaved = (point: DryPoint): DryPoint => ({
  ...point,
  ...none,
  enable: point.enable ?? '0',
  ...switches[point.setting],
})
