import { shallowRef } from 'vue'
import { hasText, t } from '../../../base/words.ts'
import type { Row, Values } from '../../../components/displayTable.ts'
import { getCurrentparam } from '../../shell/address.ts'
import type { How } from '../../shell/calls.ts'
import type { Done } from './requests.ts'

/** What the page uses of every device, under one set of names: replies differ in theirs. */
export interface DeviceInfo {
  name: string
  /** As it is shown. */
  status: string
  online: boolean
  /** When the cloud last heard of it, as text. */
  heard: string
  picture: string
  sn: string
  /** The registration number of its dongle. */
  wsn: string
  /** Of its access record, which holds its name. */
  id: string | number
  type: string | number
}

export interface Section {
  title?: string
  rows: readonly Row[]
  /** Shows the values in large figures. */
  large?: boolean
  when?: (values: Values) => unknown
  /** The name of the page that its title opens. */
  more?: string
}

/** A page about one device. The route's `meta.about` names the parameters that say which one. */
export interface DeviceTable {
  title?: string
  /** Shown where the cloud has no picture of the device. */
  image: string
  /** It has no connection of its own: another device speaks for it. */
  inner?: boolean
  /** The parameter that names a part of the device. It is empty when the page is about the whole device. */
  part?: string
  /** Values from the page that opened this one. They show until the reply comes, and where it has none. */
  told?: Values
  /** Added to its number in the key under which its picture is kept. */
  pictured?: string
  /** Is given the parameters that the route's `meta.about` names. */
  // oxlint-disable-next-line typescript/no-explicit-any -- each device goes by parameters of its own
  load(about: any, how: How): Promise<Values>
  /** The fields of the reply that have other names than usual (see below). */
  fields?: Partial<Record<keyof DeviceInfo, string>>
  /** Whether the state that it reports is a fault. */
  faulty?(values: Values): boolean
  /** Milliseconds until it is loaded again. They can depend on the reply. */
  every?: number | ((values: Values) => number | undefined)
  sections: readonly Section[]
  /** The name of the page that the device's name opens. */
  more?: string
  rename?: { save(device: DeviceInfo, devName: string): Promise<Done>; done: string }
  /** Its versions. Installers upgrade them on pages of this front end, all others on those of the phone. */
  firmware?: {
    /** Without rows only installers see this card. */
    rows?: readonly Row[]
    /** Of the card that installers see: a message key, where it isn't the usual one. */
    title?: (values: Values) => string | undefined
    /** Parameters for the firmware pages of this front end. Without it, installers use those of the phone, too. */
    upgrade?(values: Values): { moduleType: number; sn?: string; deviceType?: string | number; deviceName?: string }
  }
  /** Removes it from its plant. */
  remove?: {
    run(device: DeviceInfo): Promise<Done | void>
    when?: (values: Values) => unknown
    /** The question before, and the text afterwards: message keys. */
    ask?: string
    says?: string
    /** Called afterwards, in place of closing the page. */
    close?(): void
  }
  /** Whether the page offers help when the device is offline. */
  network?: (values: Values) => unknown
}

/** The name that was given last, and the number of its device. */
export const renamed = shallowRef({ device: '', name: '' })

const usual: Record<keyof DeviceInfo, string> = {
  name: 'deviceName',
  status: 'statusName',
  online: 'onlineStatus',
  heard: 'updateTime',
  picture: 'mainPicUrl',
  sn: 'sn',
  wsn: 'wsn',
  id: 'id',
  type: 'deviceType',
}

export function deviceOf(values: Values, fields: DeviceTable['fields'] = {}): DeviceInfo {
  const at = (name: keyof DeviceInfo) => values[fields[name] ?? usual[name]]
  const text = (name: keyof DeviceInfo) => String(at(name) ?? '')
  const online = Number(at('online')) === 1
  const last = text('status')
  // The state of an offline device is from before it went offline.
  const isSilent = !isEmpty(at('online')) && !online
  const status = !last || isSilent ? t(online ? 'status.online' : 'status.offline') : hasText(last) ? t(last) : last
  return {
    name: text('name'),
    status,
    online,
    heard: text('heard'),
    picture: text('picture'),
    sn: text('sn'),
    wsn: text('wsn'),
    id: at('id') ?? '',
    type: at('type') ?? '',
  }
}

export const isEmpty = (value: unknown) => value === undefined || value === null || value === ''

/** A row that shows only where the reply has its value. */
export const ifGiven = <Given extends Row>(row: Given): Given => ({
  ...row,
  when: (values: Values) => !isEmpty(values[row.key!]),
})

/** Pages of a device that has never been online are opened without a serial number, or with the text "null". */
export const isKnown = (number: string) => number !== '' && number !== 'null'

/** Whether the page is open in the installers' app. */
export const isInstallerApp = () => Number(getCurrentparam('appType')) === 2

export const isDemo = () => Boolean(Number(getCurrentparam('isDemo')))
