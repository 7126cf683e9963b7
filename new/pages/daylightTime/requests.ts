import { Told } from '../../../base/told.ts'
import { knownOf } from '../../../device/registers.ts'
import { type How, post } from '../../shell/calls.ts'

/** One of the two nights on which the clock changes. */
export interface Change {
  month?: number
  /** "0" forward, "1" back. */
  timeDirection?: string
  week?: number
  dayOfWeek?: number
  /** "03-28" */
  date?: string
  /** "02:00" */
  time?: string
}

export interface DaylightTime {
  useDST: number
  /** 0 a day of the week, 1 a date. */
  byDate: number
  start: Change
  end: Change
}

interface About {
  wifiSn: string
  deviceSn: string
}

/** These requests are only guessed. They are made where the deployment's settings confirm them. */
export const isKnown = () => knownOf('daylightTime') === true

const detail = post<Partial<DaylightTime> | null, About>('/helvan/v1/remoteSetting/detail')
const set = post<boolean, About & { setData: DaylightTime }>('/helvan/v1/remoteSetting/set')

export async function readTimes(about: About, how: How): Promise<DaylightTime> {
  const held = isKnown() ? await detail(about, how) : undefined
  // Without these fields the page would show "off", and could save it.
  if (held?.useDST == null || held.byDate == null) throw new Told('Not set up')
  const { useDST, byDate, start, end } = held
  return { useDST: Number(useDST), byDate: Number(byDate), start: start ?? {}, end: end ?? {} }
}
export const writeTimes = (about: About, setData: DaylightTime) => set({ ...about, setData })
