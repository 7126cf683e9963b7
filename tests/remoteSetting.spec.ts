/*
 * Drives the settings of inverters the way a user reaches them: on site over a direct connection,
 * by an address in an open tab, from a detail page, and from the surrounding page that shows them
 * in a frame. Steps build on each other, since advanced settings open after an access code and the
 * self-test is reached after its grid standard has been saved. The later tests cover leaving: an
 * ended session leads to the login page, and an unsaved work mode is announced before the frame
 * closes.
 */
import { expect, test } from '@playwright/test'
import { agree, badDay, connect, desk, onSite, openPage, press } from './phone.ts'

test.use(desk)

test('on site: a grid standard is set, its self test kept as a picture, and all ways lead back', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WF0000031')
  await agree(page)
  await press(view, 'Got it')
  await press(view, 'Settings')

  await view.getByText('More settings').click()
  await view.getByLabel('Access code').fill('2222')
  await press(view, 'OK')
  await press(view, 'Advanced settings')
  await press(view, 'Grid standard')
  await view.getByLabel('Grid standard').click()
  await view.getByRole('radio', { name: 'CEI 0-21', exact: true }).click()
  await press(view, 'OK')
  await press(view, 'Save')
  await press(view, 'Self-test')
  await press(view, 'Self-test results')
  await expect(view.getByText('Pass').first()).toBeVisible()
  // The wait for the download begins before the taps that cause it, because an event that fires
  // earlier would be missed.
  const saved = page.waitForEvent('download')
  await press(view, 'Save as a picture')
  await page.getByRole('button', { name: 'Allow', exact: true }).click()
  await saved

  // Two pages in a row carry the title Settings, so the name stands here twice. The heading is
  // checked after each tap, which keeps the next tap from hitting the page that is just being
  // left.
  for (const title of ['Advanced settings', 'Settings', 'Settings', 'WF0000031']) {
    await press(view, 'Back')
    await expect(view.getByRole('heading', { level: 1, name: title, exact: true })).toBeVisible()
  }
})

test('on site an inverter offers its own grid standards by country', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WFHK24006')
  await agree(page)
  await press(view, 'Settings')
  await view.getByText('More settings').click()
  await view.getByLabel('Access code').fill('2222')
  await press(view, 'OK')
  await press(view, 'Advanced settings')
  await press(view, 'Grid standard by country')
  const field = view.getByLabel('Grid standard by country')
  await expect(field).toContainText('Estonia')
  await field.click()
  // A list given to toHaveText fixes the number and the order of the choices, so an extra standard
  // of another country fails here as well.
  await expect(view.getByRole('radio')).toHaveText(['EN 50549-10', 'TOR', 'Ireland', 'Estonia', 'Lithuania'])
  await view.getByRole('radio', { name: 'Lithuania', exact: true }).click()
  await press(view, 'OK')
  await press(view, 'Save')
  // Reading the device again shows that it holds Lithuania, and that the field doesn't just repeat
  // what was chosen.
  await press(view, 'Refresh')
  await expect(field).toContainText('Lithuania')
})

test('in a tab that is open already an address leads to the device that it names', async ({ page }) => {
  for (const [type, device] of [
    ['33', '0000011'],
    ['46', '0000031'],
  ]) {
    const query = new URLSearchParams({
      tokenId: 'owner',
      inverterType: type!,
      sn: `HB${device}`,
      wifiSn: `WF${device}`,
    })
    // The second address differs from the first one only behind the #, so the browser loads no new
    // document and the running app has to notice the change itself.
    await page.goto(`/old/remoteSetting/index.html#/inverter?${query}`)
    await expect(page.getByText(`HB${device}`)).toBeVisible()
  }
  await expect(page).toHaveURL(/dorvisapollvset/)
})

test('from its detail page to what can be set of a large inverter', async ({ page }) => {
  await page.goto('/')
  await page.getByLabel('Device', { exact: true }).selectOption('WFNN1100B')
  await page.getByLabel('Find a page').fill('/inverter/detail')
  await page.getByTitle('/inverter/detail', { exact: true }).click()
  await page.frameLocator('iframe').last().getByText('Remote settings').click()
  // The frame is looked up afresh at every use, so from here on this means the frame that is last
  // after the tap, no longer the detail page.
  const view = page.frameLocator('iframe').last()
  await press(view, 'Basic settings')
  await press(view, 'Language')
  await expect(view.getByLabel('Language')).toContainText('English')
})

test('a session that ended is said once, and no other message covers it', async ({ page }) => {
  await page.goto('/')
  await badDay(page, 'Session expired')
  await page
    .getByRole('main')
    .getByRole('button', { name: /^Settings/ })
    .click()
  const view = page.frameLocator('iframe').last()
  await expect(view.getByRole('dialog')).toContainText('Your session has ended')
  await expect(view.locator('.no-answer')).toHaveText('The device did not answer')
  // count() looks once and doesn't wait, so it has to come after the dialog and the missing answer
  // are on show. A retrying check could pass after a message had come and gone.
  expect(await view.getByRole('alert').count()).toBe(0)
  await press(view, 'OK')
  await expect(page.getByRole('dialog', { name: 'The login page' })).toBeVisible()
})

test('who closes the settings with a choice that is not saved hears that first', async ({ page }) => {
  const view = await openPage(page, 'Dorvi Sapol LV, Hub')
  // Leaves the page open with an unsaved choice: the first tap on Back brings the message instead
  // of closing. The mode now shown is part of the button's name, so callers have to pass the one
  // in force.
  async function chooseAndLeave(mode: string, instead: string) {
    await press(view, `Work mode ${mode}`)
    await view.getByText(instead, { exact: true }).click()
    await press(view, 'OK')
    await page.getByTitle('Back', { exact: true }).click()
    await expect(view.getByText('Work mode: not saved')).toBeVisible()
  }
  await press(view, 'Work mode')
  await chooseAndLeave('Self-use', 'Backup mode')
  await press(view, 'Save')
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
  await chooseAndLeave('Backup mode', 'Self-use')
  await page.waitForTimeout(500) // the second of two taps doesn't leave
  // The choice is still unsaved here, but its warning has been given, so this tap closes the page.
  await press(view, 'Back')
  await expect(page.locator('iframe')).toHaveCount(0)
})

test('who closes the settings with a mode that only its schedule starts hears that, too', async ({ page }) => {
  const view = await openPage(page, 'Pelmo Hybrid G3, Hub')
  await press(view, 'Work mode')
  await press(view, 'Work mode Self-use')
  // This mode is chosen but nothing is saved, and the way out has to say so just as it does for an
  // ordinary mode.
  await view.getByText('TOU', { exact: true }).click()
  await press(view, 'OK')
  await page.getByTitle('Back', { exact: true }).click()
  await expect(view.getByText('Work mode: not saved')).toBeVisible()
})
