import { hasText, t } from '../../../base/words.ts'
import type { Row, Values } from '../../../components/displayTable.ts'
import { getCurrentparam } from '../../shell/address.ts'
import type { How } from '../../shell/calls.ts'
import type { Done } from './requests.ts'

/** What is known of every device, whatever its reply calls it. */
export interface Device {
  name: string
  /** In words. */
  status: string
  online: boolean
  /** When it was last heard, as text. */
  heard: string
  picture: string
  sn: string
  /** The registration number of its dongle. */
  wsn: string
  /** Its access record, under which its name is kept. */
  id: string | number
  type: string | number
}

export interface Section {
  title?: string
  rows: readonly Row[]
  /** Its values are what people come for. */
  large?: boolean
  when?: (values: Values) => unknown
  /** The page that tells more. */
  more?: string
}

/** A page about one device. The route's `meta.about` names the parameters that say which one. */
export interface DeviceTable {
  title?: string
  /** Shown until the device has sent a picture of its own. */
  image: string
  /** It speaks through another device, and has no connection of its own. */
  inner?: boolean
  /** The one of `about` that is empty where the page isn't about a part of the device, but the whole. */
  part?: string
  /** What the page that opened this one has told of it: it shows until there is a reply, and where that says nothing. */
  told?: Values
  /** What follows its number where the phone keeps its own picture. */
  pictured?: string
  /** Gets what the route's `about` names, as a call of `requests.ts` takes it. */
  // oxlint-disable-next-line typescript/no-explicit-any -- each device goes by parameters of its own
  load(about: any, how: How): Promise<Values>
  /** Where the reply keeps what every device has, as far as that isn't the usual place. */
  fields?: Partial<Record<keyof Device, string>>
  /** Milliseconds between two loads while the page is in front; the reply can tell them. */
  every?: number | ((values: Values) => number | undefined)
  sections: readonly Section[]
  /** The page that the device's name leads to. */
  more?: string
  rename?: { save(device: Device, devName: string): Promise<Done>; done: string }
  /** What is installed on it. Installers upgrade on our own pages, all others on the phone's. */
  firmware?: {
    /** Without them only installers can upgrade it. */
    rows?: readonly Row[]
    /** Of the row that leads to our own pages, where it has one of its own. */
    title?: (values: Values) => string | undefined
    /** What the firmware pages are to know, as far as it isn't the device itself. Without it installers, too, upgrade it on the phone's. */
    upgrade?(values: Values): { moduleType: number; sn?: string; deviceType?: string | number; deviceName?: string }
  }
  /** Takes it out of its plant, where that is offered. */
  remove?: {
    run(device: Device): Promise<Done | void>
    when?: (values: Values) => unknown
    /** What is asked before, and said after: message keys. */
    ask?: string
    says?: string
    /** What the phone is told then, if not to close the page. */
    close?(): void
  }
  /** Whether help with the network is offered. */
  network?: (values: Values) => unknown
}

const usual: Record<keyof Device, string> = {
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

export function deviceOf(values: Values, fields: DeviceTable['fields'] = {}): Device {
  const at = (name: keyof Device) => values[fields[name] ?? usual[name]]
  const text = (name: keyof Device) => String(at(name) ?? '')
  const online = Number(at('online')) === 1
  const last = text('status')
  // What it was at when it was last heard says nothing of now.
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

/** A row for what only some devices have. */
export const ifGiven = <Given extends Row>(row: Given): Given => ({
  ...row,
  when: (values: Values) => !isEmpty(values[row.key!]),
})

/** Pages of a device that isn't there yet are opened without its number, or with the text "null". */
export const isKnown = (number: string) => number !== '' && number !== 'null'

/** The installers' app brings firmware pages of its own. */
export const isInstallerApp = () => Number(getCurrentparam('appType')) === 2

export const isDemo = () => Boolean(Number(getCurrentparam('isDemo')))
