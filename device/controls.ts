import type { Component } from 'vue'
import type { Values } from '../components/displayTable.ts'
import type { Device } from './device.ts'
import type { Section, ValueRow } from './rows.ts'

/** What a device does at a tap. */
export interface Controls {
  sections: readonly Section[]
  device: Device
  /** By the names of options; those of a choice show when each of them has one. */
  icons?: Record<string, Component>
  /** All of it is off: what is chosen will only hold later, and is grey. */
  rests?: boolean
  /** Why a row can't be changed now: a message key, or nothing to say. */
  barred?: (row: ValueRow, values: Values) => string | undefined
}
