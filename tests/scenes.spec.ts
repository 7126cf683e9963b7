/*
 * Plays through the scenarios of a home as their owner: a recommended one is changed, applied and
 * deleted, the log is scrolled and emptied, and new conditions are put together. Some tests act as
 * a second phone by posting straight to the simulated cloud, whose address is built from what
 * worldOf returns. Others hold a request back, do something in between and then let it go, so that
 * the order of answers is fixed and not left to chance.
 */
import { expect, test, type Route } from '@playwright/test'
import { badDay, desk, hold, openPage, press, worldOf } from './phone.ts'

test.use(desk)

test('a recommended scenario is changed, applied, found among the others and deleted', async ({ page }) => {
  const view = await openPage(page, 'Scene price tracking', 'Owner')
  await view.getByText('Price details').click()
  await expect(view.getByText('02:00-03:00')).toBeVisible()

  // Only one of the two scenes is changed, and the other one stays as another phone has just changed it.
  await press(view, 'Edit')
  await press(view, 'Charge at low prices')
  await expect(view.getByRole('button', { name: /^Device charging/ })).toBeVisible()
  // Speaks to the cloud as another phone would. Requests made through page.request don't pass the
  // routes of the page, so no hold or route set up there catches them.
  const ask = async (path: string, data: object) => {
    const address = `/cloud/${await worldOf(page)}/helvan/v1/scene/${path}`
    return (
      await page.request.post(address, { headers: { token: 'owner' }, data: { siteId: '100001', ...data } })
    ).json()
  }
  const { result: set } = await ask('getSceneSet', { sceneSetId: '901' })
  // The editor is open already and still has the older state of this scene. If saving sent that
  // whole state, the 2 hours written here would be lost.
  set.sceneList[0].triggerList[0].condition.maxDuration = 2
  await ask('buildScene', set)
  await view.getByRole('button', { name: /^Device charging/ }).click()
  const power = view.getByRole('button', { name: /^Charge power/ })
  await expect(power).toContainText('Maximum power')
  await power.click()
  // Maximum power is a choice without a number, so the field has to be empty and not show a
  // made-up value.
  await expect(view.getByRole('textbox', { name: 'Charge power' })).toHaveValue('')
  await press(view, 'Cancel')
  await press(view, 'Back')
  await view.getByRole('button', { name: /^Price/ }).click()
  await view.getByRole('button', { name: /^Maximum duration/ }).click()
  await view.getByRole('radio', { name: '4 h', exact: true }).click()
  await press(view, 'Confirm')
  await press(view, 'Save')
  // The first Save closes the part that was edited, the second one sends the scenario. The hold is
  // set between them so that it catches that sending.
  const saving = hold(page, /buildScene/)
  await press(view, 'Save')
  const goOn = await saving
  await page.getByTitle('Back', { exact: true }).click()
  await view.locator('footer').getByRole('button', { name: 'Back' }).click()
  // With the write still held, the page already shows the 2 h of the other phone, while its own
  // change still reads 3 h. It turns to 4 h once the write is answered.
  await expect(view.getByText('High price 2h')).toBeVisible()
  await expect(view.getByText('Low price 3h')).toBeVisible()
  await goOn()
  await expect(view.getByText('Low price 4h')).toBeVisible()

  await badDay(page, 'Nothing can be saved')
  await press(view, 'Apply')
  await expect(view.getByRole('alert')).toContainText('refused')
  // Lifts the refusal, so that the second Apply is accepted.
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Apply')
  await page.getByRole('button', { name: 'Price tracking', exact: true }).click()
  await expect(view.getByText('Low price 4h')).toBeVisible()
  // An applied scenario has no Apply any more. The text above is awaited first, because a count of
  // zero would also hold for a page that is still empty.
  await expect(view.getByRole('button', { name: 'Apply' })).toHaveCount(0)
  await view.locator('header').getByRole('button', { name: 'Delete' }).click()
  await press(view, 'Confirm')
  await expect(page.locator('iframe')).toHaveCount(0)
})

test('the log of scenarios goes on where it is scrolled to, and is emptied', async ({ page }) => {
  const view = await openPage(page, 'Scene execution log', 'Owner')
  // Each run shows one of these outcomes, so the number of matches is the number of runs that are
  // loaded.
  const runs = view.getByText(/Executed|failed|timeout|Overridden/)
  await expect(runs).toHaveCount(10)
  // The log comes in portions of ten: 10, then 20, then the last 8 make 28. Scrolling to the last
  // run is what asks for the next portion.
  for (const count of [20, 28]) {
    await runs.last().scrollIntoViewIfNeeded()
    await expect(runs).toHaveCount(count)
  }
  await view.locator('header').getByRole('button', { name: 'Delete' }).click()
  const clearing = hold(page, /deleteLogs/)
  await press(view, 'Confirm')
  const goOn = await clearing
  // Leaving must wait for the write: the page stays with its message while the deletion is held
  // and closes once it is answered.
  await page.getByTitle('Back', { exact: true }).click()
  await expect(view.getByText('Saving the setting…')).toBeVisible()
  await goOn()
  await expect(page.locator('iframe')).toHaveCount(0)
  const again = await openPage(page, 'Scene execution log', 'Owner')
  await expect(again.getByText('No results found')).toBeVisible()
})

test('a list that is loaded again shows what it holds now, although more of it was still on its way', async ({
  page,
}) => {
  const view = await openPage(page, 'Scene execution log', 'Owner')
  const runs = view.getByText(/Executed|failed|timeout|Overridden/)
  await expect(runs).toHaveCount(10)
  const held: Route[] = []
  // Keeps the requests unanswered and in the order in which they were made, so that they can be
  // let go one by one below.
  await page.route(/eventPage/, (route) => void held.push(route))
  await runs.last().scrollIntoViewIfNeeded()
  await expect.poll(() => held.length).toBe(1)
  const logs = `/cloud/${await worldOf(page)}/helvan/v1/event/deleteLogs`
  await page.request.post(logs, { data: { siteId: '100001' } })
  // The event makes the page load its list again, while the request for the second portion is
  // still open. The log has been emptied before that, so the new list has nothing in it.
  await view.locator('html').evaluate(() => dispatchEvent(new Event('online')))
  await expect.poll(() => held.length).toBe(2)
  // The older request is answered first, and the pause gives the page time to act on it before the
  // newer answer arrives. Neither may bring old runs back.
  for (const route of held) {
    await route.continue()
    await page.waitForTimeout(500)
  }
  await expect(view.getByText('No results found')).toBeVisible()
})

test('a home is made ready for the outages of its own district', async ({ page }) => {
  const view = await openPage(page, 'Scene stop power', 'Owner')
  await expect(view.getByText('12h before a power outage')).toBeVisible()
  await view.getByText('Power outage plan').click()
  await expect(view.getByText('10:00-12:30; 20:00-22:30;')).toBeVisible()
  await press(view, 'Edit')
  await view.getByRole('button', { name: /^Condition/ }).click()
  await expect(view.getByText('cannot be added to a recommended scenario')).toBeVisible()
  await view.getByRole('button', { name: /^Power outage warning/ }).click()
  await view.getByRole('button', { name: /^Start when/ }).click()
  await view.getByRole('radio', { name: '6 hours ago' }).click()
  await press(view, 'Confirm')
  // The first Save keeps the condition, the second one the scenario.
  await press(view, 'Save')
  await press(view, 'Save')
  await page.getByRole('button', { name: 'Outage warning' }).click()
  await expect(view.getByText('6h before a power outage')).toBeVisible()
})

test('the period of a price condition ends at 24:00 at the latest', async ({ page }) => {
  const view = await openPage(page, 'Intelligent scene add', 'Owner')
  await view.getByRole('button', { name: /^Condition/ }).click()
  await view.getByRole('button', { name: /^Price/ }).click()
  await press(view, 'By price period')
  await view.getByRole('radio', { name: /^At low prices/ }).click()
  const end = view.getByRole('button', { name: /^End time/ })
  // Takes one text for each wheel from the left, and leaves wheels without a text as they are. The
  // click is dispatched directly, because an entry can lie outside the visible part of its wheel.
  const choose = async (...parts: string[]) => {
    await end.click()
    for (const [wheel, text] of parts.entries())
      await view.locator('.van-picker-column').nth(wheel).getByText(text, { exact: true }).dispatchEvent('click')
    await press(view, 'Confirm')
  }
  await choose('22', '30')
  await expect(end).toContainText('22:30')
  // The hour alone is turned, with the minutes still at 30 from before. 24:30 doesn't exist, so
  // they have to fall back to 00.
  await choose('24')
  await expect(end).toContainText('24:00')
})

test('a new scenario with two conditions asks once how they are joined, and then for its name', async ({ page }) => {
  const view = await openPage(page, 'Intelligent scene add', 'Owner')
  const add = async (part: RegExp, kind: RegExp) => {
    await view.getByRole('button', { name: part }).click()
    await view.getByRole('button', { name: kind }).click()
  }
  await add(/^Condition/, /^Timer/)
  await press(view, 'Save')
  await add(/^Condition/, /^Plant/)
  await view.getByRole('button', { name: /^Power Please enter/ }).click()
  // Confirming an empty field has to keep the dialog open and ask for the number, which is then
  // typed into the same dialog.
  await press(view, 'Confirm')
  await expect(view.getByText('Please enter the parameters')).toBeVisible()
  await view.getByRole('textbox').fill('1500')
  await press(view, 'Confirm')
  await press(view, 'Save')
  await add(/^Action/, /^Device/)
  await view.getByRole('button', { name: /^EV charger/ }).click()
  await press(view, 'Save')

  // How conditions are joined is asked after the scenario is saved, because it matters only from
  // the second condition on. The answer starts at any condition and is changed to all of them.
  await press(view, 'Any condition is met')
  await view.getByRole('radio', { name: 'All conditions are met' }).click()
  await press(view, 'Confirm')
  await view.getByRole('textbox', { name: 'Scenario name' }).fill('Evening')
  await press(view, 'Confirm')
  await page.getByRole('button', { name: 'Evening', exact: true }).click()
  await expect(view.getByText('All conditions are met')).toBeVisible()
})
