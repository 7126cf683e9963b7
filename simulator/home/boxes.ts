import { loadBlock } from '../../accessories/box/control.ts'
import { placeOf, registersIn, type RegisterValue } from '../../device/places.ts'
import type { World } from '../types.ts'

/** The first values of load 1, a heat pump. Other loads start empty. */
const loads: Record<string, Record<number, number>> = {
  1: { 29: 0, 31: 5, 37: 4, 53: 30, 54: 60, 57: 100 },
}
const own = { 2: 63, 3: 1, 4: 1, 13: 1, 14: 1, 15: 2, 16: 2 }

const blocks = (world: World, box: string) =>
  world.keep(`blocks ${box}`, () => new Map([['255', new Map(Object.entries(own).map(([reg, val]) => [+reg, val]))]]))

/** A box of the third generation has a block of registers for itself (255), and one for each load. */
function blockOf(world: World, box: string, id: string) {
  const all = blocks(world, box)
  const known = all.get(id) ?? new Map(Object.entries(loads[id] ?? {}).map(([reg, val]) => [+reg, val]))
  all.set(id, known)
  return known
}

/** A load that is removed takes its settings with it. */
export const clearBlock = (world: World, box: string, id: string) => blocks(world, box).set(id, new Map())

export function listOf(world: World, box: string, id: string) {
  const words = blockOf(world, box, id)
  const at = (position: number) => {
    if (id === '255') return position + 1
    const place = loadBlock[position]
    return place === undefined ? -1 : registersIn(placeOf(place))[0]!
  }
  return Array.from({ length: 80 }, (_, position) => words.get(at(position)) ?? 0)
}

/** Writes registers of the box, or carries out a command, which is the first value. */
export function writeBlock(world: World, box: string, id: string | undefined, values: RegisterValue[]): boolean {
  if (id === '255') {
    for (const { reg, val } of values) blockOf(world, box, id).set(reg, Number(val))
    return true
  }
  const [task, ...rest] = values
  if (task?.reg !== 17) return false
  if (id === undefined) {
    // The new order of the loads.
    const block = blockOf(world, box, '255')
    for (let reg = 13; reg < 21; reg++) block.set(reg, Number(rest[reg - 13]?.val ?? 0))
    return Number(task.val) === 256 * (rest.length / 2) + 5
  }
  const [, load, ...settings] = rest
  if (load?.reg !== 19 || String(load.val) !== id) return false
  for (const { reg, val } of settings) blockOf(world, box, id).set(reg, Number(val))
  return true
}
