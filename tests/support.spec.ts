/*
 * Tests a document viewer, the warranty list and the feedback history on what they tell the user
 * after a failure, a correction or an empty search. Faults are put in place before the step that
 * meets them, by page.route or by badDay, and that step is repeated once they are over.
 */
import { expect, test } from '@playwright/test'
import { badDay, desk, hold, openPage, press } from './phone.ts'

test.use(desk)

test('a document says why it is not there, and is turned over page by page', async ({ page }) => {
  await page.route('**/documents/guide.pdf', (route) => route.abort(), { times: 1 })
  // As in the oldest web views.
  await page.route('**/pdfWorker-*', async (route) => {
    const response = await route.fetch()
    // The deletion stands in front of the worker's own text, so that Array.prototype.at is gone
    // before its code runs.
    await route.fulfill({ response, body: `delete Array.prototype.at; ${await response.text()}` })
  })
  const view = await openPage(page, 'Pdf viewer')
  await expect(view.getByText('The document could not be downloaded')).toBeVisible()
  await press(view, 'Refresh')
  await expect(view.getByText('1 / 2')).toBeVisible()
  const drawn = () =>
    view.locator('canvas').evaluate((canvas: HTMLCanvasElement) => {
      const { data } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height)
      // Over all four channels, an opaque white pixel adds 0 and an opaque black one 3 × 255 =
      // 765, so the sum tells two pages apart by their ink.
      return data.reduce((sum, value) => sum + (255 - value), 0)
    })
  await expect.poll(drawn).toBeGreaterThan(0)
  const first = await drawn()
  await press(view, 'Next page')
  await expect(view.getByRole('button', { name: 'Next page' })).toBeDisabled()
  await expect.poll(drawn).not.toBe(first)
})

test('a warranty is found by its site, and its country put right', async ({ page }) => {
  const view = await openPage(page, 'Warranties')
  await press(view, 'Filter')
  await view.getByLabel('Site', { exact: true }).fill('cabin')
  await press(view, 'Search')
  await expect(view.getByText('HB0000011')).toBeHidden()
  const change = () => press(view, 'Change HB0000021')
  const country = view.getByRole('button', { name: /^Country/ })
  await change()
  await country.click()
  await view.getByLabel('Find a country').fill('aus')
  await press(view, 'Austria')
  await press(view, 'OK')
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Save')
  await expect(view.getByText('Not saved')).toBeVisible()
  await badDay(page, 'Nothing can be saved')
  // Holds back the list that is read again after saving, so that Austria, looked for below, can't
  // have come from a fresh answer.
  const list = hold(page, /warranty\/page/)
  await press(view, 'Save')
  // Exact, as a loose match would also find Not saved.
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
  const goOn = await list
  await change()
  await expect(country.last()).toContainText('Austria')
  await goOn()
})

test('a search in the own feedback that finds nothing does not say that there is none', async ({ page }) => {
  const view = await openPage(page, 'Feedback history')
  await press(view, 'Filter')
  await view.getByLabel('Serial number', { exact: true }).fill('HB9')
  await press(view, 'Search')
  await expect(view.getByText('No results found')).toBeVisible()
})
