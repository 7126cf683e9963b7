import { basicOf, order as storage } from '../families/older/storage.ts'
import { order } from './protocol.ts'

/** Nobody knows where this line tells its work mode. The rows are there, and aren't set up until the settings say it. */
const workMode = [30, 37, 38, 39, 40, 45, 46, 47, 48, 135, 136, 137, 138, 139]

export default basicOf({
  order: { ...order, ...Object.fromEntries(workMode.map((position) => [position, storage[position]!])) },
})
