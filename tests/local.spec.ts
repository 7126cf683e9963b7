/*
 * Plays the visit to a device on its own Wi-Fi, from the registration number to figures, settings
 * and self-check, with a simulated phone. The usual path is onSite for the login, connect with a
 * number, then agree for the questions the phone asks; the device can be read only after these.
 * What is looked for in view belongs to the page, the Back title and the scanner's codes to the
 * phone around it. hold and the routes keep or drop an answer, and must be set before the step
 * that asks for it.
 */
import { expect, test, type Page, type Route } from '@playwright/test'
import { agree, atLast, badDay, connect, desk, hold, onSite, openPage, press, worldOf } from './phone.ts'

test.use(desk)

test('from the registration number to living figures, and back to the own Wi-Fi', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WFHP20041')
  await expect(view.getByText('Joining Wifi_WFHP20041')).toBeVisible()
  await page.keyboard.press('Enter') // doesn't start a second attempt
  await agree(page)
  // "12.5 kWh" and "3MWh" match; a dash or a unit alone does not.
  await expect(view.getByText(/^\d[\d.]*\s*[kM]Wh$/).first()).toBeVisible()

  await view.getByRole('link', { name: 'Alarms' }).click()
  await expect(view.getByText('Fault code 3')).toBeVisible()
  await view.getByRole('link', { name: 'Data' }).click()
  await view.getByRole('button', { name: 'About' }).click()
  await expect(view.getByText('HP20A0412')).toBeVisible()
  await view.getByRole('link', { name: 'Dongle' }).click()
  await expect(view.getByText('89490200001234567890')).toBeVisible()
  const shown = view.getByRole('switch', { name: 'Show the Wi-Fi name' })
  await expect(shown).toBeChecked()
  // The module takes it, but its answer gets lost.
  await page.route('**/device/**', async (route) => {
    if (!route.request().postData()?.includes('setDongle')) return route.fallback()
    // The order matters: abort alone would leave the setting as it was, and the switch would
    // rightly stay on.
    await route.fetch()
    await route.abort()
  })
  await shown.click()
  await expect(view.getByText('The device did not answer')).toBeVisible()
  // Off is what the module now has, so the switch must not jump back although the request failed.
  await expect(shown).not.toBeChecked()
  await expect(shown).toBeEnabled()

  await view.getByRole('link', { name: 'Home' }).click()
  await view.getByRole('link', { name: 'Data' }).click()
  // One step back from Data lands on the device's first page, though other tabs were opened
  // before. The next Back leaves the device.
  await page.getByTitle('Back', { exact: true }).click()
  await expect(view.getByRole('heading', { name: 'WFHP20041' })).toBeVisible()
  await view.getByRole('button', { name: 'Back' }).click()
  await expect(view.getByText('Choose your usual Wi-Fi')).toBeVisible()
})

test('a changed password is asked for, and a wrong one has a way on', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WFHL62107')
  await agree(page)
  const word = view.getByLabel('Device password')
  await word.fill('1111')
  await view.getByRole('button', { name: 'OK' }).click()
  await expect(view.getByRole('alert')).toContainText('Incorrect password')
  await view.getByRole('button', { name: 'Try again' }).click()
  await expect(word).toHaveValue('')
  await word.fill('246810')
  await word.press('Enter')
  await expect(view.getByText('Fault', { exact: true })).toBeVisible()
})

test('whoever does not know the password is back on the usual Wi-Fi once the login is closed', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WFHL62107')
  await agree(page)
  await press(view, 'Cancel')
  const phone = `/phone/${await worldOf(page)}/`
  const wifi = async () => (await (await page.request.get(phone)).json()).wifi
  // Checked first, so that null below means the phone has left this Wi-Fi and not that it never
  // joined.
  expect(await wifi()).toBe('WFHL62107')
  await press(view, 'Back')
  await expect.poll(wifi).toBeNull()
})

test('a phone that can not join says what to do', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WF0000011')
  // The list gives the answers in order; Cancel refuses the last question, so the phone does not
  // join.
  await agree(page, ['Allow', 'Allow', 'Cancel'])
  await expect(view.getByRole('alert')).toContainText('choose Wifi_WF0000011 yourself')
  await connect(view, 'WF0000011')
  // What was allowed at the first attempt isn't asked again.
  await agree(page, ['Join'])
  await expect(view.getByText('Normal')).toBeVisible()
})

test('whoever came to the login from the help gets back there', async ({ page }) => {
  const help = await openPage(page, 'Help')
  await press(help, "On the device's Wi-Fi")
  // last() is worked out at each use: it means the login while that is open, and another frame
  // after Back.
  const login = page.frameLocator('iframe').last()
  await expect(login.getByLabel('Registration number')).toBeVisible()
  await press(login, 'Back')
  await expect(page.frameLocator('iframe').last().getByRole('heading', { name: 'Help' })).toBeVisible()
})

test('a scanned number takes the place of a typed one, which stays when the scanner is closed', async ({ page }) => {
  const view = await onSite(page)
  const number = view.getByLabel('Registration number')
  const scan = view.getByRole('button', { name: 'Scan' })
  const code = page.getByRole('button', { name: /^Hybrid LV 6/ })
  await number.fill('WFHL6')
  await scan.click()
  await expect(code).toBeVisible()
  await page.getByTitle('Back', { exact: true }).click()
  await expect(number).toHaveValue('WFHL6')
  await scan.click()
  await code.click()
  // The scanned number replaces the typed part; added to it, it would read WFHL6WFHL62107.
  await expect(number).toHaveValue('WFHL62107')
})

test('a connection that is lost leaves the old values and a way back', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WF0000021')
  await agree(page)
  await expect(view.getByText('Normal')).toBeVisible()
  await badDay(page, 'Device offline')
  await view.getByRole('link', { name: 'Alarms' }).click()
  await expect(view.getByText('gone back to a network with internet')).toBeVisible()
  await badDay(page, 'Device offline')
  await view.getByRole('button', { name: 'Try again' }).click()
  await expect(view.getByText('The device reports no faults')).toBeVisible()
})

test('a micro inverter needs no password', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WFMI28219')
  await agree(page)
  await expect(view.getByText(/^\d+W$/)).toBeVisible()
  await view.getByRole('link', { name: 'Data' }).click()
  await expect(view.getByText('MI28A2190')).toBeVisible()
})

test('the self-check outlives lost answers and its page', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WFHP20041')
  await agree(page)
  await view.getByRole('button', { name: 'Self-check' }).click()
  // hold gives a promise for the matching request, and that promise gives the function which lets
  // the answer go. Both clicks thus fall before the page has its answer.
  const answer = hold(page, /\/device\//)
  await view.getByRole('button', { name: 'Check everything' }).dblclick()
  await (
    await answer
  )()
  await expect(view.getByRole('button', { name: 'Stop the self-check' })).toBeVisible()
  await expect(view.getByText('You can start again at any time')).toBeHidden()
  await badDay(page, 'Device offline')
  await expect(view.getByText('No answer at the moment')).toBeVisible()
  await badDay(page, 'Device offline')
  await view.getByRole('button', { name: 'Back' }).click()
  await view.getByRole('button', { name: 'Self-check' }).click()
  const fault = view.getByText('Code for the service: 3-1-4')
  await expect(fault).toBeVisible()
  // The button is enabled again only once the check is over, so this waits for its end.
  await expect(view.getByRole('button', { name: 'Check everything' })).toBeEnabled(atLast)

  // If the next one is started at once, it doesn't show the results of this one.
  await view.getByRole('button', { name: 'Back' }).click()
  // With these figures shown, the first page has had its answer, and the route below can catch the
  // question from the self-check page.
  await expect(view.getByText(/^\d[\d.]*\s*[kM]Wh$/).first()).toBeVisible()
  // Yields a function that delivers an answer fetched earlier. It still holds the results of the
  // last check, because it is fetched before the next one starts.
  const told = new Promise<() => Promise<void>>((resolve) => {
    const keep = async (route: Route) => {
      const response = await route.fetch()
      resolve(() => route.fulfill({ response }))
    }
    void page.route(/\/device\//, keep, { times: 1 })
  })
  await view.getByRole('button', { name: 'Self-check' }).click()
  const show = await told
  // The new check starts first and the old answer arrives second, the order in which a page could
  // mix up the two.
  await view.getByRole('button', { name: 'Check everything' }).click()
  await show()
  await expect(view.getByRole('button', { name: 'Stop the self-check' })).toBeVisible()
  await expect(fault).toBeHidden()
})

/**
 * Has to be called before onSite, so that the page's question about versions already meets this
 * answer.
 */
const answerVersion = (page: Page, json: object) =>
  page.route('**/sysversion/userSave', (route) =>
    route.fulfill({ json, headers: { 'Access-Control-Allow-Origin': '*' } }),
  )

test('a new version is offered until it is skipped', async ({ page }) => {
  await answerVersion(page, { upFlag: 1, result: { version: '9.0', remark: 'Faster pages' } })
  const view = await onSite(page)
  await view.getByRole('button', { name: 'Skip this version' }).click()
  await expect(view.getByText('Faster pages')).toBeHidden()
})

test('who skips a beta hears that the version in use no longer works', async ({ page }) => {
  // A beta has its version and text under names of their own; cancelRemark is looked for only
  // after the skip.
  const result = { betaVersion: '9.0', betaRemark: 'Faster pages' }
  await answerVersion(page, { upFlag: 2, cancelFlag: 1, cancelRemark: 'Too old for the cloud', result })
  const view = await onSite(page)
  await view.getByRole('button', { name: 'Skip this version' }).click()
  await expect(view.getByText('Too old for the cloud')).toBeVisible()
  await expect(view.getByRole('button', { name: 'Skip this version' })).toBeHidden()
})

test('an inverter that was silent over Bluetooth has to be found again, and whoever goes on is told so', async ({
  page,
}) => {
  const view = await openPage(page, 'Bluetooth')
  await view.getByRole('button', { name: 'Find the inverter' }).click()
  await page.getByRole('button', { name: /^Sapol LV 5/ }).click()
  await expect(view.getByText('HB0000031')).toBeVisible()
  await badDay(page, 'Device silent')
  const setClock = view.getByRole('button', { name: 'Set its clock' })
  await setClock.click()
  await expect(view.getByText('The device did not answer')).toBeVisible()
  // After one silence the connection counts as lost, so the same button now asks for a new one.
  await setClock.click()
  await expect(view.getByText('Connect to the inverter once more')).toBeVisible()
})

test('whoever leaves the settings while they are saved is taken back once the inverter has them', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WFHK24006')
  await agree(page)
  // The dot asks for something after the words, so the button is found only once it shows a mode.
  const mode = view.getByRole('button', { name: /^Work mode ./ })
  await view.getByRole('button', { name: 'Settings' }).click()
  await mode.click()
  await view.getByRole('radio', { name: 'Backup mode' }).click()
  await view.getByRole('button', { name: 'OK' }).click()
  // Set up only now, so that it catches the saving and not the reading of the settings.
  const write = hold(page, /\/device\//)
  await view.getByRole('button', { name: 'Save' }).click()
  const goOn = await write
  // Two steps back while the answer is kept: the page has to hold the user until the save is done.
  await page.getByTitle('Back', { exact: true }).dblclick()
  await expect(view.locator('.toast.blocks')).toBeVisible()
  await goOn()
  await view.getByRole('button', { name: 'Settings' }).click()
  await expect(mode).toContainText('Backup mode')
})

test('who opens the settings of a device that has none here comes back to it', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WFMI27050')
  await agree(page)
  await press(view, 'Settings')
  // The words say that the route is incorrect.
  await expect(view.getByText('路由不正确')).toBeVisible()
  await press(view, 'Back')
  await expect(view.getByRole('heading', { name: 'Micro inverter' })).toBeVisible()
})
