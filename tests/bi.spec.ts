import { expect, test } from '@playwright/test'
import { badDay, desk, openPage, press } from './phone.ts'

test.use(desk)

test('an owner hands the smart loads to the box, and sees it when that fails', async ({ page }) => {
  const view = await openPage(page, 'Bi detail', 'Owner')
  const turn = view.getByRole('switch', { name: 'Smart load management' })
  await expect(turn).toBeChecked()
  await turn.click()
  await expect(turn).not.toBeChecked()
  await expect(view.getByText('Saved')).toBeVisible()

  await badDay(page, 'Nothing can be saved')
  await turn.click()
  await expect(view.getByText('The cloud refused to save this.')).toBeVisible()
  await expect(turn).not.toBeChecked()
})

test('a site is registered with the operator of its grid', async ({ page }) => {
  const view = await openPage(page, 'Flexible exports', 'Owner')
  await view.getByLabel('NMI').fill('4102000001')
  for (const [name, option] of [
    ['Region', 'Victoria'],
    ['DNSP', 'Western Grid'],
  ] as const) {
    await view.getByText(name, { exact: true }).click()
    await view.getByText(option).click()
    await view.getByRole('button', { name: 'Confirm' }).click()
  }
  await view.getByRole('button', { name: 'Register' }).click()
  await view.locator('.base-popup').getByRole('button', { name: 'Register' }).click()
  await expect(view.getByText(/^Registered\./)).toBeVisible()
  await press(view, 'Confirm')
  await expect(view.getByText('LFDI')).toBeVisible()
  await expect(view.getByRole('button', { name: 'Register again' })).toBeVisible()
})
