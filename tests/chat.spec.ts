import { expect, test } from '@playwright/test'
import { deployWith } from './phone.ts'

test('the chat opens', async ({ page }) => {
  await page.goto('/chat/onlineChat.html')
  await expect(page.getByText('How can we help?')).toBeVisible()
})

test('the chat says so when it is not set up', async ({ page }) => {
  await deployWith(page, { chat: { script: '', key: '' } })
  await page.goto('/chat/onlineChat.html')
  await expect(page.getByText('The chat is not available')).toBeVisible()
})
