/*
 * Tables, status marks and chart series for the battery pages. A DeviceTable says how values are
 * loaded, how often, and which rows show them; the plain Row lists and basicSections hold the
 * details of a system, a unit or a pack. The system table loads its own values, while part has no
 * load, so whoever uses it has to supply one. Rows and marks are plain data with small functions
 * that get the loaded values, so nothing here keeps state between calls.
 */
import { CircleCheck, CircleOff, Flame, Snowflake, TriangleAlert } from '@lucide/vue'
import { t } from '../../../base/words.ts'
import type { ChartSeries } from '../../../components/charts/options.ts'
import type { Row } from '../../../components/displayTable.ts'
import { valueTrans } from '../../../components/format.ts'
import { batteryRow, limitRows, packRows, stateText } from '../../components/battery/values.ts'
import { type DeviceTable, ifGiven, isInstallerApp } from '../../components/device/device.ts'
import type { Mark } from '../../components/device/MarkBox.vue'
import image from '../../components/device/pictures/battery.svg'
import { batteryViewApi } from './requests.ts'

const mark = (field: string, icon: Mark['icon'], name: string, tone: Mark['tone']): Mark => ({
  icon,
  name,
  tone,
  // A missing or null field counts as 0 and hides the mark, as does the text '0'. Text that is no
  // number becomes NaN, which differs from 0, so the mark shows.
  when: (battery) => Number(battery[field] ?? 0) !== 0,
})
export const marks = [
  mark('alarmStatus', TriangleAlert, 'equipment.giveAnAlarm', 'bad'),
  mark('batteryHeating', Flame, 'battery.heating', 'warn'),
  mark('lowerTemperature', Snowflake, 'battery.cold', 'cold'),
]
/**
 * The status is compared as text, so 1 and '1' both mean online. A unit without onLineStatus gets
 * neither of the first two marks, instead of passing for offline.
 */
export const unitMarks: Mark[] = [
  { icon: CircleCheck, name: 'status.online', tone: 'good', when: ({ onLineStatus }) => `${onLineStatus}` === '1' },
  { icon: CircleOff, name: 'status.offline', when: ({ onLineStatus }) => `${onLineStatus}` === '0' },
  ...marks,
]

/** Shown without its sign, with "charging" or "discharging" behind the unit. */
const power: Row = {
  key: 'power',
  name: 'unit.power',
  unit: 'W',
  // The sign is read after valueTrans has scaled the value: -1.5 with kW becomes 1.5 with kW and
  // the discharge text. Zero, or a value that is no number, goes back as it is, since it has no
  // direction.
  format(watts, base) {
    const { value, unit } = valueTrans(watts, base)
    if (!Number(value)) return { value, unit }
    return { value: Math.abs(value), unit: `${unit} ${t(value > 0 ? 'runState.charge' : 'runState.discharge')}` }
  },
}

/** A battery has no connection of its own: its inverter speaks for it. */
const battery = { image, inner: true }

/** Whether the battery may be charged or discharged just now. Only installers see it. */
const mayFlow = (key: string, name: string): Row => ({
  key,
  name,
  // Number() takes the text '0' as no, which a plain truth test would not. Missing values become
  // NaN and also read as no.
  format: (allowed) => t(Number(allowed) ? 'yes' : 'no'),
  when: isInstallerApp,
})

export const system: DeviceTable = {
  ...battery,
  title: 'locals.btrSystem',
  // The answer is spread last, so its fields win over those of the address with the same name, and
  // the others stay available to the rows.
  load: async (about, how) => ({ ...about, ...(await batteryViewApi.systemInfo(about, how)) }),
  // Its number is its name, too.
  fields: { name: 'deviceSn', sn: 'deviceSn' },
  every: 10_000,
  sections: [
    {
      large: true,
      rows: [
        batteryRow('soc', 'battery.bmuSoc', '%'),
        { key: 'remainPower', name: 'battery.remainingBattery', unit: 'kWh', format: valueTrans },
        power,
        batteryRow('soh', 'battery.healthStatus', '%'),
      ],
    },
  ],
}

export const systemRows: Row[] = [
  batteryRow('totalEnergy', 'locals.totalKwh', 'kWh'),
  batteryRow('totalChgWh', 'equipment.accumulatedChargingCapacity', 'kWh'),
  batteryRow('totalDsgWh', 'equipment.accumulatedDischargeCapacity', 'kWh'),
  batteryRow('voltage', 'battery.bmuVoltage', 'V'),
  batteryRow('curr', 'battery.bmuCurrent', 'A'),
  ...packRows,
  mayFlow('chgCurrAllow', 'battery.mayCharge'),
  mayFlow('chgDisAllow', 'battery.mayDischarge'),
]

/** A unit, or one of its packs. */
export const part: Omit<DeviceTable, 'load'> = {
  ...battery,
  part: 'packSn',
  more: 'BatBasicDetail',
  every: 10_000,
  sections: [{ large: true, rows: [batteryRow('soc', 'battery.bmuSoc', '%'), ifGiven(power)] }],
}

/**
 * The voltage is under hvb here but under voltage in systemRows, so the two lists can't share that
 * row.
 */
export const unitRows: Row[] = [
  { key: 'bmsSt', name: 'locals.bmuStatus', format: (state) => stateText('bmsStatus', state) },
  batteryRow('hvb', 'unit.voltage', 'V'),
  batteryRow('curr', 'unit.current', 'A'),
  ...limitRows,
]

const version = (key: string, name: string) => ifGiven({ key, name })

/**
 * The same key has two meanings: version is the pack's own version in a pack, but the battery's in
 * a unit, where the packs' version comes as slaveVersion. Hence the different names for it.
 */
export const basicSections = (isPack: boolean): DeviceTable['sections'] =>
  isPack
    ? [
        {
          rows: [
            { key: 'packSn', label: 'Pack SN', copy: true },
            { key: 'bmuSn', label: 'BMU SN', copy: true },
          ],
        },
        { title: 'deviceDetail.versionList', rows: [{ key: 'version', name: 'battery.batteryFromVersion' }] },
      ]
    : [
        {
          rows: [
            { key: 'bmuSn', label: 'BMU SN', copy: true },
            { key: 'deviceType', name: 'equipment.list.device_type' },
            { key: 'batteryType', name: 'battery.batteryType' },
            { key: 'packNumber', name: 'battery.packNum' },
            { key: 'accessTime', name: 'deviceDetail.accessTime' },
          ],
        },
        {
          title: 'deviceDetail.versionList',
          rows: [
            version('version', 'battery.batteryVersion'),
            version('modelVersion', 'locals.comModuleVersion'),
            version('hmiVersion', 'locals.hmiVersion'),
            version('slaveVersion', 'battery.batteryFromVersion'),
            version('optimizerVersion', 'battery.batteryOptimizerVersion'),
          ],
        },
      ]

const ofDay: ChartSeries[] = [
  { keyName: 'batPower1', name: 'hcSec.batteryPower', unit: 'W', selfColor: 'var(--battery)', area: true },
  { keyName: 'batterySoc', name: 'hcSec.batterySoc', unit: '%', selfColor: 'var(--charge)', decimals: 1 },
]
/**
 * Charge and discharge are two amounts of energy here, whereas ofDay has one curve of power in
 * watts beside the state of charge.
 */
const ofPeriod: ChartSeries[] = [
  { keyName: 'charge', name: 'unit.charge', unit: 'kWh', selfColor: 'var(--battery)' },
  { keyName: 'discharge', name: 'unit.discharge', unit: 'kWh', selfColor: 'var(--grid)' },
]
/**
 * Dimension 1 gives the curves of a day, 2 and above the amounts of a longer period. A missing
 * dimension also falls to the day.
 */
export const seriesOf = ({ dimension }: { dimension: number }) => (dimension > 1 ? ofPeriod : ofDay)
