/*
 * Walks one rapid-shutdown unit through its page as a user would: read it, ask it, choose days,
 * unlink it. The unlinking comes last because it closes the page, which the count of zero frames
 * shows.
 */
import { expect, test } from '@playwright/test'
import { badDay, desk, openPage, press } from './phone.ts'

test.use(desk)

test('a rapid-shutdown unit shows its days, is asked, and is unlinked once the cloud agrees', async ({ page }) => {
  const view = await openPage(page, 'Rapid shutdown')
  await expect(view.getByText('Online')).toBeVisible()
  await expect(view.locator('canvas')).toBeVisible()
  await press(view, 'SN: RS10A0112')
  await view.getByText('Ask it now').click()
  await expect(view.getByText('Done')).toBeVisible()

  const days = view.getByRole('button', { name: 'Days' })
  await days.click()
  await view.locator('.van-calendar__header-action').nth(1).click()
  // Days 1 to 8 are eight days when both ends count, one too many, so the range stops at 07.
  for (const day of [1, 8]) await view.getByRole('gridcell', { name: String(day), exact: true }).click()
  await expect(view.getByText('Choose seven days at most')).toBeVisible()
  await press(view, 'OK')
  await expect(days).toContainText(/-01 – .*-07/)

  await badDay(page, 'Nothing can be saved')
  await press(view, 'Unlink from the site')
  await press(view, 'OK')
  await expect(view.getByText('That did not work')).toBeVisible()
  await expect(view.getByText('RS10A0112')).toBeVisible()
  // The same name a second time lifts the refusal, so the unlinking below goes through although
  // the device is offline.
  await badDay(page, 'Nothing can be saved')
  await badDay(page, 'Device offline')
  await press(view, 'Unlink from the site')
  await press(view, 'OK')
  await expect(page.locator('iframe')).toHaveCount(0)
})
