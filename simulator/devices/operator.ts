import type { World } from '../types.ts'

/** The operator of a charger, and the address in the QR code on its display. */
export const operatorOf = (world: World, sn: string) =>
  world.keep(`operator ${sn}`, () => ({
    server: 'wss://charge.example/ocpp',
    id: 'EV-0041',
    display: 'https://charge.example/EV-0041',
  }))

/** A text in registers, with four characters in each, the first in the highest byte. */
function words(text: string, count: number) {
  const bytes = [...Buffer.from(text)]
  return Array.from({ length: count }, (_, word) =>
    [0, 1, 2, 3].reduce((sum, byte) => sum * 256 + (bytes[4 * word + byte] ?? 0), 0),
  )
}

export function operatorWords(world: World, sn: string) {
  const { server, id, display } = operatorOf(world, sn)
  return [0, 0, ...words(server, 63), ...words(id, 13), ...words(display, 331)]
}
