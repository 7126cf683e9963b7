/*
 * Bundles the text of the SVG pictures at build time, keyed by their path from /pictures on, and
 * builds their addresses from the call's host.
 */
import type { Call } from '../types.ts'

const drawings = import.meta.glob<string>('../../new/components/device/pictures/*.svg', {
  query: '?raw',
  import: 'default',
  eager: true,
})

/** Pictures by their path in the cloud. */
export const pictures = Object.entries(drawings).map(
  ([file, svg]) => [file.slice(file.lastIndexOf('/pictures')), svg] as const,
)

export const picture = ({ headers, world }: Call, name: string) =>
  `http://${headers.host}/cloud/${world.id}/pictures/${name}.svg`
