/*
 * Adds and renames charge cards while requests are slow, lost or aborted, and checks that the
 * chosen site and the entries survive it. Each hold is created before the step that sends the
 * request, and the function it yields is called once the state in between has been checked. The
 * site is chosen before a card is added, since the card goes to that site.
 */
import { expect, test } from '@playwright/test'
import { desk, hold, loseAnswer, openPage, press, pullDown } from './phone.ts'

test.use(desk)

test('a card is added to the site that was chosen, and no card twice', async ({ page }) => {
  const sites = hold(page, /getWhiteSiteList/)
  const view = await openPage(page, 'Charge cards')
  const goOn = await sites
  await expect(view.getByRole('button', { name: /^Site/ })).toBeVisible()
  // With the sites still on their way, the page must not claim that there are no cards.
  await expect(view.getByText('No cards yet')).toBeHidden()
  await goOn()
  await press(view, 'Site Our home')
  await view.getByText('Cabin by the lake').click()
  await press(view, 'OK')
  const number = view.getByLabel('Card number')
  const add = async (card: string) => {
    await press(view, 'Add')
    await press(view, 'Type its number')
    await number.fill(card)
    await press(view, 'OK')
  }
  await add('987654321')
  await expect(view.getByText('This card was added before')).toBeVisible()
  await number.fill('555')
  await loseAnswer(page, /chargecard\/add/)
  await press(view, 'OK')
  // The card has been stored although its answer was lost, so its number can no longer be changed.
  await expect(number).toBeDisabled()
  const sitesAgain = hold(page, /getWhiteSiteList/)
  await press(view, 'Finish')
  const listThem = await sitesAgain
  await expect(view.getByText('Cabin by the lake')).toBeVisible()
  await view.getByText('555').click()
  // The list arrives while the card is already open, and must leave that form in place with its
  // name empty.
  await listThem()
  const name = view.getByLabel('Name of the card')
  await expect(name).toHaveValue('')
})

test('that a card was renamed can be read although the list is not loaded again', async ({ page }) => {
  const view = await openPage(page, 'Charge cards')
  await view.getByRole('button', { name: /^Charge card / }).click()
  await view.getByLabel('Name of the card').fill('Van')
  const isLost = page.waitForEvent('requestfailed')
  await page.route(/chargecard\/list/, (route) => route.abort())
  await press(view, 'OK')
  await isLost
  // One more frame gives the page time to react to the failed list, so the checks below see what
  // is left after it.
  await view.locator('html').evaluate(() => new Promise(requestAnimationFrame))
  await expect(view.getByText('Saved')).toBeVisible()
  await expect(view.getByText('Van')).toBeVisible()
})

test('the chosen site stays when its page is pulled down, which closes once a card has arrived', async ({ page }) => {
  const view = await openPage(page, 'Charge cards')
  await press(view, 'Site Our home')
  await view.getByText('Cabin by the lake').click()
  await press(view, 'OK')
  const sites = page.waitForResponse(/getWhiteSiteList/)
  await pullDown(view.getByText('987654321'))
  await sites
  await press(view, 'Add')
  await press(view, 'Type its number')
  await view.getByLabel('Card number').fill('555')
  const add = hold(page, /chargecard\/add/)
  await press(view, 'OK')
  const goOn = await add
  await page.getByTitle('Back', { exact: true }).click()
  await expect(view.getByText('Cabin by the lake')).toBeVisible()
  await press(view, 'Back')
  // The card is still being added, so Back has to wait for it. The frame disappears only after
  // goOn.
  await expect(view.getByText('Saving the setting')).toBeVisible()
  await goOn()
  await expect(page.locator('iframe')).toHaveCount(0)
})
