import type { Component } from 'vue'
import { BellRing, Cable, Clock, Coins, TriangleAlert, UtilityPole } from '@lucide/vue'
import { t } from '../../../base/words.ts'
import { timeOf } from '../../../components/charts/points.ts'
import { type Named, named, type OptionItem } from '../../../components/names.ts'
import type { SceneAction, SceneTrigger } from './requests.ts'

/*
 * What scenes can wait for and do. Lists, the settings of an item and the words that sum it up are made from here: a
 * further condition or action is one more row.
 */

/** A condition or an action of a scene. */
export type Item = SceneTrigger | SceneAction

export type Values = Record<string, unknown>

export interface Field extends Named {
  /** Where the value stands in the item. */
  key: string
  type?: 'picker' | 'number' | 'timePicker' | 'text'
  options?: readonly OptionItem[] | ((values: Values, item: Item) => readonly OptionItem[])
  /** The cloud has the options for each device. */
  dictionary?: 'status' | 'workMode'
  unit?: string | ((values: Values) => string)
  range?: readonly [least: number, most: number]
  /** The earliest and the latest time that can be chosen. */
  min?: (values: Values) => string
  max?: (values: Values) => string
  start?: number | string
  /** The word before the value in the item's summary, '' for none. Without it the summary leaves the value out. */
  after?: string
  /** The value's text in the summary, where it differs from that of the option. */
  tell?: (value: unknown, values: Values) => string
}

export interface Kind extends Named {
  code?: number | string
  note?: string
  /** Its name in the summary, if that is another one. */
  title?: string
  /** Whether the item can become this kind. Kinds that are never offered only occur in scenes from the cloud. */
  offered?: (item: Item) => boolean
  fields?: Field[]
  /** The fields in the summary, if they aren't the same. */
  told?: Field[]
  /** Further values to send; null is replaced by what the page has found out. */
  along?: Values
}

type More<Of> = Partial<Of>
const kind = (code: Kind['code'], name: string, fields: Field[], more?: More<Kind>): Kind => ({
  code,
  name,
  fields,
  ...more,
})
const field = (key: string, name: string, more: More<Field>): Field => ({ key, name, ...more })
const choice = (key: string, name: string, options: readonly OptionItem[], more?: More<Field>) =>
  field(key, name, { type: 'picker', options, start: options[0]?.value, ...more })

/** Which devices can do it: those with a battery, newer chargers, none. */
const stores = { offered: ({ deviceList }: Item) => `${deviceList?.[0]?.storageFlag}` !== '0' }
const newer = { offered: ({ deviceList }: Item) => `${deviceList?.[0]?.pileGen}` !== '1' }
const none = { offered: () => false }

/** Only in scenes from the cloud: it is shown, but can't be changed. */
const cloudOnly = (code: Kind['code'], name: string, ...told: Field[]): Kind => ({ code, name, told, ...none })

const soc = [
  field('batSoc', 'intelligent.socPercent', { unit: '%', range: [10, 100], after: 'intelligent.socPercent' }),
]
const workMode: Field = { key: 'workMode', dictionary: 'workMode', after: 'runState.workStatus' }
const power = (code: number, sign: string, unit: string, more?: More<Kind>): Kind => ({
  code,
  get label() {
    return `${t('unit.power')} ${sign}`
  },
  fields: [field('outputPower', 'unit.power', { unit, after: '' })],
  ...more,
})

/** All values of a price condition are sent, whichever were asked for. */
const price = { currency: null, periodStart: '', periodEnd: '', maxDuration: 2, priceThreshold: 0 }
/** A price is compared with a limit (1), or with the other prices of a period (2). */
const byPrice = (priceTriggerType: 1 | 2, along?: Values): More<Kind> => ({
  title: 'menus.eprice',
  offered: (item) => 'condition' in item && Number(item.condition?.priceTriggerType) === priceTriggerType,
  along: { ...price, priceTriggerType, ...along },
})
const bases = named([1, 'intelligent.buyingPrice'], [2, 'intelligent.sellingPrice'])
const limit = [
  choice('priceType', 'intelligent.base', bases, { after: 'intelligent.base' }),
  field('priceThreshold', 'menus.eprice', {
    unit: ({ currency }) => `${currency ?? ''}`,
    range: [-9999, 9999],
    after: 'menus.eprice',
  }),
]

const hours = (count: unknown) => `${count}${t('intelligent.hour')}`
/** How many whole hours a period has, at least one. */
const wholeHours = ({ periodStart, periodEnd }: Values) =>
  Math.max(1, Math.floor((timeOf(`${periodEnd}`) - timeOf(`${periodStart}`)) / 3_600_000))
const moved = (time: unknown, by: number) => {
  const [hour, minute] = `${time}`.split(':')
  return `${String(Math.max(0, Number(hour) + by)).padStart(2, '0')}:${minute}`
}
const period = [
  field('periodStart', 'startTime', {
    type: 'timePicker',
    start: '00:00',
    max: ({ periodEnd }) => moved(periodEnd, -1),
  }),
  field('periodEnd', 'endTime', {
    type: 'timePicker',
    start: '24:00',
    min: ({ periodStart }) => moved(periodStart, 1),
    max: () => '24:00',
  }),
  field('maxDuration', 'intelligent.maxDuration', {
    type: 'picker',
    options: (values) => Array.from({ length: wholeHours(values) }, (_, n) => ({ value: n + 1, label: hours(n + 1) })),
    start: 2,
  }),
]
const inPeriod = (note: string, priceType: number): More<Kind> => ({
  ...byPrice(2, { priceType }),
  note,
  told: [
    { key: 'maxDuration', after: 'intelligent.maxDuration', tell: hours },
    { key: 'periodStart', after: 'buEprice.times', tell: (start, { periodEnd }) => [start, periodEnd].join('-') },
  ],
})
/** Shortens the duration where the period has become too short for it. */
export const fitted = (values: Values): Values =>
  Number(values.maxDuration) > wholeHours(values) ? { ...values, maxDuration: 1 } : values

/** Minutes from the event that a warning is about. */
const befores = named(
  [0, 'intelligent.closeTime'],
  [-30, 'intelligent.before05'],
  [-60, 'intelligent.before1'],
  [-180, 'intelligent.before2'],
  [-360, 'intelligent.before3'],
  [-720, 'intelligent.before4'],
  [-1440, 'intelligent.before5'],
)
const startFrom = (options: typeof befores) =>
  choice('planTime', 'intelligent.startFrom', options, {
    after: '',
    tell: (minutes) =>
      Number(minutes) ? t('intelligent.startBefore', { hour: -Number(minutes) / 60 }) : t('intelligent.closeTime'),
  })
const disaster = [
  kind(undefined, 'intelligent.disasterWarning', [
    field('location', 'intelligent.position', { type: 'text' }),
    startFrom(befores),
  ]),
]

/** A source of conditions or actions, and the pages on which one of them is made. */
export interface Source {
  key: string
  name: string
  note?: string
  icon: Component
  /** Edits it; without one it comes with scenes that the cloud made. */
  page?: string
  /** The first page of a new one, if that is another one. */
  first?: string
}

const source = (key: string, name: string, note: string, icon: Component, page?: string, first?: string): Source => ({
  key,
  name,
  icon,
  page,
  first,
  note: note && `intelligent.${note}`,
})
const ofDevice = ['IntelligentSceneDeviceConfig', 'IntelligentSceneDevice'] as const
const normal = 'IntelligentSceneNormal'

/** What a scene can wait for, as far as the site has it. */
export const triggers = [
  source('TARIFF', 'menus.eprice', 'epriceDesc', Coins, 'IntelligentSceneEpriceDetail', 'IntelligentSceneEprice'),
  source('PLANT', 'messageInformation.plant', 'plantDesc', UtilityPole, 'IntelligentScenePlant'),
  source('DEVICE', 'messageInformation.device', 'deviceDesc', Cable, ...ofDevice),
  source('TIME', 'adapterBoxDetails.timing', 'timeDesc', Clock, normal),
  source('BLACKOUT_WARNING', 'intelligent.powerOutageWarning', 'stopPowerDesc', TriangleAlert, normal),
  source('DISASTER_WARNING_JP', 'intelligent.disasterWarning', 'disasterDesc', BellRing, normal),
  source('DISASTER_WARNING_US', 'intelligent.disasterWarning', 'disasterDesc', BellRing, normal),
  source('DEPT', 'intelligent.dyElecName', '', Coins),
]

/** What a scene can act on. */
export const targets = [source('DEVICE', 'feedback.device', '', Cable, ...ofDevice)]

const inverterStates = named(
  [1, 'runState.standby'],
  [2, 'intelligent.hibernate'],
  [3, 'runState.breakdown'],
  [4, 'siteLiveData.offLine'],
)
/** Only inverters with a battery can hibernate. */
const statesOf = (_: Values, item: Item) =>
  stores.offered(item) ? inverterStates : inverterStates.filter(({ value }) => value !== 2)
const state = (key: string, options: Field['options'], after: string) =>
  kind(7, 'intelligent.deviceStatus', [
    field(key, 'intelligent.status', { type: 'picker', options, dictionary: 'status', start: 1, after }),
  ])

/** By the kind of trigger, or the category of the device. */
export const conditions: Record<string, Kind[]> = {
  2: [
    state('invStatus', statesOf, 'intelligent.inverterStatus'),
    kind(8, 'intelligent.socHigher', soc, stores),
    kind(9, 'intelligent.socLower', soc, stores),
    cloudOnly(10, 'intelligent.batLowTemp'),
    cloudOnly(11, 'intelligent.batHighTemp'),
    cloudOnly(12, 'runState.workStatus', workMode),
    power(15, '>', 'kW', none),
    power(16, '<', 'kW', none),
  ],
  3: [
    state('pileStatus', [], 'intelligent.pileStatus'),
    kind(19, 'EVChange.chargingPower', [
      field('totalChargePower', 'intelligent.paramsSet', {
        unit: 'kW',
        range: [0, 999],
        after: 'EVChange.chargingPower',
      }),
    ]),
    cloudOnly(12, 'runState.workStatus', workMode),
    cloudOnly(13, 'intelligent.chargeCurrentBigger', { key: 'chargeCurrent', after: 'intelligent.paramsSet' }),
  ],
  TARIFF: [
    kind(3, 'intelligent.elecPriceHigher', limit, byPrice(1)),
    kind(4, 'intelligent.elecPriceLower', limit, byPrice(1)),
    kind(5, 'intelligent.atHighElecPrice', period, inPeriod('intelligent.atHighElecPriceDesc', 2)),
    kind(6, 'intelligent.atLowElecPrice', period, inPeriod('intelligent.atLowElecPriceDesc', 1)),
  ],
  PLANT: [power(15, '>', 'W'), power(16, '<', 'W')],
  TIME: [
    kind(
      14,
      'EVChange.makeAnAppointment',
      [field('reserveTime', 'time', { type: 'timePicker', start: '00:00', after: 'intelligent.yyTime' })],
      { title: 'adapterBoxDetails.timing' },
    ),
  ],
  BLACKOUT_WARNING: [
    kind(undefined, 'intelligent.powerOutageWarning', [
      field('areaId', 'intelligent.position', { type: 'picker' }),
      startFrom(befores.filter(({ value }) => value === 0 || value <= -360)),
    ]),
  ],
  DISASTER_WARNING_JP: disaster,
  DISASTER_WARNING_US: disaster,
}

const onOff = (key: string, on: number, off: number) =>
  choice(key, 'adapterBoxDetails.switch', named([on, 'deviceDetail.open'], [off, 'deviceDetail.close']), { after: '' })
const switched = kind('SYSTEM_SWITCH', 'adapterBoxDetails.switch', [onOff('systemSwitch', 1, 0)])

const share: Field = {
  key: 'activePower',
  name: 'intelligent.paramsSet',
  unit: ({ activePowerDataType }) => (Number(activePowerDataType) === 2 ? 'kW' : '%'),
  range: [0, 100],
  after: 'intelligent.paramsSet',
}

/** A value above the range stands for the maximum power. */
const strength = (name: string) =>
  field('chargerPower', name, {
    unit: 'kW',
    range: [0, 100],
    after: 'intelligent.cfPower',
    tell: (power) => (Number(power) > 100 ? t('intelligent.maxPower') : `${power}kW`),
  })
const target = (name: string, after: string) => field('targetSoc', name, { unit: '%', range: [10, 100], after })
/** Scenes that the cloud made can aim at an amount of energy. */
const energy: Field = { key: 'targetEnergy', unit: 'kWh', after: 'intelligent.cfNum' }
/** The summary names the aim first, then the power. */
const aimed = (code: string, name: string, power: Field, aim: Field) => [
  kind(`${code}_PCT`, name, [power, aim], { title: `${name}PCT`, told: [aim, power], ...stores }),
  cloudOnly(`${code}_NUM`, `${name}NUM`, energy, power),
]

const modes = named(
  [1, 'management.selfuse'],
  [2, 'intelligent.sellElecFirst'],
  [3, 'intelligent.standby'],
  [4, 'management.peakShaving'],
  [5, 'systemType.tou'],
  [6, 'config.manual'],
)

export const actions: Record<string, Kind[]> = {
  2: [
    switched,
    kind(
      'POWER_CTRL',
      'intelligent.outMaxPower',
      [choice('activePowerDataType', 'intelligent.paramsType', named([1, 'intelligent.byPercent'])), share],
      {
        told: [
          { key: 'activePowerDataType', options: named([1, 'intelligent.pct'], [2, 'intelligent.num']), after: '' },
          share,
        ],
      },
    ),
    kind('POWER_CTRL_ZERO', 'intelligent.toZero', [onOff('exportControl', 0, 60000)]),
    ...aimed(
      'BMS_CHARGE',
      'intelligent.deviceCharge',
      strength('tou.chargePower'),
      target('intelligent.chargeTo', 'intelligent.cfPecent'),
    ),
    ...aimed(
      'BMS_DISCHARGE',
      'intelligent.deviceDischarge',
      strength('tou.dischargePower'),
      target('intelligent.dischargeTo', 'intelligent.cfNum'),
    ),
    kind(
      'WORK_MODE',
      'intelligent.deviceWorkMode',
      [choice('workMode', 'runState.workStatus', modes, { dictionary: 'workMode', after: '' })],
      { title: 'runState.workStatus', ...stores },
    ),
  ],
  3: [
    switched,
    kind(
      'PILE_CHARGING',
      'intelligent.deviceWorkCurrent',
      [field('chargingCurrent', 'unit.current', { unit: 'A', range: [6, 48], after: 'intelligent.currentNum' })],
      newer,
    ),
    cloudOnly('WORK_MODE', 'runState.workStatus', { ...workMode, after: '' }),
  ],
}
