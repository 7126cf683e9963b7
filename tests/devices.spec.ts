/*
 * Checks the pages of inverters, dongles, meters and other devices, above all under bad
 * conditions: lost or late answers, second taps, pages left too soon, and a phone that wakes up or
 * loses its network. open gives each test a world of its own and returns a function that moves on
 * inside the same web view, so tests can walk through several pages that share one history. The
 * cloud is steered by change, and single calls by routes and the helpers that hold, lose or
 * replace answers. These traps are set before the tap whose request they are meant for.
 */
import { randomUUID } from 'node:crypto'
import { expect, test, type Page } from '@playwright/test'
import { answerWith, atLast, change, changeAnswer, hold, loseAnswer, readCalls, tapTwice } from './phone.ts'

/** Opens a page as the app does, but without the phone. */
async function open(page: Page, path: string, about: Record<string, string> = {}) {
  // A random name per call keeps tests apart that run at the same time. It goes both into the
  // cookie and into the path of the cloud's address.
  const world = `w${randomUUID().replace(/-/g, '')}`
  const origin = process.env.SITE!
  await page.context().addCookies([{ name: 'world', value: world, url: origin }])
  const session = { token: 'owner', lang: 'en_US', apiHost: `${origin}/cloud/${world}`, appType: '1', siteId: '100001' }
  // about comes after session and so overrides it: parents brings another siteId, and some tests
  // another token and appType.
  await page.goto(`/new/index.html#${path}?${new URLSearchParams({ ...session, ...about })}`)
  /** Opens another page in the same web view, as a link does. */
  return (path: string, about: Record<string, string>) =>
    page.evaluate(
      (hash) => void (location.hash = hash),
      `${path}?${new URLSearchParams({ ...session, ...about, from: '1' })}`,
    )
}

const home = { sn: 'HB0000011', wifiSn: 'WF0000011' }
const parents = { sn: 'HB0000031', wifiSn: 'WF0000031', siteId: '100003' }
const back = (page: Page) => page.locator('#app').getByRole('button', { name: 'Back', exact: true }).click()

/**
 * Returns right after the tap on Save, without waiting for the outcome, so a test can look at the
 * time in between.
 */
async function rename(page: Page, to: string) {
  await page.locator('.device-head').click()
  await page.getByLabel('Device name').fill(to)
  await page.getByRole('button', { name: 'Save' }).click()
}

test('an owner reads an inverter, renames it, and is told when it falls silent', async ({ page }) => {
  await open(page, '/inverter/detail', home)
  await expect(page.locator('.large-values')).toContainText(/Total battery SOC\s*[\d.]+%/)
  await page.getByText('Wendra LV 10').click()
  await expect(page.getByRole('button', { name: 'Remove device' })).toBeVisible()

  // A name of blanks counts as empty. The dialog stays open, so the next name is typed into the
  // same field.
  await rename(page, ' ')
  await expect(page.getByText('Device name is required')).toBeVisible()
  await change(page, { switches: { refuseWrites: true } })
  await page.getByLabel('Device name').fill('Roof')
  await page.getByRole('button', { name: 'Save' }).click()
  await expect(page.getByText('The cloud refused')).toBeVisible()
  // Saving works again without retyping, and the head then shows the new name along with the new
  // state.
  await change(page, { switches: { refuseWrites: false, deviceOffline: true } })
  await page.getByRole('button', { name: 'Save' }).click()
  await expect(page.locator('.device-head')).toHaveText(/Roof\s*Offline/)

  await back(page)
  // The device has gone offline in the meantime, so the page before opens its help. Once closed,
  // it must not come back.
  await expect(page.getByText('How to connect the device')).toBeVisible()
  await page.getByRole('button', { name: 'OK' }).click()
  await expect(page.locator('.device-head')).toHaveText(/Roof/)
  await expect(page.getByText('How to connect the device')).toBeHidden()
})

test('pages of two dongles stay apart', async ({ page }) => {
  // In this file the tests that compare request bodies or supply answers of their own call this
  // before they open a page.
  await readCalls(page)
  const go = await open(page, '/dongle/detail', home)
  await expect(page.getByText('WF0000011')).toBeVisible()
  await go('/dongle/detail', parents)
  await expect(page.getByText('WF0000031')).toBeVisible()
  await rename(page, 'In the shed')
  await expect(page.locator('.device-head')).toHaveText(/In the shed/)
  // The page of the first dongle is still in the history. It must show its own name, not the one
  // just given to the second.
  await back(page)
  await expect(page.getByText('WF0000011')).toBeVisible()
  await expect(page.locator('.device-head')).toHaveText(/Wi-Fi dongle/)

  // Counts how often the dongle's settings are read. Waking up must not cause a second read while
  // a choice is waiting to be confirmed.
  const reads: string[] = []
  page.on('request', (request) => request.url().endsWith('/initModule') && reads.push(request.url()))
  await page.getByText('SSID').click()
  await page.getByRole('switch').click()
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange'))) // the phone wakes up
  await change(page, { switches: { deviceSilent: true } })
  expect(reads, 'a second answer would undo the choice').toHaveLength(1)
  await page.getByRole('button', { name: 'Confirm' }).click()
  await expect(page.getByText('Not saved')).toBeVisible(atLast)
  await change(page, { switches: { deviceSilent: false } })

  const removed = page.waitForRequest(/dongle\/unbind/)
  await page.getByRole('button', { name: 'Cancel' }).click()
  await page.getByText('Remove device').click()
  // The question before the removal names the device that hangs on the dongle.
  await expect(page.getByText('HB0000011').last()).toBeVisible()
  await page.getByRole('button', { name: 'Confirm' }).click()
  // Just the dongle of this page, although the other one was open before.
  expect((await removed).postDataJSON()).toEqual({ wifiSnSet: ['WF0000011'] })
})

test('a hub whose reply lacks its number is removed by that of the page', async ({ page }) => {
  await readCalls(page)
  // JSON leaves out fields that are undefined, so the page gets a reply without wifiSn.
  await changeAnswer(page, /kolvane\/info/, (result) => ({ ...result, wifiSn: undefined }))
  await open(page, '/data-hub/basic', { wifiSn: 'DH0000011', deviceSn: 'DH0000011' })
  // Answers null once. The first removal must be shown as failed, and the second goes through with
  // the number from the page's address.
  await answerWith(page, /dongle\/unbind/, null, 1)
  await page.getByText('Remove device').click()
  await page.getByRole('button', { name: 'Confirm' }).click()
  await expect(page.getByText('Change failed'), 'an empty answer is no success').toBeVisible()
  const removed = page.waitForRequest(/dongle\/unbind/)
  await page.getByText('Remove device').click()
  await page.getByRole('button', { name: 'Confirm' }).click()
  expect((await removed).postDataJSON()).toEqual({ wifiSnSet: ['DH0000011'] })
})

test('a second tap saves nothing more, and what comes late stays with its page', async ({ page }) => {
  // The promise runs its function at once, so come is the real resolve by the next line; the empty
  // function is there for the type checker.
  let come = () => {}
  const coming = new Promise<void>((resolve) => (come = resolve))
  await page.route(/InputPage.*js/, (route) => coming.then(() => route.continue()))
  const go = await open(page, '/inverter/basic', home)
  await page.locator('.device-head').click()
  // The code of the dialog is still held back, so the tap on the first inverter has opened nothing
  // yet when the second inverter comes.
  await go('/inverter/basic', parents)
  await expect(page.getByText('HB0000031')).toBeVisible()
  come()
  await page.locator('.device-head').click()
  const name = page.getByLabel('Device name')
  // Had the late code opened the dialog of the page before as well, there would be two fields.
  await expect(name).toHaveCount(1)
  await name.fill('Shed')

  let saved = 0
  page.on('request', (request) => (saved += Number(request.url().includes('/updDevName'))))
  const save = page.getByRole('button', { name: 'Save' })
  // The second tap comes while the first one closes the page.
  await save.evaluate((button) => {
    // The place of the button is measured before the first tap, because the second one must hit
    // that spot whatever lies there by then: 9 pixels inside the top right corner.
    const { right, top } = button.getBoundingClientRect()
    new MutationObserver((_, seen) => {
      if (!document.querySelector('.van-popup[class*=leave-active]')) return
      // Stops watching before it clicks, so that the changes caused by the click don't set off
      // another one.
      seen.disconnect()
      ;(document.elementFromPoint(right - 9, top + 9) as HTMLElement).click()
    }).observe(document.body, { subtree: true, attributeFilter: ['class'] })
  })
  await save.click()
  await expect(name).toBeHidden()
  await expect(page.locator('.device-head')).toHaveText(/Shed/)
  // The second tap must neither save again nor reach something on the page behind.
  expect(saved).toBe(1)
})

test('an upgrade of one device leaves the others free, and the device itself once it is done', async ({ page }) => {
  const installer = { token: 'installer', appType: '2' }
  await readCalls(page)
  const go = await open(page, '/inverter/basic', { ...home, ...installer })
  await page.getByText('Firmware version').click()
  const begin = page.getByRole('button', { name: 'Firmware upgrade' })
  await begin.click()
  await page.getByRole('button', { name: 'Upgrade', exact: true }).click()
  await expect(page.getByText('Upgrade task created')).toBeVisible()
  await expect(begin).toBeDisabled()
  await page.getByRole('button', { name: 'View history' }).click()
  await expect(page.getByText('Upgrading')).toBeVisible()
  await back(page)
  // The page is back from the history with the upgrade still running, so the button must stay
  // locked.
  await expect(begin).toBeDisabled()

  // From here on the history holds just the newest task, with upgradeStatus 4, which is shown as
  // Upgraded. Having seen that, the page before frees its button.
  await changeAnswer(page, /historyList/, ({ records: [newest] }) => ({ records: [{ ...newest, upgradeStatus: 4 }] }))
  await page.getByRole('button', { name: 'View history' }).click()
  await expect(page.getByText('Upgraded')).toBeVisible()
  await back(page)
  await expect(begin).toBeEnabled()

  await go('/inverter/basic', { ...parents, ...installer })
  await expect(page.getByText('HB0000031')).toBeVisible()
  await page.getByText('Firmware version').click()
  // The upgrade of the first device must not lock this one.
  await expect(begin).toBeEnabled()
})

test('a device whose versions cannot be read can be upgraded all the same', async ({ page }) => {
  // The versions fail to load, and that must not take the upgrade away.
  await page.route(/currentVersion/, (route) => route.abort())
  await open(page, '/firmware/versions', { ...home, wsn: home.wifiSn, moduleType: '1', appType: '2' })
  await page.getByRole('button', { name: 'Firmware upgrade' }).click()
  await expect(page.getByText('Upgrade method')).toBeVisible()
})

test('what was done shows as done, though its answer got lost', async ({ page }) => {
  let upgrades = 0
  page.on('request', (request) => (upgrades += Number(request.url().includes('/oneClickUpdate'))))
  const go = await open(page, '/firmware/versions', { ...home, wsn: home.wifiSn, moduleType: '1', appType: '2' })
  const begin = page.getByRole('button', { name: 'Firmware upgrade' })
  await begin.click()
  // The request is to reach the cloud while its answer doesn't come back. The page then has to
  // find out by itself that the task exists.
  await loseAnswer(page, /oneClickUpdate/)
  await page.getByRole('button', { name: 'Upgrade', exact: true }).click()
  await expect(begin).toBeDisabled()
  await expect(page.getByText('Upgrade task created')).toBeVisible()
  // Sending the upgrade once more to be sure would have made this 2.
  expect(upgrades).toBe(1)

  await go('/dongle/detail', home)
  await page.getByText('SSID').click()
  await loseAnswer(page, /moduleReg\/command/)
  await page.getByRole('switch').click()
  await page.getByRole('button', { name: 'Confirm' }).click()
  await expect(page.getByText('Saved')).toBeVisible()

  // Finds a switch only while it is on, and is looked up anew at each use, so it serves for both
  // pages below.
  const turned = page.getByRole('switch', { checked: true })
  await go('/hc/tou/tou-list', {})
  await expect(page.getByText('Cheap nights')).toBeVisible()
  await loseAnswer(page, /controlDevice/)
  await page.getByRole('switch').click()
  await expect(turned).toBeVisible()

  await go('/tolmar/network', { wifiSn: 'KO0000011' })
  await expect(page.locator('#app').getByText('Hide the Wi-Fi name')).toBeVisible()
  await loseAnswer(page, /commonResp/)
  await page.getByRole('switch').click()
  await page.getByRole('button', { name: 'Confirm' }).click()
  await expect(turned).toBeVisible()
})

test('who turns a switch back while it is being saved can save that, too', async ({ page }) => {
  await open(page, '/dongle/detail', home)
  await page.getByRole('button', { name: 'SSID' }).click()
  const hides = page.getByRole('switch')
  const confirm = page.getByRole('button', { name: 'Confirm' })
  await hides.click()
  // The first tap turns the switch on and that write is held. Turned off meanwhile, the form
  // differs from what is being saved, so Confirm must work a second time.
  const write = hold(page, /moduleReg\/command/)
  await confirm.click()
  const goOn = await write
  await hides.click()
  await goOn()
  await confirm.click()
  await expect(confirm).toBeHidden()
  await page.getByRole('button', { name: 'SSID' }).click()
  // Read anew, the switch is off: the second write has reached the dongle after the first.
  await expect(hides).not.toBeChecked()
})

test('a name can be corrected while it is being saved, and the page before shows it, too', async ({ page }) => {
  await open(page, '/inverter/detail', home)
  await page.getByText('Wendra LV 10').click()
  await expect(page.getByRole('button', { name: 'Remove device' })).toBeVisible()
  // Set before rename, whose Save sends the request.
  const write = hold(page, /updDevName/)
  await rename(page, 'Shde')
  const goOn = await write
  const name = page.getByLabel('Device name')
  await page.getByRole('dialog').getByRole('button', { name: 'Back' }).click() // nobody is kept there by a bad network
  await expect(name).toBeHidden()
  await page.locator('.device-head').click()
  // The name is still on its way, but the field already offers it for correction and not the one
  // before.
  await expect(name).toHaveValue('Shde')
  await name.fill('Shed')
  await goOn()
  const again = hold(page, /updDevName/)
  await page.getByRole('button', { name: 'Save' }).click()
  const finish = await again
  await page.getByRole('dialog').getByRole('button', { name: 'Back' }).click()
  // The page before can't ask the cloud now, so the corrected name has to come to it from within
  // the app.
  await page.route(/devInverter/, (route) => route.abort())
  await back(page)
  await expect(page.getByText('Real-time data')).toBeVisible()
  await back(page) // closes the web view, which would end the request
  await expect(page.getByText('Saving the setting')).toBeVisible()
  await finish()
  await expect(page.locator('.device-head')).toHaveText(/Shed/)
})

test('without a network a dongle isn’t said to have taken anything', async ({ page }) => {
  await open(page, '/dongle/detail', home)
  await page.getByText('SSID').click()
  await page.getByRole('switch').click()
  // Unlike a lost answer, nothing reaches the dongle here, and asking it fails as well, so the
  // page must report a failure and not success.
  await page.route(/moduleReg/, (route) => route.abort())
  await page.getByRole('button', { name: 'Confirm' }).click()
  await expect(page.getByText('The request failed')).toBeVisible()
  await expect(page.getByRole('switch')).toBeHidden()
})

test('the second of two taps doesn’t hit what the first one has brought under the finger', async ({ page }) => {
  const sent: string[] = []
  // Collects all addresses, so that the end of the test can show that no second tap has started an
  // upgrade or saved a setting.
  page.on('request', (request) => sent.push(request.url()))
  const go = await open(page, '/firmware/versions', { ...home, wsn: home.wifiSn, moduleType: '1', appType: '2' })
  await expect(page.getByText('BMS')).toBeVisible()
  await tapTwice(page.getByRole('button', { name: 'Firmware upgrade' }))
  await expect(page.getByText('Upgrade method')).toBeVisible()

  await go('/hc/tou/create-tou', {})
  await page.getByText('Controlled devices').click()
  const arrow = page.getByRole('button', { name: 'Back', exact: true })
  await expect(page.getByRole('heading', { name: 'Controlled devices' })).toBeVisible()
  await expect(arrow).toHaveCount(1) // the page has slid in
  // The page before has its own Back arrow. Both taps together must lead one page back, not two.
  await tapTwice(arrow)
  await expect(page.getByRole('heading', { name: 'Create TOU schedule' })).toBeVisible()
  // Somebody who wants to go back two pages is a little slower.
  await page.getByText('Controlled devices').click()
  await expect(page.getByRole('heading', { name: 'Controlled devices' })).toBeVisible()
  await expect(arrow).toHaveCount(1)
  await tapTwice(arrow, 0.35)
  // From Controlled devices over Create TOU schedule back to the upgrade page: two slower taps
  // count as two.
  await expect(page.getByText('Upgrade method')).toBeVisible()

  await go('/email-alert', {})
  const address = (number: number) => page.getByLabel(`Receiving emails ${number}`)
  for (const [index, name] of ['anna', 'ben', 'carla'].entries()) {
    // The first field is there from the start, so for three addresses Add is tapped twice.
    if (index) await page.getByRole('button', { name: 'Add email' }).click()
    await address(index + 1).fill(`${name}@home.example`)
  }
  // Once anna is gone, ben moves up to her place, and with it his Delete button. The second tap
  // must not remove him, too.
  await tapTwice(page.getByRole('button', { name: 'Delete' }).first())
  await expect(address(1)).toHaveValue('ben@home.example')
  await expect(address(2)).toHaveValue('carla@home.example')

  await go('/smart-schedule/setting', { wifiSn: 'KO0000011' })
  await expect(page.getByText('Installed PV capacity')).toBeVisible()
  await tapTwice(page.getByRole('button', { name: 'Edit', exact: true }).last())
  await expect(page.getByRole('button', { name: 'Save' })).toBeVisible()
  // Edit gives way to Save. A second tap that hit Save would bring up this demand for the empty
  // field.
  await expect(page.getByText('Please enter the installed PV capacity')).toBeHidden()
  expect(sent.filter((url) => /oneClickUpdate|updateInverterSetting/.test(url))).toEqual([])
})

test('no function of a dongle takes the place of another one when the cloud has answered', async ({ page }) => {
  const read = hold(page, /dongle\/info/)
  await open(page, '/dongle/detail', home)
  const goOn = await read
  await expect(page.getByText('Connected since')).toBeVisible()
  const replacement = page.getByRole('button', { name: 'Device replacement' })
  // The page already shows what it knows, but leaves this button out until the cloud has answered,
  // so that nothing moves under a finger.
  await expect(replacement).toBeHidden()
  await goOn()
  await expect(replacement).toBeVisible()
})

test('a dongle that never had a device can be replaced and removed', async ({ page }) => {
  await readCalls(page)
  // The address carries the word null as text. The page must take it for no device and not for a
  // number.
  await open(page, '/dongle/detail', { ...home, sn: 'null', token: 'installer', appType: '2' })
  await page.getByRole('button', { name: 'Device replacement' }).click()
  await expect(page.getByRole('button', { name: 'Add target device' })).toBeVisible()
  await page.getByRole('button', { name: 'Cancel' }).click()
  const removed = page.waitForRequest(/dongle\/unbind/)
  await page.getByRole('button', { name: 'Remove device' }).click()
  await page.getByRole('button', { name: 'Confirm' }).click()
  // Without a device the removal still names the dongle.
  expect((await removed).postDataJSON()).toEqual({ wifiSnSet: ['WF0000011'] })
})

test('the message that a task was not cancelled goes once it is', async ({ page }) => {
  await readCalls(page)
  const task = { success: true, result: { upgradeStatus: 3 } }
  // The task answers as still running whenever it is asked for, so the cancel button stays there
  // for a second try.
  await page.route(/upgradeBatchInfo/, (route) => route.fulfill({ json: task }))
  const go = await open(page, '/firmware/history', { sn: home.sn, wsn: home.wifiSn })
  await expect(page.getByText('Nothing here yet')).toBeVisible()
  await go('/firmware/task', { id: '1', sn: home.sn, wsn: home.wifiSn })
  await change(page, { switches: { refuseWrites: true } })
  const cancel = page.getByRole('button', { name: 'Cancel upgrade' })
  await cancel.click()
  const refused = page.getByText('The cloud refused')
  await expect(refused).toBeVisible()
  await change(page, { switches: { refuseWrites: false } })
  await cancel.click()
  // The short limit matters: with a longer one the check could also pass if the message merely
  // went by itself after a while.
  await expect(refused).toBeHidden({ timeout: 1000 })
})

test('who watches an upgrade fail is told why', async ({ page }) => {
  await readCalls(page)
  // The address says status 3 while the cloud says 5. The reason isn't in this answer; the page
  // has to get it from the history, from the record with the same id, 7.
  await answerWith(page, /upgradeBatchInfo/, { upgradeStatus: 5 })
  await answerWith(page, /historyList/, { records: [{ id: 7, upgradeStatus: 5, errorCode: 'The signal was lost' }] })
  await open(page, '/firmware/task', { id: '7', sn: home.sn, wsn: home.wifiSn, upgradeStatus: '3' })
  await expect(page.getByText('The signal was lost')).toBeVisible()
})

test('a page that was left does nothing to the next one', async ({ page }) => {
  const go = await open(page, '/inverter/basic', { ...home, token: 'installer', appType: '2' })
  await page.getByText('Firmware version').click()
  await page.getByRole('button', { name: 'Firmware upgrade' }).click()
  const held = hold(page, /oneClickUpdate/)
  await page.getByRole('button', { name: 'Upgrade', exact: true }).click()
  const answer = await held
  // Leaves while the request for the upgrade is still held.
  await page.goBack()
  const history = page.getByRole('button', { name: 'View history' })
  await expect(history).toBeVisible()
  await expect(page.getByRole('button', { name: 'Firmware upgrade' }), 'one upgrade at a time').toBeDisabled()
  await answer()
  await expect(page.getByText('Upgrade task created')).toBeVisible()
  // The late answer may bring its message, but must not move the user away from the page he has
  // gone to.
  await expect(history).toBeVisible()

  await go('/inverter/detail', home)
  await page.getByText('Device replacement').click()
  await page.getByRole('button', { name: 'Start replacement' }).click()
  await expect(page.getByRole('radio')).toHaveText(/HB0000012/)
  await page.getByRole('button', { name: 'Replace', exact: true }).click()
  const question = page.getByText('Do you want to continue?')
  await expect(question).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('button', { name: 'Device replacement' })).toBeVisible()
  // The question belongs to the page that was left and must go with it.
  await expect(question).toBeHidden()

  // A handler that does nothing leaves the request open, so the page stays blocked for as long as
  // it waits.
  await page.route(/meterCleanData/, () => {}) // the phone has fallen asleep
  await go('/meter/setting', { deviceSn: 'ME0000011', wifiSn: 'WF0000011' })
  await page.getByText('Clear data').click()
  await page.getByRole('button', { name: 'Confirm' }).click()
  await expect(page.locator('.toast.blocks')).toBeVisible()
  await page.goBack()
  // This click works only if the blocking layer has gone with its page, since Playwright waits
  // until the button itself would receive it.
  await page.getByRole('button', { name: 'Device replacement' }).click()
  await expect(page.getByRole('button', { name: 'Start replacement' })).toBeVisible()
})

test('whoever leaves before the warranty is settled hears that nothing was replaced', async ({ page }) => {
  await open(page, '/inverter/detail', { ...home, token: 'installer', appType: '2' })
  await page.getByText('Device replacement').click()
  await page.getByRole('button', { name: 'Start replacement' }).click()
  await expect(page.getByRole('radio')).toHaveText(/HB0000012/)
  // The missing first letter lets the pattern match the name with a capital or a small e.
  const held = hold(page, /xchangeCrmQuality/)
  await page.getByRole('button', { name: 'Replace', exact: true }).click()
  await page.getByRole('button', { name: 'Confirm' }).click()
  const answer = await held
  await page.goBack()
  // The answer comes after the page is gone. The replacement must not go on from there, and the
  // user has to hear of it.
  await answer()
  await expect(page.getByText('Replacement not started')).toBeVisible()
})

test('a replacement whose answer got lost does not begin twice', async ({ page }) => {
  await readCalls(page)
  await open(page, '/inverter/detail', home)
  await page.getByText('Device replacement').click()
  await page.getByRole('button', { name: 'Start replacement' }).click()
  await expect(page.getByRole('radio')).toHaveText(/HB0000012/)
  // By the time that the user tries again, all is done.
  await changeAnswer(page, /queryExchangeList/, (tasks) => tasks.map((task: object) => ({ ...task, status: 5 })))
  let begun = 0
  await page.route(/exchangeInverter/, async (route) => {
    begun++
    // The cloud carries out the replacement before the app sees the request fail. The list of
    // tasks is cut off once, too, so the app can't look up what became of it.
    await route.fetch()
    await page.route(/queryExchangeList/, (route) => route.abort(), { times: 1 })
    await route.abort()
  })
  const replace = async () => {
    await page.getByRole('button', { name: 'Replace', exact: true }).click()
    await page.getByRole('button', { name: 'Confirm' }).click()
  }
  await replace()
  await expect(page.getByText('The request failed')).toBeVisible()
  // Nobody knows at this point whether it has started, so the page must not claim that it hasn't.
  await expect(page.getByText('Replacement not started')).toBeHidden()
  await replace()
  await expect(page.getByText('Replacement started')).toBeVisible()
  // On the second try the list of tasks can be read and shows the replacement, so no second
  // request is sent.
  expect(begun).toBe(1)
})

test('a dongle that can replace no other takes over no warranty', async ({ page }) => {
  await readCalls(page)
  const sent: string[] = []
  // Keeps the last part of the path of each POST, for example checkExchangeCrmQuality.
  page.on('request', (request) => request.method() === 'POST' && sent.push(request.url().split('/').at(-1)!))
  await answerWith(page, /checkModule/, false)
  const pair = { category: '2', appScanSn: 'WF0000021' }
  // What hold gives back isn't called, so this first query stays without an answer. The scanned
  // dongle must appear all the same once the phone is awake.
  const asked = hold(page, /queryWsnBaseInfo/)
  await open(page, '/replace/detail', { ...home, ...pair, token: 'installer', appType: '2' })
  await asked
  // The phone comes back from scanning it.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect(page.getByRole('radio')).toHaveText(/WF0000021/)
  await page.getByRole('button', { name: 'Replace', exact: true }).click()
  await page.getByRole('button', { name: 'Confirm' }).click()
  await expect(page.getByText('This dongle cannot replace the current one')).toBeVisible()
  // The refusal has to come before the step about the warranty, or the warranty would move
  // although nothing is replaced.
  expect(sent).not.toContain('checkExchangeCrmQuality')
})

test('a device can be replaced once those that could take its place are known', async ({ page }) => {
  const others = hold(page, /getCategoryInverters/)
  await open(page, '/replace/detail', { ...home, category: '1' })
  const goOn = await others
  const replace = page.getByRole('button', { name: 'Replace', exact: true })
  // Until the candidates are known there is nothing to replace the device with, so the button
  // isn't offered.
  await expect(replace).toBeHidden()
  await goOn()
  await replace.click()
  await expect(page.getByText('Do you want to continue?')).toBeVisible()
})

test('a replacement that was refused can be tried again', async ({ page }) => {
  await open(page, '/inverter/detail', home)
  await page.getByText('Device replacement').click()
  await page.getByRole('button', { name: 'Start replacement' }).click()
  await expect(page.getByRole('radio')).toHaveText(/HB0000012/)
  const replace = async () => {
    await page.getByRole('button', { name: 'Replace', exact: true }).click()
    await page.getByRole('button', { name: 'Confirm' }).click()
  }
  // The box is ticked at first. This unticks it, and the check after 'Try again' shows that the
  // choice has outlived the refusal.
  await page.getByRole('checkbox').click()
  await change(page, { switches: { refuseWrites: true } })
  await replace()
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect(page.getByRole('checkbox')).not.toBeChecked()
  await change(page, { switches: { refuseWrites: false } })
  await replace()
  await expect(page.getByText('Replacement started')).toBeVisible()
  await page.getByRole('button', { name: 'Tasks' }).click()
  await page.getByText('HB0000011 > HB0000012').click()
  await expect(page.getByText('Inverter replacement')).toBeVisible()
  // The task has been created but isn't finished, so the list must not call it a success.
  await expect(page.getByText('Success')).toBeHidden()
})

test('what a device has measured stays while nothing newer can be had', async ({ page }) => {
  const go = await open(page, '/meter/realtime', { deviceSn: 'ME0000011', wifiSn: 'WF0000011' })
  const measured = page.getByText('Imported today')
  await expect(measured).toBeVisible()
  await page.route(/realTimeData/, (route) => route.abort())
  // The values are already on the page when the new request fails. The message joins them and must
  // not replace them.
  await page.evaluate(() => dispatchEvent(new Event('online'))) // it asks anew
  await expect(page.getByText(/^No network/)).toBeVisible()
  await expect(measured).toBeVisible()

  // The password is needed where the phone has often just left the internet for the device's own Wi-Fi.
  await go('/dongle/detail', home)
  await page.getByText('Backup password').click()
  const password = page.getByText('••••••')
  await expect(password).toBeVisible()
  const again = hold(page, /getPassword/)
  await page.evaluate(() => dispatchEvent(new Event('online')))
  const goOn = await again
  // The new request is still open here, and the password must stay readable all that time.
  await expect(password).toBeVisible()
  await goOn()
})

test('the list that the phone kept of the devices takes nothing back that the cloud said', async ({ page }) => {
  await page.addInitScript(() => {
    const kept = { sn: 'HB0000011', devName: 'Old name' }
    // Keeps the answer back until the test calls tell() in the page. The wrapper put on window
    // reads this variable at each call, so it finds the function assigned later.
    let tell = () => {}
    const call = (about: string, _: unknown, done: (answer: unknown) => void) => {
      if (about === 'deviceListData') tell = () => done({ data: { value: kept } })
    }
    Object.assign(window, { VexaraJSBridge: { call, registerHandler() {}, init() {} }, tell: () => tell() })
  })
  await open(page, '/inverter/basic', home)
  await expect(page.getByText('Wendra LV 10').first()).toBeVisible()
  const name = await page.locator('.device-head').innerText()
  await page.evaluate('tell()')
  // Nothing visible marks the arrival of the phone's answer, so the test waits a moment in which a
  // wrong name would show.
  await page.waitForTimeout(100)
  // innerText on both sides, since the name above was read that way and textContent may differ in
  // its white space.
  await expect(page.locator('.device-head')).toHaveText(name, { useInnerText: true })
})

/** What the phone answers from the list that it has kept. */
const listed = (page: Page, value: object) =>
  page.addInitScript((value) => {
    // The function runs inside the page and can't see the test's variables, so value is handed
    // over as an argument. Init scripts act on pages loaded afterwards, so listed has to come
    // before open.
    const call = (about: string, _: unknown, done: (answer: unknown) => void) =>
      about === 'deviceListData' && done({ data: { value } })
    Object.assign(window, { VexaraJSBridge: { call, registerHandler() {}, init() {} } })
  }, value)

test('help for an offline device waits for the cloud: in the list of the phone it may be from before', async ({
  page,
}) => {
  await listed(page, { sn: 'HB0000011', devName: 'On the roof', onlineStatus: 0 })
  // Held to the end: the phone's list says offline, while the cloud hasn't said anything yet.
  const slow = hold(page, /devInverter\/detail/)
  await open(page, '/inverter/detail', home)
  await slow
  await expect(page.getByText('On the roof')).toBeVisible()
  await page.waitForTimeout(500) // it would have opened
  await expect(page.getByText('How to connect the device')).toBeHidden()
})

test('firmware can be upgraded once the cloud has told for which device', async ({ page }) => {
  await listed(page, { sn: 'BI0000011', wsn: 'WF0000011', devName: 'In the hall', onlineStatus: 1 })
  const slow = hold(page, /bi\/getInfo/)
  await open(page, '/bi/basic', { sn: 'BI0000011', wifiSn: 'WF0000011', token: 'installer', appType: '2' })
  const goOn = await slow
  await expect(page.getByText('In the hall')).toBeVisible()
  const firmware = page.getByText('Firmware version')
  // The name from the phone's list is enough for the head, but not for the upgrade.
  await expect(firmware).toBeHidden()
  await goOn()
  await firmware.click()
  // The address and the phone's list say BI0000011. The device to upgrade is another, HB0000011,
  // which the page learns from the held answer.
  await expect(page.getByText('HB0000011')).toBeVisible()
})
