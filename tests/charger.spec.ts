/*
 * Plans and controls the charging of a car, and compares the register writes with what the page
 * shows before, during and after them. Most tests hold, lose or refuse a write, act again in the
 * meantime, and then check which value has won. Two things are watched: the requests, for what was
 * really sent, and the controls, for what the user is told. Where a page is closed and opened
 * again, the state shown afterwards can only come from what was stored.
 */
import { expect, test } from '@playwright/test'
import {
  atLast,
  badDay,
  changeAnswer,
  desk,
  growOld,
  hold,
  loseAnswer,
  openPage,
  press,
  readCalls,
  worldOf,
} from './phone.ts'

test.use(desk)

test('an owner plans when the car is charged', async ({ page }) => {
  // The tests here that look into requests or rewrite answers call this before the page is opened.
  await readCalls(page)
  const view = await openPage(page, 'Reservation', 'Owner')
  // Call this before the click and await it afterwards, since it sees only requests that start
  // later. Each call catches one write.
  const written = () => page.waitForRequest(/regSetting/).then((request) => request.postDataJSON().regData as object[])
  // Adds a plan with the values the form starts with. A second one like it covers the same hours
  // and has to be refused.
  const save = async () => {
    await press(view, 'Add')
    await view.locator('.row-popup').getByRole('button', { name: 'Save' }).click()
  }
  await expect(view.getByText('No time periods yet')).toBeVisible()
  const added = written()
  await press(view, 'Add')
  await view.locator('.row-popup').getByText('22:00').click()
  await view.getByRole('dialog').last().getByRole('button', { name: 'Confirm' }).click()
  await view.getByLabel('Charging current').click()
  await view
    .locator('.van-overlay')
    .first()
    .click({ position: { x: 150, y: 60 } }) // puts the keyboard away
  await view.locator('.row-popup').getByRole('button', { name: 'Save' }).click()
  // A time is hour times 256 plus minutes, so 22:00 is 5632 and 06:00 is 1536. In 0x17f the part
  // 0x100 means switched on, and the 0x7f below it has one bit for each of the seven days.
  expect(await added).toEqual([
    { reg: 79, val: 22 * 256 },
    { reg: 80, val: 6 * 256 },
    { reg: 81, val: 16 },
    { reg: 82, val: 0x17f },
  ])
  await expect(view.getByText('Charging current 16 A')).toBeVisible()

  await save()
  await expect(view.getByText('The time periods overlap')).toBeVisible()
  await press(view, 'Start time 22:00')
  await press(view, 'Confirm')
  await press(view, 'Cancel')

  const on = view.getByRole('switch')
  const off = hold(page, /regSetting/)
  await on.click()
  const goOn = await off
  // Set up once the first write has been caught, so it can only match the second. That one must
  // carry 0x17f, the state chosen last, and not repeat the first.
  const again = written()
  await on.click() // while that is still being saved
  await goOn()
  expect(await again).toEqual([{ reg: 82, val: 0x17f }])
  const switched = written()
  await on.click()
  // Switching off takes away 0x100 alone: 0x17f becomes 0x7f, and the days are kept for the next
  // time.
  expect(await switched).toEqual([{ reg: 82, val: 0x7f }])
  await expect(on).not.toBeChecked()
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()

  await badDay(page, 'Device silent')
  await on.click()
  const silent = view.getByRole('button', { name: 'The device did not answer' })
  await expect(silent).toBeVisible(atLast)
  // The same call a second time ends the silence, so that the retry behind the button gets an
  // answer.
  await badDay(page, 'Device silent')
  await silent.click()

  const deleted = written()
  await view.getByRole('button', { name: /^Delete/ }).click()
  // A plan is deleted by writing 0 to all four of its registers.
  expect(await deleted).toEqual([79, 80, 81, 82].map((reg) => ({ reg, val: 0 })))
  await expect(view.getByText('No time periods yet')).toBeVisible()
})

test('of two reservations each keeps what is its own', async ({ page }) => {
  await page.goto('/')
  const [monday, tuesday] = [0x101, 0x102]
  // Eight values fill registers 79 to 86, four for each plan: start, end, current and days. Both
  // run from 22:00 to 06:00, which is no overlap because 0x101 is one day and 0x102 another.
  const regData = [22 * 256, 6 * 256, 10, monday, 22 * 256, 6 * 256, 12, tuesday].map((val, at) => ({
    reg: 79 + at,
    val,
  }))
  const data = { deviceSn: 'XC0000041', regData }
  // The plans are written straight to the cloud, in the world that belongs to this page, so they
  // are there before the page first reads.
  await page.request.post(`/cloud/${await worldOf(page)}/helvan/v1/remoteSetting/regSetting`, { data })

  const view = await openPage(page, 'Reservation', 'Owner')
  // Opening the second plan after the first must not show the first one's current again.
  for (const current of ['10', '12']) {
    await view.getByText(`Charging current ${current} A`).click()
    await expect(view.getByLabel('Charging current')).toHaveValue(current)
    await press(view, 'Cancel')
  }
  // Both are switched off without waiting for the charger in between.
  const on = view.getByRole('switch')
  const off = hold(page, /regSetting/)
  for (const plan of [0, 1]) await on.nth(plan).click()
  const goOn = await off
  await press(view, 'Add')
  await press(view, 'Cancel')
  await goOn()
  // The first click removes the 10 A plan and the other may move up under the pointer. The second
  // click must not delete that one as well.
  await view
    .getByRole('button', { name: /^Delete/ })
    .first()
    .dblclick()
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
  // A list of one text also demands that exactly one plan is left. The switch below is then that
  // plan's own, and it must still be off.
  await expect(view.getByText(/^Charging current \d/)).toHaveText(['Charging current 12 A'])
  await expect(on).not.toBeChecked()
})

test('a choice that got no reply shows as what the charger has made of it', async ({ page }) => {
  const reading = hold(page, /paramInit/)
  const view = await openPage(page, 'Charger overview detail', 'Owner')
  const mode = (name: string) => view.getByRole('radio', { name })
  const goOn = await reading
  const settings = view.getByRole('button', { name: 'Remote settings' })
  // Measured while the reading is held, to compare it with the place the button has once the
  // settings are known.
  const early = (await settings.boundingBox())!
  await goOn()
  await expect(mode('GREEN')).toBeChecked()
  // No other function comes where that one was.
  const { x, y, width } = (await settings.boundingBox())!
  expect([x, width]).toEqual([early.x, early.width])
  expect(Math.abs(y - early.y)).toBeLessThan(20)
  await loseAnswer(page, /regSetting/)
  await mode('STOP').click()
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
  // No answer to the write has arrived, so the page has to find out by itself that STOP has been
  // taken over.
  await expect(mode('STOP')).toBeChecked()

  await badDay(page, 'Device silent')
  await mode('FAST').click()
  const silent = view.getByRole('button', { name: 'The device did not answer' })
  await expect(silent).toBeVisible(atLast)
  await badDay(page, 'Device silent')
  await silent.click()
  await expect(mode('FAST')).toBeChecked()
})

test.describe('on a touchscreen', () => {
  test.use({ hasTouch: true })
  test('the tap that leaves a wrong value opens what it is meant for', async ({ page }) => {
    const view = await openPage(page, 'Boost setting', 'Owner')
    await view.getByRole('button', { name: 'Boost Off' }).tap()
    await view.getByRole('radio', { name: 'Smart boost' }).tap()
    await press(view, 'Confirm')
    await view.getByLabel('Energy charged').fill('12.5')
    // The tap ends the entry of 12.5, which is no whole number, and must open the time dialog
    // although the message appears at the same moment.
    await view.getByRole('button', { name: 'End time' }).tap()
    await expect(view.getByRole('dialog', { name: 'End time' })).toBeVisible()
    await expect(view.getByText('Please enter a whole number')).toBeVisible()
  })
})

test('an owner chooses how the car is charged, and sees what the charger made of it', async ({ page }) => {
  await readCalls(page)
  const writes: unknown[] = []
  page.on('request', (request) => request.url().endsWith('/regSetting') && writes.push(request.postDataJSON().regData))
  const view = await openPage(page, 'Charger overview detail', 'Owner')
  const mode = (name: string) => view.getByRole('radio', { name })
  await expect(mode('GREEN')).toBeChecked()
  await view.getByRole('button', { name: 'Boost' }).click()
  await view.getByRole('button', { name: 'Boost Off' }).click()
  await view.getByRole('radio', { name: 'Timed boost' }).click()
  await press(view, 'Confirm')
  await press(view, 'Save')
  await expect(view.getByText('Please complete the settings')).toBeVisible() // it would last no time
  await view.getByRole('button', { name: /^End time/ }).click()
  await view.locator('.van-picker-column').first().getByText('06', { exact: true }).dispatchEvent('click')
  await press(view, 'Confirm')
  await press(view, 'Save')
  // Timed boost puts 1 into register 66, and the times follow in 67 and 68 as hour times 256:
  // 00:00 is 0 and 06:00 is 1536.
  const boost = [1, 0, 6 * 256].map((val, index) => ({ reg: 66 + index, val }))
  // Exactly one write is expected, which also shows that the refused Save sent nothing.
  await expect.poll(() => writes).toEqual([boost])
  // The listener above keeps pushing to this same array, so it is emptied in place.
  writes.length = 0
  // Who only looks in on the way must not read afterwards that the charger is silent.
  const slowCloud = hold(page, /charger\/getInfo/)
  await press(view, 'Back')
  const cloudGoesOn = await slowCloud
  await press(view, 'Boost')
  await cloudGoesOn()
  await expect(view.getByRole('button', { name: 'Boost Timed boost' })).toBeVisible()
  await press(view, 'Back')
  // ECO is caught on its way, and STOP and FAST are chosen while it waits.
  const first = hold(page, /regSetting/)
  await mode('ECO').click()
  await mode('STOP').click()
  await mode('FAST').click()
  await expect(mode('FAST')).toBeChecked()
  await (
    await first
  )()
  // ECO goes out as 2 and FAST as 1. STOP was overtaken while the first write was held, so it is
  // never sent.
  await expect.poll(() => writes, atLast).toEqual([[{ reg: 52, val: 2 }], [{ reg: 52, val: 1 }]])
  await expect(view.getByRole('button', { name: 'Boost' })).toBeHidden(atLast)
  await expect(mode('FAST')).toBeChecked()
  await expect(view.getByText('The device did not answer')).toBeHidden()

  writes.length = 0
  await press(view, 'Charging currents')
  await press(view, 'GREEN Mode 6A')
  await expect(view.locator('.van-overlay')).toHaveCount(1) // the pages that were left open none
  await view.getByRole('radio', { name: '3A' }).click()
  await press(view, 'Confirm')
  await expect.poll(() => writes).toEqual([[{ reg: 63, val: 3 }]])
  await press(view, 'Back')

  // Reads the first and last day from the address of the next request for records. Like the other
  // waits, it has to be started before the click.
  const asked = () =>
    page.waitForRequest(/getChargeRecord/).then((request) => {
      const { searchParams } = new URL(request.url())
      return [searchParams.get('startTime'), searchParams.get('endTime')]
    })
  const opening = asked()
  await press(view, 'Charging records')
  const [today] = await opening
  expect(await opening).toEqual([today, today])
  await press(view, 'Filter')
  // A date without a time is parsed as UTC, and toISOString writes UTC, so taking off 86,400,000
  // milliseconds gives the day before in any time zone.
  const yesterday = new Date(Date.parse(today!) - 86_400_000).toISOString().slice(0, 10)
  // On the first of a month yesterday lies in the month before, and the calendar has to be turned
  // back to reach it.
  if (yesterday.slice(0, 7) !== today!.slice(0, 7)) await view.locator('.van-calendar__header-action').nth(1).click()
  // Number turns 09 into 9, as the calendar has no leading zero, and the exact match keeps 1 from
  // also finding 11.
  const day = view.locator('.van-calendar__day').getByText(String(Number(yesterday.slice(8))), { exact: true })
  await day.click()
  // The first click sets the start of the range and the second its end, which makes a range of one
  // day.
  await day.click()
  const second = asked()
  await press(view, 'Confirm')
  expect(await second).toEqual([yesterday, yesterday])
})

test('a charger without modes is started and stopped by two buttons', async ({ page }) => {
  await readCalls(page)
  await changeAnswer(page, /charger\/getInfo/, (charger) => ({ ...charger, pileType: 1, typeCharger: 1 }))
  const view = await openPage(page, 'Charger overview detail', 'Owner')
  const written = page.waitForRequest(/regSetting/)
  await view.getByRole('radio', { name: 'START' }).click()
  expect((await written).postDataJSON().regData).toEqual([{ reg: 29, val: 1 }])
  await expect(view.getByRole('radio', { name: 'STOP' })).toBeVisible()
})

test('a highest current that was never set is raised to the least that the charger takes', async ({ page }) => {
  await readCalls(page)
  await changeAnswer(page, /charger\/getInfo/, (charger) => ({ ...charger, pileType: 1, typeCharger: 0 }))
  // with returns a changed copy of the array, and replies without content pass through as they
  // are.
  await changeAnswer(page, /queryContent/, (reply) => ({ ...reply, content: reply.content?.with(76, 0) }))
  const view = await openPage(page, 'Charger overview detail', 'Owner')
  const written = page.waitForRequest(/regSetting/)
  await view.getByRole('button', { name: '+', exact: true }).click()
  // One press on plus leads from 0 to 6 directly, not to 1.
  expect((await written).postDataJSON().regData).toEqual([{ reg: 82, val: 6 }])
})

test('what is corrected while a plan is being saved stands there to be saved, too', async ({ page }) => {
  const view = await openPage(page, 'Reservation', 'Owner')
  await press(view, 'Add')
  const form = view.locator('.row-popup')
  const current = form.getByLabel('Charging current')
  await current.fill('14')
  const write = hold(page, /regSetting/)
  await form.getByRole('button', { name: 'Save' }).click()
  const goOn = await write
  await current.fill('8')
  await goOn()
  await expect(view.getByText('Charging current 14 A')).toBeVisible()
  // The held write carried 14 and is listed as such, but the form must stay open with the 8 typed
  // meanwhile, which the next Save sends.
  await expect(current).toHaveValue('8')
  await form.getByRole('button', { name: 'Save' }).click()
  await expect(form).toBeHidden()
  await expect(view.getByText('Charging current 8 A')).toBeVisible()
})

test('a plan is switched off by somebody who leaves at once, although it is read again before', async ({ page }) => {
  const view = await openPage(page, 'Reservation', 'Owner')
  await press(view, 'Add')
  await view.locator('.row-popup').getByRole('button', { name: 'Save' }).click()
  const on = view.getByRole('switch')
  await expect(on).toBeChecked()
  await expect(view.locator('.row-popup')).toBeHidden()
  await growOld(view)
  await on.click()
  await press(view, 'Back')
  await expect(page.locator('iframe')).toHaveCount(0, atLast)
  await openPage(page, 'Reservation')
  // The locator is looked up anew at each use, so it finds the switch in the reopened page and
  // shows what was stored.
  await expect(on).not.toBeChecked()
})

test('what was chosen last reaches the charger, also when its page is closed at once', async ({ page }) => {
  const open = () => openPage(page, 'Charger overview detail', 'Owner')
  const closed = expect(page.locator('iframe'))
  const view = await open()
  const mode = (name: string) => view.getByRole('radio', { name })
  // Back follows right after two quick choices, so FAST may still be waiting behind ECO. The page
  // may close only once it has been sent.
  await mode('ECO').click()
  await mode('FAST').click()
  await press(view, 'Back')
  await closed.toHaveCount(0, atLast)
  await open()
  await expect(mode('FAST')).toBeChecked()

  await badDay(page, 'Nothing can be saved')
  const write = hold(page, /regSetting/)
  await mode('STOP').click()
  const goOn = await write
  await page.getByTitle('Back', { exact: true }).click()
  await goOn()
  // The refusal comes after Back was pressed. The page has to stay open to tell of it and show
  // FAST again, and the next Back then closes it.
  await expect(view.getByRole('alert')).toBeVisible()
  await expect(mode('FAST')).toBeChecked()
  await page.getByTitle('Back', { exact: true }).click()
  await closed.toHaveCount(0)
})

test('who finds the phone asleep reads afterwards that a change has failed', async ({ page }) => {
  const view = await openPage(page, 'Charger overview detail', 'Owner')
  const write = hold(page, /regSetting/)
  await view.getByRole('radio', { name: 'FAST' }).click()
  const goOn = await write
  await page.getByTitle('Sleep', { exact: true }).click()
  await goOn()
  // Long enough for a message that started during the sleep to run out unseen. It has to appear
  // within a second of waking, and then go away by itself.
  await page.waitForTimeout(5000)
  await page.getByRole('button', { name: 'Wake the phone' }).click()
  await expect(view.getByRole('alert')).toBeVisible({ timeout: 1000 })
  await expect(view.getByRole('alert')).toBeHidden()
})
