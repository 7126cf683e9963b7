/*
 * Offers the settings of micro inverters by name on top of their numbered registers. `knowledgeOf`
 * tells which register belongs to a name and how its number is stored, while `registersOf` holds
 * the words of one device in the world. Reading and writing values need a device found by
 * `reached`; the definitions need just its category and type.
 */
import { placeOf, registersIn } from '../../device/places.ts'
import { bare, refuse } from '../answer.ts'
import { knowledgeOf, type Knowledge } from '../devices/knowledge.ts'
import { registersOf } from '../devices/registers.ts'
import type { Answers, Call } from '../types.ts'
import { reached } from './registers.ts'

// The common setting service: the settings of micro inverters by name, with their values as they are shown.

const path = '/installerApp/proxy'
const unknownName = 3
const refusedByDevice = 4

/** The row that a register has just now: under some grid standards it counts in other steps. */
const placeAt = ({ rows }: Knowledge, register: number, at: (register: number) => number | undefined) =>
  rows.find(
    ({ kind, place, when }) => kind === 'number' && registersIn(place)[0] === register && (!when || when(at, at)),
  )?.place ?? placeOf(register)

async function write(call: Call) {
  const device = await reached(call)
  const registers = await registersOf(call.world, device)
  const known = await knowledgeOf(device)
  // Reads the words as they are before this call, so settings sent together do not see each
  // other's new values. A register without a word counts as 0.
  const at = (register: number) => registers.words.get(register) ?? 0
  const settings: { field: string; value: number | string }[] = JSON.parse(call.body.settingList)
  // The whole list is translated before anything is written, so an unknown name or a value that
  // does not fit leaves the registers unchanged.
  const values = settings.flatMap(({ field, value }) => {
    const register = known.names?.[field] ?? refuse('No setting has this name.', unknownName)
    return (
      placeAt(known, register as number, at).write(Number(value), at) ?? refuse('It does not fit.', refusedByDevice)
    )
  })
  if (!registers.write(values)) refuse('The device refused these values.', refusedByDevice)
  return null
}

/** How each value is shown. This model has narrower limits for reactive power than others of its type. */
async function definitions({ body }: Call) {
  const { rows, names = {} } = await knowledgeOf({ category: Number(body.category), type: Number(body.deviceType) })
  const entries = Object.entries(names).map(([field, register]) => {
    const row = rows.find(({ kind, place }) => kind === 'number' && registersIn(place)[0] === register)
    // A range that is a function has no fixed limits to tell, so such a setting goes out without
    // `min` and `max`, with the unit "-" and an accuracy of 1.
    const range = row?.kind === 'number' && typeof row.range !== 'function' ? row.range : undefined
    const [min, max] = range?.spans[0] ?? []
    const scale = range?.scale ?? 1
    const share = field.startsWith('qRatio') ? 0.8 : 1
    // Limits are stored in raw steps and sent as shown. A span from 0 to 600 with scale 0.1
    // becomes 0 to 60, or 0 to 48 for a `qRatio` name, and the accuracy is 1 / 0.1 = 10.
    const limits = min === undefined ? {} : { min: min * scale * share, max: max! * scale * share }
    return [
      field,
      { field, settingNum: register, dataType: 'int16', unit: range?.unit || '-', accuracy: 1 / scale, ...limits },
    ]
  })
  return bare(Object.fromEntries(entries))
}

export default {
  [`POST ${path}/login/loginStatus`]: ({ body }) => body.tokenId,
  [`POST ${path}/commonSetting/getModelUpdateTime`]: () => bare({ success: true, object: '2026-02-11 09:30:00' }),
  [`POST ${path}/commonSetting/getAnalModels`]: definitions,
  [`POST ${path}/commonSetting/settingInit`]: async (call) =>
    (await registersOf(call.world, await reached(call))).list(),
  [`POST ${path}/commonSetting/setting`]: write,
} as Answers
