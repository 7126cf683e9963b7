import type { IncomingMessage, ServerResponse } from 'node:http'
import { text } from 'node:stream/consumers'
import { cipherOf } from '../../device/cipher.ts'
import { allowOrigin, hangUp, underWay } from '../exchange.ts'
import { masked } from '../masked.ts'
import type { World } from '../types.ts'
import { answerFrame, isFrame } from './frames.ts'
import { findDevice } from './find.ts'
import { devices } from './all.ts'
import { passwordOf, type Device } from './define.ts'
import type { Fields } from './operation.ts'
import { operate } from './operations.ts'

/** Answers for the device whose Wi-Fi the phone has joined: /device/<world>/plain, /secure or /other. */
export async function device(world: World, { pathname }: URL, request: IncomingMessage, response: ServerResponse) {
  if (allowOrigin(request, response)) return
  const started = Date.now()
  const raw = await text(request)
  await underWay()
  const device = reached(world, raw)
  if (!device || world.switches.deviceOffline) return hangUp(request)
  const type = request.headers['content-type'] ?? ''
  const isFile = type.startsWith('multipart/')
  const cipher = raw && !isFile && !isFrame(raw) && !/^\w+=/.test(raw) ? cipherOf(device.wsn) : undefined
  const said = cipher ? cipher.decrypt(raw) : raw
  const fields = isFile ? await readFile(raw, type) : isFrame(said) ? {} : readForm(said)
  const unheard =
    (pathname === '/secure' && !device.dongle.secure) || (device.dongle.mute && fields.optType === 'getModuleInfo')
  const answer = unheard || world.switches.deviceSilent ? undefined : await answerTo(world, device, said, fields)
  const { optType = 'frame', ...sent } = fields
  world.log({
    to: 'device',
    title: `${device.wsn} ${optType}`,
    sent: masked(sent),
    answered: masked(answer) ?? 'nothing',
    good: answer !== undefined && answer !== 'N',
    took: Date.now() - started,
  })
  if (unheard) return hangUp(request)
  // A silent device leaves the page waiting until it gives up.
  if (answer === undefined) return
  const reply = typeof answer === 'string' ? answer : JSON.stringify(answer)
  response.setHeader('Content-Type', 'text/plain; charset=utf-8')
  response.end(cipher ? cipher.encrypt(reply) : reply)
}

const answerTo = (world: World, device: Device, text: string, fields: Fields) =>
  isFrame(text) ? answerFrame(world, device, text) : operate(world, device, fields)

/** The device that was called. A page without the phone hasn't joined a Wi-Fi, so its password tells which one. */
function reached({ wifi }: World, body: string) {
  if (wifi !== undefined) return findDevice(wifi)
  return devices.find((device) => body.includes(`pwd=${passwordOf(device)}`)) ?? devices[0]
}

/** Only the name of an uploaded file is used. */
async function readFile(body: string, type: string): Promise<Fields> {
  const form = await new Response(body, { headers: { 'Content-Type': type } }).formData()
  return Object.fromEntries([...form].map(([name, value]) => [name, typeof value === 'string' ? value : value.name]))
}

/** Reads a form whose values aren't encoded, even if they contain & or =. */
function readForm(text: string): Fields {
  const fields: Fields = {}
  let last = ''
  for (const piece of text.split('&')) {
    const [, name, value] = /^(\w+)=([^]*)$/.exec(piece) ?? []
    if (name) fields[(last = name)] = value!
    else fields[last] += `&${piece}`
  }
  return fields
}
