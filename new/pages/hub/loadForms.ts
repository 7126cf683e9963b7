/*
 * Describes two forms as data: what to enter when looking for a device by hand, and the details of
 * a load. In the search form the chosen connection type steers the rest, since serial settings
 * carry a condition on RTU and the IP address one on TCP. Both forms offer the same kinds of
 * device from `tolmarLoadKinds`.
 */
import type { SchemaFormItem } from '../../../components/form.ts'
import type { SearchParams } from '../../components/hub/requests.ts'
import { modbusProtocols, tolmarLoadKinds } from './tables.ts'

/**
 * The label is the value itself as text, so '9600' stays a string and 4 stays a number.
 */
const listed = <Value extends string | number>(...values: Value[]) =>
  values.map((value) => ({ value, label: `${value}` }))
/**
 * Counts from 1, not 0: `upTo(4)` offers 1, 2, 3 and 4.
 */
const upTo = (most: number) => listed(...Array.from({ length: most }, (_, index) => index + 1))

/**
 * Spreads `item` first, so `required` and `when` from here win over the same keys in it.
 */
const by = (type: SearchParams['connectionType'], item: SchemaFormItem): SchemaFormItem => ({
  ...item,
  required: true,
  // Before a connection type is chosen this is false for RTU and TCP alike.
  when: ({ connectionType }) => connectionType === type,
})

/** Its values are `SearchParams`. */
export const manualSearch: SchemaFormItem[] = [
  { key: 'connectionType', name: 'Tolmar.addType', type: 'picker', options: modbusProtocols, required: true },
  { key: 'method', name: 'Tolmar.connectionMethod', disabled: true },
  by('RTU', {
    key: 'serialPort',
    name: 'Tolmar.connectionPort',
    type: 'picker',
    options: listed('RS485-1', 'RS485-2'),
  }),
  {
    key: 'deviceType',
    name: 'messageInformation.deviceType',
    type: 'picker',
    options: tolmarLoadKinds,
    required: true,
  },
  by('RTU', { key: 'baudrate', name: 'meter.baudRate', type: 'picker', options: listed('9600', '19200') }),
  by('RTU', { key: 'startAddress', name: 'Tolmar.startAddress', type: 'picker', options: upTo(100) }),
  by('RTU', { key: 'number', name: 'Tolmar.deviceNum', type: 'picker', options: upTo(4) }),
  by('TCP', { key: 'ipAddress', name: 'equipment.ipAddress' }),
]

export const loadInfo: SchemaFormItem[] = [
  { key: 'loadType', name: 'Tolmar.loadType', type: 'picker', options: tolmarLoadKinds, required: true },
  { key: 'loadModel', name: 'Tolmar.loadModel', required: true },
  { key: 'loadRatedPower', name: 'Tolmar.loadRatedPower', type: 'digit', unit: 'W', required: true },
]
