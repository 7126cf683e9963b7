import { expect, test } from '@playwright/test'
import { desk, openPage, press } from './phone.ts'

test.use(desk)

test('a load is added to an adapter box, and runs by a timer', async ({ page }) => {
  await page.addInitScript(() => localStorage.setItem('CV', '*')) // calls can be read
  const told: Record<string, number>[] = []
  page.on('request', (request) => {
    if (!/addBoxDetail|regSetting/.test(request.url())) return
    const { regData } = JSON.parse(request.postData()!)
    told.push(Object.fromEntries(regData.map(({ reg, val, value = val }: Record<string, number>) => [reg, value])))
  })
  const view = await openPage(page, 'Adapter box g3 detail', 'Owner')
  await press(view, 'Add device')
  await press(view, 'Confirm')
  await expect(view.getByText('Please check the load settings')).toBeVisible()
  await view.getByLabel('Rated power').fill('3000')
  const choose = async (field: string, option: string) => {
    await view.getByRole('button', { name: field }).first().click()
    await view.getByRole('radio', { name: option }).click()
    await view.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
  }
  await view.getByRole('button', { name: 'Load type' }).click()
  await expect(view.getByRole('radio', { name: 'EV charger' })).toContainText('Only one EV charger')
  await view.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click()
  await choose('Connection method', 'DO steps')
  await view.getByLabel('Communication address').fill('5')

  await view.getByRole('button', { name: 'Step settings' }).click()
  await press(view, 'Confirm')
  await expect(view.getByText('Please complete the step settings')).toBeVisible()
  await press(view, 'Add')
  const last = view.getByRole('listitem').last()
  await last.getByRole('button', { name: 'D1' }).click()
  await last.getByRole('textbox').fill('40')
  await press(view, 'Back')
  await expect(view.getByText('Do you want to save the changes?')).toBeVisible()
  await view.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
  await expect(view.getByRole('button', { name: 'Step settings' })).toContainText('0 – 1')
  await choose('Quick mode setting', 'Step 1')
  await choose('Step when the inverter is off', 'Step 0')
  await press(view, 'Confirm')
  await expect(view.getByText('Load added')).toBeVisible()
  expect(told[0]).toMatchObject({ 17: 1, 18: 1, 19: 3, 20: 3000, 21: 4, 29: 0, 31: 1, 52: 0, 53: 40, 54: 255 })
  await expect(view.getByText('ID: WFYD0004103')).toBeVisible()

  await view.getByRole('button', { name: 'Heat pump ID: WFYD0004103' }).click()
  await press(view, 'Timer')
  await press(view, 'Add')
  await view.getByRole('button', { name: 'DO step' }).click()
  await view.getByRole('radio', { name: 'Step 1 (40 %)' }).click()
  await view.getByRole('dialog', { name: 'DO step' }).getByRole('button', { name: 'Confirm' }).click()
  await view.getByRole('dialog', { name: 'Add' }).getByRole('button', { name: 'Confirm' }).click()
  await expect(view.getByText('Please complete the settings')).toBeVisible()
  await press(view, 'End time 00:00')
  await view.locator('.van-picker-column').first().getByText('02').click()
  await view.getByRole('dialog', { name: 'End time' }).getByRole('button', { name: 'Confirm' }).click()
  await view.getByRole('dialog', { name: 'Add' }).getByRole('button', { name: 'Confirm' }).click()
  await press(view, 'Save')
  await expect(view.getByText('Saved')).toBeVisible()
  expect(told[1]).toMatchObject({ 17: 4, 18: 1, 19: 3, 100: 0, 101: 2, 102: 1, 103: 1, 106: 255 })
  expect(told).toHaveLength(2)
})

test('who leaves the timer of a box with changes is asked', async ({ page }) => {
  await page.addInitScript(() => localStorage.setItem('CV', '*')) // calls can be read
  const view = await openPage(page, 'Adapter box timing', 'Owner')
  await press(view, 'Add')
  await view.getByRole('button', { name: 'August' }).click()
  await press(view, 'Confirm')
  await expect(view.getByText('00:00 – 00:01')).toBeVisible()
  await press(view, 'Back')
  await expect(view.getByText('Do you want to save the changes?')).toBeVisible()
  const sent = page.waitForRequest(/regSetting/)
  await view.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
  const { regData } = JSON.parse((await sent).postData()!)
  expect(regData.slice(0, 6).map(({ val }: { val: number }) => val)).toEqual([1, 129, 1, 0, 1, 0])
  await expect(view.getByText('Saved')).toBeVisible()
  await expect(view.getByText('00:00 – 00:01')).toBeVisible()
})
