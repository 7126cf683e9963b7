/*
 * Follows a commercial inverter from joining its Wi-Fi through the code, the settings and a reset,
 * and checks that a setting uses the register named in the deployment. The first test works in the
 * frames that the page opens, the second on a settings page by itself. Both judge a setting by
 * what the form shows after reading.
 */
import { expect, test } from '@playwright/test'
import { agree, connect, deployWith, desk, onSite, openPage, press } from './phone.ts'

test.use(desk)

test('a commercial inverter is joined, opened with its code, set, and left after a reset', async ({ page }) => {
  const login = await onSite(page)
  await connect(login, 'WFHC10440')
  await agree(page)
  await press(login, 'Settings')
  // The settings open in a further frame, so the newest one is taken.
  const view = page.frameLocator('iframe').last()
  await view.getByLabel('Password').fill('0000')
  await press(view, 'Confirm')
  await expect(view.getByRole('alert')).toContainText('Unlocking failed!')
  await view.getByLabel('Password').fill('1111')
  await press(view, 'Confirm')
  await press(view, 'Advanced settings')

  await press(view, 'Power factor')
  const factor = view.getByLabel('Power factor, in thousandths')
  // Each setting is a form with its own Save, found by its text.
  const save = (name: string) => view.locator('form', { hasText: name }).getByRole('button', { name: 'Save' }).click()
  await view.getByRole('button', { name: /^Sign of the power factor/ }).click()
  await view.getByRole('radio', { name: 'Negative' }).click()
  await press(view, 'Confirm')
  await save('Sign of the power factor')
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
  await factor.fill('950')
  await save('Power factor, in thousandths')
  // Leaving and coming back draws the form anew, so the 950 isn't just what was typed.
  await press(view, 'Back')
  await press(view, 'Advanced settings')
  await press(view, 'Power factor')
  await expect(factor).toHaveValue('950')
  await expect(view.getByRole('button', { name: 'Sign of the power factor Negative (−)' })).toBeVisible()

  await press(view, 'Communication module')
  await press(view, 'Start')
  await press(view, 'Confirm')
  await expect(page.frameLocator('iframe').last().getByText('Choose your usual Wi-Fi')).toBeVisible()
})

test('a register that the settings name is read where it is written', async ({ page }) => {
  await deployWith(page, { registers: { commercialInverter: { 38: 120 } } })
  // Register n stands at index n - 1. 38 holds 900 and 120 holds 850, so a field that shows 850
  // was read from 120, where the deployment has moved it.
  const answer = Array.from({ length: 300 }, (_, index) => ({ 38: 900, 120: 850 })[index + 1] ?? 0)
  await page.route(/\/device\//, (route) =>
    route.request().postData()?.includes('ReadSetData') ? route.fulfill({ json: answer }) : route.continue(),
  )
  const view = await openPage(page, 'Local ci setting advanced setting')
  await press(view, 'Power factor')
  const factor = view.getByLabel('Power factor, in thousandths')
  await expect(factor).toHaveValue('850')
  await factor.fill('950')
  // Set up before the press, or the request could be gone by then.
  const written = page.waitForRequest((request) => Boolean(request.postData()?.includes('setReg')))
  await press(view, 'Save')
  expect((await written).postData()).toContain('"reg":120,"val":950')
})
