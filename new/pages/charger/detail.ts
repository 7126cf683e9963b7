/*
 * Describes the charger's first and basic pages and the tiles on the first. Both tables share one
 * load, which adds to the charger's facts the state that stateOf finds; the status and the fault
 * check then rely on that added field. The tiles depend on the registers instead, read through the
 * function given to tilesOf, and so can change once the charger has answered.
 */
import { CalendarClock, Gauge, SlidersHorizontal, Zap } from '@lucide/vue'
import { pile } from '../../../accessories/charger/facts.ts'
import { isFirstPile, secondPiles } from '../../../accessories/charger/orders.ts'
import { t } from '../../../base/words.ts'
import type { Values } from '../../../components/displayTable.ts'
import { valueTrans } from '../../../components/format.ts'
import type { Words } from '../../../device/places.ts'
import { knownOf, knows } from '../../../device/registers.ts'
import { type DeviceTable, ifGiven } from '../../components/device/device.ts'
import image from '../../components/device/pictures/charger.svg'
import type { Tile } from '../../components/device/tiles.ts'
import { canHurry, isFirst, isOperated } from './controls.ts'
import { evChangeDetail } from './requests.ts'

/**
 * The states of a charger. Which number stands for which is only guessed, and differs between the generations. Where the
 * deployment's settings don't confirm it, none is told.
 */
const states =
  `available prepare charge end fault notAvailable makeAnAppointment vehicleEndPause pileEndPause startDelay chargingPause
  stopInProgress`.split(/\s+/)
/**
 * A state's position in the list is its own number. The settings either confirm these numbers as
 * they are, or give another for each: with { 2: 7 } a deviceState of 7 is found at position 2,
 * which is charge. Both sides are compared as text, so '7' matches as well. Inserting a state in
 * the list would shift all those after it.
 */
export function stateOf({ deviceState, pileType }: Values) {
  const known = knownOf(isFirstPile({ pileType }) ? 'homeState' : 'evTwoState')
  const isTold = (own: number) => knows(known, own) && `${known === true ? own : known[own]}` === `${deviceState}`
  const state = states.find((_, own) => isTold(own))
  return state && `EVChange.${state}`
}

const charger: Pick<DeviceTable, 'image' | 'load' | 'fields' | 'faulty'> = {
  image,
  async load({ deviceSn, wifiSn }, how) {
    const found = await evChangeDetail.getChargerInfo({ deviceSn }, how)
    // Nobody tells whether there is a newer version.
    const versionTitle = t('deviceDetail.checkUpdate')
    // If nothing was found, that is returned as it is, not an object that looks like a charger.
    // The numbers from the address are spread after the answer and win over it.
    return found && { ...found, deviceSn, wifiSn, versionTitle, state: stateOf(found) ?? '--' }
  },
  fields: {
    name: 'devName',
    status: 'state',
    online: 'onLineStatus',
    picture: 'thumbnailPicUrl',
    sn: 'deviceSn',
    wsn: 'wifiSn',
    type: 'pileType',
  },
  // Compares with the key that stateOf returns, not with its translation. An untold state is '--'
  // and so never counts as a fault.
  faulty: ({ state }) => state === 'EVChange.fault',
}

export const detail: DeviceTable = {
  ...charger,
  more: 'ChargerBasicDetail',
  // The charger's own interval in milliseconds, 30 seconds giving 30000. Intervals of 2 seconds or
  // less, or none, give undefined.
  every: ({ reportInterval }) => (reportInterval > 2 ? reportInterval * 1000 : undefined),
  sections: [
    {
      title: 'meterDetails.realTimeInformation',
      large: true,
      rows: [
        { key: 'chargingPower', name: 'EVChange.chargingPower', unit: 'W', format: valueTrans },
        { key: 'todayCharge', name: 'EVChange.todayChargingCapacit', unit: 'kWh', format: valueTrans },
      ],
    },
    {
      rows: [
        ifGiven({
          key: 'reportInterval',
          name: 'deviceDetail.timeInterval',
          // Minutes with at most two decimals: 100 seconds give 1.67, and 60 give 1, as Number()
          // drops the zeros that toFixed adds.
          format: (seconds) => ({ value: Number((seconds / 60).toFixed(2)), unit: 'min' }),
        }),
      ],
    },
  ],
  network: () => true,
}

export const basic: DeviceTable = {
  ...charger,
  title: 'station_information.basicInformation',
  sections: [
    {
      rows: [
        { key: 'deviceSn', name: 'deviceDetail.sn', copy: true },
        { key: 'pileTypeName', name: 'meterDetails.deviceModel' },
        { key: 'wifiSn', name: 'deviceDetail.regNo', copy: true },
        { key: 'iccid', label: 'ICCID', copy: true, when: ({ needIccid }) => needIccid },
        { key: 'accessTime', name: 'deviceDetail.accessTime' },
      ],
    },
  ],
  firmware: {
    rows: [
      { key: 'managerBootVer', name: 'deviceDetail.ARMVersion' },
      { key: 'moduleVersion', name: 'EVChange.moduleVersion' },
      { key: 'lcdVersion', name: 'EVChange.LCDScreenVersion', when: ({ typeScreen }) => typeScreen !== false },
    ],
    upgrade: ({ pileTypeName }) => ({ moduleType: 2, deviceName: pileTypeName }),
  },
}

/** The tiles of the charger's first page. They depend on its kind and on its registers. */
export function tilesOf(at: Words, openSettings: Tile['go']): Tile[] {
  const settings = { code: 'REMOTE', name: 'meterDetails.remoteSettings', icon: SlidersHorizontal, go: openSettings }
  const isSecond = secondPiles.includes(at(pile)!)
  // An undefined kind means no answer yet, which differs from a kind that is not known here, such
  // as 7: the latter gets the settings alone.
  const isAsked = at(pile) !== undefined
  // The others have their places already before it has answered: the settings don't move when they come.
  if (isAsked && (!(isFirst(at) || isSecond) || isOperated(at))) return [settings]
  return [
    settings,
    {
      code: 'RESERVATION',
      name: 'EVChange.reservationSetup',
      icon: CalendarClock,
      go: isFirst(at) ? 'Evsetg1' : 'Reservation',
      // The first generation needs no register for this; the second offers reservations only while
      // register 56 holds 1 or 2. Before an answer neither holds, and the tile stays hidden.
      when: () => isFirst(at) || [1, 2].includes(at(56)!),
    },
    { code: 'BOOST', name: 'EVChange.fastCharging', icon: Zap, go: 'BoostSetting', when: () => canHurry(at) },
    { code: 'GEAR', name: 'EVChange.gearSetting', icon: Gauge, go: 'Gear', when: () => isSecond },
  ]
}
