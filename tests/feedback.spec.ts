/*
 * Fills in and sends the forms for problems and after-sale requests, and checks that nothing typed
 * gets lost and nothing is reported twice. Requests are held, aborted or answered by the test, so
 * that it decides whether the page is still open, left or opened again when the outcome arrives.
 * What counts in the end is the list of reports, or the body of the request that was sent.
 */
import { expect, test } from '@playwright/test'
import { answerWith, desk, hold, loseAnswer, openPage, press, readCalls } from './phone.ts'

test.use(desk)

test('a problem with a device is reported', async ({ page }) => {
  const view = await openPage(page, 'Feedback list', 'Installer, 10,000 sites')
  await press(view, 'Submit')
  await expect(view.getByText('Germany')).toBeVisible()
  await view.getByRole('textbox', { name: 'Problem description' }).fill('No live data since noon')
  await view.getByRole('button', { name: /^Related device/ }).click()
  await view.getByRole('tab', { name: 'C&I' }).click()
  await view
    .getByRole('button', { name: /Registration number/ })
    .first()
    .click()
  // Who goes back too early finds it all again.
  await press(view, 'Back')
  await press(view, 'Back')
  await expect(view.getByRole('dialog')).toContainText('has not been submitted')
  await press(view, 'Cancel')
  await press(view, 'Submit')
  await expect(view.getByRole('button', { name: /^Related device Serial number/ })).toBeVisible()
  const sending = hold(page, /createTicket/)
  await press(view, 'Submit')
  const goOn = await sending
  // Set up before Back is pressed, as the answer could otherwise come before anyone waits for it.
  const listed = page.waitForResponse(/ticketList/)
  await page.getByTitle('Back', { exact: true }).click()
  // The list has now been read while the report was still held. It has to turn up there all the
  // same once the sending goes on.
  await listed
  await goOn()
  const reports = view.getByText('No live data since noon')
  await expect(reports).toBeVisible()

  // The same of other devices, which doesn't get through at first. For the last one, the reports can't be read either.
  for (const count of [2, 3]) {
    if (count === 3) await page.route(/ticketList/, (route) => route.abort(), { times: 1 })
    await press(view, 'Submit')
    const text = view.getByRole('textbox', { name: 'Problem description' })
    // The report before was sent, so its text must be gone, unlike that of a form that was merely
    // left.
    await expect(text).toHaveValue('')
    await text.fill('No live data since noon')
    await page.route(/createTicket/, (route) => route.abort(), { times: 1 })
    await press(view, 'Submit')
    await expect(view.getByRole('alert')).toBeVisible()
    await press(view, 'Submit')
    // Counts 2 after the first round and 3 after the second: the repeated Submit arrived, and the
    // failed attempt left no double.
    await expect(reports).toHaveCount(count)
  }
})

test('a problem that could not be sent is in the form again, also in one that was opened meanwhile', async ({
  page,
}) => {
  const view = await openPage(page, 'Feedback list', 'Owner')
  await press(view, 'Submit')
  const text = view.getByRole('textbox', { name: 'Problem description' })
  await text.fill('The fan is loud')
  // The counterpart of hold for a request that is to fail: the promise is fulfilled when
  // createTicket is asked for, with a function that aborts it at the moment the test chooses.
  const fail = new Promise<() => Promise<void>>(
    (resolve) => void page.route(/createTicket/, (route) => resolve(() => route.abort()), { times: 1 }),
  )
  await press(view, 'Submit')
  const goOn = await fail
  await page.getByTitle('Back', { exact: true }).click()
  await press(view, 'Submit')
  // The first report is still on its way, so the new form starts empty. Its text may come back
  // only when the sending has failed.
  await expect(text).toHaveValue('')
  await goOn()
  await expect(text).toHaveValue('The fan is loud')
})

test('a picture that hangs can be taken away, and the problem is reported without it', async ({ page }) => {
  const view = await openPage(page, 'Feedback list', 'Owner')
  const countries = hold(page, /queryIdcByArea/)
  await press(view, 'Submit')
  // Waits just until the countries have been asked for. The function that would let them through
  // isn't kept, so the list has to come from a second request.
  await countries
  await view.getByRole('button', { name: /Country or region/ }).click()
  // They are asked for anew then, and still open.
  await view.locator('html').evaluate(() => dispatchEvent(new Event('online')))
  await view.getByRole('radio', { name: 'France' }).click()
  await press(view, 'Confirm')
  await view.getByRole('textbox', { name: 'Problem description' }).fill('The fan is loud')
  const held = hold(page, /afterSale\/upload/)
  await view.getByLabel('Add', { exact: true }).setInputFiles('simulator/phone.png')
  const goOn = await held
  const submit = view.getByRole('button', { name: 'Submit', exact: true }).last()
  await expect(submit).toBeDisabled()
  await press(view, 'Delete')
  // The report arrives, but the page doesn't hear so. It has to show it once, without an alert.
  await loseAnswer(page, /createTicket/)
  await submit.click()
  await expect(view.getByRole('article').getByText('The fan is loud')).toHaveCount(1)
  await goOn().catch(() => {}) // the page no longer waits for it
  await expect(view.getByRole('alert')).toHaveCount(0)
})

test('each of two countries that share a code can be chosen', async ({ page }) => {
  await readCalls(page)
  // With the same code for both, a choice kept by its code alone couldn't tell them apart. That is
  // why the request is checked for the name too.
  const shared = ['Canada', 'United States'].map((enName) => ({ enName, countryCode: '1' }))
  await answerWith(page, /queryIdcByArea/, shared)
  const view = await openPage(page, 'Feedback add')
  await view.getByRole('textbox', { name: 'Problem description' }).fill('The fan is loud')
  await view.getByRole('button', { name: /Country or region/ }).click()
  await view.getByRole('radio', { name: 'Canada' }).click()
  await press(view, 'Confirm')
  const sent = page.waitForRequest(/createTicket/)
  await press(view, 'Submit')
  expect((await sent).postDataJSON()).toMatchObject({ countryName: 'Canada', countryCode: '1' })
})

test('a picture to which the cloud gives no name can be sent again', async ({ page }) => {
  for (const title of ['Feedback add', 'After sale create apply']) {
    const view = await openPage(page, title)
    // The two pages upload to different addresses; one pattern covers both, and unroute takes it
    // off again by the same object.
    const uploads = /afterSale\/upload|uploadPicture/
    await answerWith(page, uploads, null)
    await view.getByLabel('Add', { exact: true }).first().setInputFiles('simulator/phone.png')
    const again = view.getByRole('button', { name: 'Try again' })
    await expect(again).toBeVisible()
    await page.unroute(uploads)
    await again.click()
    await expect(again).toBeHidden()
    // The button goes as soon as the upload is tried again, so the end of it is seen by the
    // loading sign.
    await expect(view.locator('.van-loading')).toHaveCount(0)
  }
})
