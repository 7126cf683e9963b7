/*
 * Tests the pages that limit an inverter's output, give it a plan and set its clock. Changes
 * beyond a small move of the clock need the password, so most tests pass through `unlock` before
 * they save. Many of them step in on requests to `/device/`, telling calls apart by a name in the
 * body, to fake a reading, count writes or hold an answer back. The page is then left or closed at
 * that moment, to see that nothing is lost.
 */
import { expect, test, type FrameLocator } from '@playwright/test'
import { badDay, desk, hold, openPage, press } from './phone.ts'

test.use(desk)

/**
 * Expects the password box to be open already. After a wrong password it has to be opened again,
 * as the first test does.
 */
async function unlock(view: FrameLocator, password: string) {
  await view.getByRole('textbox', { name: 'Unlock with password' }).fill(password)
  await press(view, 'Confirm')
}

test('how much an inverter may give is changed with a password, and stays when the device refuses', async ({
  page,
}) => {
  const view = await openPage(page, 'Locals output control detail')
  await press(view, 'Output control settings')
  await press(view, 'Unlock with password')
  await unlock(view, '1234')
  await expect(view.getByRole('alert')).toContainText('Unlocking failed')
  await press(view, 'Unlock with password')
  await unlock(view, '2222')
  const limit = view.getByLabel('Upper limit of generation')
  // 120 is above the range of 0 to 100 and is refused before the device is asked; 80 is within it.
  await limit.fill('120')
  await press(view, 'Save')
  await expect(view.getByText('0 – 100')).toBeVisible()
  await limit.fill('80')
  await view.getByLabel('Plant ID').click() // its first digit is a 0, and stays
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Save')
  await expect(view.getByText('Not saved. Please try again')).toBeVisible()
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Save')
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
  // Opens the settings again, so that the 80 % shown is no longer the text typed into the field.
  await press(view, 'Back')
  await press(view, 'Output control settings')
  await expect(view.getByText('80 %')).toBeVisible()
})

test('an inverter that does not tell whether it limits its output is not told to stop that', async ({ page }) => {
  const sent: string[] = []
  await page.route(/\/device\//, async (route) => {
    const asked = route.request().postData() ?? ''
    if (asked.includes('setJPOPSetting')) sent.push(asked)
    // The device answers, but without a word on its setting. Other calls, writes included, still
    // reach it.
    if (asked.includes('getJPOPSetting')) await route.fulfill({ json: { code: 200, data: {} } })
    else await route.continue()
  })
  const view = await openPage(page, 'Locals output control setting')
  await expect(view.getByText('--')).toBeVisible()
  await press(view, 'Unlock with password')
  await unlock(view, '2222')
  await press(view, 'Save')
  await expect(view.getByRole('alert')).toContainText('Please select')
  expect(sent).toEqual([])
  const output = view.getByRole('switch')
  // Two clicks bring the switch back to where it was, but now the user has made a choice. Save is
  // accepted and sends exactly one write, where before it asked for a selection and sent none.
  await output.click()
  await output.click()
  await press(view, 'Save')
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
  expect(sent).toHaveLength(1)
})

test('a plan that no server gives comes from a file', async ({ page }) => {
  const view = await openPage(page, 'Locals output control setting')
  await press(view, 'Unlock with password')
  await unlock(view, '2222')
  await view.getByText('Plan source').click()
  await view.getByRole('radio', { name: 'Local upload' }).click()
  await press(view, 'Confirm')
  await press(view, 'Save')
  await expect(view.getByRole('alert')).toContainText('Configuration file: Please select')
  await view.locator('input[type=file]').setInputFiles({ name: 'plan.csv', mimeType: '', buffer: Buffer.from('100') })
  await press(view, 'Save')
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
  // A second file after the save counts as an unsaved change, so Back has to ask.
  await view.locator('input[type=file]').setInputFiles({ name: 'next.csv', mimeType: '', buffer: Buffer.from('90') })
  await press(view, 'Back')
  await expect(view.getByText('Do you want to save the changes?')).toBeVisible()
})

test('who comes back while the inverter still saves sees what it has saved', async ({ page }) => {
  const view = await openPage(page, 'Locals output control detail')
  await press(view, 'Output control settings')
  await press(view, 'Unlock with password')
  await unlock(view, '2222')
  await view.getByLabel('Upper limit of generation').fill('80')
  // The empty function is a placeholder until the promise hands over its `resolve`. Calling
  // `answer` later lets the held write go on.
  let answer = () => {}
  const answered = new Promise<void>((resolve) => (answer = resolve))
  await page.route(/\/device\//, async (route) => {
    // Holds writes and nothing else. `hold` would not do here, as it stops whichever request to
    // the address comes first, and the page must be able to read meanwhile.
    if (route.request().postData()?.includes('setJPOPSetting')) await answered
    await route.continue()
  })
  const sent = page.waitForRequest((request) => Boolean(request.postData()?.includes('setJPOPSetting')))
  await press(view, 'Save')
  // Makes sure that the write has left the page before Back is pressed.
  await sent
  await page.getByTitle('Back').click()
  await press(view, 'Output control settings')
  // Until the write is through, the old limit of 100 % must not be shown as if it were current.
  await expect(view.getByText('100 %')).toBeHidden()
  answer()
  await expect(view.getByText('80 %')).toBeVisible()
})

/**
 * Picks a day that is not the selected one and leaves the time alone. The clock would thus move by
 * at least a day, far more than the ten minutes allowed without the password.
 */
async function chooseDay(view: FrameLocator) {
  await view.getByText('Time setting method').click()
  await view.getByRole('radio', { name: 'Manual' }).click()
  await press(view, 'Confirm')
  await view.getByText('Date', { exact: true }).click()
  await view.locator('.van-calendar__day:not(.van-calendar__day--selected)').first().click()
  await press(view, 'Confirm')
}

test('the clock is moved by ten minutes, and further only with the password', async ({ page }) => {
  const view = await openPage(page, 'Locals output control time setting')
  await chooseDay(view)
  await press(view, 'Save')
  await expect(view.locator('.van-field__error-message')).toContainText('by 10 minutes')
  await press(view, 'Unlock with password')
  await unlock(view, '2222')
  await press(view, 'Save')
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
})

test('a clock that has gone on since its page was opened can be set to what it is by now', async ({ page }) => {
  // Has to be installed before the page opens, so that the page runs on the clock that is moved
  // forward below.
  await page.clock.install()
  await page.route(/\/device\//, async (route) => {
    const times = { time: '2027-01-05 08:10:00', mode: 0, by: 0, server: '', zone: 80 }
    // Fixes the device's time at 08:10 whenever it is read; the other calls, such as the one that
    // sets the clock, go through.
    if (!route.request().postData()?.includes('getOPTime')) await route.continue()
    else await route.fulfill({ json: { code: 200, data: times } })
  })
  const view = await openPage(page, 'Locals output control time setting')
  const choose = async (minute: string) => {
    // The name is matched by its beginning, so the button is found whatever minute it shows. The
    // click is dispatched to the minute directly, without the checks for visibility and overlap
    // that a real click makes.
    await view.getByRole('button', { name: 'Time 08:' }).click()
    await view.locator('.van-picker-column').nth(1).getByText(minute, { exact: true }).dispatchEvent('click')
    await press(view, 'Confirm')
    await press(view, 'Save')
  }
  await expect(view.getByText('08:10')).toBeVisible()
  // Twenty minutes pass, so the device's clock stands at 08:30. 08:15 is then 15 minutes away and
  // refused, though just 5 from the time first read. 08:32 is 2 minutes away and accepted, though
  // 22 from that time.
  await page.clock.fastForward('20:00')
  await choose('15')
  await expect(view.locator('.van-field__error-message')).toContainText('by 10 minutes')
  await choose('32')
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
})

test('a clock is set although its page is closed while the way to set it is still being saved', async ({ page }) => {
  const view = await openPage(page, 'Locals output control time setting')
  await chooseDay(view)
  await press(view, 'Unlock with password')
  await unlock(view, '2222')
  // Stops the first request of the save. The one that sets the clock, `setRTC`, comes after it and
  // has to be sent even though the page was closed in between.
  const way = hold(page, /\/device\//)
  await press(view, 'Save')
  const goOn = await way
  await page.getByTitle('Back', { exact: true }).click()
  const clock = page.waitForRequest((request) => Boolean(request.postData()?.includes('setRTC')))
  await goOn()
  await clock
  await expect(page.locator('iframe')).toHaveCount(0)
})

test('the plan of a day opens from the calendar, and its log is kept on the phone', async ({ page }) => {
  const view = await openPage(page, 'Locals output control detail')
  await press(view, 'Output control plan')
  await view.getByRole('button', { name: /^12 / }).click()
  await expect(view.getByRole('heading', { name: /-12$/ })).toBeVisible()
  await press(view, 'Back')
  await press(view, 'Test mode')
  await unlock(view, '2222')
  // The question comes from the phone and not from the page in the frame, so it is answered on
  // `page`.
  await press(page, 'Allow')
  const on = view.getByRole('switch')
  await expect(on).not.toBeChecked()
  // It can be switched back while the inverter is still being read again.
  await page.route(/\/device\//, (route) => route.request().postData()?.includes('getOPTest') || route.fallback())
  await on.click()
  await expect(on).toBeChecked()
  await on.click()
  await expect(on).not.toBeChecked()
  // The wait begins before the export, which can start the download at once.
  const download = page.waitForEvent('download')
  await press(view, 'Export log')
  expect((await download).suggestedFilename()).toBe('opcs_log.txt')
  await expect(view.getByText('Log exported')).toBeVisible()
})
