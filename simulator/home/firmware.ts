/*
 * Simulates firmware upgrades from the clock alone. A task stores its start time and its parts,
 * and nothing advances it: status, progress and installed versions are worked out again from the
 * present time whenever they are asked for. Starting an upgrade appends a task to a list kept in
 * the world, cancelling marks a running one, and the versions of a device follow from which of its
 * tasks have finished.
 */
import type { World } from '../types.ts'
import { momentText } from './days.ts'

/** The parts of a device with separate firmware, as in the dictionary UPGRADE_TASK_TYPE. */
export const firmwareTypes = {
  moduleVersion: [1, 'Communication module'],
  armVersion: [2, 'ARM'],
  deviceVersion: [3, 'DSP'],
  bmsVersion: [4, 'BMS'],
  lcdVersion: [5, 'LCD'],
  plcModuleVersion: [6, 'PLC module'],
} as const
type Field = keyof typeof firmwareTypes

/** By `moduleType`, as pages send it. */
const fields: Record<number, Field[]> = {
  1: ['moduleVersion', 'armVersion', 'deviceVersion', 'bmsVersion'],
  2: ['moduleVersion', 'deviceVersion', 'lcdVersion'],
  3: ['deviceVersion'],
  4: ['deviceVersion', 'armVersion'],
  5: ['moduleVersion'],
  6: ['moduleVersion', 'plcModuleVersion'],
  8: ['deviceVersion'],
  9: ['deviceVersion', 'moduleVersion'],
}

/**
 * Where `old` equals `new`, as for the BMS and the PLC module, the part counts as up to date from
 * the start and `newer` leaves it out.
 */
const released: Record<Field, { old: string; new: string; note: string }> = {
  moduleVersion: { old: '2.018', new: '2.021', note: 'Finds the Wi-Fi again faster after a power cut.' },
  armVersion: { old: '1.44', new: '1.47', note: 'Knows two more meters.' },
  deviceVersion: { old: '3.12', new: '3.15', note: 'Rides through short dips of the grid voltage.' },
  bmsVersion: { old: '4.07', new: '4.07', note: '' },
  lcdVersion: { old: '1.03', new: '1.04', note: 'Shows the time of the next charge.' },
  plcModuleVersion: { old: '1.10', new: '1.10', note: '' },
}

/** 3: running, 4: done, 5: failed or cancelled. */
type UpgradeStatus = 0 | 3 | 4 | 5

export interface Task {
  id: string
  sn: string
  wsn: string
  taskName: string
  fields: Field[]
  started: number
  cancelled?: boolean
}

const perPart = 20_000 // ms
const upgrades = (world: World) => world.keep('upgrades', (): Task[] => [])

/**
 * Parts run one after the other, so a task with three parts ends 60,000 ms after its start.
 */
const endOf = ({ started, fields }: Task) => started + fields.length * perPart
/**
 * The cancelled flag is checked first, so a cancelled task stays at 5 even after its end time has
 * passed. 0 never comes from here; `versionsOf` uses it for a device without tasks.
 */
const statusOf = (task: Task): UpgradeStatus => (task.cancelled ? 5 : Date.now() < endOf(task) ? 3 : 4)

export const tasksOf = (world: World, sn: string) => upgrades(world).filter((task) => task.sn === sn || task.wsn === sn)

export function versionsOf(world: World, sn: string, moduleType = 1) {
  const tasks = tasksOf(world, sn)
  // A part becomes new only when its whole task is done. Cancelling during the second part
  // therefore leaves the first one at its old version too.
  const isNew = (field: Field) => tasks.some((task) => statusOf(task) === 4 && task.fields.includes(field))
  const versionOf = (field: Field) => released[field][isNew(field) ? 'new' : 'old']
  // A `moduleType` without an entry, such as 7, gets the parts of type 1.
  const own = fields[moduleType] ?? fields[1]!
  const newest = tasks.at(-1)
  return {
    now: Object.fromEntries(own.map((field) => [field, versionOf(field)])) as Partial<Record<Field, string>>,
    status: newest ? statusOf(newest) : (0 as UpgradeStatus),
    title: own.every((field) => versionOf(field) === released[field].new) ? 'Up to date' : 'New version',
  }
}

/** The parts for which there is newer firmware. */
export const newer = (world: World, sn: string, moduleType?: number) =>
  (Object.entries(versionsOf(world, sn, moduleType).now) as [Field, string][])
    .filter(([field, version]) => version !== released[field].new)
    .map(([field, version]) => ({
      field,
      type: firmwareTypes[field][0],
      name: firmwareTypes[field][1],
      version,
      newVersion: released[field].new,
      releaseNote: released[field].note,
    }))

export function upgrade(world: World, sn: string, wsn: string, fields: Field[]) {
  // Ids count up from 1 and stay unique only as long as tasks are never removed from the list.
  const id = String(upgrades(world).length + 1)
  const names = fields.map((field) => firmwareTypes[field][1]).join(', ')
  upgrades(world).push({ id, sn, wsn, taskName: `Upgrade: ${names}`, fields, started: Date.now() })
  return id
}

export function cancel(world: World, id: string) {
  const task = upgrades(world).find((task) => task.id === id)
  // A finished task must not be marked, as it would then count as cancelled and its parts would
  // fall back to their old versions.
  if (task && statusOf(task) === 3) task.cancelled = true
}

export function taskRecord(world: World, task: Task) {
  const status = statusOf(task)
  const done = status !== 3
  return {
    id: task.id,
    sn: task.sn,
    wsn: task.wsn,
    taskName: task.taskName,
    createTime: momentText(world.now(Date.now() - task.started)),
    successTime: status === 4 ? momentText(world.now(Date.now() - endOf(task))) : '',
    errorCode: task.cancelled ? 'Cancelled' : '',
    upgradeStatus: status,
    // The parts are upgraded one after the other. The first half of the time is the download.
    upgradeInfos: task.fields.map((field, n) => {
      // The factor 200 makes the download reach 100 after half of the part's time. For the second
      // part (`n` = 1), 25 s after the start, this is (25,000 - 20,000) / 20,000 * 200 = 50. It
      // stays at 100 from 30 s on, with status 3 until the part is over at 40 s.
      const progress = Math.min(100, Math.max(0, ((Date.now() - task.started - n * perPart) / perPart) * 200))
      const over = Date.now() >= task.started + (n + 1) * perPart
      return {
        type: firmwareTypes[field][0],
        version: released[field].old,
        newVersion: released[field].new,
        status: done ? status : over ? 4 : progress === 100 ? 3 : progress ? 2 : 1,
        progress: Math.round(progress),
      }
    }),
  }
}
