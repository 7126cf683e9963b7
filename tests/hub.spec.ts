/*
 * Runs the pages of an energy hub as its owner: work mode, feed-in limit, devices, dry contacts,
 * and the settings for CT and PT. Most tests compare the body of a request with what was chosen on
 * the page, as the hub gets related values together and one stale value would undo an earlier
 * change. To bring that about, answers are lost, held or replaced, pages are left and opened
 * again, and the clock is moved. Listeners and holds are set up before the press that they are
 * meant for.
 */
import { expect, test } from '@playwright/test'
import { answerWith, badDay, deployWith, desk, hold, loseAnswer, openPage, press, readCalls, worldOf } from './phone.ts'

test.use(desk)
// Has to come before a page is opened, as the tests below look into the bodies of what it sends.
test.beforeEach(({ page }) => readCalls(page))

test('an owner tells an energy hub how to work and how much to feed in', async ({ page }) => {
  const view = await openPage(page, 'Tolmar home', 'Owner')
  await press(view, 'Work mode')
  await expect(view.getByRole('radio', { name: 'Self-use' })).toBeChecked()
  await view.getByRole('radio', { name: 'Feed-in priority' }).click()
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Confirm')
  await expect(view.getByText('The cloud refused')).toBeVisible()
  // The refused choice stays marked, so that Confirm can simply be pressed again once saving
  // works.
  await expect(view.getByRole('radio', { name: 'Feed-in priority' })).toBeChecked()
  await badDay(page, 'Nothing can be saved')
  const mode = page.waitForRequest(/commonSet/)
  await press(view, 'Confirm')
  // commonSet carries another call inside it: api and method name that call, and body is what the
  // hub gets. Later tests look at the inner body alone.
  expect((await mode).postDataJSON()).toEqual({
    wifiSn: 'KO0000011',
    api: '/helvan/v1/Tolmar/strategy/setWorkMode',
    method: 'POST',
    body: { wifiSn: 'KO0000011', type: 2, work_mode: 3 },
  })
  await expect(view.getByText('Saved')).toBeVisible()

  await press(view, 'Feed-in control')
  await view.getByLabel('Power').fill('7')
  await press(view, 'Back')
  // No gives up the 7 that was typed and leaves the page; the next visit starts afresh.
  await press(view, 'No')
  await expect(view.getByRole('heading', { name: 'Functions' })).toBeVisible()

  await press(view, 'Feed-in control')
  // More than the hub's value_max of 10. It is cut to that before it is sent, so the request below
  // says 10 and not 12.
  await view.getByLabel('Power').fill('12')
  const limit = page.waitForRequest(/setExportControl/)
  await press(view, 'Save')
  expect((await limit).postDataJSON()).toEqual({ wifiSn: 'KO0000011', switchX: true, value: 10, value_max: 10 })
  await expect(view.getByRole('heading', { name: 'Functions' })).toBeVisible()

  await press(view, 'Network settings')
  const hidden = view.getByRole('switch', { name: 'Hide the Wi-Fi name' })
  await hidden.click()
  // Hiding the name takes effect only after Confirm, so Cancel has to leave the switch as it was.
  await press(view, 'Cancel')
  await expect(hidden).not.toBeChecked()
  await hidden.click()
  await press(view, 'Confirm')
  await expect(hidden).toBeChecked()
})

test('a device that the hub did not find by itself is added, ranked and removed', async ({ page }) => {
  const view = await openPage(page, 'Tolmar device list', 'Owner')
  await press(view, 'Add device')
  await press(view, 'Add by hand')
  await view.getByText('Connection type').click()
  await view.getByRole('radio', { name: 'Modbus-TCP' }).click()
  await press(view, 'Confirm')
  // The type and the address are still open, so Search has to point out what is required.
  await press(view, 'Search')
  await expect(view.getByText('required')).toBeVisible()
  await view.locator('.base-popup').getByRole('button').last().click()
  await view.getByText('Device type').click()
  await view.getByRole('radio', { name: 'Heat pump' }).click()
  await press(view, 'Confirm')
  await view.getByLabel('IP address').fill('192.168.1.31')
  const search = page.waitForRequest(/manualAddDevice/)
  await press(view, 'Search')
  // The choices go out in other words than the page shows: Modbus-TCP as TCP, and Heat pump as 3.
  expect((await search).postDataJSON()).toEqual({
    wifiSn: 'KO0000011',
    connectionType: 'TCP',
    deviceType: 3,
    ipAddress: '192.168.1.31',
  })
  await expect(view.getByText('PL2200451')).toBeVisible()
  await press(view, 'Confirm')

  await press(view, 'Load priority')
  const grip = view.locator('[data-priority=low] .grip')
  // Measured before the mouse goes down, since the loads move during the drag. The locator has to
  // match a single load here, as boundingBox throws when there are several.
  const above = (await view.locator('[data-priority=high] .hub-device').boundingBox())!
  const from = (await grip.boundingBox())!
  await page.mouse.move(from.x + 20, from.y + 20)
  await page.mouse.down()
  // Several small steps instead of one jump, so that the list sees the load being dragged and not
  // just its end.
  await page.mouse.move(from.x + 20, from.y - 60, { steps: 5 })
  // Like a finger, the mouse holds the load until it is in its new place.
  const ranked = view.locator('[data-priority=high] .hub-device:not(.sortable-fallback) small')
  // Each try crosses the upper edge of the first load, from 4 pixels above it to 4 below, which
  // gives the list another chance to notice. The short timeout inside ends a vain try soon, so
  // that toPass can start the next.
  await expect(async () => {
    await page.mouse.move(above.x + 100, above.y - 4, { steps: 3 })
    await page.mouse.move(above.x + 100, above.y + 4, { steps: 3 })
    await expect(ranked).toContainText(['PL2200451', 'HP0000011'], { timeout: 500 })
  }).toPass()
  await page.mouse.up()
  // Letting go must not change the order that was reached while dragging.
  await expect(ranked).toContainText(['PL2200451', 'HP0000011'])
  // The arrow keys move the load that has the focus, also into another group.
  await view.getByRole('button', { name: 'Load priority: Heat pump' }).press('ArrowDown')
  // The heat pump stood last in its group, so ArrowDown takes it into the next one and leaves a
  // single load here.
  await expect(ranked).toHaveCount(1)
  // This key goes to whatever has the focus. It can bring the load back only if the focus went
  // along into the other group.
  await page.keyboard.press('ArrowUp')
  await expect(ranked).toContainText(['PL2200451', 'HP0000011'])
  const order = page.waitForRequest(/loadReprioritize/)
  await press(view, 'Save')
  const { high, medium, low } = (await order).postDataJSON()
  // Reduces each load to its rank and serial number, so that its other fields don't matter to the
  // comparison.
  const ranks = (loads: { sn: string; priority: string }[]) => loads.map(({ sn, priority }) => [priority, sn])
  expect(ranks(high)).toEqual([
    ['1', 'PL2200451'],
    ['2', 'HP0000011'],
  ])
  // The ranks are strings and start again at '1' in each group. A group without loads is sent as
  // an empty list, not left out.
  expect([ranks(medium), low]).toEqual([[['1', 'SC0000011']], []])

  const remove = async (sn: string) => {
    await press(view, 'Delete device')
    await view.getByRole('checkbox', { name: sn }).click()
    // The number in the name shows that exactly one device is chosen. The Confirm after it answers
    // the question whether to delete.
    await view.getByRole('button', { name: 'Confirm (1)' }).click()
    await press(view, 'Confirm')
  }
  await remove('PL2200451')
  await expect(view.getByText('Deleted')).toBeVisible()
  await expect(view.getByText('| PL2200451')).toBeHidden()
  // The hub deletes the device although the page doesn't hear so. It has to vanish from the list
  // all the same.
  await loseAnswer(page, /deleteDevice/)
  await remove('SC0000011')
  await expect(view.getByText('SC0000011')).toHaveCount(0)
})

test('a load that the hub knows too little of is described to it', async ({ page }) => {
  const view = await openPage(page, 'Manually add', 'Owner')
  const choose = async (field: string, option: string) => {
    await view.getByText(field).click()
    // The name has to match exactly: '1' would otherwise also fit an option such as 10, and a
    // locator that fits several can't be clicked.
    await view.getByRole('radio', { name: option, exact: true }).click()
    await press(view, 'Confirm')
  }
  await choose('Connection port', 'RS485-1')
  await choose('Device type', 'Heat pump')
  await choose('Baud rate', '9600')
  await choose('First address', '1')
  await choose('Number of devices', '1')
  await press(view, 'Search')
  const lacks = view.getByRole('button', { name: /^Parameters not set/ })
  await lacks.click()
  // Pressed with the fields still empty, so that the page has to ask for them.
  await press(view, 'Save')
  await expect(view.getByText('Please enter').first()).toBeVisible()
  await choose('Load type', 'Heat pump')
  await view.getByLabel('Load model').fill('Aqua 3')
  await view.getByLabel('Rated power').fill('1100')
  const told = page.waitForRequest(/commonSet/)
  await press(view, 'Save')
  // The power was typed as text and goes out as a number, and the load type as 3.
  expect((await told).postDataJSON().body).toEqual({
    deviceSn: 'PU4402117',
    loadType: 3,
    loadModel: 'Aqua 3',
    loadRatedPower: 1100,
  })
  await expect(view.getByText('PU4402117')).toBeVisible()
  await expect(lacks).toBeHidden()

  // Firmware is only sent to a device whose kind is known.
  const [one, other] = [{ sn: 'SC1' }, { sn: 'SC2', upgradeModelType: 2 }]
  // Both devices have an update to offer, but just SC2 has an upgradeModelType. For SC1 the page
  // says "Not available yet"; for SC2 the 2 goes out as moduleType=2.
  const devices = [one, other].map((device) => ({ ...device, firmware_update: 1 }))
  await answerWith(page, /manualAddDevice/, { devices })
  await press(view, 'Try again')
  await press(view, 'Update')
  await expect(view.getByText('Not available yet')).toBeVisible()
  const versions = page.waitForRequest(/currentVersion/)
  // The last button is that of SC2, the second in the list.
  await view.getByRole('button', { name: 'Update' }).last().click()
  expect((await versions).url()).toMatch(/deviceSn=SC2&wifiSn=KO0000011&moduleType=2$/)
})

test('where nobody has said how a hub numbers its dry contacts, they are shown and stay as they are', async ({
  page,
}) => {
  // With no registers given, the page can't tell which contact a change would reach. The 60
  // percent are shown still, but the field, Save, and the buttons to add and delete must not be
  // usable.
  await deployWith(page, { registers: {} })
  const view = await openPage(page, 'Dry point setting', 'Owner')
  await expect(view.getByText('Not set up')).toBeVisible()
  await expect(view.getByLabel('Percentage')).toHaveValue('60')
  await expect(view.getByLabel('Percentage')).toBeDisabled()
  await expect(view.getByRole('button', { name: 'Save' })).toBeDisabled()
  await expect(view.getByRole('button', { name: /^(Delete|Add dry contact)$/ })).toHaveCount(0)
})

test('what only the hub holds changes once the hub has changed it', async ({ page }) => {
  const view = await openPage(page, 'Tolmar device detail', 'Owner')
  await press(view, 'Remote settings')
  await view.getByText('CT settings').click()
  const connected = view.getByRole('switch', { name: 'Connect CT' })
  // A refused change has to leave the switch on, as the hub still has its old value.
  await badDay(page, 'Nothing can be saved')
  await connected.click()
  await expect(view.getByText('The cloud refused')).toBeVisible()
  await expect(connected).toBeChecked()
  await badDay(page, 'Nothing can be saved')
  /** What the hub is told next for this command. */
  const told = async (command: string) =>
    (await page.waitForRequest((call) => Boolean(call.postData()?.includes(`/system/${command}"`)))).postDataJSON().body
  // told has to be called before the click, as it hears just what is sent from then on. The
  // closing quote in its search text keeps out commands whose names go on after setCT.
  const first = told('setCT')
  await connected.click()
  // A click on one switch sends the ratio and both switches, so each request has to carry the
  // latest state of the values that weren't touched.
  expect(await first).toEqual({ wifiSn: 'KO0000011', value: 100, switchX: 0, switchGrid: 1 })
  // A change before the page has read the hub again doesn't undo the one before.
  await expect(view.getByText('Success')).toBeVisible()
  await expect(connected).not.toBeChecked({ timeout: 500 })
  const second = told('setCT')
  await view.getByRole('switch', { name: 'Use as grid meter' }).click()
  // switchX is 0 from the change before. Built from what was read at first, this request would say
  // 1 and connect the CT again.
  expect(await second).toEqual({ wifiSn: 'KO0000011', value: 100, switchX: 0, switchGrid: 0 })
  await expect(connected).not.toBeChecked()

  await view.getByText('PT settings').click()
  await view.getByText('Voltage ratio').click()
  await view.getByLabel('Voltage ratio').fill('')
  // Typed with a comma, as some write it. The hub gets a point, and the page shows one as well.
  await view.getByLabel('Voltage ratio').pressSequentially('12,5')
  const ratio = told('setPT')
  await press(view, 'Confirm')
  expect(await ratio).toMatchObject({ value: '12.5' })
  await expect(view.getByRole('button', { name: 'Voltage ratio' })).toContainText('12.5')
  await press(view, 'Back')

  await press(view, 'Dry contact')
  // Goes out below as active: 100, the most that a percentage can be.
  await view.getByLabel('Percentage').fill('150')
  await view.getByRole('button', { name: 'Delete' }).last().click()
  await press(view, 'Add dry contact')
  await view.getByRole('radio').last().click()
  await press(view, 'Confirm')
  await view.getByText('Power control').last().click()
  await view.getByRole('radio', { name: 'Stop EV charging' }).click()
  await press(view, 'Confirm')
  const contacts = page.waitForRequest(/commonSet/)
  await press(view, 'Save')
  // data is the whole list of contacts, so one that was deleted is simply not in it. The new one
  // goes out with key 15, and its choice as setting 7 with evc_switch.
  expect((await contacts).postDataJSON().body).toEqual({
    type: 2,
    data: [
      { key: 1, setting: 0, active: 100, enable: '1' },
      { key: 15, setting: 7, evc_switch: '0', enable: '0' },
    ],
  })
  await expect(view.getByRole('heading', { name: 'Functions' })).toBeVisible()
})

test('a change of an energy hub goes on when its page is left, which then shows it', async ({ page }) => {
  const view = await openPage(page, 'Tolmar device detail', 'Owner')
  await press(view, 'Remote settings')
  await view.getByText('CT settings').click()
  const connected = view.getByRole('switch', { name: 'Connect CT' })
  await expect(connected).toBeChecked()
  await connected.click()
  // Nothing is waited for after the click, so the page may be left before the hub has answered.
  // The change has to go through even so.
  await page.getByTitle('Back', { exact: true }).click()
  await press(view, 'Remote settings')
  await view.getByText('CT settings').click()
  await expect(connected).not.toBeChecked()
})

test('a slow change of an energy hub isn’t undone by who has left its page and opened it again', async ({ page }) => {
  // Installed before the page is opened, so that its timers run on this clock and can be moved on
  // below.
  await page.clock.install()
  const view = await openPage(page, 'Tolmar device detail', 'Owner')
  await press(view, 'Remote settings')
  await view.getByText('CT settings').click()
  const slow = hold(page, /commonSet/)
  await view.getByRole('switch', { name: 'Connect CT' }).click()
  // The first change hangs from here until goOn is called, across leaving the page and opening it
  // again.
  const goOn = await slow
  await page.getByTitle('Back', { exact: true }).click()
  await press(view, 'Remote settings')
  await expect(view.getByRole('heading', { name: 'Remote settings' })).toBeVisible()
  await page.clock.fastForward(10_000) // it doesn't wait any longer
  await view.getByText('CT settings').click()
  // Starts to listen after the held setCT was sent, so that one can't be taken for the second.
  const change = page.waitForRequest((call) => Boolean(call.postData()?.includes('setCT')))
  await view.getByRole('switch', { name: 'Use as grid meter' }).click()
  await goOn()
  // switchGrid is this page's change and switchX the held one's. A request built from what the hub
  // said in between would have switchX 1 and undo the first.
  expect((await change).postDataJSON().body).toMatchObject({ switchX: 0, switchGrid: 0 })
})

test('what another phone has changed in an energy hub stays, also where this page shows it as it was', async ({
  page,
}) => {
  const view = await openPage(page, 'Tolmar remote setting', 'Owner')
  await view.getByText('CT settings').click()
  const connected = view.getByRole('switch', { name: 'Connect CT' })
  await expect(connected).toBeChecked()
  const api = '/helvan/v1/Tolmar/system/setCT'
  const body = { value: 450, switchX: 1, switchGrid: 1 }
  // Sent past the embedded page, which so doesn't know of it. The address contains the world of
  // this test, so that the change reaches the same hub.
  await page.request.post(`/cloud/${await worldOf(page)}/helvan/v1/Tolmar/device/commonSet`, {
    headers: { token: 'owner' },
    data: { wifiSn: 'KO0000011', api, method: 'POST', body },
  })
  // Moves the page's Date.now on by 61 seconds, so that what it has read is more than a minute
  // old. The old function is kept under now first, as the new one would otherwise call itself.
  await view.locator('html').evaluate(() => {
    const { now } = Date
    Date.now = () => now() + 61_000
  })
  const change = page.waitForRequest((call) => Boolean(call.postData()?.includes(api)))
  await connected.click()
  // 450 is from the other phone and switchX 0 from this click. The page therefore has to read the
  // hub again before it sends, instead of using what it shows.
  expect((await change).postDataJSON().body).toMatchObject({ value: 450, switchX: 0 })
  // Another app offers other ratios.
  await expect(view.getByRole('button', { name: 'Current ratio' })).toContainText('450')
})

test('a change of an energy hub whose answer got lost isn’t undone by the next ones', async ({ page }) => {
  const view = await openPage(page, 'Tolmar remote setting', 'Owner')
  await view.getByText('CT settings').click()
  // The hub disconnects the CT, but to the page it looks like a failure.
  await loseAnswer(page, /commonSet/)
  await view.getByRole('switch', { name: 'Connect CT' }).click()
  await expect(view.getByText('The request failed')).toBeVisible()
  const meter = view.getByRole('switch', { name: 'Use as grid meter' })
  await meter.click()
  await expect(view.getByText('Success')).toBeVisible()
  const change = page.waitForRequest((call) => Boolean(call.postData()?.includes('setCT')))
  await meter.click()
  // The two presses take switchGrid to 0 and back to 1. switchX has to be 0 in spite of the
  // failure shown, because the hub did take that change.
  expect((await change).postDataJSON().body).toMatchObject({ switchX: 0, switchGrid: 1 })
})

test('nobody has to wait for the check of meter and CT to close its page', async ({ page }) => {
  const view = await openPage(page, 'Tolmar remote setting', 'Owner')
  await view.getByText('Meter and CT check').click()
  // With null for an answer the check gets no result and goes on. Back has to close the page in
  // the middle of it.
  await answerWith(page, /commonResp/, null)
  await press(view, 'Start check')
  await expect(view.getByText('are being checked')).toBeVisible()
  await page.getByTitle('Back', { exact: true }).click()
  await expect(page.locator('iframe')).toHaveCount(0)
})

test('an energy hub’s answer is taken at its word', async ({ page }) => {
  const view = await openPage(page, 'Tolmar home', 'Owner')
  await press(view, 'Work mode')
  await view.getByRole('radio', { name: 'Feed-in priority' }).click()
  // The choice goes out as 3, but the hub answers that it is still in mode 2 with ss_switch on.
  // The page has to give the reason instead of saying "Saved".
  await answerWith(page, /commonResp/, { work_mode: 2, ss_switch: true }, 1)
  await press(view, 'Confirm')
  await expect(view.getByText('While the smart schedule is on')).toBeVisible()

  // Without switchX nobody knows whether the limit holds. Taking it for off could overwrite a
  // limit on the next Save, so the page must report a failure and offer no Save.
  await answerWith(page, /getExportControl/, { value: 6, value_max: 10 })
  await press(view, 'Feed-in control')
  await expect(view.getByText('The request failed')).toBeVisible()
  await expect(view.getByRole('button', { name: 'Save' })).toBeHidden()
  // A hub that never had a limit gets its first one.
  await answerWith(page, /getExportControl/, { switchX: null, value: null, value_max: 10 })
  // Now switchX is there but null, which counts as a known state, unlike a field that is left out.
  // The page has to open, and the switch starts from off.
  await press(view, 'Refresh')
  await view.getByRole('switch').click()
  await view.getByLabel('Power').fill('4')
  const limit = page.waitForRequest(/setExportControl/)
  await press(view, 'Save')
  expect((await limit).postDataJSON()).toEqual({ wifiSn: 'KO0000011', switchX: true, value: 4, value_max: 10 })
  // Save is gone because the page closes after the limit was taken.
  await expect(view.getByRole('button', { name: 'Save' })).toBeHidden()
})

test('what an energy hub said before a change doesn’t undo it on the page', async ({ page }) => {
  const view = await openPage(page, 'Network configuration', 'Owner')
  const hidden = view.getByRole('switch')
  await expect(hidden).not.toBeChecked()
  // Catches a question asked before the change. Its answer, with the name still shown, is kept
  // back until the change is through.
  const asked = hold(page, /commonResp/)
  await view.locator('body').evaluate(() => dispatchEvent(new Event('online')))
  const answer = await asked
  await hidden.click()
  await press(view, 'Confirm')
  await expect(hidden).toBeChecked()
  // Waits for the old answer to have arrived, as before that it couldn't do any harm to the
  // switch.
  const heard = page.waitForResponse(/commonResp/)
  await answer()
  await heard
  // The inner check waits half a second for the switch to go off, and has to fail. A plain
  // toBeChecked would pass at once, before the page has dealt with the old answer.
  await expect(expect(hidden).not.toBeChecked({ timeout: 500 })).rejects.toThrow()
})
