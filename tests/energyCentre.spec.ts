/*
 * Drives the pages of an energy control centre in a browser and checks what they show when
 * requests succeed, are refused, hang or lose their answer. Tests work on view, which looks into
 * the embedded page, while page serves for routes and for what stands outside the iframe, such as
 * the phone's own Back key. A refusal is switched on and off by the same badDay call, so the calls
 * mostly come in pairs. A hold is set before the press that causes the request; awaiting it gives
 * the function that lets the request go on.
 */
import { expect, test } from '@playwright/test'
import { atLast, badDay, desk, hold, loseAnswer, openPage, press } from './phone.ts'

test.use(desk)

test('an energy control centre shows what hangs on it, takes a setting, and restarts', async ({ page }) => {
  const view = await openPage(page, 'Ecc detail')
  await expect(view.getByText('EC100001')).toBeVisible()
  // toBeVisible doesn't mind where on the page an element stands, so this scroll is for the page
  // itself: a device further down is looked for after it.
  await view.getByText('ES0000020').scrollIntoViewIfNeeded()
  await expect(view.getByText('ES0000026')).toBeVisible()

  await press(view, 'Remote settings')
  await expect(view.getByRole('button', { name: 'PLC signal' })).toContainText('-60')
  const turned = view.getByRole('switch')
  // From here until the same call comes again, saving is refused. The switch then has to fall back
  // to off, or it would show a setting that the centre doesn't have.
  await badDay(page, 'Nothing can be saved')
  await turned.click()
  await expect(view.getByText('Not saved')).toBeVisible()
  await expect(turned).not.toBeChecked()
  await badDay(page, 'Nothing can be saved')
  // Accepted is accepted, also when the values can't be read again.
  await page.route(/settingInit/, (route) => route.abort(), { times: 1 })
  // The write gets through this time, and just the read after it is cut off. The page has to keep
  // the switch on and say from when its values are, without reporting a failure.
  await turned.click()
  await expect(view.getByText(/Values from/)).toBeVisible()
  await expect(view.getByText('The request failed')).toBeHidden()
  await expect(turned).toBeChecked()

  await press(view, 'Restart')
  await press(view, 'Restart the energy control centre')
  await press(view, 'OK')
  await expect(view.getByText('Restarting…')).toBeVisible()
  // The setting made before has to stand after the restart too. This check carries the wait for it
  // and so gets atLast; the next one has the default time.
  await expect(turned).toBeChecked(atLast)
  await expect(view.getByText('Restarting…')).toBeHidden()
})

test('a centre that does not tell its settings can be restarted', async ({ page }) => {
  const view = await openPage(page, 'Ecc detail')
  await expect(view.getByText('EC100001')).toBeVisible()
  // Without times, this aborts the reads of the settings until unroute takes it off, so the menu
  // has to offer the restart with no values at all.
  await page.route(/settingInit/, (route) => route.abort())
  await press(view, 'Remote settings')
  await expect(view.getByRole('button', { name: 'Refresh' })).toBeVisible()
  await press(view, 'Restart')
  await press(view, 'Restart the energy control centre')
  await page.unroute(/settingInit/)
  // Counts the requests for getEccRedisInfo. Each real answer is fetched and passed on unchanged,
  // since spreading false adds nothing; for the second, json puts { success: false } in place of
  // its body. The first is one that comes before the menu's question.
  let asked = 0
  await page.route(/getEccRedisInfo/, async (route) => {
    const response = await route.fetch()
    // The first time that the menu asks whether it is back, the cloud doesn't know.
    await route.fulfill({ response, ...(++asked === 2 && { json: { success: false } }) })
  })
  await press(view, 'OK')
  await expect(view.getByText('Restarting…')).toBeVisible()
  // One unsuccessful answer must not leave the notice standing for good.
  await expect(view.getByText('Restarting…')).toBeHidden(atLast)
})

test('its owner hears what to do when it can not be reached', async ({ page }) => {
  const view = await openPage(page, 'Ecc detail')
  await expect(view.getByText('EC100001')).toBeVisible()
  // This isn't lifted before the test ends: the menu has to open and lead on to the network set-up
  // although the centre can't be reached.
  await badDay(page, 'Device offline')
  await press(view, 'Remote settings')
  await expect(view.getByRole('heading', { name: 'Remote settings' })).toBeVisible()
  await press(view, 'Back')
  await press(view, 'Set up network')
  // page.getByText searches the main frame alone, so this finds the set-up outside the iframe that
  // view looks into.
  await expect(page.getByText('The app now brings WE100001 into your Wi-Fi')).toBeVisible()
})

test('the export limit is set, seen to be held, and switched off', async ({ page }) => {
  const view = await openPage(page, 'Ecc detail')
  await expect(view.getByText('Within the limit')).toBeVisible()
  await press(view, 'Remote settings')
  await view.getByRole('button', { name: 'Feed-in control' }).click()
  await press(view, 'Edit')
  const limit = view.getByLabel('Most that is fed in')
  // More than the upper end of the range, so Save has to answer with the range that is allowed.
  await limit.fill('200000')
  await press(view, 'Save')
  await expect(view.getByText('0 – 100000')).toBeVisible()
  // Three and a half thousand as some write it: cut to 3.5 W, nothing would be fed in any more.
  await limit.fill('')
  // Typed key by key, as by a person, so that the field deals with the point as it arrives; fill
  // would set the whole text at once.
  await limit.pressSequentially('3.500')
  await press(view, 'Save')
  await expect(view.getByText('Please enter integers')).toBeVisible()
  await limit.fill('70000')
  // The limit isn't filled in again after the refusal, so the second Save can send 70000 only if
  // the form has kept it.
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Save')
  await expect(view.getByText('Not saved')).toBeVisible()
  await badDay(page, 'Nothing can be saved')
  // Catches the read that follows the write. Until it is answered Edit stays disabled, as an edit
  // begun now would start from values about to be replaced.
  const answer = hold(page, /settingInit/)
  await press(view, 'Save')
  const goOn = await answer
  await expect(view.getByRole('button', { name: 'Edit' })).toBeDisabled()
  await goOn()
  await expect(view.getByText('70000')).toBeVisible()

  await press(view, 'Edit')
  const control = view.getByRole('switch')
  await badDay(page, 'Nothing can be saved')
  await control.click()
  // The click on the switch is no more than a question; this press answers it. After the refusal
  // 70000 has to be there still, as the limit holds on.
  await press(view, 'Switch off')
  await expect(view.getByText('Not saved')).toBeVisible()
  await expect(view.getByText('70000')).toBeVisible()
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Edit')
  await control.click()
  // Now the write itself is held: before it is through, the page must not say that nothing limits
  // the site. The $ keeps out longer paths, such as one ending in settingInit.
  const write = hold(page, /commonSetting\/setting$/)
  await press(view, 'Switch off')
  const switchOff = await write
  await expect(view.getByText('Nothing limits what the site feeds in')).toBeHidden()
  await switchOff()
  await expect(view.getByText('Nothing limits what the site feeds in')).toBeVisible()
  await expect(control).not.toBeChecked()
  // One Back leaves the page of the limit, the next one the remote settings. The detail said
  // "Within the limit" at the start and has to have changed.
  await press(view, 'Back')
  await press(view, 'Back')
  await expect(view.getByText('No limit')).toBeVisible()
  // The phone's back key doesn't lead through these pages again.
  await page.getByTitle('Back', { exact: true }).click()
  await expect(page.locator('iframe')).toHaveCount(0)
})

test('a switch can be turned back while the centre is still being read again', async ({ page }) => {
  const view = await openPage(page, 'Ecc detail')
  await press(view, 'Remote settings')
  const turned = view.getByRole('switch')
  // Waits until the settings are there, so that the hold below catches the read after the click
  // and not the one with which the page opens.
  await expect(turned).toBeEnabled()
  const read = hold(page, /settingInit/)
  await turned.click()
  // Waits just until the read has been asked for. Its answer is not let through, so both states of
  // the switch are shown without it.
  await read
  await expect(turned).toBeChecked()
  await turned.click()
  await expect(turned).not.toBeChecked()
})

test('a change whose answer got lost shows as the centre holds it', async ({ page }) => {
  const view = await openPage(page, 'Ecc detail')
  await press(view, 'Remote settings')
  const control = view.getByRole('switch')
  // The centre takes the change, but the page doesn't hear of it. Turning the switch back, as
  // after a refusal, would be wrong here.
  await loseAnswer(page, /commonSetting\/setting$/)
  await control.click()
  await expect(control).toBeChecked()

  await view.getByRole('button', { name: 'Feed-in control' }).click()
  await press(view, 'Edit')
  await loseAnswer(page, /commonSetting\/setting$/)
  await control.click()
  await press(view, 'Switch off')
  await expect(view.getByRole('alert')).toBeVisible()
  await expect(view.getByText('Nothing limits what the site feeds in')).toBeVisible()
})

test('the phone’s Back key asks again when what it asked to save was refused, and leads to the new value', async ({
  page,
}) => {
  const view = await openPage(page, 'Ecc detail')
  await press(view, 'Remote settings')
  await view.getByRole('button', { name: 'PLC signal' }).click()
  await view.getByRole('textbox').fill('-50')
  await badDay(page, 'Nothing can be saved')
  // Twice, because a refused save must not use up the question: the second Back has to ask again
  // instead of leaving and losing -50.
  for (let time = 0; time < 2; time++) {
    await page.getByTitle('Back', { exact: true }).click()
    await view.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
    await expect(view.getByText('Not saved')).toBeVisible()
  }
  await badDay(page, 'Nothing can be saved')
  const write = hold(page, /commonSetting\/setting$/)
  await press(view, 'Save')
  const goOn = await write
  // With the save under way, Back leads to the list at once, without a question.
  await page.getByTitle('Back', { exact: true }).click()
  await expect(view.getByRole('heading', { name: 'Remote settings' })).toBeVisible()
  await page.waitForTimeout(300) // the old value would have come
  // The write gets through only now, with the list already open, so the list has to wait for it or
  // follow it to show -50.
  await goOn()
  await expect(view.getByRole('button', { name: 'PLC signal' })).toContainText('-50')
})

test('a grid code is found by the country, and taken over', async ({ page }) => {
  const view = await openPage(page, 'Ecc detail')
  await press(view, 'Remote settings')
  const grid = view.getByRole('button', { name: 'Grid code' })
  await expect(grid).toContainText('VDE 4105')
  // Once only, so that Refresh below gets its answer and opens up the choice.
  await page.route(/getUsSafety/, (route) => route.abort(), { times: 1 })
  await grid.click()
  // No other code can be chosen until it is known which one is in use.
  await expect(view.getByText('The request failed').last()).toBeVisible()
  await expect(view.getByRole('button', { name: 'Find a grid code' })).toBeDisabled()
  await press(view, 'Refresh')
  await press(view, 'Find the grid code for where I am')
  // The permission is asked for outside the iframe, hence page and not view.
  await press(page, 'Allow')
  await expect(view.getByText('For where you are')).toBeVisible()
  await press(view, 'Italy')
  await press(view, 'CEI 0-21')
  const save = async () => {
    await press(view, 'Save')
    await view.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
  }
  // Only the answer is lost: the code before can be chosen again.
  await loseAnswer(page, /commonSetting\/setting$/)
  await save()
  await expect(view.getByRole('button', { name: /CEI 0-21 In use/ })).toBeVisible()
  await press(view, 'Germany')
  await press(view, 'VDE 4105')
  await save()
  // This time the answer was heard, so saving closes the page. After the lost one it stayed open
  // and marked the code in use.
  await expect(view.getByRole('heading', { name: 'Remote settings' })).toBeVisible()
  await expect(view.getByRole('button', { name: 'Grid code' })).toContainText('VDE 4105')
})

test('what hangs on it stands in a tree, and tells of its day', async ({ page }) => {
  const view = await openPage(page, 'Ecc detail')
  await view.getByRole('button', { name: 'Topology' }).click()
  await expect(view.getByText('EC100001')).toBeVisible()
  const meter = view.getByRole('button', { name: 'ES0000001' })
  await expect(meter).toContainText('Online')
  // Behind a gateway that is offline, nobody knows.
  await badDay(page, 'Device offline')
  // Stands for a browser that is back online, on which the page reads its data anew without being
  // opened again.
  await view.locator('html').evaluate(() => dispatchEvent(new Event('online')))
  await expect(meter).not.toContainText('Online')
  await meter.click()
  await expect(view.getByRole('dialog').getByText('WE100001')).toBeVisible()
  await expect(view.getByText('Self-use')).toBeVisible()
})

test('devices are added to it that were typed, or that it has found', async ({ page }) => {
  const view = await openPage(page, 'Ecc detail')
  await view.getByRole('button', { name: 'Connected devices' }).click()
  await view.getByLabel('Add a device').fill('ES0000200')
  await press(view, 'Add')
  await press(view, 'Look for devices')
  // This device hangs on the centre already, as the tree in the test before shows.
  await expect(view.getByRole('checkbox', { name: 'ES0000001' })).toBeDisabled()
  await view.getByRole('checkbox', { name: 'ES0000101' }).click()
  await press(view, 'Choose')
  await badDay(page, 'Nothing can be saved')
  // Sends the typed ES0000200 and the chosen ES0000101 together. A refusal has to leave both under
  // "To be added", as the second OK has nothing else to go by.
  await press(view, 'OK')
  await expect(view.getByText('Not saved')).toBeVisible()
  await badDay(page, 'Nothing can be saved')
  await press(view, 'OK')
  await expect(view.getByText('To be added')).toBeHidden()
  await view.getByText('ES0000020').scrollIntoViewIfNeeded()
  await expect(view.getByText('ES0000200')).toBeVisible()
  await expect(view.locator('.sub-device', { hasText: 'ES0000101' })).toBeVisible()
})

test('another energy control centre that the app opens over this one takes its place until Back', async ({ page }) => {
  const view = await openPage(page, 'Ecc detail')
  await expect(view.getByText('EC100001')).toBeVisible()
  // frames()[0] is the main frame and [1] the embedded page. A new hash loads nothing anew but
  // adds an entry to the history, which history.back() then undoes.
  await page.frames()[1]!.evaluate(() => {
    location.hash = '/eccDetail?lang=en_US&tokenId=owner&siteId=100003&wifiSn=WE100003'
  })
  await expect(view.getByText('EC100003')).toBeVisible()
  await page.frames()[1]!.evaluate(() => history.back())
  await expect(view.getByText('EC100001')).toBeVisible()
})
