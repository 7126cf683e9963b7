/*
 * Builds the basic page for the longer `order`, and leaves out `named`.
 */
import { basicOf } from '../families/older/storage.ts'
import { languages, tested } from './basic.ts'
import { order } from './protocol.ts'

export default basicOf({ order, languages, tested })
