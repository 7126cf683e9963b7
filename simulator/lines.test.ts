/*
 * Checks the setting tables against the simulated cloud, by saving a changed value in a row where
 * possible and reading it back. The first test covers the pages of each line, the second the
 * accessories. Both connect a device through cloudTo, which calls answer directly instead of using
 * a network. faultsIn then walks the rows and gathers the faults that faultOf reports. Each page
 * and type has a world named after it, so that saved values don't reach another run.
 */
import { expect, test } from 'vitest'
import { cloudRegisters, type Cloud } from '../device/channels.ts'
import { openDevice, type Device } from '../device/device.ts'
import { accessLevel, deviceType, withFacts } from '../device/facts.ts'
import { cloudNames } from '../device/names.ts'
import { registersIn, type Place, type Words } from '../device/places.ts'
import { numberingOf } from '../device/settled.ts'
import { flatten, type Row, type Section, type ValueRow } from '../device/rows.ts'
import { optionsOf, rangeOf } from '../device/values.ts'
import { hasTwins, lines, protocolOf, tablesOf } from '../remoteSetting/shell/lines.ts'
import type { Line } from '../remoteSetting/models/line.ts'
import { accounts } from './accounts.ts'
import { answer } from './cloud.ts'
import { accessories, devices } from './devices/all.ts'
import { device } from './devices/define.ts'
import { worldOf } from './worlds.ts'

/** The pages of a line that older devices have, and those that newer ones have. */
const isOlder = (line: Line, name: string) => hasTwins(line) && name !== 'work mode' && !name.includes('PT')

/** The types of a line, without those that have the same rows as an earlier type. */
function typesOf({ types }: Line, table: Section[]) {
  // The fingerprint of a table for one type: each row's visibility, options and range, with the
  // type register fixed and all others set to one of five sample words.
  const rowsOf = (type: number) =>
    JSON.stringify(
      [undefined, 0, 1, 5, 0xffff].map((word) => {
        const at: Words = (register) => (register === deviceType ? type : word)
        return flatten(table).map((row) => [
          !row.when || !!row.when(at, at),
          row.kind === 'choice' && optionsOf(row, at),
          row.kind === 'number' && rangeOf(row, at),
        ])
      }),
    )
  // Later entries win in a Map, so reversing keeps the earliest of equal types: if 1 and 2 match,
  // [1, 2, 3] gives [3, 1].
  return [...new Map([...types].reverse().map((type) => [rowsOf(type), type])).values()]
}

function deviceFor(type: number, isDirect: boolean) {
  const known = devices.find(
    (one) => one.category === 1 && one.type === type && Boolean(one.dongle.direct) === isDirect,
  )
  if (known) return known
  const number = `${type}${isDirect ? 'A' : 'B'}`
  const made = device(`Type ${type}`, type, `TT${number} WFTT${number}`, {
    dongle: isDirect ? { mute: true, direct: true } : {},
  })
  // cloudTo hands on just the serial numbers, so a made device joins the shared list to be found
  // by them.
  devices.push(made)
  return made
}

/** Reaches a simulated device through the answers of the simulated cloud. */
function cloudTo({ sn, wsn }: { sn: string; wsn: string }, world: string): Cloud {
  const call = { world: worldOf(world), user: accounts[0]!, query: {}, headers: {} }
  return {
    device: { tokenId: '', sn: wsn, inverterSn: sn, deviceType: 1 },
    async post(path: string, body: object) {
      // Starting from a resolved promise turns an error thrown by answer into a rejection, which
      // then becomes success: false.
      const asked = Promise.resolve().then(() => answer({ ...call, body }, 'POST', `/app_api${path}`))
      return asked.then((result) => ({ success: true, result })).catch(() => ({ success: false }))
    },
  }
}

async function open(line: Line, name: string, table: Section[], type: number) {
  const older = isOlder(line, name)
  const cloud = cloudTo(deviceFor(type, older), `${line.key} ${name} ${type}`)
  const { order, names = {} } = await protocolOf(line)
  const numbering = numberingOf(table, true, order, line.assumed)
  const channel = older ? cloudNames(cloud, order, names, numbering) : cloudRegisters(cloud, order, numbering)
  const opened = openDevice(
    withFacts(channel, () => [
      [deviceType, type],
      [accessLevel, 3],
    ]),
  )
  await opened.read()
  return opened
}

/** A value other than the present one, so that a write without an effect is noticed. */
function another(row: ValueRow, { image: { at } }: Device) {
  // Numbers take the first end of a span that differs from the present value: [[0, 100]] gives 100
  // at 0, and 0 at 50. Kinds without a rule here, and choices with no other usable option, keep
  // their value, so for them the test shows just that saving is accepted and the value stays.
  const now = row.place.read(at)
  if (row.kind === 'number')
    return rangeOf(row, at)
      .spans.flat()
      .find((value) => value !== now)
  if (row.kind === 'time') return now === 135 ? 60 : 135
  if (row.kind !== 'choice') return now
  return optionsOf(row, at).find(({ code, disabled, unsaved }) => code !== now && !disabled && !unsaved)?.code ?? now
}

/**
 * Gives a falsy value if the row works, and otherwise words that describe the fault.
 */
async function faultOf(row: Row, isShown: boolean, device: Device) {
  const { at } = device.image
  if (row.kind === 'command') return (await device.command(row)) !== 'done' && 'is refused'
  if (!('place' in row) && row.kind !== 'together') return
  const fields = row.kind === 'together' ? row.rows : [row]
  const isUnread = (place: Place) =>
    place.read(at) === undefined || registersIn(place).some((register) => at(register) === undefined)
  // Passwords may stay unread; other fields need a value and each of their registers.
  const unread = fields.filter(({ kind, place }) => kind !== 'password' && isUnread(place))
  if (row.kind === 'show' || unread.length) return unread.length > 0 && 'is unread'
  // Without hidden rows, which may share a register with a row that takes other values.
  const values = (fields as ValueRow[]).map((field): [ValueRow, number] => [
    field,
    (isShown ? another(field, device) : field.place.read(at)) ?? 0,
  ])
  // The fields of a together row go into one save, so they are accepted or refused as a group.
  if ((await device.save(row, values)) !== 'done') return `refuses ${values.map(([, value]) => value)}`
  await device.look()
  return values.some(([{ place }, value]) => place.read(at) !== value) && 'is not kept'
}

async function faultsIn(rows: Row[], device: Device, above = true): Promise<unknown[]> {
  const found: unknown[] = []
  // One row after the other, since they write to the same device and may share registers.
  for (const row of rows) {
    // Rows in a hidden section count as hidden too, and are then saved with their present value.
    const isShown = above && device.shows(row)
    const fault = row.kind === 'section' || (await faultOf(row, isShown, device))
    if (row.kind === 'section') found.push(...(await faultsIn(row.rows, device, isShown)))
    else if (fault && 'label' in row) found.push([row.label, fault])
  }
  return found
}

const pages = lines.flatMap((line) => tablesOf(line).map(({ name, rows }) => ({ of: line.name, line, name, rows })))

test.each(pages)('$of, $name: each row can be read, saved and read again', async ({ line, name, rows }) => {
  const table = (await rows()).default
  for (const type of typesOf(line, table))
    expect(await faultsIn(table, await open(line, name, table, type)), `type ${type}`).toEqual([])
})

/**
 * Keyed by the rows function, so a table that several accessories share is tested once, with the
 * path and types of the last of them.
 */
const tables = new Map(
  Object.values(accessories)
    .flat()
    .map(({ rows, path, of }) => [rows, { path, of, rows }]),
)

test.each([...tables.values()])('$path: each row can be read, saved and read again', async ({ path, of, rows }) => {
  const table = (await rows()).default
  for (const type of of.types) {
    const cloud = cloudTo(
      devices.find((one) => one.category === of.category && one.type === type)!,
      `${path} ${type}`,
    )
    const device = openDevice(cloudRegisters(cloud, of.order))
    await device.read()
    expect(await faultsIn(table, device), `type ${type}`).toEqual([])
  }
})
