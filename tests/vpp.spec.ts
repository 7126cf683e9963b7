/*
 * Walks one home through a whole round in the simulated app: out of a running event, out of its
 * program, and into a program again by way of postal code and form. It is a single long test
 * because each stage starts from what the one before has left behind. Refused, held and lost
 * answers are put in along the way, so the screens are also checked at the moments when saving
 * does not go smoothly.
 */
import { expect, test } from '@playwright/test'
import { badDay, desk, hold, loseAnswer, openPage, press } from './phone.ts'

test.use(desk)

test('a home is taken out of an event, leaves its power plant, and joins one again', async ({ page }) => {
  const view = await openPage(page, 'Flip list', 'Owner')
  await page.getByLabel('Time of day').selectOption('evening')
  // A locator is looked up anew at each use, so this one outlives every change of screen. Several
  // entries may match at first, hence `first()`; the later plain click demands exactly one.
  const flip = view.getByRole('button', { name: /^Flip/ })
  await view.getByRole('button', { name: /^Amber/ }).click()
  await expect(view.getByText('This plant has joined another partner')).toBeVisible()
  await press(view, 'Back')

  await flip.first().click()
  await view.getByRole('button', { name: /18:00/ }).click()
  await press(view, 'Opt out')
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Confirm')
  await expect(view.getByRole('alert')).toContainText('refused')
  // The second call with the same words ends the refusals, so the same opt-out goes through this
  // time.
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Opt out')
  await press(view, 'Confirm')
  await expect(view.getByText('No data')).toHaveCount(2)
  await view.getByRole('button', { name: 'Event history' }).click()
  await view.getByRole('button', { name: /Cancel-User/ }).click()
  await expect(view.getByText('Discharging')).toBeVisible()
  await press(view, 'Back')
  await press(view, 'Back')

  await view.getByRole('button', { name: 'Program details' }).click()
  await press(view, 'Remove')
  // Has to be set up before the click that sends the request, and awaited only after it: awaited
  // here, it would wait for a request that nothing has sent yet.
  const leaving = hold(page, /unEnrollVpp/)
  await view.getByRole('dialog').getByRole('button', { name: 'Remove' }).click()
  const goOn = await leaving
  await page.getByTitle('Back', { exact: true }).click()
  await press(view, 'Back')
  // The answer is still held, so the list must not look empty yet. Only once `goOn` lets it
  // through may "No data" appear.
  await expect(view.getByText('No data')).toHaveCount(0)
  await goOn()
  await expect(view.getByText('No data')).toBeVisible()

  // The offers depend on the postal code.
  await flip.click()
  const code = view.getByRole('textbox')
  // Three codes, three outcomes: the space in "10 115" breaks the format and disables the button,
  // "01067" is accepted but has no offers, and "10115" leads to one.
  await code.fill('10 115')
  await press(view, 'Join')
  await expect(view.getByText('Only numbers or English characters')).toBeVisible()
  await expect(view.getByRole('button', { name: 'Join', exact: true })).toBeDisabled()
  await code.fill('01067')
  await press(view, 'Join')
  await expect(view.getByText('Nothing here yet')).toBeVisible()
  await press(view, 'Back')
  await code.fill('10115')
  await press(view, 'Join')
  await view.getByRole('button', { name: /^Evening Relief/ }).click()
  await press(view, 'Enroll')

  // The code typed in the search has been carried over into the form.
  await expect(view.getByLabel('Postal code')).toHaveValue('10115')
  await expect(view.getByLabel('Maximum capacity (Wh)')).toHaveValue('13800')
  await view.getByText('I am not enrolled in another VPP').click()
  await view.getByText('I agree to the terms').click()
  await press(view, 'Enroll')
  await expect(view.getByText('Please enter').first()).toBeVisible()
  const told = { 'First name': 'Ada', 'Last name': 'Berg', Email: 'ada@home', State: 'Berlin', City: 'Berlin' }
  const more = {
    'Street address': 'Mill Lane 4',
    'Maximum charge power (W)': '5000',
    'Maximum discharge power (W)': '5000',
  }
  const own = { 'Meter number': '0042', 'People in your home': '3' }
  // Without `exact`, a name matches as part of a longer one, in either case: "City" is also in
  // "Maximum capacity (Wh)".
  for (const [name, text] of Object.entries({ ...told, ...more, ...own }))
    await view.getByRole('textbox', { name, exact: true }).fill(text)
  await press(view, 'Enroll')
  await expect(view.getByText('valid email')).toBeVisible()

  // Who reads about the program once more finds his answers again.
  await press(view, 'Back')
  await press(view, 'Enroll')
  await expect(view.getByLabel('First name')).toHaveValue('Ada')
  await expect(view.getByLabel('Meter number')).toHaveValue('0042')
  await view.getByText('I am not enrolled in another VPP').click()
  await view.getByText('I agree to the terms').click()
  await view.getByLabel('Email').fill('ada@home.example')
  await loseAnswer(page, /enrollVpp/)
  await press(view, 'Enroll')
  await press(view, 'Got it')
  await expect(view.getByRole('heading', { name: 'Pending' })).toBeVisible()
  await flip.first().click()
  await expect(view.getByRole('textbox')).toHaveValue('10115')
  await expect(view.getByRole('textbox')).toBeDisabled()
})
