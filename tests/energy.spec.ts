/*
 * Browser tests of the pages for electricity prices, scenes, the smart schedule, earnings and
 * product pictures. They act through the visible controls and steer the answers of the cloud by
 * refusing, replacing, aborting or holding back requests. A hold is set up before the step that
 * sends the request, awaited after it, and then released by calling the function it gave, so that
 * the steps in between run while the request is pending. Within a test the order matters, because
 * later steps check what earlier ones have saved.
 */
import { expect, test } from '@playwright/test'
import { answerWith, badDay, changeAnswer, desk, hold, openPage, press, readCalls } from './phone.ts'

test.use(desk)

test('prices are drawn by hand, then taken from a provider', async ({ page }) => {
  const view = await openPage(page, 'Epmain', 'Owner')
  const showImport = () => view.getByRole('tab', { name: 'Import' }).click()
  // Works for fields that offer radio buttons: it opens the field by its name, picks the option
  // and confirms. The field is a pattern because the name of its button may hold more than the
  // label.
  const choose = async (field: RegExp, option: string) => {
    await view.getByRole('button', { name: field }).click()
    await view.getByRole('radio', { name: option }).click()
    await press(view, 'Confirm')
  }
  await press(view, 'Explanation')
  await expect(view.getByRole('heading', { name: 'How earnings are calculated' })).toBeVisible()
  await press(view, 'Got it')
  await showImport()
  await expect(view.getByText('17:00 – 21:00')).toBeVisible()

  await press(view, 'Edit')
  await expect(view.getByText('These prices are set by hand')).toBeVisible()
  const prices = view.locator('.date-prices input')
  // A lone minus sign is no number, so saving has to treat this third price as missing.
  await prices.nth(2).fill('-')
  await view.getByRole('button', { name: 'Save' }).dispatchEvent('click') // the cursor stays where it is
  await expect(view.getByRole('alert')).toContainText('Import price-Please fill in all prices')
  await prices.nth(2).fill('0.4')
  await choose(/Price types/, 'by weekday and weekend')
  await view.getByRole('tab', { name: 'Weekends' }).click()
  // The 0.4 was typed before the split, so both kinds of day must start out with it.
  await expect(prices.nth(2)).toHaveValue('0.4')
  // The gap is left on the weekend side while the weekday side is in view. Saving from there must
  // name the weekends and bring up their empty field; the weekdays still hold 0.4, so an empty
  // value proves that the tab has changed.
  await prices.nth(2).fill('')
  await view.getByRole('tab', { name: 'Weekdays' }).click()
  await press(view, 'Save')
  await expect(view.getByRole('alert')).toContainText('all prices (Weekends)')
  await expect(prices.nth(2)).toHaveValue('')
  await prices.nth(2).fill('0.45')
  await press(view, 'Save')
  await showImport()
  // Shown prices have five decimals, so the typed 0.4 reads 0.40000.
  await expect(view.locator('.date-prices')).toContainText('0.40000 (EUR/kWh)')

  await press(view, 'Edit')
  await view.getByText('Automatic').click()
  await choose(/Electricity provider/, 'Octopus Energy')
  await expect(view.getByText('Access method')).toBeVisible()
  // The product is offered only after an access method is picked, which is why saving complains
  // about the method first.
  await expect(view.getByText('Product')).toBeHidden()
  await press(view, 'Save')
  await expect(view.getByRole('alert')).toContainText('Import price-Please select an access method')
  await view.getByText('Select tariff').click()
  await choose(/Product/, 'Agile')
  await choose(/Area/, 'London')
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Save')
  await expect(view.getByText('The cloud refused to save this.')).toBeVisible()
  // Switches the refusal off again; the provider, product and area chosen above are sent without
  // being entered anew.
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Save')
  await showImport()
  await expect(view.getByText('Price source: Octopus Energy')).toBeVisible()
  await expect(view.getByText('1900012345678')).toBeVisible()
})

test('the side of the prices that is chosen right after saving stays', async ({ page }) => {
  const view = await openPage(page, 'Epmain', 'Owner')
  await press(view, 'Edit')
  const read = hold(page, /getEprice/)
  await press(view, 'Save')
  // From here the reading that follows the save is pending. The tab is changed before the answer
  // is let through, so an answer that reset the tab would be caught below.
  const goOn = await read
  await view.getByRole('tab', { name: 'Import' }).click()
  await goOn()
  await press(view, 'Edit')
  await expect(view.getByRole('tab', { name: 'Import' })).toHaveAttribute('aria-selected', 'true')
})

test('prices that were saved are shown, also when the cloud is out of reach by then', async ({ page }) => {
  const view = await openPage(page, 'Epmain', 'Owner')
  await press(view, 'Edit')
  await view.getByRole('textbox', { name: 'Fixed price' }).fill('0.123')
  // Every later reading fails, so the 0.12300 expected at the end can't come from a fresh answer.
  // Opening the editor and cancelling it checks that the page falls back to the saved price and
  // not to the one before.
  await page.route(/getEprice/, (route) => route.abort())
  await press(view, 'Save')
  await press(view, 'Edit')
  await press(view, 'Cancel')
  await expect(view.getByText('0.12300 EUR/kWh')).toBeVisible()
})

test('prices that another phone has changed show once this one wakes up', async ({ page }) => {
  // The tests in this file that change an answer or look into the body of a request call this
  // before they open their page; keep that order.
  await readCalls(page)
  const view = await openPage(page, 'Epmain', 'Owner')
  await expect(view.getByText('0.08200 EUR/kWh')).toBeVisible()
  // The page has already shown 0.082 by now, so the new price can only appear if waking up makes
  // it read again.
  await changeAnswer(page, /getEprice/, (result) => ({ ...result, defaultOutPrice: 0.5 }))
  await page.getByTitle('Sleep').click()
  await page.getByRole('button', { name: 'Wake the phone' }).click()
  await expect(view.getByText('0.50000 EUR/kWh')).toBeVisible()
})

test('who goes back from prices that are not saved is asked about them', async ({ page }) => {
  const view = await openPage(page, 'Epmain', 'Owner')
  await press(view, 'Edit')
  await view.getByRole('textbox', { name: 'Fixed price' }).fill('0.123')
  await press(view, 'Back')
  // Starts listening before the click, as the request could otherwise be gone before anyone waits
  // for it.
  const saved = page.waitForRequest(/editEprice/)
  await view.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
  await saved
  // The page under test sits in an iframe, so none left means that it has closed.
  await expect(page.locator('iframe')).toHaveCount(0)
})

test('nothing is edited while prices are deleted that their provider no longer has', async ({ page }) => {
  await readCalls(page)
  const ended = { businessCode: '13010035', businessMessage: 'This tariff has ended.' }
  await changeAnswer(page, /getEprice/, (result) => ({ ...result, ...ended }), 1)
  const view = await openPage(page, 'Epmain', 'Owner')
  await expect(view.getByText('This tariff has ended.')).toBeVisible()
  // Keeps the deletion pending long enough to see the blocking message; with a quick answer it
  // could vanish before the check.
  const release = hold(page, /deletePrice/)
  await view.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
  const go = await release
  await expect(view.locator('.toast.blocks')).toBeVisible()
  await go()
  await expect(view.getByText('No electricity prices yet')).toBeVisible()
})

test('a scene is made, found again, changed and deleted', async ({ page }) => {
  const view = await openPage(page, 'Intelligent scene add', 'Owner')
  // Fills a field that opens a dialog with a text box. The button is matched by the start of its
  // name only, so it is still found when a value follows the label.
  const enter = async (name: string, value: string) => {
    await view.getByRole('button', { name: new RegExp(`^${name}`) }).click()
    await view.getByRole('textbox', { name }).fill(value)
    await press(view, 'Confirm')
  }
  const condition = view.getByRole('button', { name: /^Condition/ })
  await condition.click()
  await expect(view.getByRole('button', { name: /^Price/ })).toBeVisible()
  // After a reload, the page still leads back to the one that has opened it.
  await view.locator('html').evaluate(() => location.reload())
  await condition.click()
  await view.getByRole('button', { name: /^Price/ }).click()
  await press(view, 'By price threshold')
  await view.getByRole('radio', { name: 'Price lower than' }).click()
  await press(view, 'Save')
  await expect(view.getByRole('alert')).toContainText('Please complete the parameters')
  // Once it could be read, it doesn't cover the dialog that it asks for.
  await page.waitForTimeout(1000)
  await view.getByRole('button', { name: /^Price/ }).click()
  // The limit of 1.5 seconds is shorter than Playwright's usual five, so a message that merely
  // runs out later fails the test.
  await expect(view.getByRole('alert')).toBeHidden({ timeout: 1500 })
  await press(view, 'Cancel')
  // The curve of today's prices isn't waited for.
  await page.route(/priceList/, (route) => route.abort(), { times: 1 })
  await enter('Price', '0.25')
  await press(view, 'Save')
  await expect(view.getByText('Based on:Import price|Price:0.25EUR')).toBeVisible()

  await view.getByRole('button', { name: /^Action/ }).click()
  await view.getByRole('button', { name: /^Device/ }).click()
  await page.route(/sys\/dictory/, (route) => route.abort(), { times: 1 }) // some devices have no words of their own
  await view.getByRole('button', { name: /^Wendra/ }).click()
  await view.getByRole('radio', { name: 'Device charging' }).click()
  await enter('Charge power', '5')
  // 120 lies above the range of 10 to 100, so confirming leaves the dialog open. The next lines
  // correct it in place to 100, the highest value allowed.
  await enter('Charge to', '120')
  await expect(view.getByText('Please enter a value in this range:10-100')).toBeVisible()
  await view.getByRole('textbox', { name: 'Charge to' }).fill('100')
  await press(view, 'Confirm')
  await press(view, 'Save')

  await press(view, 'Back')
  await expect(view.getByText('Your changes have not been saved')).toBeVisible()
  // Cancelling the question stays on the page with the scene intact, as it is created right after.
  await press(view, 'Cancel')
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Create')
  await view.getByRole('textbox').fill('Cheap power')
  await press(view, 'Confirm')
  await expect(view.getByRole('alert')).toContainText('refused')
  await badDay(page, 'Nothing can be saved')
  // The name isn't typed again: the dialog must have survived the refusal with its text.
  await press(view, 'Confirm')

  // The app has a separate page with all scenes.
  const again = () => page.getByRole('button', { name: /power$/ }).click()
  const read = hold(page, /getSceneSet/)
  await again()
  const goOn = await read
  // While the scene is still being read there must be nothing to edit.
  await expect(view.getByRole('button', { name: 'Edit', exact: true })).toHaveCount(0)
  await goOn()
  await view.getByRole('button', { name: 'Edit', exact: true }).click()
  await view.getByRole('textbox').fill('Very cheap power')
  await press(view, 'Confirm')
  await view.getByRole('button', { name: /^Repeat/ }).click()
  // Taking Sunday and Saturday out leaves five days, which the scene later sums up as "Weekdays".
  await view.getByRole('checkbox', { name: 'Sun' }).click()
  await view.getByRole('checkbox', { name: 'Sat' }).click()
  await press(view, 'Save')
  await view.getByRole('button', { name: /^Price/ }).click()
  await enter('Price', '0.1')
  // The first press takes over the changed price condition, the second saves the scene as a whole.
  await press(view, 'Save')
  await press(view, 'Save')
  await again()
  await expect(view.getByText('Based on:Import price|Price:0.1EUR')).toBeVisible()
  // These are the 100 and the 5 entered when the scene was made; changing the price must not have
  // touched them.
  await expect(view.getByText('Percentage:100% | Power:5kW')).toBeVisible()
  await expect(view.getByText('Weekdays')).toBeVisible()
  await view.locator('header').getByRole('button', { name: 'Delete' }).click()
  await press(view, 'Confirm')
  await expect(page.locator('iframe')).toHaveCount(0)
})

test('the smart schedule is switched on with what it needs, and off again', async ({ page }) => {
  const view = await openPage(page, 'Intelligent confirm before open', 'Owner')
  await view.getByRole('textbox').fill('9.8')
  await press(view, 'View details')
  await expect(view.getByText('Fixed price').first()).toBeVisible()
  await view.locator('header button').first().click()
  // The detour to the prices and back must not cost the typed capacity.
  await expect(view.getByRole('textbox')).toHaveValue('9.8')
  // An answer of false has to count as a failure although the request itself went through. The
  // route is removed before the next try, which then succeeds.
  await answerWith(page, /updateInverterSetting/, false)
  await press(view, 'Save')
  await expect(view.getByText('Failed')).toBeVisible()
  await page.unroute(/updateInverterSetting/)
  await press(view, 'Save')
  await expect(view.getByText('Success')).toBeVisible()
  await expect(page.locator('iframe')).toHaveCount(0)

  const home = await openPage(page, 'Smart schedule home')
  await expect(home.getByRole('row', { name: /^01:00 Forced charging/ })).toBeVisible()
  await press(home, 'View details')
  await expect(home.getByText('Our home')).toBeVisible()

  // Opened anew, the page must show the 9.8 that was saved on the page for switching on.
  const setting = await openPage(page, 'Smart schedule setting')
  const capacity = setting.getByRole('textbox')
  await expect(capacity).toHaveValue('9.8')
  const edit = async (typed: string) => {
    await setting.getByRole('button', { name: 'Edit' }).nth(1).click() // the first one leads to the prices
    await capacity.fill(typed)
  }
  // Digits beyond what is kept are cut off, not rounded: .456 becomes 0.45, where rounding would
  // give 0.46. The far too large 12,345.678 ends up as 999.9.
  for (const [typed, kept] of Object.entries({ '.456': '0.45', '12,345.678': '999.9' })) {
    await edit(typed)
    await press(setting, 'Save')
    await expect(capacity).toHaveValue(kept)
  }
  // What is typed while the page is read again isn't lost.
  await edit('7')
  const read = hold(page, /settingInfo/)
  await press(setting, 'Save')
  const goOn = await read
  await edit('8')
  // Waiting for the answer to arrive makes sure that it had its chance to overwrite the 8 before
  // the second save. The wait is set up before the release so that it can't miss it.
  const heard = page.waitForResponse(/settingInfo/)
  await goOn()
  await heard
  await press(setting, 'Save')
  await expect(capacity).toHaveValue('8')
  // It can be turned off also while its settings can't be read.
  await page.route(/settingInfo/, (route) => route.abort())
  const unread = await openPage(page, 'Smart schedule setting')
  await press(unread, 'Turn off')
  await press(unread, 'Confirm')
  await expect(page.locator('iframe')).toHaveCount(0)
  const off = await openPage(page, 'Smart schedule home')
  await expect(off.getByText('The smart schedule is off')).toBeVisible()
})

test('who goes back while the smart schedule is being switched on still gets it', async ({ page }) => {
  const home = await openPage(page, 'Smart schedule home', 'Owner')
  await press(home, 'Turn on')
  const save = hold(page, /updateInverterSetting/)
  await press(home, 'Save')
  const goOn = await save
  await page.getByTitle('Back', { exact: true }).click()
  await expect(home.getByText('Smart schedule', { exact: true })).toBeVisible()
  // Checked while the save is still held back: the home page must not claim that the schedule is
  // off just because the answer is pending.
  await expect(home.getByText('The smart schedule is off')).toBeHidden()
  await goOn()
  // The planned hours are looked for only after the save has been let through.
  await expect(home.getByText('Forced charging').first()).toBeVisible()

  // Its settings show the new values also when they are opened again while these are being saved.
  const capacity = home.getByRole('textbox')
  const edit = () => home.getByRole('button', { name: 'Edit' }).nth(1).click()
  await press(home, 'Settings')
  await edit()
  await capacity.fill('12')
  const setting = hold(page, /updateInverterSetting/)
  await press(home, 'Save')
  const finish = await setting
  await page.getByTitle('Back', { exact: true }).click()
  await press(home, 'Settings')
  // A timer lets the test go on at once, so the settings are opened and edited while the save is
  // still pending for up to a second. Awaiting the release here would finish the save first and
  // miss that case.
  setTimeout(finish, 1000)
  await edit()
  await expect(capacity).toHaveValue('12')
})

test('a capacity that was left empty is sent as none', async ({ page }) => {
  await readCalls(page)
  const view = await openPage(page, 'Intelligent confirm before open', 'Owner')
  // Puts the cursor into the field without typing, so the field has been visited but is still
  // empty.
  await view.getByRole('textbox').click()
  const saved = page.waitForRequest(/updateInverterSetting/)
  await press(view, 'Save')
  // An empty field must be sent as null, not as zero or an empty text. Other properties of the
  // setting are ignored by this comparison, but the list must hold exactly one entry.
  expect((await saved).postDataJSON().inverterSettingList).toMatchObject([{ pvInstalledCapacity: null }])
  await expect(view.getByText('Success')).toBeVisible()
})

test('earnings are told by day, month and year, and what they lack leads to where it is set', async ({ page }) => {
  await readCalls(page)
  const view = await openPage(page, 'Earnings', 'Owner')
  await expect(view.getByRole('heading', { name: 'Daily earnings (€)' })).toBeVisible()
  const calendar = view.locator('.revenue')
  await expect(calendar.locator('.now small')).toHaveText(/\d/)
  await calendar.getByRole('tab', { name: 'Year' }).click()
  // Expects a month of three letters and an amount that may be negative, such as "Jan -3.2".
  await expect(calendar.locator('.now')).toContainText(/^[A-Z][a-z]{2} -?[\d.]+$/)

  // Both answers are changed before the tab is pressed, so that the reading it sets off already
  // lacks the prices and their records.
  await changeAnswer(page, /incomeInfo/, (result) => ({ ...result, hasElerPrice: false, records: {} }))
  // Keeps only pvPower of the records, so the yield can still be drawn while the forecast is
  // missing.
  await changeAnswer(page, /getPowerPre/, ({ records: { pvPower } }) => ({ records: { pvPower } }))
  await view.getByRole('tab', { name: 'Month' }).last().click()
  await expect(view.getByText('No electricity prices yet')).toBeVisible()
  await press(view, 'Go to settings')
  await expect(view.getByText('Fixed price').first()).toBeVisible()

  const analysis = await openPage(page, 'Energy analysis')
  const today = analysis.locator('section', { hasText: 'There is no forecast yet' })
  await expect(today.getByRole('heading', { name: 'Yield' })).toBeVisible() // as far as it was measured
  await press(analysis, 'Go to settings')
  await expect(analysis.getByText('Installed PV capacity')).toBeVisible()
})

test('the pictures of a product turn by themselves, but not for who wants no motion', async ({ page }) => {
  // The clock is replaced before the page loads, so that the timers of the page run on it. That
  // way 3.5 seconds pass without waiting for them.
  await page.clock.install()
  await page.goto('/new/index.html#/introduction/tolmar')
  // Matches only while the first indicator is the active one, so its count tells whether the
  // pictures have moved on: 1 for still there, 0 for turned.
  const first = page.locator('.van-swipe__indicator--active:first-child')
  for (const reducedMotion of ['reduce', 'no-preference'] as const) {
    await page.emulateMedia({ reducedMotion })
    // Loads the page afresh with the setting in force, so each round starts again at the first
    // picture.
    await page.reload()
    await expect(first).toBeVisible()
    await page.clock.runFor(3500)
    // count() reads the state once and doesn't retry, so it judges the moment right after the
    // clock has run.
    expect(await first.count()).toBe(reducedMotion === 'reduce' ? 1 : 0)
  }
})
