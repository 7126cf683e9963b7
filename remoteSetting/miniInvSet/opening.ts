import { defined, type Definitions } from '../../device/definitions.ts'
import { openDevice, type Device } from '../../device/device.ts'
import { cloudFields, localFrames, type MicroDevice } from '../../device/micro.ts'
import type { Section } from '../../device/rows.ts'
import { definitionsOf } from './definitions.ts'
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
  let definitions: Definitions = new Map()
  const nameOf = (register: number) => definitions.get(register)?.field ?? model.names[register]
  const device = openDevice(local ? localFrames(about) : cloudFields(post, about, nameOf))
  const defining = model.defined && !local ? define(about, !level) : undefined
  if (!level) return { model, device, sections: [] }
  void device.read()
  definitions = (await defining) ?? definitions
  return { model, device, sections: defined(model[level], definitions) }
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
