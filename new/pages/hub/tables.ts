/*
 * Holds the choices and names that the hub's pages offer. Protocols and load kinds also feed the
 * forms in `loadForms.ts`.
 */
import { counted, named } from '../../../components/names.ts'

/**
 * The conditions in `manualSearch` compare with `value`, so the two must change together.
 */
export const modbusProtocols = [
  { value: 'RTU', label: 'Modbus-RTU' },
  { value: 'TCP', label: 'Modbus-TCP' },
]

export const externalControlTypes = [
  { value: 2, label: 'Ripple control' },
  { value: 1, label: 'DRM' },
]

export const tolmarLoadKinds = counted('config.inverter', 'config.chargStation', 'Tolmar.heatPump')

/**
 * Each pair is an action's number and the key of its name.
 */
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

/** The groups in which loads are ranked. */
export const priorityNames = {
  high: 'deviceDetail.priorityC',
  medium: 'deviceDetail.priorityB',
  low: 'deviceDetail.priorityA',
}
