/*
 * Walks through the live data pages as an owner and as an installer, on a simulated phone.
 * openPage gives the view of the page under test, while sleeping, waking and badDay act on the
 * phone around it. badDay works as a switch: the first call brings a condition about, the second
 * with the same words ends it, so the order of the calls decides what a later step meets.
 */
import { expect, test } from '@playwright/test'
import { atLast, badDay, desk, openPage } from './phone.ts'

test.use(desk)

test('an owner sees what the home does, also after the phone has slept', async ({ page }) => {
  const view = await openPage(page, 'Site live data', 'Owner')
  await view.getByRole('button', { name: /HB0000011/ }).click()
  // The name has to hold a figure: "Consumption 850 W" and "Consumption 1.2 kW" match,
  // "Consumption -- W" does not. Waiting for this button is therefore waiting for data.
  const home = view.getByRole('button', { name: /^Consumption\s*[\d.]+\s*k?W/ })
  await expect(home).toBeVisible()

  await page.getByTitle('Sleep').click()
  // Attached is enough, as the text need not be in sight while the phone sleeps.
  await expect(view.getByText('Not synchronized')).toBeAttached()
  await page.getByRole('button', { name: 'Wake the phone' }).click()
  await expect(view.getByText('Synchronizing data')).toBeVisible()

  await home.click()
  await expect(view.getByRole('heading', { name: 'Load power' })).toBeVisible()
  await expect(view.locator('canvas')).toBeVisible()
  await view.getByRole('button', { name: 'Back' }).last().click()
  await expect(home).toBeVisible()
  await view.getByRole('tab', { name: 'Chart' }).click()
  await expect(view.getByRole('switch', { name: 'Battery SOC' })).toBeVisible()
})

test('an owner chooses among the homes, and hears why one has no live data', async ({ page }) => {
  const view = await openPage(page, 'Site live data', 'Owner')
  await view.getByRole('button', { name: 'Our home' }).click()
  await view.getByRole('searchbox').fill('cabin')
  await view.getByRole('radio').first().click()
  await view.getByRole('button', { name: 'Confirm' }).click()
  await view.getByRole('button', { name: /HB0000021/ }).click()
  await expect(view.getByText('does not support live data')).toBeVisible()
})

test('a device that falls silent leaves its last figures, says why, and takes them up again', async ({ page }) => {
  const view = await openPage(page, 'Site live data overview', 'Owner')
  const home = view.getByRole('button', { name: /^Consumption\s*[\d.]+\s*k?W/ })
  await expect(home).toBeVisible()
  await badDay(page, 'No network')
  await expect(view.getByRole('alert')).toContainText('No network')
  await expect(home).toBeVisible()
  // The first condition ends before the next begins, so that the alert is about the device and not
  // the network.
  await badDay(page, 'No network')
  await badDay(page, 'Device offline')
  await view.getByRole('button', { name: 'Try again' }).click()
  await expect(view.getByRole('alert')).toContainText('The device did not answer')
  await badDay(page, 'Device offline')
  await view.getByRole('button', { name: 'Try again' }).click()
  await expect(view.getByText('Synchronizing data')).toBeVisible()
})

test('a list of ten thousand homes draws only what is in sight', async ({ page }) => {
  const view = await openPage(page, 'Email alert setting', 'Installer, 10,000 sites')
  await view.getByRole('button', { name: 'Residential plants' }).click()
  // Leaves out checkboxes whose text has neither a digit nor "Cabin".
  const homes = view.getByRole('checkbox').filter({ hasText: /\d|Cabin/ })
  // count() doesn't wait, and a list not yet drawn would pass with 0 homes.
  await expect(homes.first()).toBeVisible()
  expect(await homes.count()).toBeLessThan(40)
  await view.getByRole('searchbox').fill('cabin')
  await expect(homes).toHaveCount(1)
})

test('a company switches live data on, and is told when a device falls silent', async ({ page }) => {
  const view = await openPage(page, 'Site live data business', 'Installer, 10,000 sites')
  await view.getByRole('button', { name: /PC0000003/ }).click()
  await expect(view.getByText('too old for live data')).toBeVisible()
  await expect(view.getByRole('button', { name: /PC0000002/ })).toHaveText(/PCS 100/)

  // Set before the click, because choosing this device is what makes the page save.
  await badDay(page, 'Nothing can be saved')
  await view.getByRole('button', { name: /PC0000002/ }).click()
  await expect(view.getByText('The cloud refused to save this.')).toBeVisible()
  await expect(view.getByText('Not synchronized')).toBeVisible()
  await badDay(page, 'Nothing can be saved')
  // Once saving works again, the page gets to its figures without another click.
  const figure = view.getByRole('button', { name: /^Consumption\s*[\d.]+\s*kW/ })
  await expect(figure).toBeVisible(atLast)

  await badDay(page, 'Device offline')
  await view.getByRole('tab', { name: 'Chart' }).click()
  await expect(view.getByText('Not synchronized')).toBeVisible()
  await badDay(page, 'Device offline')
  // Nothing is pressed for this either: the chart comes once the device answers again.
  await expect(view.getByRole('switch', { name: 'PCS power' })).toBeVisible(atLast)
})
