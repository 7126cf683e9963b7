import { defined, type Definitions } from '../../device/definitions.ts'
import { openDevice, type Device } from '../../device/device.ts'
import { cloudFields, localFrames } from '../../device/micro.ts'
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
  opened = await coming
}
export const useOpening = () => opened

async function connect(level?: Level): Promise<Opening> {
  const about = deviceInHand()
  const local = isLocal()
  const model = await modelOf(about)
  let definitions: Definitions = new Map()
  const nameOf = (register: number) => definitions.get(register)?.field ?? model.names[register]
  const device = openDevice(local ? localFrames(about) : cloudFields(post, about, nameOf))
  if (!level) return { model, device, sections: [] }
  void device.read()
  if (model.defined && !local) definitions = await definitionsOf(about)
  return { model, device, sections: defined(model[level], definitions) }
}
