import type { Row, Values } from '../../../components/displayTable.ts'
import { counted } from '../../../components/names.ts'
import { firmwareVersionFields } from '../../components/tables.ts'

/**
 * The key in session storage that tells the page of versions how the newest upgrade stands, once one was started or has
 * ended since that page was opened. It is removed when that page is left.
 */
export const STARTED = 'upgradeStatus'

/** Whether an upgrade waits, was sent or is being installed. */
export const isRunning = (task?: { upgradeStatus?: number | string } | null) =>
  [1, 2, 3].includes(Number(task?.upgradeStatus))

export const upgradeTypes = counted('firmwareUpgrade.oneClickUpgrade', 'firmwareUpgrade.singleFirmwareUpgrade')

export const numbers: Row[] = [
  { key: 'sn', name: 'deviceDetail.sn' },
  { key: 'wsn', name: 'deviceDetail.regNo' },
]

export const taskRows: Row[] = [
  { key: 'taskName', name: 'firmwareUpgrade.taskName' },
  ...numbers,
  { key: 'createTime', name: 'firmwareUpgrade.upgradeStartTime' },
  { key: 'successTime', name: 'firmwareUpgrade.upgradeEndTime' },
  { key: 'upgradeStatus', name: 'firmwareUpgrade.taskStatus' },
  { key: 'errorCode', name: 'firmwareUpgrade.failureReason' },
]

/** The versions that a device has, by its category (`moduleType`) and type. */
export function versionsOf(moduleType: string, deviceType: string, versions: Values): Row[] {
  if (moduleType === '3') return [{ key: 'deviceVersion', label: deviceType === '1' ? 'Kolvane' : 'Tolmar' }]
  const noScreen = moduleType === '2' && Number(versions.typeScreen ?? 1) === 0
  return (firmwareVersionFields[Number(moduleType)] ?? []).filter(
    ({ key }) => Number(versions[key] || 0) !== 0 && !(noScreen && key === 'lcdVersion'),
  )
}
