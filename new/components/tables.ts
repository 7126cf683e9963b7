/*
 * Fixed tables for the pages: choices of weekdays and months, and the version rows of each
 * firmware category. Texts are given as message keys, except for a `label`, which is shown as it
 * stands.
 */
import { counted } from '../../components/names.ts'

/**
 * `counted` gets nothing but the keys, so their order matters: Monday comes first and Sunday last.
 */
export const weekdayOptions = counted(
  'config.monday',
  'config.tuesday',
  'config.wednesday',
  'config.thursday',
  'config.friday',
  'config.saturday',
  'config.sunday',
)

/** In short, for a row of days. */
export const weekdays = 'monday tuesday wednesday thursday friday saturday sunday'
  .split(' ')
  .map((day) => `EVChange.${day}`)

/**
 * These keys have no prefix, unlike those of the weekdays. Keep them in calendar order.
 */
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

/**
 * One row shared by categories 1, 2, 5 and 6. Category 9 reads the same key under a name of its
 * own. Category 7 has no entry, so looking it up gives undefined although the type doesn't say so.
 */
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
