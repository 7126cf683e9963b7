import type { Component } from 'vue'
import type { Values } from '../displayTable.ts'
import type { Named } from '../names.ts'

/** One thing that can be done with a device. */
export interface Tile extends Named {
  code: string
  icon: Component
  when?: (values: Values) => unknown
  go(values: Values): unknown
}
