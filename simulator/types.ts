import type { IncomingHttpHeaders } from 'node:http'
import type { Account } from './accounts.ts'

/** The bad days that the phone's panel can switch on, one set for each world. */
export interface Switches {
  /** Nothing reaches the cloud; devices on the local network still answer. */
  noNetwork: boolean
  slowNetwork: boolean
  refuseWrites: boolean
  deviceOffline: boolean
  /** Connected, but no request to the device is ever answered. */
  deviceSilent: boolean
  sessionExpired: boolean
  /** The cloud no longer reads enciphered calls and says so with code 406. */
  plainOnly: boolean
  /** The phone lies dark: nothing goes in or out. */
  asleep: boolean
}

export type TimeOfDay = 'asItIs' | 'morning' | 'noon' | 'evening' | 'night'

/** Everything that one browser sees and changes. Journeys that run side by side have a world each. */
export interface World {
  id: string
  switches: Switches
  /** The dongle on whose Wi-Fi the phone is; null is the home's own, undefined a browser without the phone. */
  wifi: string | null | undefined
  /** What the phone's panel has set the clock to; undefined where no phone was opened. */
  time: TimeOfDay | undefined
  /** How far the clock is ahead of the machine's, in milliseconds. */
  shift: number
  /** What the clock shows, or showed so many milliseconds ago. Durations are measured with Date.now(). */
  now(ago?: number): Date
  /** A part of the world's state: made at the first use, the same object ever after. */
  keep<T>(name: string, make: () => T): T
  log(entry: LogEntry): void
  /** Who reads the log while it is written. */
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
  /** Whose token came with the call. */
  user: Account
  query: Record<string, string>
  // oxlint-disable-next-line typescript/no-explicit-any -- each call has a shape of its own
  body: any
  headers: IncomingHttpHeaders
}

/** What it returns is the envelope's `result`; `refuse`, `bare` and `file` in answer.ts are the ways out of that. */
export type Answer = (call: Call) => unknown

/**
 * By method and path: 'POST /helvan/v1/overview/siteList'. Each file of cloud/ exports such a table as its default.
 * What the ten-second socket pushes is asked for as 'LIST /websocket' and 'CURVE /websocket'.
 */
export type Answers = Record<`${'GET' | 'POST' | 'LIST' | 'CURVE'} /${string}`, Answer>
