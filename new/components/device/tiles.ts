import type { Component } from 'vue'
import type { Values } from '../../../components/displayTable.ts'
import type { Named } from '../../../components/names.ts'

/** One thing that can be done with a device. */
export interface Tile extends Named {
  code: string
  icon: Component
  when?: (values: Values) => unknown
  /** The name of a page about the same device, or what else is done. */
  go: string | ((values: Values) => unknown)
}
