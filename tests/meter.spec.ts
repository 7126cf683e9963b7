/*
 * Drives the meter's settings form inside the simulated phone, as the account labelled Owner. It
 * covers a ratio that is refused and one that is accepted, the question on leaving with a change,
 * and what the form shows after its data is cleared or the device is reset. `openPage` loads the
 * phone anew in each test.
 */
import { expect, test } from '@playwright/test'
import { desk, openPage, press, readCalls } from './phone.ts'

test.use(desk)

test('an installer changes a meter, and is asked before the change is lost', async ({ page }) => {
  // Has to come before `openPage`: the init script acts on later page loads, and without it the
  // request body below could not be parsed as JSON.
  await readCalls(page)
  const view = await openPage(page, 'Meter setting', 'Owner')
  const ratio = view.getByLabel('Voltage ratio')
  await ratio.fill('')
  await press(view, 'Save')
  await expect(view.getByText('Value range: 0 - 1000')).toBeVisible()
  await ratio.pressSequentially('12,55') // many phones have no point beside their digits
  await expect(ratio).toHaveValue('12.5')
  await page.getByTitle('Back').click()
  await page.getByTitle('Back').click()
  await expect(view.getByText('Do you want to save the changes?')).toBeVisible()
  // The wait starts before the click, or a quick request would be missed.
  const sent = page.waitForRequest(/remoteSetting\/set$/)
  await view.locator('.base-popup').getByRole('button', { name: 'Save' }).click()
  expect((await sent).postDataJSON().setData.voltageRation).toBe(12.5)
})

test('that the data of a meter was cleared is told while its settings are read again', async ({ page }) => {
  const view = await openPage(page, 'Meter setting', 'Owner')
  await view.getByText('Clear data').click()
  await press(view, 'Confirm')
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
})

test('after a factory reset a meter’s own values show, and not those from before, which Save would bring back', async ({
  page,
}) => {
  const view = await openPage(page, 'Meter setting', 'Owner')
  const ratio = view.getByLabel('Voltage ratio')
  // Saves a value other than 1, so that a form still holding 20 after the reset fails the test.
  await ratio.fill('20')
  await press(view, 'Save')
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
  await view.getByText('Factory reset').click()
  await press(view, 'Confirm')
  await expect(ratio).toHaveValue('1')
})
