import { expect, test } from '@playwright/test'

test('the chat says so when it is not set up', async ({ page }) => {
  await page.goto('/chat/onlineChat.html')
  await expect(page.getByText('The chat is not available')).toBeVisible()
})
