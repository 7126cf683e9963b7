/*
 * Exercises the schedules that make inverters charge and discharge by the time of day, with their
 * templates and the electricity prices they can follow. A schedule is built in nested forms, so
 * saving can take two presses: one brings a day's periods back to the form, the next sends the
 * whole. Tests that read the body of a request or change an answer call readCalls before openPage.
 * Requests are held, lost or waited for before the press that sends them. A locator made once
 * stays usable after a page is opened anew, because it is looked up at each use.
 */
import { expect, type FrameLocator, test } from '@playwright/test'
import { atLast, badDay, changeAnswer, desk, hold, loseAnswer, openPage, press, readCalls, worldOf } from './phone.ts'

test.use(desk)

/** Chooses from the menu in a page's header. */
async function choose(view: FrameLocator, name: string) {
  await press(view, 'Show more')
  await view.getByRole('menuitem', { name }).click()
}

/** Chooses "hold the battery" for the first period of a day. */
async function holdBattery(view: FrameLocator) {
  await view
    .getByRole('button', { name: /Work mode/ })
    .first()
    .click()
  await view
    .getByRole('dialog')
    .getByRole('button', { name: /Work mode/ })
    .click()
  await view.getByRole('radio', { name: 'Battery hold' }).click()
  // Two dialogs are open here, the period's own and the options above it, so last() takes the
  // button of the upper one.
  await view.getByRole('button', { name: 'Confirm', exact: true }).last().click()
  // The options must have closed first, or Confirm below could meet two buttons of that name.
  await expect(view.getByRole('dialog')).toHaveCount(1)
  await press(view, 'Confirm')
}

test('from an empty list to a schedule that runs in an inverter, and away again', async ({ page }) => {
  const view = await openPage(page, 'Tou list', 'Owner')
  await press(view, 'TOU: Cheap nights')
  await choose(view, 'Delete')
  await badDay(page, 'Nothing can be saved')
  await view.getByRole('dialog').getByRole('button', { name: 'Delete' }).click()
  await expect(view.getByText('The cloud refused to save this.')).toBeVisible()
  await badDay(page, 'Nothing can be saved')
  await choose(view, 'Delete')
  // This time the cloud deletes, but its answer is lost, and the page must still arrive at the
  // empty list.
  await loseAnswer(page, /deleteTouStrategy/)
  await view.getByRole('dialog').getByRole('button', { name: 'Delete' }).click()
  await expect(view.getByText('No TOU schedule yet')).toBeVisible()

  await press(view, 'Create')
  await view.getByRole('textbox', { name: 'TOU schedule name' }).fill('Full by six')
  await press(view, 'Back')
  await view.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
  await expect(view.getByText('Please complete the time periods')).toBeVisible()
  await press(view, 'Confirm')
  await view.getByText('Controlled devices').click()
  await press(view, 'Add')
  await view
    .getByRole('dialog')
    .getByRole('button', { name: /Confirm/ })
    .click()
  await expect(view.getByText('Please select a device')).toBeVisible()
  await expect(view.getByRole('checkbox', { name: /barn/ })).toBeDisabled()
  await view.getByRole('checkbox', { name: /HB0000011/ }).click()
  await view.getByRole('checkbox', { name: /garage/ }).click()
  await view
    .getByRole('dialog')
    .getByRole('button', { name: /Confirm/ })
    .click()
  await expect(view.getByRole('button', { name: /HB0000011/ })).toBeVisible()
  await press(view, 'Back')
  await expect(view.getByRole('button', { name: 'Controlled devices Wendra LV 10' })).toBeVisible()
  await expect(view.getByRole('textbox', { name: 'TOU schedule name' })).toHaveValue('Full by six')

  await press(view, 'Add time period')
  // This Save only brings the period back to the schedule's form; the one after loseAnswer sends
  // the schedule.
  await press(view, 'Save')
  await expect(view.getByRole('button', { name: 'Edit details' })).toBeVisible()
  await loseAnswer(page, /saveTouStrategy/)
  await press(view, 'Save')

  const follows = view.getByRole('switch', { name: /Wendra LV 10$/ })
  await expect(follows).not.toBeChecked()
  // Without the hold, the first command could be over before the second switch is clicked, and
  // Starting might never be seen.
  const command = hold(page, /controlDevice/)
  await follows.click()
  const goOn = await command
  await view.getByRole('switch', { name: /garage/ }).click() // while the first one is still being switched
  await expect(view.getByText('Starting')).toBeVisible()
  await goOn()
  await expect(view.getByText('Running')).toHaveCount(2, atLast)
  await expect(view.getByText('Self-use')).toHaveCount(2)
  // A switch shows what the inverter does and not what was asked for: when the command to stop
  // fails, it must stand at on again.
  await badDay(page, 'Device silent')
  await follows.click()
  await expect(view.getByText('Shut down failed')).toBeVisible(atLast)
  await expect(follows).toBeChecked()
})

test('a schedule that follows the prices keeps its modes, and waits for the prices', async ({ page }) => {
  await readCalls(page)
  const view = await openPage(page, 'Tou list', 'Owner')
  await press(view, 'Create TOU schedule')
  const source = view.getByRole('button', { name: /Time period type/ })
  await source.click()
  await view.getByRole('radio', { name: 'As in the electricity prices' }).click()
  await press(view, 'Confirm')
  await press(view, 'Edit details')
  await expect(view.getByText('Import price: 0.22EUR/kWh')).toBeVisible()
  await holdBattery(view)
  await press(view, 'Save')
  // Registered between the two presses, because the Save above only closes the details and the one
  // below sends the schedule.
  const saved = page.waitForRequest(/saveTouStrategy/)
  await press(view, 'Save')
  // Arrays must agree in length even in toMatchObject, so this also says that exactly one date
  // period was sent.
  expect((await saved).postDataJSON()).toMatchObject({ touLoopType: 2, touDatePeriods: [{ periodType: 0 }] })

  await press(view, 'TOU')
  // Opening the saved schedule asks for the prices again. While they are held back there is no
  // Save button, so nothing can be saved before the periods have arrived.
  const release = hold(page, /importElecTimePeriod/)
  await choose(view, 'Edit TOU schedule')
  const go = await release
  await expect(view.getByRole('button', { name: 'Save' })).toHaveCount(0)
  await go()
  await expect(view.getByText('Battery hold')).toBeVisible()
  await source.click()
  // This first Confirm answers a question that comes before the options; the second one takes the
  // choice of Custom.
  await press(view, 'Confirm')
  await view.getByRole('radio', { name: 'Custom' }).click()
  await press(view, 'Confirm')
  await expect(view.getByRole('button', { name: 'Add time period' })).toBeVisible()

  const prices = await openPage(page, 'Epmain')
  await prices.getByRole('tab', { name: 'Import' }).click()
  await press(prices, 'Edit')
  await prices.locator('.date-prices input').first().fill('0.1')
  await press(prices, 'Save')
  await expect(prices.getByText('The price periods have changed')).toBeVisible()
  await prices.getByRole('dialog').getByRole('button').last().click()
  await expect(prices.getByRole('heading', { name: 'TOU: Cheap nights' })).toBeVisible()
})

test('where no prices can be taken over, a schedule keeps its own periods', async ({ page }) => {
  await readCalls(page)
  // Read anew for each answer by the arrow function below, so that setting it to 13010013 later
  // changes the next answer without a second changeAnswer.
  let errorCode = 13010012
  await changeAnswer(page, /importElecTimePeriod/, () => ({ errorCode }))
  const view = await openPage(page, 'Tou list', 'Owner')
  await press(view, 'Create TOU schedule')
  const source = view.getByRole('button', { name: /Time period type/ })
  const follow = async () => {
    await source.click()
    await view.getByRole('radio', { name: 'As in the electricity prices' }).click()
    await press(view, 'Confirm')
  }
  await follow()
  await expect(view.getByText('The time periods cannot be taken over')).toBeVisible()
  await press(view, 'Confirm')
  await expect(source).toContainText('Custom')
  errorCode = 13010013
  await follow()
  await expect(view.getByText('This plant has no electricity prices yet')).toBeVisible()
  await view.getByRole('dialog').getByRole('button').last().click()
  await expect(view.getByText('Fixed price').first()).toBeVisible()

  // If the user goes back meanwhile, the page before doesn't ask.
  const prices = `/cloud/${await worldOf(page)}/helvan/v1/elecPrice/deletePrice`
  await page.request.post(prices, { headers: { token: 'owner' }, data: { siteId: '100001' } })
  await openPage(page, 'Tou list')
  await press(view, 'Create TOU schedule')
  const asked = hold(page, /importElecTimePeriod/)
  await follow()
  // The request is under way and unanswered when the user goes back, which is when a late question
  // could appear over the wrong page.
  const goOn = await asked
  await page.getByTitle('Back', { exact: true }).click()
  await expect(view.getByRole('heading', { name: 'TOU: Cheap nights' })).toBeVisible()
  await goOn().catch(() => {}) // it may no longer be waited for
  // The wait has to fail: a whole second must pass without a dialog. A check that it is hidden
  // would pass at once, before a late one could come.
  await expect(view.getByRole('dialog').waitFor({ timeout: 1000 })).rejects.toThrow()
})

test('a schedule stays with its template when its page is read anew', async ({ page }) => {
  await readCalls(page)
  // Makes each reading of the schedule say that it follows template 1, so that the test needn't
  // choose one first.
  await changeAnswer(page, /getTouInfo/, (result) => ({ ...result, touPeriodType: 4, touTemplateId: '1' }))
  const view = await openPage(page, 'Tou list', 'Owner')
  await press(view, 'TOU: Cheap nights')
  const templates = hold(page, /getTouUserTemplatePage/)
  await choose(view, 'Edit TOU schedule')
  // Waits until the templates have been asked for, and drops the function that would release them,
  // so their list is still missing when the schedule is saved.
  await templates
  // A browser sends this event when its connection is back. Here it goes to the frame's own
  // window, to have the page read its data anew.
  await view.locator('html').evaluate(() => dispatchEvent(new Event('online')))
  const save = view.getByRole('button', { name: 'Save', exact: true })
  await save.waitFor()
  const saved = page.waitForRequest(/saveTouStrategy/)
  const shown = page.waitForResponse(/getTouInfo/)
  await save.click()
  expect((await saved).postDataJSON()).toMatchObject({ touPeriodType: 4, touTemplateId: '1' })
  await shown // a browser that is closed while this test answers it can crash
})

test('an inverter that is being taken away from a schedule isn’t saved with it again', async ({ page }) => {
  await readCalls(page)
  const view = await openPage(page, 'Tou list', 'Owner')
  await press(view, 'TOU: Cheap nights')
  await choose(view, 'Edit TOU schedule')
  const inverters = view.getByRole('button', { name: /^Controlled devices/ })
  await inverters.click()
  const remove = async () => {
    await view.getByRole('button', { name: /HB0000011/ }).click()
    await view.getByRole('dialog').getByRole('button', { name: 'Remove' }).click()
  }
  await badDay(page, 'Nothing can be saved')
  await remove()
  await expect(view.getByRole('alert')).toContainText('refused')
  await badDay(page, 'Nothing can be saved')
  const removing = hold(page, /deleteTouDevice/)
  await remove()
  const goOn = await removing
  await page.getByTitle('Back', { exact: true }).click()
  // The form already counts the inverter as gone, though the answer to its removal is still held.
  await expect(inverters).toContainText('Please select')
  const saved = page.waitForRequest(/saveTouStrategy/)
  await press(view, 'Save')
  // Compared in full, since an HB0000011 left in this list would put the inverter back into the
  // schedule.
  expect((await saved).postDataJSON().deviceSnSet).toEqual([])
  await goOn()
  await expect(view.getByText('Edited')).toBeVisible()
})

test('a template shows what it holds, and goes when it is deleted, also where the list is closed at once', async ({
  page,
}) => {
  const view = await openPage(page, 'Tou template list', 'Owner')
  await press(view, 'Cheap nights')
  await view.getByRole('button', { name: '01/01 – 12/31' }).click()
  await expect(view.getByText('Charge the battery to: 90 %; Maximum charge power: 3000 W')).toBeVisible()
  await press(view, 'Back')
  await choose(view, 'Delete')
  // The deletion stays unanswered while the user goes back twice. The template is therefore still
  // listed, and the page must stay open, with its notice, until goOn() lets the deletion finish.
  const deleting = hold(page, /deleteTouUserTemplate/)
  await view.getByRole('dialog').getByRole('button', { name: 'Delete' }).click()
  const goOn = await deleting
  await page.getByTitle('Back', { exact: true }).click()
  await expect(view.getByRole('button', { name: 'Cheap nights' })).toBeVisible()
  await press(view, 'Back')
  await expect(view.getByText('Saving the setting…')).toBeVisible()
  await goOn()
  await expect(page.locator('iframe')).toHaveCount(0)
  await openPage(page, 'Tou template list')
  await expect(view.getByText('No templates yet')).toBeVisible()
})

test('a day of a template is cut into periods, each with its mode', async ({ page }) => {
  const view = await openPage(page, 'Tou template list', 'Owner')
  await press(view, 'Create')
  await view.getByRole('textbox', { name: 'Template name' }).fill('Winter')
  await press(view, 'Save')
  await expect(view.getByText('Please fill in the required fields')).toBeVisible()
  await press(view, 'Confirm')
  await view.getByRole('button', { name: /Default mode/ }).click()
  await view.getByRole('radio', { name: 'Self-use' }).click()
  await press(view, 'Confirm')

  // One locator for both names of the button, which reads Edit details once the day has periods.
  const day = view.getByRole('button', { name: /Add time period|Edit details/ })
  await day.click()
  await holdBattery(view)
  await expect(view.getByRole('button', { name: /Work mode Battery hold/ })).toBeVisible()
  // The question comes only once, even after a double tap.
  await view.getByRole('button', { name: 'Back', exact: true }).dblclick()
  await view.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
  await expect(view.getByText('Edit details')).toBeVisible()
  await loseAnswer(page, /saveTouUserTemplate/)
  await press(view, 'Save')
  await expect(view.getByRole('button', { name: 'Winter' })).toBeVisible()
})

test('the power of a period is a share or watts, and is sent as it is shown', async ({ page }) => {
  await readCalls(page)
  const view = await openPage(page, 'Tou list', 'Owner')
  await press(view, 'Create TOU schedule')
  await press(view, 'Add time period')
  await view.getByRole('button', { name: /Work mode/ }).click()
  const mode = view.getByRole('dialog', { name: 'Work mode' })
  await mode.getByRole('button', { name: /Work mode/ }).click()
  await view.getByRole('radio', { name: 'Discharging' }).click()
  await view.getByRole('button', { name: 'Confirm', exact: true }).last().click()
  const power = mode.getByRole('textbox', { name: 'AC power' })
  // Power starts as a share, so 3000 is outside 0 – 100 and Confirm is refused; the same number is
  // accepted once W is chosen.
  await power.fill('3000')
  await mode.getByRole('textbox', { name: 'Discharge the battery to' }).fill('20')
  await press(view, 'Confirm')
  await expect(mode.getByText('0 – 100')).toBeVisible()
  await mode.getByRole('radio', { name: 'W', exact: true }).click()
  // 3.000 could mean three or three thousand, depending on the country, so it is refused instead
  // of being read either way.
  await power.fill('3.000')
  await press(view, 'Confirm')
  await expect(mode.getByText('Please enter integers')).toBeVisible()
  await power.fill('3000')
  await press(view, 'Confirm')
  await expect(view.getByText('AC power: 3000 W; Discharge the battery to: 20 %')).toBeVisible()
  await press(view, 'Save')

  const least = view.getByRole('textbox', { name: 'Minimum SOC' })
  await least.fill('')
  // Typed key by key, as a user would, so the field passes through 12 on its way to 12,5. The
  // fraction must be refused, not cut to 12 or joined to 125.
  await least.pressSequentially('12,5')
  await press(view, 'Save')
  await expect(view.getByText('Please enter integers')).toBeVisible()
  await least.fill('12')
  const saved = page.waitForRequest(/saveTouStrategy/)
  await press(view, 'Save')
  const { minSoc, touDatePeriods } = (await saved).postDataJSON()
  // toBe tells the number 12 from the text '12', so what was typed must have been converted.
  expect(minSoc).toBe(12)
  // One period covers the whole day, and 3000 goes out as typed, without scaling. toEqual also
  // refuses fields beyond these, such as leftover charging settings.
  expect(touDatePeriods[0].timePeriods).toEqual([
    {
      startTime: '00:00',
      endTime: '23:59',
      runStatus: 162,
      disChargePowerUnit: 2,
      disChargePower: 3000,
      disChargeSoc: 20,
    },
  ])
  await expect(view.getByRole('heading', { name: 'TOU: Cheap nights' })).toBeVisible()
})

test('a schedule that was saved is not called a failure because the list after it cannot be read', async ({ page }) => {
  const view = await openPage(page, 'Tou list', 'Owner')
  await press(view, 'Create TOU schedule')
  await view.getByRole('textbox', { name: 'TOU schedule name' }).fill('Full by six')
  await press(view, 'Add time period')
  await press(view, 'Save')
  await expect(view.getByRole('button', { name: 'Edit details' })).toBeVisible()
  // Only the list fails from here on, so the save itself gets through and the reading after it
  // doesn't.
  await page.route(/getTouSettingList/, (route) => route.abort())
  await press(view, 'Save')
  await expect(view.getByText('No network. Values from')).toBeVisible()
  // Leaves time for a late failure notice that would take the place of Saved.
  await page.waitForTimeout(500)
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
})

test('what was changed of a schedule shows at once, also when the cloud is out of reach by then', async ({ page }) => {
  const view = await openPage(page, 'Tou list', 'Owner')
  await press(view, 'TOU: Cheap nights')
  await choose(view, 'Edit TOU schedule')
  await view.getByLabel('Minimum SOC').fill('35')
  // Set after the form has been opened and filled in, so that the 35 % shown afterwards can't have
  // been read from the cloud.
  await page.route(/getTouInfo/, (route) => route.abort())
  await press(view, 'Save')
  await expect(view.getByText('TOU schedule details')).toBeVisible()
  await expect(view.getByText('35 %')).toBeVisible()
})

test('a schedule that was just switched on runs, also for somebody who leaves at once', async ({ page }) => {
  const view = await openPage(page, 'Tou list', 'Owner')
  const follows = view.getByRole('switch', { name: /Wendra LV 10/ })
  const command = hold(page, /controlDevice/)
  await follows.click()
  const goOn = await command
  await page.getByTitle('Back', { exact: true }).click()
  // The command is still held, so the page has to stay, with this notice, until it is answered.
  await expect(view.locator('.toast.loading')).toHaveText('Saving the setting…')
  await goOn()
  await expect(page.locator('iframe')).toHaveCount(0)
  await openPage(page, 'Tou list')
  await expect(follows).toBeChecked(atLast)
})

test.describe('on a touchscreen', () => {
  test.use({ hasTouch: true })
  test('of two options that are tapped quickly one after the other, the last one counts', async ({ page }) => {
    const view = await openPage(page, 'Tou list', 'Owner')
    await press(view, 'Create TOU schedule')
    await view.getByRole('button', { name: /Default mode/ }).click()
    const [one, next] = [view.getByRole('radio').first(), view.getByRole('radio').last()]
    await next.tap({ trial: true }) // waits until they stand still
    const [above, below] = [(await one.boundingBox())!, (await next.boundingBox())!]
    // Taps 8 pixels above the lower edge of one option and then 8 below the upper edge of the
    // other. Where the two adjoin, that is 16 pixels apart, close enough for the pair to be taken
    // for a double tap.
    await page.touchscreen.tap(above.x + 50, above.y + above.height - 8)
    await page.touchscreen.tap(below.x + 50, below.y + 8)
    await expect(next).toBeChecked()
  })
})
