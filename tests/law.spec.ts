/*
 * Opens two document pages by address alone and checks that the names, language and colours asked
 * for there reach the page.
 */
import { expect, test } from '@playwright/test'

test('a partner’s policy names its company and app, and leaves the address as it was', async ({ page }) => {
  // %26 stands for the ampersand inside the name; a bare one would end companyName after "Sun ".
  const address = '/new/index.html?lang=en_US#/law/sun/privacy_2/en_us?companyName=Sun%20%26%20Sons&appName=Sky'
  await page.goto(address)
  await expect(page.getByText('Sun & Sons (“we”) offers the Sky cloud platform')).toBeVisible()
  await expect(page).toHaveTitle('Privacy Policy')
  expect(page.url()).toContain(address)
})

test('the list of outside software speaks Chinese and goes dark when the phone says so', async ({ page }) => {
  await page.goto('/new/index.html#/phone/sdklist-doc?lang=zh_CN&theme=2')
  await expect(page.getByRole('heading', { name: '第三方软件及信息共享清单' })).toBeVisible()
  await expect(page.locator('body')).toHaveClass('dark')
  await expect(page.getByText('Apache ECharts')).toHaveCSS('color', 'rgb(230, 236, 234)')
})
