import type { World } from '../types.ts'

/** Who runs a charger, in the texts that it keeps, and what the QR code on its display leads to. */
export const operatorOf = (world: World, sn: string) =>
  world.keep(`operator ${sn}`, () => ({
    server: 'wss://charge.example/ocpp',
    id: 'EV-0041',
    display: 'https://charge.example/EV-0041',
  }))

/** Four characters in each word, from the highest byte on. */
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
