import { expect, test } from '@playwright/test'

test('the chat opens', async ({ page }) => {
  await page.goto('/chat/onlineChat.html')
  await expect(page.getByText('How can we help?')).toBeVisible()
})

test('the chat says so when it is not set up', async ({ page }) => {
  await page.route('**/settings.js', async (route) => {
    const shipped = await (await route.fetch()).text()
    await route.fulfill({
      body: `${shipped}\nwindow.settings.chat = { script: '', key: '' }`,
      contentType: 'text/javascript',
    })
  })
  await page.goto('/chat/onlineChat.html')
  await expect(page.getByText('The chat is not available')).toBeVisible()
})
