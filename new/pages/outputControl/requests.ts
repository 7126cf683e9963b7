import { Told } from '../../../base/told.ts'
import type { ChartRecords } from '../../../components/charts/points.ts'
import { knownOf } from '../../../device/registers.ts'
import { downloadLog, isTaken, meetInverter, readDevice, sendFile, setClock, tellDevice } from '../../shell/onSite.ts'

/**
 * The requests for the times, the test mode and the plan are guesses, and so are some codes of the settings. They are
 * only used if the deployment's settings confirm them.
 */
export const isKnown = () => knownOf('outputControl') === true

const assumed =
  <Sent extends unknown[], Answer>(ask: (...sent: Sent) => Promise<Answer>) =>
  (...sent: Sent) =>
    isKnown() ? ask(...sent) : Promise.reject(new Told('Not set up'))

/** How an inverter limits its output when the grid's operator asks for it. */
export interface Limits {
  /** Undefined while the inverter doesn't tell whether it limits its output. */
  enable?: number
  /** 0 from the operator's server, 1 from a file. */
  planGetMode: number | ''
  OPUpperLimit: number | ''
  OPChangePeriod: number | ''
  OPServer: number | ''
  ID: string
  OPMode: number | ''
  planGetTime: number | ''
}

export async function readLimits(): Promise<Limits> {
  const { enable, ID, ...held } = await readDevice<Partial<Limits>>('getJPOPSetting')
  const empty = { planGetMode: '', OPUpperLimit: '', OPChangePeriod: '', OPServer: '', OPMode: '', planGetTime: '' }
  // 0 stands for no number.
  return {
    ...(empty as Omit<Limits, 'enable' | 'ID'>),
    ...held,
    enable: `${enable ?? ''}` === '' ? undefined : Number(enable),
    ID: `${ID || ''}`,
  }
}

/** Only the fields that matter: just the switch while it is off, and those for the server only if there is one. */
export function sentOf(limits: Limits): Partial<Record<keyof Limits, unknown>> {
  const { enable, planGetMode, OPUpperLimit, OPChangePeriod, OPMode, OPServer, ID, planGetTime } = limits
  if (!enable) return { enable }
  const always = {
    enable,
    planGetMode: planGetMode || 0,
    OPUpperLimit: Number(OPUpperLimit),
    OPChangePeriod: OPChangePeriod || 0,
    OPMode: OPMode || 0,
  }
  if (Number(planGetMode)) return always
  return { ...always, OPServer: OPServer || 0, ID: ID || 0, planGetTime: planGetTime || 0 }
}
export const writeLimits = (limits: Limits) => tellDevice('setJPOPSetting', sentOf(limits))
export const sendPlan = assumed((file: File) => sendFile('uploadOPPlan', file, meetInverter))

export interface Times {
  /** 0 by hand, 1 by itself. */
  mode: number
  /** 0 with the output control, 1 from a server. */
  by: number
  server: string
  zone: number
  /** "2027-01-05 08:30:00" */
  time: string
}
export const readTimes = assumed(() => readDevice<Times>('getOPTime'))
export const writeTimes = assumed((times: Omit<Times, 'time'>) => tellDevice('setOPTime', times))

/** "2027-01-05 08:30:00" */
export const moveClock = (moment: string) => setClock(moment.split(/[- :]/).map(Number)).then(isTaken, () => false)

export interface Test {
  enable: number
  updatePlanNextTime: string
  fixedPlanNextAcquisitionTime: string
  updatePlanRetryTime: string
  fixedPlanRetryTime: string
}
export const readTest = assumed(() => readDevice<Test>('getOPTest'))
export const switchTest = assumed((enable: number) => tellDevice('setOPTest', { enable }))
export const clear = assumed((what: 'Plan' | 'Log') => tellDevice(`clearOP${what}`))
export const readLog = assumed(() => downloadLog('getOPLog'))

export interface PlannedDay {
  /** The least output of the day, in percent. */
  value: number
  /** 1 where the updated plan holds, and not the fixed one. */
  name: number
}
type Day = Record<'year' | 'month' | 'day', string>
const counted = (parts: Partial<Day>) =>
  Object.fromEntries(Object.entries(parts).map(([name, part]) => [name, Number(part)]))

export const readMonth = assumed(({ year, month }: Day) =>
  readDevice<{ days?: PlannedDay[] }>('getOPPlan', counted({ year, month })),
)
export const readDay = assumed(({ year, month, day }: Day) =>
  readDevice<ChartRecords>('getOPPlan', counted({ year, month, day })),
)
