/*
 * Adds loads to adapter boxes and sets their timers, comparing the registers that are sent with
 * what was entered. choose and describe fill in the forms; the tests then press Confirm
 * themselves, often after arranging for a slow or lost answer. Listeners and waits for a request
 * are set up before the click that causes it, as they see nothing that was sent earlier.
 * Incomplete entries are tried first, so that the message and the later success are both covered.
 */
import { expect, type FrameLocator, test } from '@playwright/test'
import { answerWith, changeAnswer, desk, hold, loseAnswer, openPage, press, readCalls } from './phone.ts'

test.use(desk)

/**
 * Opens a field, picks an option and confirms it. Names match by part, so first() settles which
 * button is meant when several fit. Confirm is looked up inside the dialog because the form below
 * has one, too; this needs exactly one open dialog.
 */
async function choose(view: FrameLocator, field: string, option: string) {
  await view.getByRole('button', { name: field }).first().click()
  await view.getByRole('radio', { name: option }).click()
  await view.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
}

/**
 * Fills in a whole Modbus load but leaves it unsent, so that a test can hold or lose a request
 * before it presses Confirm.
 */
async function describe(view: FrameLocator) {
  await press(view, 'Add device')
  await view.getByLabel('Rated power').fill('3000')
  await choose(view, 'Connection method', 'Modbus TCP')
  await view.getByLabel('IP address').fill('10.1.2.3')
}

test('a load is added to an adapter box, and runs by a timer', async ({ page }) => {
  await readCalls(page)
  const told: Record<string, number>[] = []
  page.on('request', (request) => {
    if (!/addBoxDetail|regSetting/.test(request.url())) return
    const { regData } = request.postDataJSON()
    // Entries for a new load carry value and those of regSetting carry val. The default takes val
    // where value is absent, so both end up as one table from register to number.
    told.push(Object.fromEntries(regData.map(({ reg, val, value = val }: Record<string, number>) => [reg, value])))
  })
  const view = await openPage(page, 'Adapter box g3 detail', 'Owner')
  await press(view, 'Add device')
  await press(view, 'Confirm')
  await expect(view.getByText('Please check the load settings')).toBeVisible()
  await view.getByLabel('Rated power').fill('3000')
  await view.getByRole('button', { name: 'Load type' }).click()
  await expect(view.getByRole('radio', { name: 'EV charger' })).toContainText('Only one EV charger')
  // The choice is only looked at and then cancelled, so the load keeps the type it started with
  // and appears as a heat pump below.
  await view.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click()
  await choose(view, 'Connection method', 'DO steps')
  await view.getByLabel('Communication address').fill('5')

  await view.getByRole('button', { name: 'Step settings' }).click()
  await press(view, 'Confirm')
  await expect(view.getByText('Please complete the step settings')).toBeVisible()
  await press(view, 'Add')
  const last = view.getByRole('listitem').last()
  await last.getByRole('button', { name: 'D1' }).click()
  await last.getByRole('textbox').fill('40')
  // Leaving by Back instead of saving brings up the question, and its Confirm must keep the steps
  // just as a save does.
  await press(view, 'Back')
  await expect(view.getByText('Do you want to save the changes?')).toBeVisible()
  await view.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
  await expect(view.getByRole('button', { name: 'Step settings' })).toContainText('0 – 1')
  await choose(view, 'Quick mode setting', 'Step 1')
  await choose(view, 'Step when the inverter is off', 'Step 0')
  await press(view, 'Confirm')
  await expect(view.getByText('Load added')).toBeVisible()
  // A part of the registers is compared, not the whole write. Rated power 3000 stands in 20 as
  // typed, and the 40 entered for Step 1 stands in 53.
  expect(told[0]).toMatchObject({ 17: 1, 18: 1, 19: 3, 20: 3000, 21: 4, 29: 0, 31: 1, 52: 0, 53: 40, 54: 255 })
  await expect(view.getByText('ID: WFYD0004103')).toBeVisible()

  await view.getByRole('button', { name: 'Heat pump ID: WFYD0004103' }).click()
  await expect(view.getByRole('heading', { name: 'Heat pump' })).toBeVisible()
  await press(view, 'Timer')
  await press(view, 'Add')
  await view.getByRole('button', { name: 'DO step' }).click()
  await view.getByRole('radio', { name: 'Step 1 (40 %)' }).click()
  await view.getByRole('dialog', { name: 'DO step' }).getByRole('button', { name: 'Confirm' }).click()
  await view.getByRole('dialog', { name: 'Add' }).getByRole('button', { name: 'Confirm' }).click()
  // Nothing but the end time changes between this refusal and the Confirm that is accepted, so a
  // period from 00:00 to 00:00 counts as incomplete.
  await expect(view.getByText('Please complete the settings')).toBeVisible()
  await press(view, 'End time 00:00')
  // dispatchEvent hands the click straight to the item, without Playwright first checking that it
  // is in view and uncovered.
  await view.locator('.van-picker-column').first().getByText('02').dispatchEvent('click')
  await view.getByRole('dialog', { name: 'End time' }).getByRole('button', { name: 'Confirm' }).click()
  await view.getByRole('dialog', { name: 'Add' }).getByRole('button', { name: 'Confirm' }).click()
  await press(view, 'Save')
  await expect(view.getByText('Saved')).toBeVisible()
  expect(told[1]).toMatchObject({ 17: 4, 18: 1, 19: 3, 100: 0, 101: 2, 102: 1, 103: 1, 106: 255 })
  // One write for the load and one for its timer: the refused attempts must have sent nothing.
  expect(told).toHaveLength(2)
})

test('a load added right after another one gets its own number, and is not lost with its answer', async ({ page }) => {
  await readCalls(page)
  const added: string[] = []
  // Counts requests when they leave, whether or not an answer comes back, so a repeated attempt
  // would show up as a further entry.
  page.on('request', (request) => /addBoxDetail/.test(request.url()) && added.push(request.postDataJSON().deviceId))
  const view = await openPage(page, 'Adapter box g3 detail', 'Owner')
  await view.getByRole('button', { name: 'Delete' }).first().click()
  await press(view, 'Confirm') // makes room for two
  await expect(view.getByText('ID: WFYD0004101')).toBeHidden()
  await describe(view)
  const slowList = hold(page, /queryBoxList/)
  await press(view, 'Confirm')
  // Waits until the list is being asked for but does not let it go on, so the second load is
  // described before the page has heard about the first.
  await slowList
  await describe(view)
  await loseAnswer(page, /addBoxDetail/)
  await press(view, 'Confirm')
  await expect(view.getByText('ID: WFYD0004103')).toBeVisible()
  // Deleting the first load frees number 1, and 2 stays taken. The next two therefore get 1 and 3;
  // a number worked out from the outdated list would be 1 again.
  expect(added).toEqual(['1', '3'])
})

test('who goes back while a load is being added finds it in the list, too', async ({ page }) => {
  const view = await openPage(page, 'Adapter box g3 detail', 'Owner')
  await describe(view)
  const slow = hold(page, /addBoxDetail/)
  await press(view, 'Confirm')
  const goOn = await slow
  const list = page.waitForResponse(/queryBoxList/)
  await page.getByTitle('Back', { exact: true }).click()
  // This list is answered while the adding is still held, so it cannot contain the load yet. The
  // page has to learn of it later.
  await list
  await goOn()
  await expect(view.getByText('ID: WFYD0004103')).toBeVisible()
})

test('a load that goes by a signal is added to a box of the second generation', async ({ page }) => {
  await readCalls(page)
  const view = await openPage(page, 'Adapter box add load', 'Owner')
  await view.getByLabel('Rated power').fill('2.5')
  await choose(view, 'Connection method', 'SG Ready')
  await press(view, 'Confirm')
  await expect(view.getByText('Please complete the signal settings')).toBeVisible()

  await view.getByRole('button', { name: 'Signal settings' }).click()
  const numbers = view.getByRole('spinbutton').or(view.getByRole('textbox'))
  // Waiting for all six fields first makes sure that the positions used below fit the finished
  // form.
  await expect(numbers).toHaveCount(6)
  for (const [index, value] of [500, 20, 200, 20, 10, 60].entries()) await numbers.nth(index).fill(`${value}`)
  await view.getByRole('radio', { name: 'Or' }).last().click()
  await press(view, 'Confirm')
  // Both SOC limits were filled with 20, and equal is not enough. With 80 against 20 the form is
  // accepted.
  await expect(view.getByText('The switch-on SOC must be higher')).toBeVisible()
  await view.getByLabel('Battery SOC above').fill('80')
  await press(view, 'Confirm')
  await expect(view.getByRole('button', { name: 'Signal settings' })).toContainText('✓')
  const sent = page.waitForRequest(/addBoxDetail/)
  await press(view, 'Confirm')
  const { regData } = JSON.parse((await sent).postData()!)
  const registers = Object.fromEntries(regData.map(({ reg, value }: Record<string, number>) => [reg, value]))
  // The rated power was typed as 2.5 and is sent as 2500, unlike the 3000 of the first test, which
  // goes out unchanged. Register 70 holds the corrected 80.
  expect(registers).toMatchObject({ 69: 500, 70: 80, 71: 1, 72: 200, 73: 20, 74: 0, 75: 10, 76: 60, 93: 2500 })
})

test('who leaves the timer of a box with changes is asked', async ({ page }) => {
  await readCalls(page)
  const view = await openPage(page, 'Adapter box timing', 'Owner')
  await press(view, 'Add')
  await view.getByRole('button', { name: 'August' }).click()
  await press(view, 'Confirm')
  await expect(view.getByText('00:00 – 00:01')).toBeVisible()
  await press(view, 'Back')
  await expect(view.getByText('Do you want to save the changes?')).toBeVisible()
  const sent = page.waitForRequest(/regSetting/)
  await view.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
  const { regData } = (await sent).postDataJSON()
  expect(regData.slice(0, 6).map(({ val }: { val: number }) => val)).toEqual([1, 129, 1, 0, 1, 0])
  await expect(view.getByText('Saved')).toBeVisible()
  await expect(view.getByText('00:00 – 00:01')).toBeVisible()
})

test('a new load of a box without a battery has no conditions for one, however slowly the box answers', async ({
  page,
}) => {
  await readCalls(page)
  await changeAnswer(page, /queryContent/, (result) => {
    if (result?.content) result.content[67] = 1 // its grid data comes from a meter
    return result
  })
  await answerWith(page, /getInitFlag/, false)
  const slowBox = hold(page, /paramInit/)
  const view = await openPage(page, 'Adapter box detail', 'Owner')
  const proceed = await slowBox
  // The form is opened while the box has not answered yet, so whether there is a battery becomes
  // known only after the form is there.
  await press(view, 'Add device')
  await proceed()
  await view.getByLabel('Rated power').fill('3')
  await choose(view, 'Connection method', 'SG Ready')
  await view.getByRole('button', { name: 'Signal settings' }).click()
  await expect(view.getByLabel('Feed-in power above')).toBeVisible()
  // A field that has not been drawn yet counts as hidden, too. The check means something because
  // the feed-in field was seen first.
  await expect(view.getByLabel('Battery SOC above')).toBeHidden()
})
