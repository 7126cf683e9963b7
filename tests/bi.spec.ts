/*
 * Walks through settings that are saved, refused or delayed: smart loads, the registration of a
 * site, and the presets of a wind turbine. The tests prepare a failure or a held request first,
 * act on the page, and then check both the message and the state that the controls are left in.
 * Requests are caught on page, while the fields and buttons are looked up in view, the frame that
 * openPage returns.
 */
import { expect, test } from '@playwright/test'
import { badDay, desk, hold, openPage, press } from './phone.ts'

test.use(desk)

test('an owner hands the smart loads to the box, and sees it when that fails', async ({ page }) => {
  const view = await openPage(page, 'Bi detail', 'Owner')
  const turn = view.getByRole('switch', { name: 'Smart load management' })
  await expect(turn).toBeChecked()
  await turn.click()
  await expect(turn).not.toBeChecked()
  await expect(view.getByText('Saved')).toBeVisible()

  await press(view, 'Smart circuit')
  await view.getByRole('button', { name: 'Smart circuit CH1', exact: true }).click()
  await expect(view.getByText('Load 2 Work mode')).toBeHidden()
  await view.getByRole('button', { name: '240V' }).click()
  await view.getByRole('radio', { name: '120V' }).click()
  await press(view, 'Confirm')
  await press(view, 'Save')
  await expect(view.getByText('Load 2 Work mode')).toBeVisible()
  await page.getByTitle('Back').click()
  // Another page has saved its own settings in between, and the switch must not fall back to what
  // it showed at the start.
  await expect(turn).not.toBeChecked()

  await badDay(page, 'Nothing can be saved')
  await turn.click()
  await expect(view.getByText('The cloud refused to save this.')).toBeVisible()
  // It was off before the refused click, so off is also where it has to return.
  await expect(turn).not.toBeChecked()
})

test('a site is registered with the operator of its grid', async ({ page }) => {
  const view = await openPage(page, 'Flexible exports', 'Owner')
  // Just the check of the number fails here. After unroute the same entries are sent again and go
  // through.
  await page.route(/getNmiCheckSum/, (route) => route.abort())
  await view.getByLabel('NMI').fill('4102000001')
  for (const [name, option] of [
    ['Region', 'Victoria'],
    ['DNSP', 'Western Grid'],
  ] as const) {
    await view.getByText(name, { exact: true }).click()
    await view.getByText(option).click()
    await view.getByRole('button', { name: 'Confirm' }).click()
  }
  const register = async () => {
    await view.getByRole('button', { name: 'Register' }).click()
    // The page and its popup both have a Register button, so the second click is confined to the
    // popup.
    await view.locator('.base-popup').getByRole('button', { name: 'Register' }).click()
  }
  await register()
  await expect(view.getByRole('alert')).toContainText('The request failed') // and not the registration
  await page.unroute(/getNmiCheckSum/)
  await register()
  await expect(view.getByText(/^Registered\./)).toBeVisible()
  await press(view, 'Confirm')
  await expect(view.getByText('LFDI')).toBeVisible()
  await expect(view.getByRole('button', { name: 'Register again' })).toBeVisible()
})

test.describe('on a touchscreen', () => {
  test.use({ hasTouch: true })
  test('the tap that leaves a wrong entry opens what it is meant for', async ({ page }) => {
    const view = await openPage(page, 'Flexible exports', 'Owner')
    await view.getByLabel('NMI').fill('41')
    // This tap also takes the focus from the NMI field, whose error message then appears. The one
    // tap has to do both.
    await view.getByText('Region', { exact: true }).tap()
    await expect(view.getByText('Victoria')).toBeVisible()
    await expect(view.locator('.van-field__error-message')).toBeVisible()
  })
})

test('a wind turbine is loaded as the other one is, from the settings of its inverter', async ({ page }) => {
  const view = await openPage(page, 'Belko Hybrid G4 PLUS, Advanced settings')
  await press(view, 'Power limit')
  const limit = view.locator('form').filter({ has: view.getByLabel('Power limit') })
  await limit.getByLabel('Power limit').fill('70')
  await press(view, 'Wind turbine')
  // The hold is set up before the click, so that the write cannot slip by. Awaiting it gives the
  // function that lets the write go on.
  const write = hold(page, /paramSet/)
  await limit.getByRole('button', { name: 'Save' }).click()
  const goOn = await write
  await view.getByRole('button', { name: 'Wind turbine' }).nth(1).click()
  await page.waitForTimeout(500) // what is being saved would be cut off
  // Checked at once, this would pass before a change of page had time to show, hence the pause
  // before it.
  await expect(limit).toBeVisible()
  await goOn()
  await press(view, 'Wind turbine 1')
  const voltage = view.getByLabel('Voltage 1')
  await expect(voltage).toHaveValue('60')
  await press(view, 'Start')
  await expect(voltage).toHaveValue('120')
})
