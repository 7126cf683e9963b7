import { expect, test } from '@playwright/test'

test.use({ viewport: { width: 1280, height: 1000 }, isMobile: false, hasTouch: false })

test('on site: a grid standard is set, its self test kept as a picture, and all ways lead back', async ({ page }) => {
  await page.goto('/')
  await page.getByText('On site').click()
  const view = page.frameLocator('iframe').last()
  const press = (name: string) => view.getByRole('button', { name, exact: true }).click()
  await view.getByLabel('Registration number').fill('WF0000031')
  await press('Connect')
  for (const name of ['Allow', 'Allow', 'Join']) await page.getByRole('button', { name, exact: true }).click()
  await press('Got it')
  await press('Settings')

  await view.getByText('More settings').click()
  await view.getByLabel('Access code').fill('2222')
  await press('OK')
  await press('Advanced settings')
  await press('Grid standard')
  await view.getByLabel('Grid standard').click()
  await view.getByRole('button', { name: 'CEI 0-21', exact: true }).click()
  await press('OK')
  await press('Save')
  await press('Self-test')
  await press('Self-test results')
  await expect(view.getByText('Pass').first()).toBeVisible()
  const saved = page.waitForEvent('download')
  await press('Save as a picture')
  await page.getByRole('button', { name: 'Allow', exact: true }).click()
  await saved

  for (const title of ['Advanced settings', 'Settings', 'Settings', 'WF0000031']) {
    await press('Back')
    await expect(view.getByRole('heading', { level: 1, name: title, exact: true })).toBeVisible()
  }
})

test('in a tab that is open already an address leads to the device that it names', async ({ page }) => {
  for (const [type, device] of [
    ['33', '0000011'],
    ['46', '0000031'],
  ]) {
    const query = new URLSearchParams({
      tokenId: 'owner',
      inverterType: type!,
      sn: `HB${device}`,
      wifiSn: `WF${device}`,
    })
    await page.goto(`/old/remoteSetting/index.html#/inverter?${query}`)
    await expect(page.getByText(`HB${device}`)).toBeVisible()
  }
  await expect(page).toHaveURL(/dorvisapollvset/)
})
