import { expect, test } from '@playwright/test'
import { badDay, desk, openPage, press } from './phone.ts'

test.use(desk)

test('an energy control centre shows what hangs on it, takes a setting, and restarts', async ({ page }) => {
  const view = await openPage(page, 'Ecc detail')
  await expect(view.getByText('EC100001')).toBeVisible()
  await view.getByText('ES0000020').scrollIntoViewIfNeeded()
  await expect(view.getByText('ES0000026')).toBeVisible()

  await press(view, 'Remote settings')
  await expect(view.getByRole('button', { name: 'PLC signal' })).toContainText('-60')
  const turned = view.getByRole('switch')
  await badDay(page, 'Nothing can be saved')
  await turned.click()
  await expect(view.getByText('Not saved')).toBeVisible()
  await expect(turned).not.toBeChecked()
  await badDay(page, 'Nothing can be saved')
  await turned.click()
  await expect(turned).toBeChecked()

  await press(view, 'Restart')
  await press(view, 'Restart the energy control centre')
  await press(view, 'OK')
  await expect(view.getByText('Restarting…')).toBeVisible()
  await expect(turned).toBeChecked({ timeout: 20_000 })
  await expect(view.getByText('Restarting…')).toBeHidden()
})

test('its owner hears what to do when it can not be reached', async ({ page }) => {
  const view = await openPage(page, 'Ecc detail')
  await expect(view.getByText('EC100001')).toBeVisible()
  await badDay(page, 'Device offline')
  await press(view, 'Remote settings')
  await expect(view.getByRole('heading', { name: 'Remote settings' })).toBeVisible()
  await press(view, 'Back')
  await press(view, 'Set up network')
  await expect(page.getByText('The app now brings WE100001 into your Wi-Fi')).toBeVisible()
})
