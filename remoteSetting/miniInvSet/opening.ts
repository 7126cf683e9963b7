import { isSame } from '../../base/deep.ts'
import { openDevice, type Device } from '../../device/device.ts'
import { cloudFields, localFrames, type MicroDevice } from '../../device/micro.ts'
import { knownOf, ours, type Known } from '../../device/registers.ts'
import { numberingOf, settled } from '../../device/settled.ts'
import type { Section } from '../../device/rows.ts'
import { defined, definitionsOf, keptDefinitions, type Definitions } from './definitions.ts'
import { modelOf } from './models.ts'
import type { Model } from './models/model.ts'
import { post } from './requests.ts'
import { resultRegisters } from './selfTest.ts'
import { deviceInHand, isLocal, type Level } from './visit.ts'

/** What a page is about. */
export interface Opening {
  about: MicroDevice
  local: boolean
  model: Model
  device: Device
  sections: Section[]
  /** What the deployment's settings say of its registers. */
  given: Known
}

let coming: Promise<Opening>
let opened: Opening

/** Starts to read the device while the page is still loading. Pages without settings read it themselves. */
export const open = (level?: Level) => void (coming = connect(level))

/** Waits for the table of the page that is about to open. */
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
  // The first page compares a code with the password that is among the advanced settings.
  const rows = model[level ?? 'advanced']
  const given = knownOf(`${about.category}_${about.deviceType}`)
  // The cloud's definitions are kept for every type, but only some go by them.
  const told = local ? keptDefinitions(about) : define(about, !level)
  const defining = model.defined ? told : new Map()
  const numbering = Promise.resolve(defining).then((definitions) => ({
    definitions,
    ...numberingOf(rows, knownFrom(given, model, definitions), 0, resultRegisters),
  }))
  let definitions: Definitions = new Map()
  const nameOf = (register: number, own: number) => definitions.get(own)?.field ?? model.names[register]
  // The first page has just read it, to compare a code with its password. It may have been about another one.
  const isFromFirst =
    level === 'advanced' &&
    model.password &&
    opened?.sections.length === 0 &&
    opened.local === local &&
    isSame(opened.about, about)
  const read = isFromFirst && opened.device.state.value === 'read' ? opened.device : undefined
  const device = read ?? openDevice(local ? localFrames(about, numbering) : cloudFields(post, about, nameOf, numbering))
  if (!level) return { about, local, model, device, sections: [], given }
  void (read ? read.renew() : device.read())
  const numbers = await numbering
  definitions = numbers.definitions
  return {
    about,
    local,
    model,
    device,
    sections: defined(settled(rows, numbers.known), ours(definitions, numbers)),
    given,
  }
}

/** A register counts as known if the cloud has the same name for it as our table. */
function knownFrom(given: Known, { names }: Model, definitions: Definitions): Known {
  if (given === true) return true
  const same = [...definitions].filter(([register, { field }]) => field && field === names[register])
  return { ...Object.fromEntries(same.map(([register]) => [register, register])), ...given }
}

const asked = new Map<string, Promise<Definitions>>()

/** Loads the cloud's definitions once. The first page does so already, while the user enters the code. */
function define(about: MicroDevice, anew: boolean) {
  const known = asked.get(about.deviceType)
  if (known && !anew) return known
  const answer = definitionsOf(about)
  asked.set(about.deviceType, answer)
  void answer.then(({ size }) => size || asked.delete(about.deviceType))
  return answer
}
