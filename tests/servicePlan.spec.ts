/*
 * Checks that the service firms on show belong to the chosen plant, even when the request for the
 * new plant's firms fails.
 */
import { expect, test } from '@playwright/test'
import { desk, openPage, press } from './phone.ts'

test.use(desk)

test('a plant never shows the service firms of another one', async ({ page }) => {
  const view = await openPage(page, 'Service plan')
  await press(view, '7071 555 0134')
  await expect(page.getByText('tel:+497071 555 0134').first()).toBeVisible()
  await press(page, 'OK')
  // Only the next request fails, so Refresh gets through.
  await page.route(/getAfterSaleBusiness/, (route) => route.abort(), { times: 1 })
  await view.getByRole('button', { name: /^Plant name/ }).click()
  await view.getByText('Cabin by the lake').click()
  await press(view, 'Confirm')
  await expect(view.getByRole('button', { name: 'Refresh' })).toBeVisible()
  // The button above shows that the failure has arrived, so this doesn't pass too early.
  await expect(view.getByText('Solar Weber')).toHaveCount(0)
  await press(view, 'Refresh')
  await expect(view.getByText('Your plant has no service provider yet')).toBeVisible()
  await expect(view.getByText('Elektro Maier')).toBeVisible()
})
