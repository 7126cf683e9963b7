/*
 * Checks the warranty pages from three sides: saving a code, filtering an installer's two lists,
 * and opening an entry after the list has changed. Each test opens its own page and shares nothing
 * with the others. Answers are held back or replaced, so that what the user does overlaps with
 * what is still loading.
 */
import { expect, test } from '@playwright/test'
import { badDay, changeAnswer, desk, hold, openPage, press, readCalls } from './phone.ts'

test.use(desk)

test('a code is added to a warranty, and stands from then on', async ({ page }) => {
  const view = await openPage(page, 'Warranty list')
  await press(view, 'Edit warranty BM0000011')
  await expect(view.getByText('This entry cannot be edited in the app')).toBeVisible()
  await press(view, 'Edit warranty HB0000011')
  const code = view.getByLabel('Extension code')
  await code.fill('EXT-5')
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Save')
  await expect(view.getByText('The cloud refused to save this.')).toBeVisible()
  await badDay(page, 'Nothing can be saved')
  await expect(code).toHaveValue('EXT-5')
  // Saving is followed by reading the warranty again. That answer is let through 500 ms after it
  // was asked for, so the typing below can fall into the wait.
  const readAgain = hold(page, /getWarrantyDeviceInfo/)
  await press(view, 'Save')
  setTimeout(await readAgain, 500)
  // Going on at once loses nothing.
  const promotion = view.getByLabel('Promotion code')
  await promotion.click()
  // Types into whatever has the focus, unlike `fill`, which would find the field itself. If the
  // late answer took the focus or reset the field, "SUN" would not be complete.
  await page.keyboard.type('SUN')
  await expect(view.getByText('Edited')).toBeVisible()
  await expect(code).toBeDisabled()
  await expect(promotion).toHaveValue('SUN')
})

test('installers filter the warranties of homes; those of firms stand unfiltered beside them', async ({ page }) => {
  const view = await openPage(page, 'Warranty list', 'Installer, 10,000 sites')
  const types = hold(page, /deviceType\/listByBusinessType/)
  await press(view, 'Filter')
  const goOn = await types
  await view.getByText('Device type').click()
  await page.getByTitle('Back', { exact: true }).click() // ends the waiting, and leaves the filter open
  // The answer arrives when nobody waits for it any more; the filter must still be usable.
  await goOn()
  await view.getByLabel('Plant name').fill('cabin')
  await press(view, 'Save')
  await expect(view.getByText('HB0000021')).toBeVisible()
  await expect(view.getByText('HB0000011')).toHaveCount(0)
  await view.getByRole('tab', { name: 'C&I' }).click()
  await view.getByRole('button', { name: /Cabinet/ }).click()
  await expect(view.getByText('Joinery Holm')).toHaveCount(2)
  await expect(view.getByRole('button', { name: /Edit warranty/ })).toHaveCount(0)
  await press(view, 'Filter')
  // The "cabin" from the first tab must not show up in this tab's filter.
  await expect(view.getByLabel('Plant name')).toHaveValue('')
  await expect(view.getByText('Online status')).toHaveCount(0)
})

test('in a list that has changed meanwhile, the warranty that is tapped opens', async ({ page }) => {
  let numbers = ['HB0000011']
  await readCalls(page)
  // The function reads `numbers` when it is called, so assigning a new array below changes what
  // the next list holds.
  await changeAnswer(page, /warranty\/list/, () => ({
    records: numbers.map((sn) => ({ sn, deviceType: 1, deviceTypeName: 'Inverter' })),
  }))
  const view = await openPage(page, 'Warranty list')
  await press(view, 'Edit warranty HB0000011')
  // The new entry takes the first place, where HB0000011 stood. A page that went by position, or
  // kept the entry opened before, would show the wrong warranty.
  numbers = ['HB0000021', 'HB0000011']
  await press(view, 'Cancel')
  // Listening starts before the tap, or a quick request could be missed. The frames are looked at
  // just once, without retrying, so this has to come first.
  const asked = page.waitForRequest(/getWarrantyDeviceInfo/)
  await press(view, 'Edit warranty HB0000021')
  await asked
  expect(page.frames().some((frame) => frame.url().includes('sn=HB0000021'))).toBe(true)
})
