import { expect, type FrameLocator, type Page } from '@playwright/test'
import { accounts } from '../simulator/accounts.ts'
import type { Device } from '../simulator/devices/define.ts'
import type { Page as Listed } from '../simulator/fronts.ts'
import type { Visit } from '../simulator/visit.ts'

/** The phone and its panel stand beside each other. On a lower desk the phone is drawn smaller, and taps miss. */
export const desk = { viewport: { width: 1280, height: 1000 }, isMobile: false, hasTouch: false }

/** Opens a page of the list in the phone. */
export async function openPage(page: Page, title: string, account?: string): Promise<FrameLocator> {
  await page.goto('/')
  if (account) await page.getByLabel('Account').selectOption({ label: account })
  await page.getByLabel('Find a page').fill(title)
  // Two front ends can have a page of one name.
  await page.getByRole('button', { name: title, exact: true }).first().click()
  return page.frameLocator('iframe').last()
}

export const press = (view: Page | FrameLocator, name: string) =>
  view.getByRole('button', { name, exact: true }).first().click()

/** Begins a bad day, or ends it; what the page does next finds it so. */
export async function badDay(page: Page, name: string) {
  const day = page.getByLabel('The phone and its day').getByRole('switch', { name, exact: true })
  await expect(day).toBeEnabled()
  const isOn = (await day.getAttribute('aria-checked')) === 'true'
  await day.click()
  await expect(day).toBeChecked({ checked: !isOn })
}

/** The cloud has switched its cipher off: calls can be read, and replies changed. */
export const readCalls = (page: Page) => page.addInitScript(() => localStorage.setItem('CV', '*'))

/** The world of this browser, as its simulated phone, cloud and devices know it. */
export const worldOf = async (page: Page) =>
  (await page.context().cookies()).find(({ name }) => name === 'world')!.value

/** Changes that world from outside of the phone: its bad days, and the Wi-Fi that the phone is on. */
export const change = async (page: Page, data: { switches?: Record<string, boolean>; wifi?: string }) =>
  page.request.post(`/phone/${await worldOf(page)}/`, { data })

/** Goes to a device's own Wi-Fi, with what the login there leaves behind. */
export async function joinDirectly(page: Page, wsn: string, more: Record<string, string> = {}) {
  await change(page, { wifi: wsn })
  const left = { bdPwd: wsn, RegSN: wsn, LocalDomain: '1', ...more }
  await page.evaluate((left) => void Object.assign(sessionStorage, left), left)
}

/** The pages that there are, and an owner who opens them in a tab of their own, as the app's shell does. */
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

/** Keeps the next request to such an address on its way, until what this resolves with is called. */
export const hold = (page: Page, address: RegExp) =>
  new Promise<() => Promise<void>>(
    (resolve) => void page.route(address, (route) => resolve(() => route.continue()), { times: 1 }),
  )

/** The login page of devices on site. */
export async function onSite(page: Page): Promise<FrameLocator> {
  await page.goto('/')
  await page.getByText('On site').click()
  return page.frameLocator('iframe').last()
}

export async function connect(view: FrameLocator, number: string) {
  await view.getByLabel('Registration number').fill(number)
  await view.getByRole('button', { name: /^(Connect|Try again)$/ }).click()
}

/** The person agrees to whatever the phone asks on the way. */
export async function agree(page: Page, answers = ['Allow', 'Allow', 'Join']) {
  for (const name of answers) await press(page, name)
}
