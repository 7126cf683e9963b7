import { getObjMap } from './names.ts'

/** Options from values and message keys, in the order in which they are offered. */
const named = <Value extends string | number>(...rows: [Value, string][]) =>
  rows.map(([value, name]) => ({ value, name }))
const labelled = <Value extends string | number>(...rows: [Value, string][]) =>
  rows.map(([value, label]) => ({ value, label }))
const counted = (...names: string[]) => names.map((name, index) => ({ value: index + 1, name }))

export const temperatureUnits = [
  { value: 1, unit: '℃' },
  { value: 2, unit: '℉' },
]

export const weekdayOptions = counted(
  'config.monday',
  'config.tuesday',
  'config.wednesday',
  'config.thursday',
  'config.friday',
  'config.saturday',
  'config.sunday',
)

export const monthOptions = counted(
  'january',
  'february',
  'march',
  'april',
  'may',
  'june',
  'july',
  'august',
  'september',
  'october',
  'november',
  'december',
)

export const touWorkModes = named(
  [160, 'runState.selfUse'],
  [161, 'runState.allowCharge'],
  [164, 'runState.peakShaving'],
  [163, 'runState.batteryMaintenance'],
  [162, 'runState.maximizingDischargeToTheGrid'],
)
export const touWorkModeMap = getObjMap(touWorkModes)

export const touModeColors: Record<number, string> = {
  160: 'var(--battery)',
  161: 'var(--load)',
  164: 'var(--solar)',
  163: 'var(--text-faint)',
  162: 'var(--grid)',
}

export const touStatuses = named(
  [0, 'touStatus.running'],
  [1, 'touStatus.down'],
  [2, 'touStatus.closing'],
  [3, 'touStatus.opening'],
  [4, 'touStatus.closingFailed'],
  [5, 'touStatus.openingFailed'],
)
export const touStatusMap = getObjMap(touStatuses)

export const touLoopTypes = named([2, 'hcTou.everyDay'], [3, 'hcTou.weekdayAndWeekend'])

export const priceSources = named([2, 'ePrice.custom'], [1, 'hcTou.importElectricityPricePeriod'])
export const priceSourceMap = getObjMap(priceSources)

export const priceTypes = counted('ePrice.fixedFee', 'ePrice.timeFee', 'ePrice.timeFeeWeek')

export const upgradeTypes = counted('firmwareUpgrade.oneClickUpgrade', 'firmwareUpgrade.singleFirmwareUpgrade')

export const modbusProtocols = labelled(['RTU', 'Modbus-RTU'], ['TCP', 'Modbus-TCP'])

export const externalControlTypes = labelled([2, 'Ripple control'], [1, 'DRM'])

export const controlSources: Record<number, string> = { 20: 'Ripple Control', 21: 'DRM', 22: 'IFTTT' }

export const tolmarLoadKinds = counted('config.inverter', 'config.chargStation', 'Tolmar.heatPump')

export const tolmarControlActions = named(
  [0, 'Tolmar.outputActivePower'],
  [1, 'Tolmar.inputActivePower'],
  [2, 'Tolmar.outputReactivePower'],
  [3, 'Tolmar.gridConnectedPowerControl'],
  [4, 'Tolmar.inverterShutdown'],
  [5, 'Tolmar.inverterManualStartup'],
  [6, 'Tolmar.inverterManualShutdown'],
  [7, 'Tolmar.chargingStationStopCharging'],
)

export const taskStates = getObjMap(
  named(
    [0, 'instanceTask.finish'],
    [1, 'config.processing'],
    [2, 'Tolmar.pendingExecution'],
    [3, 'Tolmar.unexecuted'],
    [4, 'Tolmar.toContinue'],
  ),
)

const module = { key: 'moduleVersion', name: 'firmwareUpgrade.communicationModule' }

/** The versions that a device has, by its category on the firmware pages, as rows of a value table. */
export const firmwareVersionFields: Record<number, { key: string; name?: string; label?: string }[]> = {
  1: [
    module,
    { key: 'armVersion', label: 'ARM' },
    { key: 'deviceVersion', label: 'DSP' },
    { key: 'biVersion', label: 'BI' },
    { key: 'bmsVersion', label: 'BMS' },
    { key: 'arcSoftVersion', label: 'Arc' },
    { key: 'dspSlaveVersion', name: 'firmwareUpgrade.followDSP' },
  ],
  2: [module, { key: 'deviceVersion', name: 'config.chargStation' }, { key: 'lcdVersion', label: 'LCD' }],
  3: [{ key: 'deviceVersion', label: 'Tolmar' }],
  4: [
    { key: 'deviceVersion', name: 'EVChange.moduleVersion' },
    { key: 'armVersion', name: 'deviceDetail.ARMVersion' },
  ],
  5: [module],
  6: [module, { key: 'plcModuleVersion', label: 'ECC-PLC' }],
  8: [{ key: 'deviceVersion', name: 'meterDetails.meterVersion' }],
  9: [
    { key: 'deviceVersion', name: 'heatPumpDetail.internalVersion' },
    { key: 'moduleVersion', name: 'heatPumpDetail.moduleVersion' },
  ],
}

const workMode = (mode: number, rgb: string, name: string) => ({
  mode,
  name,
  color: `rgb(${rgb})`,
  background: `rgba(${rgb}, 0.1)`,
  gradientColor: `linear-gradient(90deg, rgba(${rgb}, 0.12) -2%, rgba(${rgb}, 0.02) 99%)`,
})

/** Work modes of the energy hub. Ripple control (20) and DRM (21) are both control from outside. */
export const workModeColors = [
  workMode(0, '98, 137, 171', 'runState.standby'),
  workMode(1, '147, 205, 112', 'Tolmar.energyStoragePriority'),
  workMode(2, '43, 169, 197', 'runState.selfUse'),
  workMode(3, '255, 193, 7', 'modeSetting.feedInPriority'),
  workMode(4, '81, 207, 168', 'Tolmar.energyStorageStrongCharging'),
  workMode(5, '77, 208, 217', 'Tolmar.energyStorageForcedDischarge'),
  workMode(6, '239, 107, 0', 'Tolmar.makeEveryEffortToBuyElectricity'),
  workMode(7, '22, 160, 133', 'intelligent.dyThenDesc1'),
  workMode(20, '129, 194, 255', 'intelligent.externalPowerControl'),
  workMode(21, '129, 194, 255', 'intelligent.externalPowerControl'),
  workMode(22, '47, 150, 224', 'Tolmar.intelligentScene'),
]
