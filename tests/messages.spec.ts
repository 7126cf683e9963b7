/*
 * Takes an invitation, a request for access and the message list through their steps, on a phone
 * that can be told to refuse saving. hold keeps an answer back until the function it yields is
 * called, so that a test can look at the page in between. It has to be set before the step that
 * asks for the list.
 */
import { expect, test } from '@playwright/test'
import { badDay, desk, hold, openPage, press, pullDown } from './phone.ts'

test.use(desk)

test('an invitation is accepted with a code, and then the phone wants a new login', async ({ page }) => {
  const view = await openPage(page, 'Message list')
  await view.getByRole('button', { name: /An invitation/ }).click()
  await press(view, 'Agree and join')
  await press(view, 'Confirm')
  await expect(view.getByText('Please enter the verification code')).toBeVisible()
  await press(view, 'Send')
  // Matches 59S down to 50S, so the countdown may already have run for some seconds.
  await expect(view.getByRole('button', { name: /^5\dS$/ })).toBeDisabled()
  await press(view, 'Cancel')
  await press(view, 'Agree and join')
  // Cancelling gives up the countdown; the dialog opened anew lets a code be sent at once.
  await expect(view.getByRole('button', { name: 'Send', exact: true })).toBeEnabled()
  await view.getByLabel('Verification code', { exact: true }).fill('12')
  await press(view, 'Confirm')
  await expect(view.getByText('This code is wrong.')).toBeVisible()
  await view.getByLabel('Verification code', { exact: true }).fill('246810')
  await press(view, 'Confirm')
  await expect(view.getByText('Joined', { exact: true })).toBeVisible()
  await expect(page.getByText('tokenInvalidation')).toHaveCount(1)
})

test('an opened message is read, and access is accepted once the cloud agrees', async ({ page }) => {
  const view = await openPage(page, 'Message list')
  await view.getByRole('tab', { name: 'Unread' }).click()
  const message = view.getByRole('button', { name: /Somebody asks for access/ })
  await message.click()
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Accept')
  await expect(view.getByText('The cloud refused to save this.')).toBeVisible()
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Accept')
  await expect(view.getByText('Access accepted')).toBeVisible()
  const list = hold(page, /msgPage/)
  await press(view, 'Back')
  const goOn = await list
  // The new list is still held back, so the mark comes from the page itself.
  await expect(message.getByLabel('Read', { exact: true })).toBeVisible()
  await goOn()
  // The new list has to be there first; an empty one would also lack the message.
  await expect(view.getByRole('button', { name: /New firmware/ })).toBeVisible()
  await expect(message).toHaveCount(0)
})

test('messages that are pulled down show that they load, until they are there', async ({ page }) => {
  const view = await openPage(page, 'Message list')
  const message = view.getByRole('button', { name: /New firmware/ })
  // Without this wait, hold could catch the first load instead of the one that the pull starts.
  await message.waitFor()
  const asked = hold(page, /msgPage/)
  await pullDown(message)
  const goOn = await asked
  const sign = view.locator('.pull.busy')
  await expect(sign).toBeVisible()
  await goOn()
  await expect(sign).toBeHidden()
})
