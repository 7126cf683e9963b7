/*
 * Follows alarms from the list to their details and back, and sets the e-mails that tell of them.
 * Much of it is about timing: requests are held so that a second action, a step back or another
 * load falls in between, and the list must still end up right. Cards are recognized by their text,
 * since their places shift when one is cleared.
 */
import { expect, type Locator, test } from '@playwright/test'
import { badDay, desk, hold, openPage, press } from './phone.ts'

test.use(desk)

test('an installer of ten thousand homes finds an alarm, reads what to do, and clears it', async ({ page }) => {
  const view = await openPage(page, 'Alarm list', 'Installer, 10,000 sites')
  const cards = view.getByRole('article')
  await expect(cards.first()).toBeVisible()
  // The wheel turns whatever is under the pointer, so it has to be over the list first.
  await cards.first().hover()
  const last = view.getByRole('article').last()
  const before = await last.innerText()
  for (let turn = 0; turn < 4; turn++) {
    await page.mouse.wheel(0, 4000)
    await expect(last).not.toHaveText(before)
  }
  // After 16,000 pixels of scrolling there are still fewer than 20 cards in the document, so those
  // out of sight are not kept.
  expect(await cards.count()).toBeLessThan(20)

  await press(view, 'Plant, serial or registration number')
  await view.getByRole('searchbox').fill('anna and')
  await press(view, 'Search')
  // Typed in small letters, the match is marked as the name is spelled.
  await expect(view.locator('mark')).toHaveText('Anna and')
  await press(view, 'Fan blocked')
  await expect(view.getByText('remove dust and leaves')).toBeVisible()

  await badDay(page, 'Nothing can be saved')
  await press(view, 'Clear')
  const dialog = view.getByRole('dialog')
  // With the request held there is time to see the sign of progress; only then does the refusal
  // arrive. The alarm must stay pending.
  const held = hold(page, /dealAlarmToHistory/)
  await dialog.getByRole('button', { name: 'Clear' }).click()
  const goOn = await held
  await expect(view.getByRole('status')).toBeVisible()
  await goOn()
  await expect(view.getByText('The cloud refused to save this.')).toBeVisible()
  await expect(view.getByText('Pending')).toBeVisible()

  // Ends the bad day, so the same click succeeds now.
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Clear')
  // That it can't be read again afterwards is no failure to clear it.
  await page.route(/getAlarmDetails/, (route) => route.abort(), { times: 1 })
  await dialog.getByRole('button', { name: 'Clear' }).click()
  await expect(view.getByText('Done')).toBeVisible()
  await press(view, 'Refresh')
  await expect(view.getByText('Resolved', { exact: true })).toBeVisible()
  await press(view, 'Back')
  // The search is still on after Back, and its only alarm has moved to the history, where it is
  // looked for next.
  await expect(view.getByText('No results found')).toBeVisible()
  await view.getByRole('tab', { name: 'History' }).click()
  await expect(view.getByRole('button', { name: 'Fan blocked' })).toBeVisible()

  await view.getByRole('searchbox').fill('')
  await view.getByRole('searchbox').fill('karl')
  await press(view, 'Search')
  await expect(view.getByRole('button', { name: 'Fan blocked' })).toBeVisible()
})

test('e-mails are set only on what was read, and found again', async ({ page }) => {
  await page.goto('/')
  await badDay(page, 'No network')
  const view = await openPage(page, 'Email alert setting', 'Owner')
  await expect(view.getByRole('button', { name: 'Refresh' })).toBeVisible()
  // Settings that could not be read can't be saved either, or blank ones would overwrite those in
  // the cloud.
  await expect(view.getByRole('button', { name: 'Save' })).toBeHidden()
  await badDay(page, 'No network')
  await press(view, 'Refresh')

  const offline = view.getByRole('switch', { name: 'Inverter offline reminder' })
  await offline.click()
  await press(view, 'Start time')
  const wheel = view.locator('.van-picker-column').first()
  await wheel.hover() // it has come to rest
  // The corner of the wheel is the target, while the press starts at its middle, where hover left
  // the pointer. The wheel is thus dragged upwards, away from 00:00.
  const { x, y } = (await wheel.boundingBox())!
  await page.mouse.down()
  await page.mouse.move(x + 20, y + 20, { steps: 4 })
  await page.mouse.up()
  await press(view, 'Confirm') // while the wheel still turns
  await expect(view.getByRole('button', { name: 'Start time' })).not.toHaveText('00:00')
  // Switched off again, so the checks on saving below concern only the e-mail address and the low
  // battery reminder.
  await offline.click()

  await view.getByRole('textbox').fill('anna@home')
  await press(view, 'Save')
  await expect(view.getByText('Please enter a valid email address')).toBeVisible()
  await view.getByRole('textbox').fill('anna@home.example')
  await view.getByRole('switch', { name: 'Low battery reminder' }).click()
  await press(view, 'Save')
  // The reminder is on but has no duration yet, so this save is refused although the address is
  // good.
  await expect(view.getByText('Please complete the notifications that are switched on')).toBeVisible()
  await press(view, 'Duration Please select')
  await view.getByRole('radio', { name: '1d' }).click()
  await press(view, 'Confirm')
  await press(view, 'Save')
  await expect(view.getByText('Subscribed!')).toBeVisible()

  // The view from above can be used further, because a frame locator looks its frame up anew each
  // time.
  await openPage(page, 'Email alert setting', 'Owner')
  await expect(view.getByRole('textbox')).toHaveValue('anna@home.example')
  await expect(view.getByRole('button', { name: 'Duration 1d' })).toBeVisible()
})

test('the day that the calendar shows is the one that is taken', async ({ page }) => {
  const view = await openPage(page, 'Alarm list', 'Installer, 10,000 sites')
  await press(view, 'Filter')
  const [start, end] = ['Start time', 'End time'].map((name) => view.getByRole('button', { name })) as [
    Locator,
    Locator,
  ]
  const confirm = view.getByRole('dialog', { name: 'Select time' }).getByRole('button', { name: 'Confirm' })
  await end.click()
  // A day in the past month is before today, so the start can't simply keep today without lying
  // after the end.
  await view.locator('.van-calendar__header-action').nth(1).click() // a month back
  await view.getByRole('gridcell', { name: '10', exact: true }).click()
  await confirm.click()
  await expect(end).toHaveText(/-10$/)
  await start.click()
  // Confirmed without a tap on any day. The calendar must have moved to the end day by itself, and
  // exactly that day must be taken.
  await confirm.click()
  await expect(start).toHaveText(await end.innerText())
})

test('the next alarm is cleared while the list is loaded again', async ({ page }) => {
  const view = await openPage(page, 'Alarm list', 'Installer, 10,000 sites')
  async function clear(index: number) {
    // Begins before the clicks and is awaited last, so the function returns only when this alarm's
    // own request has gone out.
    const cleared = page.waitForRequest(/dealAlarmToHistory/)
    await view.getByRole('article').nth(index).getByRole('button', { name: 'Clear' }).click()
    await view.getByRole('dialog').getByRole('button', { name: 'Clear' }).click()
    await cleared
  }
  await expect(view.getByRole('article').first()).toBeVisible()
  // Catches the reload that follows the first clearing. The second alarm is cleared while that
  // answer is outstanding, so the list must stay usable meanwhile.
  const list = hold(page, /alarmRecord\/page/)
  await clear(0)
  const goOn = await list
  await clear(1)
  await goOn()
})

test('a cleared alarm is gone, also when its page was left or the next ones were still being loaded', async ({
  page,
}) => {
  const view = await openPage(page, 'Alarm list', 'Installer, 10,000 sites')
  const card = view.getByRole('article').nth(2)
  await expect(card).toBeVisible()
  const shown = await card.innerText()
  await card.getByRole('button').first().click()
  // Wait for the details to replace the list. Otherwise Clear could be looked for among the
  // buttons of the cards.
  await expect(card).toBeHidden()
  await press(view, 'Clear')
  const clearing = hold(page, /dealAlarmToHistory/)
  await view.getByRole('dialog').getByRole('button', { name: 'Clear' }).click()
  const goOn = await clearing
  const listed = page.waitForResponse(/alarmRecord\/page/)
  await page.getByTitle('Back').click()
  await listed
  // The clearing is still held, so the list was read with this alarm in it. When the clearing goes
  // through it has to vanish from a list that was loaded before.
  await expect(card).toBeVisible()
  await goOn()
  await expect.poll(() => view.getByRole('article').allInnerTexts()).not.toContain(shown)

  let loadedAgain = () => {}
  const isLoadedAgain = new Promise<void>((resolve) => (loadedAgain = resolve))
  let asked = 0
  await page.route(/alarmRecord\/page/, async (route) => {
    // asked++ gives 0 only for the first request, the one for the next alarms. It waits until the
    // list is asked for again, and that later request is delayed so that the older one is answered
    // first.
    if (!asked++) await isLoadedAgain
    else {
      loadedAgain()
      await page.waitForTimeout(300) // the next alarms come first
    }
    await route.continue()
  })
  await view.locator('.long-list').evaluate((list) => list.scrollTo({ top: list.scrollHeight }))
  // The next alarms must be on their way before the clearing starts, or the first request could be
  // the reload.
  await expect.poll(() => asked).toBe(1)
  const text = await card.innerText()
  await card.getByRole('button', { name: 'Clear' }).click()
  await view.getByRole('dialog').getByRole('button', { name: 'Clear' }).click()
  await expect.poll(() => view.getByRole('article').allInnerTexts()).not.toContain(text)
  // Handlers may still be waiting when the test ends, and their errors would otherwise count
  // against it.
  await page.unrouteAll({ behavior: 'ignoreErrors' })
})
