import { expect, type FrameLocator, type Page } from '@playwright/test'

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

/** Keeps the next request to such an address on its way, until what this resolves with is called. */
export const hold = (page: Page, address: RegExp) =>
  new Promise<() => Promise<void>>(
    (resolve) => void page.route(address, (route) => resolve(() => route.continue()), { times: 1 }),
  )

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

/** The person agrees to whatever the phone asks on the way. */
export async function agree(page: Page, answers = ['Allow', 'Allow', 'Join']) {
  for (const name of answers) await press(page, name)
}
