import type { Component } from 'vue'
import type { Values } from '../components/displayTable.ts'
import type { Device } from './device.ts'
import type { Section, ValueRow } from './rows.ts'

/** Settings that take effect at a tap, without a Save button. */
export interface Controls {
  sections: readonly Section[]
  device: Device
  /** Icons by the keys of options. A choice shows them only if all of its options have one. */
  icons?: Record<string, Component>
  /** The device is off: what is chosen takes effect later, and is grey until then. */
  rests?: boolean
  /** Why a row can't be changed now: a message key, or an empty text to say nothing. */
  barred?: (row: ValueRow, values: Values) => string | undefined
}
