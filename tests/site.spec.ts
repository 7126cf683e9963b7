/*
 * Drives the pages for a site's environment figures, its battery and its energy analysis, and
 * checks what they show of the data, the date and a failure. Each test opens its page with
 * openPage and then works inside the view this returns, while dialogs of the host around it are
 * looked for on page itself. Expected dates come from dateText in the test process, whose clock
 * page.clock leaves alone.
 */
import { readFile } from 'node:fs/promises'
import { expect, test } from '@playwright/test'
import { dateText } from '../components/period.ts'
import { badDay, desk, openPage } from './phone.ts'

test.use(desk)

test('what a home has saved becomes a picture in the album, once its owner allows it', async ({ page }) => {
  await page.goto('/')
  await badDay(page, 'No network')
  const view = await openPage(page, 'Site environment')
  await expect(view.getByRole('button', { name: 'Share' })).toBeDisabled()
  await badDay(page, 'No network')
  await view.getByRole('button', { name: 'Refresh' }).click()
  await expect(view.getByText(/^[\d.]+MWh$/)).toBeVisible()

  await view.getByRole('button', { name: 'Share' }).click()
  await view.getByRole('button', { name: 'Save' }).click()
  await page.getByRole('button', { name: 'Don’t allow' }).click()
  await expect(view.getByText('Please allow access')).toBeVisible()

  // The wait for the download is set up before the click, since a download that starts earlier
  // would be missed. It is awaited only once the permission has been given.
  const saved = page.waitForEvent('download')
  await view.getByRole('button', { name: 'Save' }).click()
  // The name must match exactly, because a loose match for Allow would also find Don’t allow.
  await page.getByRole('button', { name: 'Allow', exact: true }).click()
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
  const picture = await readFile(await (await saved).path())
  // Byte 0 of a PNG signature is 0x89, so bytes 1 to 3 spell the format's name.
  expect(picture.toString('latin1', 1, 4)).toBe('PNG')
  // The signature takes 8 bytes, the first chunk's length 4 and its type 4, which puts the width
  // at offset 16, big-endian.
  expect(picture.readUInt32BE(16)).toBeGreaterThan(600) // wide
  expect(picture.length).toBeGreaterThan(40_000) // an empty one is smaller by far

  await page.getByTitle('Back', { exact: true }).click()
  await expect(view.getByRole('button', { name: 'Save' })).toBeHidden()
  await expect(view.getByRole('button', { name: 'Share' })).toBeVisible()
})

test('a battery tells its day, and its past ones', async ({ page }) => {
  const view = await openPage(page, 'Site battery')
  const state = view.getByRole('heading', { name: /^(Standby|Charging|Discharging)$/ })
  await expect(state).toBeVisible()
  await view.locator('canvas').click()
  const values = view.locator('.chart-tooltip')
  await expect(values).toContainText('Battery SOC')
  // By key: a mouse that leaves the chart would hide them, a finger doesn't.
  await view.getByRole('switch', { name: 'Battery SOC' }).press('Enter')
  await expect(values).toBeHidden()
  await badDay(page, 'Session expired')
  await view.locator('.battery-date button').first().click()
  await expect(page.getByRole('dialog', { name: 'The login page' })).toBeVisible()
})

for (const [far, days] of [
  ['far west', -1],
  ['far east', 1],
] as const)
  test(`a battery opens on the day of its site, also for a phone in the ${far}`, async ({ page }) => {
    // Shifts the browser's clock by a whole day, so that its date differs from the one dateText()
    // gives here in the test process.
    await page.clock.install({ time: Date.now() + days * 86_400_000 })
    const view = await openPage(page, 'Site battery')
    await expect(view.getByText('Charged today', { exact: true })).toBeVisible()
    await expect(view.locator('.battery-date')).toContainText(dateText())
    await view.locator('.battery-date button').first().click()
    await expect(view.getByText('Charged', { exact: true })).toBeVisible()
    await view.locator('.battery-date button').last().click()
    await expect(view.getByText('Charged today', { exact: true })).toBeVisible()
  })

test('who looks at today sees the new day on the next morning', async ({ page }) => {
  await page.clock.install()
  const view = await openPage(page, 'Energy analysis')
  const date = view.locator('.date')
  await expect(date).toContainText(dateText())
  await page.clock.fastForward(86_400_000)
  // Runs in the frame, so the event reaches the document of the opened page and not the host's.
  await view.locator('html').evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect(date).toContainText(dateText(new Date(Date.now() + 86_400_000)))
})
