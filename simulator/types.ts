import type { IncomingHttpHeaders } from 'node:http'
import type { Account } from './accounts.ts'

/** Faults that the phone's panel can switch on. Each world has its own. */
export interface Switches {
  /** The cloud can't be reached, but devices on the local network can. */
  noNetwork: boolean
  slowNetwork: boolean
  refuseWrites: boolean
  deviceOffline: boolean
  /** The device is online, but never answers. */
  deviceSilent: boolean
  sessionExpired: boolean
  /** The cloud refuses encrypted calls with code 406. */
  plainOnly: boolean
  /** The phone is asleep: its pages can't send or receive anything. */
  asleep: boolean
}

export type TimeOfDay = 'asItIs' | 'morning' | 'noon' | 'evening' | 'night'

/** The simulated phone, cloud and devices of one browser. Journeys that run at the same time have a world each. */
export interface World {
  id: string
  switches: Switches
  /** The dongle whose Wi-Fi the phone has joined. Null: the Wi-Fi of the home. Undefined: no phone is open. */
  wifi: string | null | undefined
  /** The time that was chosen in the phone's panel. Undefined: no phone is open. */
  time: TimeOfDay | undefined
  /** How far the clock is ahead of the machine's, in milliseconds. */
  shift: number
  /** The time in this world, or so many milliseconds before. To measure durations, use Date.now(). */
  now(ago?: number): Date
  /** A named part of the state, which `make` creates at the first use. */
  keep<T>(name: string, make: () => T): T
  log(entry: LogEntry): void
  /** Called with each new entry of the log. */
  readers: Set<(entry: LogEntry) => void>
}

export interface LogEntry {
  to: 'cloud' | 'device'
  title: string
  sent: unknown
  answered: unknown
  good: boolean
  /** How long the answer took, in milliseconds. */
  took: number
}

export interface Call {
  world: World
  /** The account that the call's token belongs to. */
  user: Account
  query: Record<string, string>
  // oxlint-disable-next-line typescript/no-explicit-any -- each call has a shape of its own
  body: any
  headers: IncomingHttpHeaders
}

/** Returns the `result` of the reply. For other replies there are `refuse`, `bare` and `file` in answer.ts. */
export type Answer = (call: Call) => unknown

/**
 * Answers by method and path, such as 'POST /helvan/v1/overview/siteList'. Each file in cloud/ has such a table as its
 * default export. 'LIST /websocket' and 'CURVE /websocket' are the messages of the ten-second socket.
 */
export type Answers = Record<`${'GET' | 'POST' | 'LIST' | 'CURVE'} /${string}`, Answer>
