import { expect, test } from '@playwright/test'
import { desk, openPage, press } from './phone.ts'

test.use(desk)

test('an owner looks after what hangs on an adapter box', async ({ page }) => {
  await page.addInitScript(() => localStorage.setItem('CV', '*')) // calls can be read
  const view = await openPage(page, 'Adapter box g3 detail', 'Owner')
  await view.getByRole('button', { name: 'EV charger' }).click()
  await expect(view.getByRole('radio', { name: 'GREEN' })).toBeChecked()
  await press(view, 'Back')

  const removed = async () =>
    JSON.parse((await page.waitForRequest(/delBoxDetail/)).postData()!).regData.map(
      (entry: { value: unknown }) => entry.value,
    )
  const heatPump = removed()
  await view.getByRole('button', { name: 'Delete' }).first().click()
  await press(view, 'Confirm')
  expect(await heatPump).toEqual(['3', 1, '1'])
  await expect(view.getByText('ID: WFYD0004101')).toBeHidden()

  await press(view, 'Remote settings')
  await press(view, 'Factory reset')
  const reset = page.waitForRequest(/boxRestByWifiSnG3/)
  await press(view, 'Start')
  await press(view, 'Confirm')
  expect(JSON.parse((await reset).postData()!).regData).toEqual([{ reg: 17, value: 1023 }])
  await press(view, 'Back')

  await view.getByRole('button', { name: 'EV charger' }).click()
  await view.locator('.device-head').click()
  await expect(view.getByText('Charge 7')).toBeVisible()
  const charger = removed()
  await press(view, 'Remove device')
  await press(view, 'Confirm')
  expect(await charger).toEqual(['3', 3, '2'])
  await expect(view.getByText('SN: XC0000041')).toBeHidden()

  await view.locator('.device-head').click()
  await expect(view.getByText('Adapter Box G3')).toBeVisible()
  const gone = page.waitForRequest(/delAdapterBox/)
  await press(view, 'Remove device')
  await press(view, 'Confirm')
  expect(JSON.parse((await gone).postData()!)).toEqual({ wifiSn: 'WFYD00041' })
})
