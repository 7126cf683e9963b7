/*
 * Describes what the heat pump pages show: status marks, tiles that lead to other pages, and three
 * tables of values. The small makers `value`, `efficiency` and `run` build rows and marks that
 * take their data from the record a table loads. `detail` and `realtime` share `live`, which loads
 * the real-time data and says how often to do so again, while `basic` loads a record of its own
 * and adds renaming and firmware. The names in `go` and `more` are route names from routes.ts.
 */
import {
  CalendarClock,
  Flame,
  FlameKindling,
  Heater,
  Repeat,
  SlidersHorizontal,
  Snowflake,
  ThermometerSun,
  Timer,
  TriangleAlert,
  VolumeX,
} from '@lucide/vue'
import type { Row, Values } from '../../../components/displayTable.ts'
import { valueTrans } from '../../../components/format.ts'
import { type DeviceTable, isInstallerApp } from '../../components/device/device.ts'
import type { Mark } from '../../components/device/MarkBox.vue'
import type { Tile } from '../../components/device/tiles.ts'
import image from '../../components/device/pictures/heatPump.svg'
import { updDevName } from '../../components/device/requests.ts'
import { heatPumpApi } from './requests.ts'

/**
 * `name` is only the last part of the text's key: 'realTimeTemp' becomes
 * 'heatPumpDetail.realTimeTemp'.
 */
const value = (key: string, name: string, unit = ''): Row => ({
  key,
  name: `heatPumpDetail.${name}`,
  unit,
  format: valueTrans,
})
/** A pump that is off tells 0, which is no efficiency: it shows as a dash. */
const efficiency = (key: string, name: string): Row => ({
  ...value(key, name),
  // A missing value becomes NaN and '0' becomes 0, and both end as an empty text; 3.2 goes on to
  // `valueTrans`, of whose result only the value is kept.
  format: (cop) => (Number(cop) && valueTrans(cop).value) || '',
})

/**
 * The defaults suit heating: modes 2, 3 and 4 share the same name and tone and differ by icon
 * alone, so only mode 1 has to pass its own.
 */
const run = (mode: number, icon: Mark['icon'], name = 'heating', tone: Mark['tone'] = 'warn'): Mark => ({
  icon,
  name: `heatPumpDetail.${name}`,
  tone,
  // Takes the mode as a number or as text. A missing mode is NaN and equals none, so at most one
  // of the four run marks applies.
  when: (pump) => Number(pump.currentRunMode) === mode,
})
/**
 * The flags may come as text, and the conversion matters: '0' by itself would count as true, while
 * Number('0') is 0. A missing flag gives NaN, which hides the mark as well.
 */
export const marks: Mark[] = [
  { icon: CalendarClock, name: 'smartSchedule.dispatch', tone: 'good', when: (pump) => Number(pump.scheduleFlag) },
  run(1, Snowflake, 'colding', 'cold'),
  run(2, Flame),
  run(3, ThermometerSun),
  run(4, FlameKindling),
  { icon: Heater, name: 'heatPumpDetail.externalHeat', tone: 'warn', when: (pump) => Number(pump.extHeatSourceLabel) },
  { icon: VolumeX, name: 'heatPumpDetail.timedMute', when: (pump) => Number(pump.silentLabel) },
  { icon: TriangleAlert, name: 'equipment.giveAnAlarm', tone: 'bad', when: (pump) => Number(pump.alarmStatus) },
]
/** Whether the pump is off, as far as the cloud knows. */
export const rests = ({ switchFlag }: Values) => switchFlag !== undefined && Number(switchFlag) === 0

/**
 * The parameters tile depends on `isInstallerApp`, handed over as a function so that it is asked
 * when the tiles are shown, not when this module loads.
 */
export const tiles: Tile[] = [
  { code: 'LOOP', name: 'heatPumpDetail.loopSetting', icon: Repeat, go: 'LoopSetting' },
  { code: 'TIMER', name: 'heatPumpDetail.timingSettings', icon: Timer, go: 'TimingSettings' },
  {
    code: 'PARAMETERS',
    name: 'equipment.parameterSettings',
    icon: SlidersHorizontal,
    go: 'HeatPumpParamMenu',
    when: isInstallerApp,
  },
]

/**
 * The interval is in milliseconds and rounded to the nearest step: 20 seconds give 3 steps, so
 * 18000. Less than 3 seconds rounds to 0, and a missing value gives NaN; both turn into undefined,
 * so there is no interval at all.
 */
const live: Pick<DeviceTable, 'image' | 'load' | 'fields' | 'every'> = {
  image,
  // The `!` only satisfies the type check, so the page has to be opened with a `deviceSn`.
  load: ({ deviceSn }, how) => heatPumpApi.realTimeData({ deviceSn: deviceSn! }, how),
  fields: { name: 'devName', sn: 'deviceSn', heard: 'uploadTimeValue' },
  // In steps of six seconds.
  every: ({ refreshSeconds }: Values) => Math.round(refreshSeconds / 6) * 6000 || undefined,
}

/**
 * Its four rows appear again in `realtime` with the same keys, names and units, so a change to one
 * of them belongs in both tables.
 */
export const detail: DeviceTable = {
  ...live,
  more: 'HeatPumpBasicDetail',
  sections: [
    {
      title: 'deviceDetail.realTimeData',
      more: 'HeatPumpRealtimeDetail',
      large: true,
      rows: [
        value('consumePower', 'realTimePowerConsumption', 'kW'),
        value('currentOutputPower', 'realTimeOutputPower', 'kW'),
        value('todayElecConsumption', 'dailyElectricity', 'kWh'),
        efficiency('currentCOP', 'realTimeEfficiency'),
      ],
    },
  ],
  network: () => true,
}

/**
 * Rows with a name but no key have no value and head the rows below them, so the order of the list
 * matters. Only the current efficiency treats 0 as no value; the daily and total ones are plain
 * values.
 */
export const realtime: DeviceTable = {
  ...live,
  sections: [
    {
      title: 'deviceDetail.briefInfo',
      rows: [
        { key: 'uploadTimeValue', name: 'EVChange.updateTime' },
        { name: 'unit.temp' },
        value('envirTmp', 'realTimeTemp', '°C'),
        value('hotWaterTankTmp', 'realTimeHotWaterTemp', '°C'),
        value('outWaterTmp', 'realTimeEffluentTemp', '°C'),
        value('backWaterTmp', 'realTimeReturnWaterTemp', '°C'),
        { name: 'unit.power' },
        value('consumePower', 'realTimePowerConsumption', 'kW'),
        value('currentOutputPower', 'realTimeOutputPower', 'kW'),
        { name: 'buPage.energe' },
        value('todayElecConsumption', 'dailyElectricity', 'kWh'),
        value('todayHeatConsumption', 'dailyHeatingElectricity', 'kWh'),
        value('todayColdConsumption', 'dailyCoolingElectricity', 'kWh'),
        value('todayWaterConsumption', 'dailyHotWater', 'kWh'),
        value('todayHeatQty', 'dailyHeatOutput', 'kWh'),
        value('todayColdQty', 'dailyColdOutput', 'kWh'),
        value('todayHeatWaterQty', 'dailyOutputHotWater', 'kWh'),
        value('totalElecConsumption', 'totalPower', 'kWh'),
        value('totalHeatConsumption', 'totalHeatingElectricity', 'kWh'),
        value('totalColdConsumption', 'totalCoolingPower', 'kWh'),
        value('totalWaterConsumption', 'totalDomesticHotWater', 'kWh'),
        value('totalHeatQty', 'totalHeatOutput', 'kWh'),
        value('totalColdQty', 'totalCoolingOutput', 'kWh'),
        value('totalHeatWaterQty', 'totalOutputHotWater', 'kWh'),
        { name: 'heatPumpDetail.efficiency', tip: 'heatPumpDetail.outputPowerTagInfo' },
        efficiency('currentCOP', 'realTimeEfficiency'),
        value('todayHeatCOP', 'dailyHeatingEfficiency'),
        value('todayColdCOP', 'dailyCoolingEfficiency'),
        value('todayHeatWaterCOP', 'dailyWaterEfficiency'),
        value('totalHeatCOP', 'totalHeatingEfficiency'),
        value('totalColdCOP', 'totalCoolingEfficiency'),
        value('totalHeatWaterCOP', 'totalWaterEfficiency'),
      ],
    },
  ],
}

/**
 * Has no `every`, since it doesn't build on `live`. Its `fields` also name the access record as
 * `id`, which renaming needs.
 */
export const basic: DeviceTable = {
  title: 'deviceDetail.basicInformation',
  image,
  load: ({ deviceSn }, how) => heatPumpApi.basicInfo({ deviceSn: deviceSn! }, how),
  fields: { name: 'devName', sn: 'deviceSn', id: 'devAccessId', type: 'pumpType' },
  rename: {
    // What is `wsn` here is sent as `wifiSn`, together with the pump's own `sn`.
    save: ({ sn, wsn, id }, devName) => updDevName({ wifiSn: wsn, sn, devName, id }),
    done: 'operateMessage.info5',
  },
  sections: [
    {
      rows: [
        { key: 'deviceSn', name: 'deviceDetail.sn', bold: true, copy: true },
        { key: 'pumpTypeName', name: 'deviceDetail.deviceModel' },
        { key: 'wsn', name: 'deviceDetail.regNo', copy: true },
        { key: 'accessTime', name: 'deviceDetail.accessTime' },
      ],
    },
  ],
  firmware: {
    rows: [
      { key: 'internalVer', name: 'heatPumpDetail.internalVersion' },
      { key: 'moduleVersion', name: 'heatPumpDetail.moduleVersion' },
    ],
    // The module type is the same for every pump and doesn't depend on the loaded record.
    upgrade: () => ({ moduleType: 9 }),
  },
}
