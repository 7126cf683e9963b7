/*
 * Checks that the chat page shows a note while its script loads, and says so when no script is
 * configured.
 */
import { expect, test } from '@playwright/test'
import { deployWith, hold } from './phone.ts'

test('the chat opens', async ({ page }) => {
  const script = hold(page, /chat\.js/)
  // Waits for no more than the commit, since the held script could delay the load event.
  await page.goto('/chat/onlineChat.html', { waitUntil: 'commit' })
  const goOn = await script
  const note = page.getByText('Opening the chat')
  await expect(note).toBeVisible()
  await goOn()
  await expect(page.getByText('How can we help?')).toBeVisible()
  await expect(note).toBeHidden()
})

test('the chat says so when it is not set up', async ({ page }) => {
  await deployWith(page, { chat: { script: '', key: '' } })
  await page.goto('/chat/onlineChat.html')
  await expect(page.getByText('The chat is not available')).toBeVisible()
})
