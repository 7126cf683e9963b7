/*
 * Covers energy plans, their templates and the holidays they can refer to, through the forms a
 * user fills in. The outcome is read from the page that comes next or from the body of the request
 * that is sent. Requests that matter are caught by hold, loseAnswer or page.waitForRequest, which
 * must be called before the press that causes them. hold then resolves to a function, and the
 * answer stays away until that function is called. Where the date matters, page.clock moves the
 * browser's time while the test process keeps its own.
 */
import { expect, test } from '@playwright/test'
import { atLast, badDay, desk, hold, loseAnswer, openPage, press, tapTwice } from './phone.ts'

test.use(desk)

test('from an empty list to a plan that charges at night, but not on Sundays, and reaches its inverter', async ({
  page,
}) => {
  const view = await openPage(page, 'Tou index')
  const dialog = view.getByRole('dialog')
  await press(view, 'Change plans')
  await press(view, 'Delete')
  // The deletion arrives but its answer doesn't, and the page must still come to show the empty
  // list.
  await loseAnswer(page, /strategy\/delete/)
  await dialog.getByRole('button', { name: 'Delete' }).click()
  await expect(view.getByText('No energy plan yet')).toBeVisible()
  await press(view, 'Back')

  await press(view, 'Add a plan')
  await press(view, 'Next')
  await expect(view.getByText('Please choose an inverter')).toBeVisible()
  await view.getByLabel('Name').fill('Full by six')
  await view.getByText('HB0000011').click()
  await press(view, 'Next')

  // After going back, the entries are still there.
  await expect(view.getByText('What do its days look like?')).toBeVisible()
  await press(view, 'Back')
  await expect(view.getByLabel('Name')).toHaveValue('Full by six')
  await expect(view.getByRole('checkbox', { name: 'HB0000011' })).toBeChecked()
  // Leaving the first page asks about the unsaved plan; Cancel stays there, and Next goes on with
  // what was entered.
  await press(view, 'Back')
  await expect(dialog).toContainText('Full by six: not saved')
  await press(view, 'Cancel')
  await press(view, 'Next')

  // Catches the question for holidays before the button that causes it is pressed, so that the
  // time before the answer can be looked at.
  const asked = hold(page, /getUserHoliday/)
  await press(view, 'Add a rule')
  const goOn = await asked
  const holidays = view.getByRole('button', { name: /^Holidays/ })
  await expect(holidays).toBeDisabled() // whether there are any to choose isn't known yet
  await goOn()
  await expect(holidays).toBeEnabled()
  await view.getByLabel('Name').fill('Not on Sundays')
  // All days are chosen at first, so this press takes Sunday out, and the rule lists Monday to
  // Saturday below.
  await press(view, 'Sun')
  await press(view, 'Use a template')
  await view.getByRole('radio', { name: 'Cheap night' }).click()
  await dialog.getByRole('button', { name: 'OK' }).click()
  await expect(view.getByText('Charge to: 90%')).toBeVisible()
  await press(view, 'OK')
  await expect(view.getByText('Mon, Tue, Wed, Thu, Fri, Sat')).toBeVisible()
  await press(view, 'Next')

  await badDay(page, 'No network')
  await press(view, 'Save')
  await expect(view.getByText('The request failed')).toBeVisible()
  // The second call ends the fault that the first one began. The next fault concerns the inverter
  // and no longer the connection, so the plan can be saved but not delivered.
  await badDay(page, 'No network')
  await badDay(page, 'Device offline')
  // The cloud gets the plan, but its answer is lost.
  await loseAnswer(page, /strategy\/add/)
  await press(view, 'Save')
  await expect(view.getByRole('img', { name: 'Not delivered' }).last()).toBeVisible(atLast)
  await badDay(page, 'Device offline')
  await press(view, 'Send again')
  // Exact, because names otherwise match in part and regardless of case, so that Not delivered
  // would pass for Delivered.
  await expect(view.getByRole('img', { name: 'Delivered', exact: true }).last()).toBeVisible(atLast)
  await press(view, 'Close')
  await expect(view.getByRole('heading', { name: 'Full by six' })).toBeVisible()
})

test('a template keeps its name to itself, and comes back changed', async ({ page }) => {
  const view = await openPage(page, 'Tou index')
  await view.getByRole('tab', { name: 'Templates' }).click()
  await press(view, 'Copy Cheap night')
  // A copy must not take the name of the template it was made from, so the first Save is refused
  // and the form stays open.
  await view.getByLabel('Name').fill('Cheap night')
  await press(view, 'Save')
  await expect(view.getByText('A template of this name is there already')).toBeVisible()
  await view.getByLabel('Name').fill('Cheaper night')
  await loseAnswer(page, /template\/add/)
  await press(view, 'Save')
  await expect(view.getByRole('tab', { name: 'Templates', selected: true })).toBeVisible()
  await press(view, 'Cheaper night')
  await press(view, 'Delete 17:00-21:00')
  await page.getByTitle('Back', { exact: true }).click()
  await view.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
  await press(view, 'Cheaper night')
  await expect(view.getByText('00:00 – 06:00')).toBeVisible()
  await expect(view.getByText('17:00 – 21:00')).toBeHidden()

  // It has its new name also for a user who leaves while it is being saved.
  await view.getByLabel('Name').fill('Cheapest night')
  // The save is caught before it is answered, and the user goes back to the list in between. A
  // list read at that moment would still hold Cheaper night, so the new name is looked for only
  // after goOn().
  const update = hold(page, /template\/update/)
  await press(view, 'Save')
  const goOn = await update
  await page.getByTitle('Back', { exact: true }).click()
  await expect(view.getByRole('heading', { name: 'Energy plans' })).toBeVisible()
  await page.waitForTimeout(300) // the old name would have come
  await goOn()
  await expect(view.getByRole('button', { name: 'Cheapest night', exact: true })).toBeVisible()
})

test.describe('on a touchscreen', () => {
  test.use({ hasTouch: true })
  test('two quick taps delete one entry only, and save no plan from the page before', async ({ page }) => {
    const view = await openPage(page, 'Tou index')
    await view.getByRole('tab', { name: 'Templates' }).click()
    await press(view, 'Cheap night')
    await expect(view.getByText('17:00 – 21:00')).toBeVisible()
    // The first tap removes the entry and the next one may move up under the finger, so the second
    // tap must not delete 17:00-21:00 too.
    await tapTwice(view.getByRole('button', { name: 'Delete 00:00-06:00' }))
    await expect(view.getByText('00:00 – 06:00')).toBeHidden()
    await expect(view.getByText('17:00 – 21:00')).toBeVisible()
    await press(view, 'Back')
    await view.getByRole('dialog').getByRole('button', { name: 'No' }).click()

    await press(view, 'Change plans')
    await press(view, 'Change')
    await press(view, 'Next')
    // Waits for the second page to stand before the double tap, whose first half leads to Check
    // and save and whose second half must do nothing there.
    await expect(view.getByText('Mon, Tue, Wed, Thu, Fri')).toBeVisible()
    await tapTwice(view.getByRole('button', { name: 'Next' }))
    await page.waitForTimeout(300) // the plan would have been saved
    await expect(view.getByRole('heading', { name: 'Check and save' })).toBeVisible()
  })
})

test('a plan is changed where it stands, also when another site was opened meanwhile', async ({ page }) => {
  const view = await openPage(page, 'Tou index')
  await press(view, 'Change plans')
  await press(view, 'Change')
  await expect(view.getByRole('checkbox', { name: 'HB0000011' })).toBeChecked()
  await view.getByLabel('Name').fill('Cheaper nights')
  await press(view, 'Next')
  await expect(view.getByText('Mon, Tue, Wed, Thu, Fri')).toBeVisible()
  // Changes the site that is stored as open while the form belongs to 100001; the request below
  // must still carry 100001, not 100002.
  await page.evaluate(() => localStorage.setItem('siteDetailData', '{"ids":"100002"}'))
  await press(view, 'Next')
  const sent = page.waitForRequest(/strategy\/update/)
  await press(view, 'Save')
  expect((await sent).postDataJSON()).toMatchObject({ siteId: '100001', id: '1', name: 'Cheaper nights' })
  await expect(view.getByRole('heading', { name: 'Change plans' })).toBeVisible()
  await expect(view.getByRole('heading', { name: 'Cheaper nights' })).toBeVisible()
})

test('who ends a period in another month still sees that month', async ({ page }) => {
  const view = await openPage(page, 'Tou index')
  await press(view, 'Change plans')
  await press(view, 'Change')
  await press(view, 'Next')
  await view.getByRole('button', { name: /^Period/ }).click()
  const month = view.locator('.van-calendar__header-subtitle')
  const day = (number: string) => view.locator('.van-calendar__day').getByText(number, { exact: true })
  await day('12').click()
  const first = await month.textContent()
  await view.locator('.van-calendar__header-action').nth(2).click()
  // Without this wait, the title could be read while the old month still stands in it, and next
  // would equal first.
  await expect(month).not.toHaveText(first!)
  const next = await month.textContent()
  // The period starts on the 12th of one month and ends on the 20th of the next; choosing its end
  // must not turn the calendar back.
  await day('20').click()
  await expect(view.getByRole('dialog').getByRole('button', { name: 'OK' })).toBeEnabled()
  await expect(month).toHaveText(next!)
})

test('a day of the year is named a holiday, also by who leaves without a thought of saving it', async ({ page }) => {
  const view = await openPage(page, 'Holidays')
  await press(view, 'No holidays yet. Add them')
  // Takes the day that the calendar has chosen by itself, so the test doesn't depend on today's
  // date.
  await view.locator('.days [aria-pressed="true"]').click()
  await view.getByPlaceholder('Please enter').fill('Candlemas')
  await press(view, 'OK')
  await press(view, 'Back')
  await view.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
  await expect(view.getByText('No holidays yet')).toBeHidden()
  await expect(view.getByText('Candlemas')).toBeVisible()
})

test('who names the first holiday on the way to a rule chooses it for that rule', async ({ page }) => {
  const view = await openPage(page, 'Tou index')
  await press(view, 'Add a plan')
  await view.getByLabel('Name').fill('Winter')
  await view.getByText('HB0000012').click()
  await press(view, 'Next')
  await press(view, 'Add a rule')
  await view.getByRole('button', { name: /^Holidays/ }).click()
  await view.locator('.days [aria-pressed="true"]').click()
  await view.getByPlaceholder('Please enter').fill('Candlemas')
  await press(view, 'OK')
  await press(view, 'Save')
  await view.getByRole('dialog').getByText('Candlemas').click()
  await press(view, 'Confirm (1)')
  // The s flag lets the dot cross line breaks, and the 1 at the end is the count of chosen
  // holidays.
  await expect(view.getByRole('button', { name: /^Holidays.*1$/s })).toBeVisible()
})

test('holidays that are saved after New Year stay those of the old year', async ({ page }) => {
  const year = new Date().getFullYear()
  await page.clock.install()
  const view = await openPage(page, 'Holidays')
  await press(view, 'No holidays yet. Add them')
  await view.locator('.days [aria-pressed="true"]').click()
  await view.getByPlaceholder('Please enter').fill('Candlemas')
  await press(view, 'OK')
  await expect(view.getByText('Candlemas')).toBeVisible()
  // 366 days lead into the next year from any date; 365 would fall short from 1 January of a leap
  // year, ending on 31 December.
  await page.clock.fastForward(366 * 86_400_000)
  const sent = page.waitForRequest(/saveUserHoliday/)
  await press(view, 'Save')
  expect((await sent).postDataJSON()).toMatchObject({ dates: `${year}-01-01,${year}-12-31` })
  await expect(view.getByRole('button', { name: 'Save' })).toBeHidden()
})

test('in December, the calendar of plans leads on into January, and back', async ({ page }) => {
  await page.clock.install({ time: new Date('2026-12-31T12:00') })
  const view = await openPage(page, 'Tou index')
  await view.getByRole('tab', { name: 'Calendar' }).click()
  await press(view, 'Whole month')
  // The day is cut to the length of the month and stays cut: 31 January leads to 28 February, and
  // going back gives 28 January and 28 December, not the 31st.
  for (const [button, day] of [
    ['Next month', 'January 31, 2027'],
    ['Next month', 'February 28, 2027'],
    ['Month before', 'January 28, 2027'],
    ['Month before', 'December 28, 2026'],
  ] as const) {
    await press(view, button)
    await expect(view.locator('.year-calendar b').first()).toHaveText(day)
  }
})
