/*
 * Serves the simulator over HTTP on this machine and drives the device code against it, through
 * the cloud and by local frames. The tests share one server, the simulator's "micro" world and the
 * global settings, so each of them points the world's wifi at its own device before it talks to
 * it. The first saves the rows of every chosen device, the second checks one shared register. The
 * last two go through a page visit: begin names the device, open and arrive load it, and
 * useOpening gives the result.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { settings } from '../../base/settings.ts'
import { openDevice } from '../../device/device.ts'
import { cloudFields, localFrames } from '../../device/micro.ts'
import { bits, register, type Place } from '../../device/places.ts'
import { flatten, type NumberRow, type Row, type ValueRow } from '../../device/rows.ts'
import { optionsOf, rangeOf } from '../../device/values.ts'
import { devices } from '../../simulator/devices/list.ts'
import { registersOf } from '../../simulator/devices/registers.ts'
import { handle } from '../../simulator/server.ts'
import { worldOf } from '../../simulator/worlds.ts'
import { codes } from '../../device/nationStandards.ts'
import { modelOf } from './models.ts'
import { arrive, open, useOpening } from './opening.ts'
import { post } from './requests.ts'
import { resultsOf } from './selfTest.ts'
import { begin } from './visit.ts'

const server = createServer((request, response) => void handle(request, response))
/**
 * The setup puts a changed copy in place of this object and leaves the object itself alone, so
 * putting the reference back undoes it.
 */
const shipped = settings.device
// Port 0 lets the system pick a free port, which is known only once listen has called back. Both
// addresses are built after that, so nothing may open a device earlier.
beforeAll(async () => {
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready))
  const origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  localStorage.setItem('domain', `${origin}/cloud/micro`)
  settings.device = { ...shipped, other: `${origin}/device/micro/other` }
})
afterAll(() => {
  server.close()
  localStorage.clear()
  settings.device = shipped
})

/** All that can decide which rows show: the grid standard, the mode of the reactive power, and locks of some modes. */
const states = [codes.TOR, codes.CEI0_21, codes.Estonia, codes.Lithuania].flatMap((code) =>
  [1, 2, 3, 4, 5, 6].map((mode) => [code, mode] as const),
)

/**
 * Each device of category 2 or 6 gives one case through the cloud. Types 28 and 29 give a second
 * one by local frames, so type 28 is tested twice and type 27 once.
 */
const cases = devices
  .filter(({ category }) => category === 2 || category === 6)
  .flatMap((device) => [
    { ...device, local: false },
    ...(device.type === 28 || device.type === 29 ? [{ ...device, local: true }] : []),
  ])

// Goes through the states and saves a row the first time it shows, so a row that one standard
// hides gets its turn under another. The test passes when no row is left over.
test.each(cases)('$name, local $local: each row can be read and saved', async ({ local, category, type, sn, wsn }) => {
  worldOf('micro').wifi = wsn
  const about = { category: String(category), deviceType: String(type), sn, wsn }
  const { names, ...lists } = await modelOf(about)
  const device = openDevice(local ? localFrames(about) : cloudFields(post, about, (register) => names[register]))
  expect(await device.read()).toBe(true)
  // One read for each of some hundred writes would only take time.
  device.channel.readsBack = undefined

  const rows = flatten([...lists.base, ...lists.advanced, ...lists.super])
  const isValue = (row: Row): row is ValueRow => ['number', 'choice', 'password'].includes(row.kind)
  const left = new Set(rows.filter(isValue))
  // Category 2 goes through 4 standards times 6 modes, 24 states. Category 6 makes one pass with
  // code 0, which skips the writes below.
  for (const [code, mode] of category === 2 ? states : [[0, 0] as const]) {
    if (code) {
      // Sets five bits of register 67 one by one: 1 + 32 + 64 + 128 + 4096 = 4321 if the others
      // are clear.
      const services = [0, 5, 6, 7, 12].map((bit): [Place, number] => [bits(67, bit), 1])
      // The standard has to be accepted, while a mode may be refused and then ends this state.
      expect(await device.write([[register(1), code], ...services])).toBe('done')
      // Not every standard and not every device has every mode.
      if ((await device.write([[register(41), mode]])) !== 'done') continue
    }
    // A Set may lose the current entry while it is walked, so the delete below skips no row.
    for (const row of left) {
      if (!device.shows(row)) continue
      const { at } = device.image
      const values =
        row.kind === 'number'
          ? rangeOf(row, at).spans.flat()
          : row.kind === 'choice'
            ? optionsOf(row, at).map((option) => option.code)
            : [7]
      // This is the top of the last span or the last choice: spans [[-1, -0.8], [0.8, 1]] flatten
      // to four numbers and give 1.
      const value = values.at(-1)!
      // The label stands on both sides so that a failure names the row.
      expect([row.label, await device.save(row, [[row, value]])]).toEqual([row.label, 'done'])
      left.delete(row)
    }
  }
  // Whatever is left never showed in any state; the label and the registers tell which row it is.
  expect([...left].map(({ label, place }) => [label, place.bits])).toEqual([])
})

// Register 67 holds many switches, and the inverter may change some itself after a new standard.
// The test sets bit 15 behind the device's back between two saves. A save built on the word read
// earlier, 0, would write that bit back as 0.
test('a service that is switched right after the grid standard leaves alone those that this one has switched', async () => {
  const inverter = devices.find(({ category, type }) => category === 2 && type === 28)!
  const { sn, wsn } = inverter
  const world = worldOf('micro')
  world.wifi = wsn
  const about = { category: '2', deviceType: '28', sn, wsn }
  const rows = flatten((await modelOf(about)).advanced) as ValueRow[]
  // These are the simulator's own registers, so a change here reaches the device code only when it
  // reads again.
  const { words } = await registersOf(world, inverter)
  words.set(1, codes.TOR).set(67, 0)
  const device = openDevice(localFrames(about))
  await device.read()
  // Picks the first row that touches register 1 and the first that touches 67; rows without a
  // place are passed over.
  const [standard, service] = [1, 67].map((reg) => rows.find(({ place }) => place && reg in place.bits)!)
  expect(await device.save(standard!, [[standard!, codes.Estonia]])).toBe('done')
  // The inverter needs a moment to adapt.
  words.set(67, 0x8000)
  expect(await device.save(service!, [[service!, 1]])).toBe('done')
  expect(words.get(67)! & 0x8000).toBe(0x8000)
})

// The same local visit to type 29 is made before and after one through the cloud, and the array
// awaits them in that order. The first has to guess; the third knows what the second was told.
// Another order would change the expected results.
test('what the cloud says of a type counts on site too, but for the steps of a grid standard', async () => {
  const setUp = async (type: number, isLocal: string) => {
    const { sn, wsn } = devices.find((device) => device.category === 2 && device.type === type)!
    worldOf('micro').wifi = wsn
    begin({ category: '2', deviceType: String(type), sn, wifiSn: wsn, isLocal })
    open('advanced')
    await arrive()
    const rowsAt = (register: number) =>
      flatten(useOpening().sections).filter((row) => row.kind === 'number' && register in row.place.bits) as NumberRow[]
    const scaleUnder = (code: number) => {
      const at = () => code
      return rowsAt(79).find(({ when }) => when!(at, at))!.place.scale
    }
    return {
      isKnown: !rowsAt(78)[0]!.assumed,
      reactive: rowsAt(120)[0] && rangeOf(rowsAt(120)[0]!, () => 0).text,
      tripTimes: [codes.Lithuania, codes.Ireland].map(scaleUnder),
    }
  }
  // Both have steps of 10 for Lithuania and 100 for Ireland: these follow the standard and not
  // what the cloud tells.
  const guessed = { isKnown: false, reactive: '-60.00 ~ 60.00', tripTimes: [10, 100] }
  const told = { isKnown: true, reactive: '-48.00 ~ 48.00', tripTimes: [10, 100] }
  expect([await setUp(29, '1'), await setUp(29, '0'), await setUp(29, '1')]).toEqual([guessed, told, told])
  expect(await setUp(27, '0')).toMatchObject({ isKnown: false })
})

test('pages without settings of their own read what the settings name, and no guess', async () => {
  const { sn, wsn } = devices.find((device) => device.category === 2 && device.type === 28)!
  worldOf('micro').wifi = wsn
  // The registers must be set before the visit begins. The verdict is the first cell of the last
  // row in the first group of results.
  const read = async (registers: typeof settings.registers) => {
    settings.registers = registers
    begin({ category: '2', deviceType: '28', sn, wifiSn: wsn, isLocal: '1' })
    open()
    await arrive()
    const { device } = useOpening()
    await device.read()
    return { password: device.image.at(100), verdict: resultsOf(device.image.at)[0]!.rows.at(-1)!.cells[0] }
  }
  // With no registers named there is no verdict, and the password found here is what the last
  // visit has to match.
  const { password, verdict } = await read({})
  expect(verdict).toBe('-')
  expect(await read({ '2_28': { 100: 160, 160: 160 } })).toEqual({ password: 2530, verdict: '-' })
  expect(await read(true)).toEqual({ password, verdict: 'Pass' })
  settings.registers = {}
})
