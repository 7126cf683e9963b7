/*
 * Runs the pages of a heat pump as its owner and as service staff, and compares what they show
 * with the requests they send. Tests that look into requests call readCalls before they open the
 * page, and start to listen before the press that sends something. Writes to the pump are
 * collected in an array that grows while the test goes on, so its order tells what was sent when.
 * Held requests show what the pages do while the pump hasn't answered yet.
 */
import { expect, test, type Page } from '@playwright/test'
import { atLast, badDay, desk, hold, openPage, press, pullDown, readCalls } from './phone.ts'

test.use(desk)

/** The values that were sent to the pump, a list for each request. */
function watchWrites(page: Page) {
  // The listener goes on filling this same array after it was returned. A test can therefore empty
  // it with length = 0 and count anew, or poll it until a late request is in.
  const writes: unknown[] = []
  page.on(
    'request',
    (request) => request.url().endsWith('/setPump/setting') && writes.push(request.postDataJSON().tspModels),
  )
  return writes
}

test('an owner runs the heat pump from its page', async ({ page }) => {
  await readCalls(page)
  const writes = watchWrites(page)
  const view = await openPage(page, 'Heat pump detail', 'Owner')
  const water = view.getByRole('switch', { name: 'Hot water' })
  await expect(water).toBeChecked()

  // A switch changes at once, and is sent as a separate command.
  const command = hold(page, /setPump\/setting/)
  await water.click()
  await expect(water).not.toBeChecked()
  // The inner await lasts until the write has been asked for, and the call lets it through. Up to
  // here the switch is off on the page alone.
  await (
    await command
  )()
  await expect(view.getByText('Saved')).toBeVisible()
  expect(writes).toEqual([[{ reg: 1029, val: 0xff00 }]])
  await expect(water).not.toBeChecked()

  // Of all changes during a request, only the last one is sent afterwards.
  writes.length = 0
  const flow = view.getByRole('group', { name: 'Target temperature' }).first()
  const change = hold(page, /setPump\/setting/)
  // The temperature starts at 38. The first tap sends 39, which is held; the others make it 40, 41
  // and 42 meanwhile, and of these just 42 follows.
  for (let taps = 0; taps < 4; taps++) await flow.getByRole('button', { name: '+' }).click()
  await expect(flow).toContainText('42')
  await (
    await change
  )()
  await expect.poll(() => writes, atLast).toEqual([[{ reg: 6402, val: 39 }], [{ reg: 6402, val: 42 }]])

  await view.getByRole('radio', { name: 'Cooling' }).click()
  await press(view, 'Confirm')
  // The target and its limits are still those of the mode before.
  await flow.locator('.figure').click()
  await expect(view.getByText('Synchronizing data')).toBeVisible()
  await expect(view.getByRole('radio', { name: 'Cooling' })).toBeChecked()
  // 18 belongs to cooling and comes when the values have been read again, for which atLast leaves
  // the time.
  await expect(flow).toContainText('18', atLast)

  // The switch is off from before, so this click tries to turn it on. As no answer comes, it has
  // to go back to off, and the alert may take long.
  await badDay(page, 'Device silent')
  await water.click()
  await expect(view.getByRole('alert')).toBeVisible(atLast)
  await expect(water).not.toBeChecked()
})

test('a holiday without dates asks for them, and is switched on with them', async ({ page }) => {
  const view = await openPage(page, 'Vacation mode', 'Owner')
  await view.getByText('Holiday away').click()
  const away = view.getByRole('switch')
  await away.click()
  // The click has opened the question for the dates. Without them there is no holiday to switch
  // on, so Cancel has to leave the switch off.
  await press(view, 'Cancel')
  await expect(away).not.toBeChecked()
  await away.click()
  for (const date of ['Start date', 'End date']) {
    await view.locator('.row-popup').getByRole('button', { name: date }).click()
    const year = view.locator('.van-picker-column').first().locator('li')
    // The start is taken as the picker offers it. The second year in the list puts the end after
    // it, on whatever day the test runs.
    if (date === 'End date') await year.nth(1).click()
    await press(view, 'Confirm')
  }
  await view.locator('.row-popup').getByRole('button', { name: 'Save' }).click()
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
  await expect(away).toBeChecked()
})

test('on the way back to a heat pump its holidays are as they were left', async ({ page }) => {
  const view = await openPage(page, 'Heat pump detail', 'Owner')
  const holidays = view.getByRole('heading', { name: 'Holiday mode' })
  await expect(holidays).toBeVisible()
  await press(view, 'Repeat') // before they have come
  await press(view, 'Back')
  await expect(holidays).toBeVisible()
  // With one millisecond this asks about the present moment. The usual wait would also pass if the
  // message came up and went away again.
  await expect(view.getByText('Failed to obtain data')).toBeHidden({ timeout: 1 })

  await press(view, 'Settings')
  await press(view, 'Holiday at-home')
  await press(view, 'Holiday at-home OFF')
  await view.getByRole('radio', { name: 'ON' }).click()
  const write = hold(page, /setPump\/setting/)
  await press(view, 'Confirm')
  const goOn = await write
  // The write is still held when the page is left, so the detail opens before the pump has the new
  // value and has to take it in afterwards.
  await press(view, 'Back')
  await expect(holidays).toBeVisible()
  await goOn()
  await expect(view.getByText('At home')).toBeVisible()
})

test('an owner chooses what the statistics show', async ({ page }) => {
  await readCalls(page)
  const view = await openPage(page, 'Heat pump detail', 'Owner')
  await expect(view.getByRole('heading', { name: 'COP' })).toBeVisible()
  await press(view, 'Select data')
  await expect(view.getByRole('checkbox', { name: 'Flow temperature' })).not.toBeChecked()
  await expect(view.getByRole('checkbox', { name: 'Output power' })).toBeChecked()
  await view.getByRole('checkbox', { name: 'Real-time COP' }).click()
  // Hears the next request from the moment it is called, so it is called before the press and
  // awaited after it.
  const asked = () => page.waitForRequest(/statisticsData/).then((request) => request.postDataJSON())
  const ofDay = asked()
  await press(view, 'Confirm')
  // The click took Real-time COP out of the choice and Flow temperature wasn't in it, which leaves
  // these two.
  expect((await ofDay).curveCodeList).toEqual(['consumePower', 'currentOutputPower'])

  await view.getByRole('tab', { name: 'Month' }).click()
  // Called after the press on Month, so as to catch the request that the Hot water tab causes.
  const ofMonth = asked()
  await view.getByRole('tab', { name: 'Hot water' }).click()
  // The keys are compared in their order too. A month is asked for without a day.
  expect(Object.keys(await ofMonth)).toEqual(['deviceSn', 'dimension', 'year', 'month', 'curveCodeList'])
  expect((await ofMonth).curveCodeList).toEqual(['heatWaterConsumption', 'heatWaterQty', 'heatWaterCOP'])
})

test('service staff set parameters, a group at a time', async ({ page }) => {
  await readCalls(page)
  const writes = watchWrites(page)
  const asked: number[] = []
  page.on('request', (request) => {
    if (request.url().endsWith('/setPump/init')) asked.push(...request.postDataJSON().queryCodes)
  })
  const view = await openPage(page, 'Heat pump detail', 'Installer, 10,000 sites')
  await press(view, 'Remote settings')
  await expect(view.getByRole('button', { name: /设置|操作|控制|测试|频率表|功能/ })).toHaveCount(24)
  // Forgets what was read for opening the menu, so that what follows belongs to the one group.
  asked.length = 0
  await press(view, 'BMS功能操作')
  await view.getByLabel('参数恢复指令').click()
  await view.getByText('重启', { exact: true }).click()
  await press(view, 'Confirm')
  await press(view, 'Save')
  await expect(view.getByText('Restart this device?')).toBeVisible()
  // Only code 25 was asked for, so the other groups weren't read along with it. Save has sent
  // nothing yet, as a restart has to be confirmed first.
  expect([asked, writes]).toEqual([[25], []])
  await press(view, 'Confirm')
  await expect.poll(() => writes).toEqual([[{ reg: 65350, val: 2 }]])
})

test('pulled down, its pages ask the pump itself how it runs', async ({ page }) => {
  await readCalls(page)
  const view = await openPage(page, 'Heat pump basic detail', 'Owner')
  await expect(view.getByText('Thermo 8')).toBeVisible()
  // Waits from here on, after the page has shown its data, so that the request comes from the pull
  // and not from the opening.
  const asked = page.waitForRequest(/setPump\/init$/)
  await pullDown(view.getByText('Thermo 8'))
  expect((await asked).postDataJSON().queryCodes).toEqual([1])
})

test('a pump whose dongle was never in a network is helped into one', async ({ page }) => {
  const view = await openPage(page, 'Heat pump detail', 'Owner')
  await expect(view.getByText('Online')).toBeVisible()
  // Takes the serial number out of the address. Where just the part behind the # changes, replace
  // loads nothing, so reload is needed to start the page without it.
  await view.locator('html').evaluate(() => {
    location.replace(location.href.replace(/&sn=\w+/, ''))
    location.reload()
  })
  await expect(view.getByText('Network not set up')).toBeVisible()
})
