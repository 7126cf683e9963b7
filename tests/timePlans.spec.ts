import { expect, test } from '@playwright/test'
import { badDay, desk, openPage, press } from './phone.ts'

test.use(desk)

test('from an empty list to a plan that charges at night, but not on Sundays, and reaches its inverter', async ({
  page,
}) => {
  const view = await openPage(page, 'Tou index')
  const last = (name: string) => view.getByRole('button', { name, exact: true }).last()
  await press(view, 'Change plans')
  await press(view, 'Delete')
  await last('Delete').click()
  await expect(view.getByText('No energy plan yet')).toBeVisible()
  await press(view, 'Back')

  await press(view, 'Add a plan')
  await press(view, 'Next')
  await expect(view.getByText('Please choose an inverter')).toBeVisible()
  await view.getByLabel('Name').fill('Full by six')
  await view.getByText('HB0000011').click()
  await press(view, 'Next')

  // Who goes back finds what he has entered.
  await expect(view.getByText('What do its days look like?')).toBeVisible()
  await press(view, 'Back')
  await expect(view.getByLabel('Name')).toHaveValue('Full by six')
  await expect(view.getByRole('checkbox', { name: 'HB0000011' })).toBeChecked()
  await press(view, 'Next')

  await press(view, 'Add a rule')
  await view.getByLabel('Name').fill('Not on Sundays')
  await press(view, 'Sun')
  await press(view, 'Use a template')
  await view.getByRole('radio', { name: 'Cheap night' }).click()
  await last('OK').click()
  await expect(view.getByText('Charge to: 90%')).toBeVisible()
  await press(view, 'OK')
  await expect(view.getByText('Mon, Tue, Wed, Thu, Fri, Sat')).toBeVisible()
  await press(view, 'Next')

  await badDay(page, 'No network')
  await press(view, 'Save')
  await expect(view.getByText('The request failed')).toBeVisible()
  await badDay(page, 'No network')
  await badDay(page, 'Device offline')
  await press(view, 'Save')
  await expect(view.getByRole('img', { name: 'Not delivered' }).last()).toBeVisible({ timeout: 15_000 })
  await badDay(page, 'Device offline')
  await press(view, 'Send again')
  await expect(view.getByRole('img', { name: 'Delivered', exact: true }).last()).toBeVisible({ timeout: 15_000 })
  await press(view, 'Close')
  await expect(view.getByRole('heading', { name: 'Full by six' })).toBeVisible()
})

test('a template keeps its name to itself, and comes back changed', async ({ page }) => {
  const view = await openPage(page, 'Tou index')
  await view.getByRole('tab', { name: 'Templates' }).click()
  await press(view, 'Copy Cheap night')
  await view.getByLabel('Name').fill('Cheap night')
  await press(view, 'Save')
  await expect(view.getByText('A template of this name is there already')).toBeVisible()
  await view.getByLabel('Name').fill('Cheaper night')
  await press(view, 'Save')
  await expect(view.getByRole('tab', { name: 'Templates', selected: true })).toBeVisible()
  await press(view, 'Cheaper night')
  await press(view, 'Delete 17:00-21:00')
  await press(view, 'Save')
  await press(view, 'Cheaper night')
  await expect(view.getByText('00:00 – 06:00')).toBeVisible()
  await expect(view.getByText('17:00 – 21:00')).toBeHidden()
})
