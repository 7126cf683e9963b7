import { openDevice, type Device } from '../../device/device.ts'
import { cloudFields, localFrames, type MicroDevice } from '../../device/micro.ts'
import { knownOf, ours, type Known } from '../../device/registers.ts'
import { assumedIn, settled } from '../../device/settled.ts'
import type { Section } from '../../device/rows.ts'
import { defined, definitionsOf, keptDefinitions, type Definitions } from './definitions.ts'
import { modelOf } from './models.ts'
import type { Model } from './models/model.ts'
import { post } from './requests.ts'
import { deviceInHand, isLocal, type Level } from './visit.ts'

/** What a page is about. */
export interface Opening {
  model: Model
  device: Device
  sections: Section[]
}

let coming: Promise<Opening>
let opened: Opening

/** Asks the device while the page is still on its way. Pages without a level of settings ask it themselves. */
export const open = (level?: Level) => void (coming = connect(level))

/** A page is built once its table is there. */
export async function arrive() {
  const awaited = coming
  const opening = await awaited
  if (awaited === coming) opened = opening
}
export const useOpening = () => opened

async function connect(level?: Level): Promise<Opening> {
  const about = deviceInHand()
  const local = isLocal()
  const model = await modelOf(about)
  const rows = level ? model[level] : []
  const given = knownOf(`${about.category}_${about.deviceType}`)
  const defining = !model.defined ? new Map() : local ? keptDefinitions(about) : define(about, !level)
  const numbering = Promise.resolve(defining).then((definitions) => ({
    definitions,
    known: knownFrom(given, model, definitions),
    assumed: assumedIn(rows),
  }))
  let definitions: Definitions = new Map()
  const nameOf = (register: number) => definitions.get(register)?.field ?? model.names[register]
  const device = openDevice(local ? localFrames(about, numbering) : cloudFields(post, about, nameOf, numbering))
  if (!level) return { model, device, sections: [] }
  void device.read()
  const numbers = await numbering
  definitions = numbers.definitions
  // The cloud knows the limits of a type; on the own Wi-Fi those of its table count.
  const known = settled(rows, numbers.known)
  return { model, device, sections: local ? known : defined(known, ours(definitions, numbers)) }
}

/** Where the cloud calls a register as we do, we know it. */
function knownFrom(given: Known, { names }: Model, definitions: Definitions): Known {
  if (given === true) return true
  const same = [...definitions].filter(([register, { field }]) => field && field === names[register])
  return { ...Object.fromEntries(same.map(([register]) => [register, register])), ...given }
}

const asked = new Map<string, Promise<Definitions>>()

/** The first page asks the cloud already: the way from there to the settings takes a code. */
function define(about: MicroDevice, anew: boolean) {
  const known = asked.get(about.deviceType)
  if (known && !anew) return known
  const answer = definitionsOf(about)
  asked.set(about.deviceType, answer)
  void answer.then(({ size }) => size || asked.delete(about.deviceType))
  return answer
}
