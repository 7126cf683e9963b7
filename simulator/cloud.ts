import type { IncomingMessage, ServerResponse } from 'node:http'
import { buffer } from 'node:stream/consumers'
import { accountOf } from './accounts.ts'
import { Bare, Download, Refusal, refuse } from './answer.ts'
import type { cipher } from './cipher.ts'
import { allowOrigin, formFields, hangUp, pause, sendJson, underWay } from './exchange.ts'
import { masked } from './masked.ts'
import type { Answer, Answers, Call, World } from './types.ts'

const files = import.meta.glob<Answers>('./cloud/*.ts', { eager: true, import: 'default' })
export const answers: Record<string, Answer> = Object.assign({}, ...Object.values(files))

const tokenGone = 10020002
const cipherChanged = 406
/** Matches the paths of calls that change something. The switch `refuseWrites` refuses these. */
const writes =
  /\/(?!settingInit$)(add|authorize|bind|build|change|clear|close|comm(and|Loss)|control|create|deal|del|dryContact|eliminate|edit|enableSwitch|enrol|exchange|inviteUser|loadRe|open|participate$|put|reg|remove|reset|restore|safeImp$|save|send|set|switch|unbind|unEnrol|upd|upload)[^/]*$|\/paramSet$/i

/** Decrypts a call to the cloud, answers it from the tables in cloud/, and encrypts the reply. */
export async function cloud(
  world: World,
  { pathname, searchParams }: URL,
  request: IncomingMessage,
  response: ServerResponse,
  secret: ReturnType<typeof cipher>,
) {
  if (allowOrigin(request, response)) return
  if (world.switches.noNetwork || world.switches.asleep) return hangUp(request)
  const started = Date.now()
  const enciphered = request.headers.crytover !== undefined
  const call: Call = { world, user: accountOf(undefined), query: {}, body: {}, headers: request.headers }
  let reply: unknown
  let good = true
  try {
    const raw = await buffer(request)
    await underWay()
    if (world.switches.slowNetwork) await pause(3000)
    if (enciphered && world.switches.plainOnly) refuse('Send this in plain text', cipherChanged)
    call.query = readQuery(searchParams, enciphered ? secret.decipher : undefined)
    call.body = await readBody(raw, request.headers['content-type'] ?? '', enciphered ? secret.decipher : undefined)
    const token = request.headers.token ?? request.headers.tokenid ?? call.body.tokenId ?? call.query.tokenId
    call.user = accountOf(token)
    reply = await answer(call, request.method!, pathname)
  } catch (error) {
    good = false
    if (!(error instanceof Refusal)) console.error(error)
    const { message, code = 500, result = null } = error as Refusal
    reply = new Bare({ success: false, code, message, result, ...(code === tokenGone && { tokenMsg: message }) })
  }
  const body = reply instanceof Bare ? reply.body : { success: true, code: 0, message: '', result: reply ?? null }
  world.log({
    to: 'cloud',
    title: `${request.method} ${pathname}`,
    sent: masked({ ...call.query, ...(typeof call.body === 'object' ? call.body : { text: call.body }) }),
    answered: reply instanceof Download ? reply.name : short(masked(body)),
    good: good && (body as { success?: boolean }).success !== false,
    took: Date.now() - started,
  })
  if (reply instanceof Download) {
    response.setHeader('Content-Type', reply.type)
    response.setHeader('Content-Disposition', `attachment; filename="${encodeURIComponent(reply.name)}"`)
    return void response.end(reply.content)
  }
  const { code } = body as { code?: number }
  const open = !enciphered || code === cipherChanged
  // Status 501 makes a call without an answer visible as an error in the page's console.
  sendJson(response, open ? body : { data: secret.encipher(JSON.stringify(body)) }, code === 501 ? 501 : 200)
}

export function answer(call: Call, method: string, path: string) {
  const { sessionExpired, refuseWrites } = call.world.switches
  if (sessionExpired) {
    if (/^\/(app_api|installerApp)/.test(path))
      return new Bare({ success: false, code: tokenGone, result: 'tokenId不合法!' })
    refuse('Your session has ended. Please log in again.', tokenGone)
  }
  if (refuseWrites && writes.test(path)) refuse('The cloud refused to save this.')
  const found = answers[`${method} ${path}`]
  if (!found) refuse(`The simulated cloud has no answer for ${method} ${path}`, 501)
  return found(call)
}

type Decipher = (text: string) => string

/** An encrypted query is a single parameter: JSON in a GET, form fields in a POST. It also has a time and an id. */
function readQuery(query: URLSearchParams, decipher?: Decipher): Record<string, string> {
  const data = query.get('data')
  if (!decipher || data === null) return Object.fromEntries(query)
  const text = decipher(data)
  const fields: Record<string, string> = text.startsWith('{') ? JSON.parse(text) : formFields(text)
  delete fields.timeStamp
  delete fields.requestId
  return fields
}

async function readBody(raw: Buffer, type: string, decipher?: Decipher) {
  if (!raw.length) return {}
  if (type.includes('multipart/form-data')) {
    const form = await new Response(new Uint8Array(raw), { headers: { 'Content-Type': type } }).formData()
    return Object.fromEntries(form)
  }
  const text = raw.toString()
  if (type.includes('application/x-www-form-urlencoded')) {
    const fields = formFields(text)
    return decipher && fields.data ? formFields(decipher(fields.data)) : fields
  }
  if (!type.includes('application/json')) return text
  const body = JSON.parse(text)
  return decipher && body.data ? JSON.parse(decipher(body.data)) : body
}

/** Long replies are cut for the log. */
function short(value: unknown) {
  const text = JSON.stringify(value)
  return text.length > 4000 ? `${text.slice(0, 4000)} …` : value
}
