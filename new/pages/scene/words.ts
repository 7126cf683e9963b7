import { shallowReactive } from 'vue'
import type { Dictionaries } from './items.ts'

/** What the states and modes of devices are called, as far as the cloud was asked for it. */
export const words = shallowReactive<Dictionaries>({})
