import { expect, test } from '@playwright/test'
import { badDay, desk, openPage, press } from './phone.ts'

test.use(desk)

test('a recommended scenario is changed, applied, found among the others and deleted', async ({ page }) => {
  const view = await openPage(page, 'Scene price tracking', 'Owner')
  await press(view, 'Price details')
  await expect(view.getByText('00:00-06:00')).toBeVisible()

  // One of its two scenes at a time; the other one stays as it is.
  await press(view, 'Edit')
  await press(view, 'Charge at low prices')
  await view.getByRole('button', { name: /^Price/ }).click()
  await view.getByRole('button', { name: /^Maximum duration/ }).click()
  await view.getByRole('radio', { name: '4 h', exact: true }).click()
  await press(view, 'Confirm')
  await press(view, 'Save')
  await press(view, 'Save')
  await view.locator('footer').getByRole('button', { name: 'Back' }).click()
  await expect(view.getByText('Low price 4h')).toBeVisible()
  await expect(view.getByText('High price 3h')).toBeVisible()

  await badDay(page, 'Nothing can be saved')
  await press(view, 'Apply')
  await expect(view.getByRole('alert')).toContainText('refused')
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Apply')
  await page.getByRole('button', { name: 'Price tracking' }).click()
  await expect(view.getByText('Low price 4h')).toBeVisible()
  await expect(view.getByRole('button', { name: 'Apply' })).toHaveCount(0)
  await view.locator('header').getByRole('button', { name: 'Delete' }).click()
  await press(view, 'Confirm')
  await expect(page.locator('iframe')).toHaveCount(0)
})

test('the log of scenarios goes on where it is scrolled to, and is emptied', async ({ page }) => {
  const view = await openPage(page, 'Scene execution log', 'Owner')
  const runs = view.getByText(/Executed|failed|timeout|Overridden/)
  await expect(runs).toHaveCount(20)
  await runs.last().scrollIntoViewIfNeeded()
  await expect(runs).toHaveCount(28)
  await view.locator('header').getByRole('button', { name: 'Delete' }).click()
  await press(view, 'Confirm')
  await expect(page.locator('iframe')).toHaveCount(0)
  const again = await openPage(page, 'Scene execution log', 'Owner')
  await expect(again.getByText('No results found')).toBeVisible()
})
