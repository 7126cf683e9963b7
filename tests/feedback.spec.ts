import { expect, test } from '@playwright/test'
import { desk, openPage, press } from './phone.ts'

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
  await press(view, 'Submit')
  await expect(view.getByText('No live data since noon')).toBeVisible()
})
