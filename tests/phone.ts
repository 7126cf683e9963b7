import { expect, type FrameLocator, type Locator, type Page } from '@playwright/test'
import { accounts } from '../simulator/accounts.ts'
import type { Device } from '../simulator/devices/define.ts'
import type { Page as Listed } from '../simulator/fronts.ts'
import type { Visit } from '../simulator/visit.ts'

/** A window with room for the phone and its panel. In a lower one the phone is scaled down, and taps miss. */
export const desk = { viewport: { width: 1280, height: 1000 }, isMobile: false, hasTouch: false }

/** Opens a page of the list in the phone. */
export async function openPage(page: Page, title: string, account?: string): Promise<FrameLocator> {
  await page.goto('/')
  if (account) await page.getByLabel('Account').selectOption({ label: account })
  await page.getByLabel('Find a page').fill(title)
  // Two front ends can have a page with the same name.
  await page.getByRole('button', { name: title, exact: true }).first().click()
  return page.frameLocator('iframe').last()
}

export const press = (view: Page | FrameLocator, name: string) =>
  view.getByRole('button', { name, exact: true }).first().click()

/** For what takes a while on any network: a device that is at work, or a page that gives up on a silent one. */
export const atLast = { timeout: 60_000 }

/** Switches a fault on or off in the phone's panel. */
export async function badDay(page: Page, name: string) {
  const day = page.getByLabel('The phone and its day').getByRole('switch', { name, exact: true })
  await expect(day).toBeEnabled()
  const isOn = (await day.getAttribute('aria-checked')) === 'true'
  await day.click()
  await expect(day).toBeChecked({ checked: !isOn })
}

/** Switches encryption off, so that a test can read calls and change replies. */
export const readCalls = (page: Page) => page.addInitScript(() => localStorage.setItem('CV', '*'))

/** The world of this browser, as its simulated phone, cloud and devices know it. */
export const worldOf = async (page: Page) =>
  (await page.context().cookies()).find(({ name }) => name === 'world')!.value

/** Changes that world from outside of the phone: its bad days, and the Wi-Fi that the phone is on. */
export const change = async (page: Page, data: { switches?: Record<string, boolean>; wifi?: string }) =>
  page.request.post(`/phone/${await worldOf(page)}/`, { data })

/** Joins a device's own Wi-Fi, and stores what the login there would store. */
export async function joinDirectly(page: Page, wsn: string, more: Record<string, string> = {}) {
  await change(page, { wifi: wsn })
  const left = { bdPwd: wsn, RegSN: wsn, LocalDomain: '1', ...more }
  await page.evaluate((left) => void Object.assign(sessionStorage, left), left)
}

/** All pages, and an owner who opens them in a tab, without the phone. */
export async function visitTo(tab: Page, world: string) {
  const listed = await tab.request.get(`/phone/${world}/`)
  const { pages, devices }: { pages: Listed[]; devices: Device[] } = await listed.json()
  const visit: Visit = {
    origin: process.env.SITE!,
    world,
    account: accounts[0]!,
    language: 'en_US',
    devices,
    device: devices[0]!,
    statusBarHeight: 32,
  }
  return { pages, visit }
}

/** Holds back the next request to an address. Resolves with a function that lets it go on. */
export const hold = (page: Page, address: RegExp) =>
  new Promise<() => Promise<void>>(
    (resolve) => void page.route(address, (route) => resolve(() => route.continue()), { times: 1 }),
  )

/** The answer to the next request gets lost: the change is made all the same. */
export const loseAnswer = (page: Page, address: RegExp) =>
  page.route(address, (route) => route.fetch().then(() => route.abort()), { times: 1 })

/** The cloud answers with this, and does nothing. */
export const answerWith = (page: Page, address: RegExp, result: unknown, times?: number) => {
  const headers = { 'access-control-allow-origin': '*', 'access-control-allow-headers': '*' }
  return page.route(address, (route) => route.fulfill({ headers, json: { success: true, result } }), { times })
}

/** Changes what the cloud answers. It has to answer in the clear: call `readCalls` before the page opens. */
export const changeAnswer = (page: Page, address: RegExp, change: (result: any) => unknown, times?: number) =>
  page.route(
    address,
    async (route) => {
      const response = await route.fetch()
      const { result, ...envelope } = await response.json()
      await route.fulfill({ response, json: { ...envelope, result: change(result) } })
    },
    { times },
  )

/** Settings of a deployment that differ from those of the simulator. Call it before the page opens. */
export const deployWith = (page: Page, own: { registers?: object; chat?: object }) =>
  page.route('**/settings.js', async (route) => {
    const response = await route.fetch()
    const body = `${await response.text()}\nObject.assign(window.settings, ${JSON.stringify(own)})`
    await route.fulfill({ response, body })
  })

/** Two taps of a finger, so many seconds apart. Their events say when they were, however busy this machine is. */
export async function tapTwice(button: Locator, gap = 0.15) {
  const page = button.page()
  await button.click({ trial: true }) // waits until it has slid in
  const { x, y, width, height } = (await button.boundingBox())!
  const finger = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchEnd', timestamp: number) => {
    const touchPoints = type === 'touchStart' ? [{ x: x + width / 2, y: y + height / 2 }] : []
    return finger.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp })
  }
  const first = Date.now() / 1000
  for (const at of [first, first + gap]) {
    await touch('touchStart', at)
    await touch('touchEnd', at + 0.01)
    await page.waitForTimeout(150)
  }
}

/** Pulls a page down with a finger that begins here. */
export async function pullDown(from: Locator) {
  const { mouse } = from.page()
  await from.click({ trial: true }) // waits until nothing lies over it
  const { x, y } = (await from.boundingBox())!
  await mouse.move(x, y)
  await mouse.down()
  await mouse.move(x, y + 200, { steps: 4 })
  await mouse.up()
}

/** Lets ten seconds pass for a page: what it has read is old by then. */
export const growOld = (view: FrameLocator) =>
  view.locator('html').evaluate(() => {
    const { now } = Date
    Date.now = () => now() + 10_000
  })

/** The login page of devices on site. */
export async function onSite(page: Page): Promise<FrameLocator> {
  await page.goto('/')
  await page.getByRole('button', { name: /^On site/ }).click()
  return page.frameLocator('iframe').last()
}

export async function connect(view: FrameLocator, number: string) {
  await view.getByLabel('Registration number').fill(number)
  await view.getByRole('button', { name: /^(Connect|Try again)$/ }).click()
}

/** Answers the questions that the phone asks. */
export async function agree(page: Page, answers = ['Allow', 'Allow', 'Join']) {
  for (const name of answers) await press(page, name)
}
