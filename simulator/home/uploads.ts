import { file, refuse } from '../answer.ts'
import type { Call, World } from '../types.ts'

const uploads = (world: World) => world.keep('uploads', () => new Map<string, File>())

/** Stores an uploaded file, and gives the name for later calls. */
export function keepUpload({ world, body }: Call) {
  const name = `upload-${uploads(world).size + 1}`
  uploads(world).set(name, body.file)
  return name
}

/** The address of an uploaded file. */
export const uploadAddress = ({ headers, world }: Call, name: string) =>
  `http://${headers.host}/cloud/${world.id}/uploads?name=${name}`

export async function showUpload({ world, query }: Call) {
  const kept = uploads(world).get(query.name ?? '') ?? refuse('This file is not known.')
  return file(kept.name, kept.type, new Uint8Array(await kept.arrayBuffer()))
}
