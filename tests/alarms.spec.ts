import { expect, test, type Page } from '@playwright/test'

test.use({ viewport: { width: 1280, height: 1000 }, isMobile: false, hasTouch: false })

async function openPage(page: Page, title: string, account: string) {
  await page.goto('/')
  await page.getByLabel('Account').selectOption({ label: account })
  await page.getByLabel('Find a page').fill(title)
  await page.getByRole('button', { name: title, exact: true }).click()
  const view = page.frameLocator('iframe').last()
  return { view, press: (name: string) => view.getByRole('button', { name, exact: true }).first().click() }
}

const badDay = (page: Page, name: string) => page.getByRole('switch', { name, exact: true }).click()

test('an installer of ten thousand homes finds an alarm, reads what to do, and clears it', async ({ page }) => {
  const { view, press } = await openPage(page, 'Alarm list', 'Installer, 10,000 sites')
  const cards = view.getByRole('article')
  await expect(cards.first()).toBeVisible()
  await cards.first().hover()
  const last = view.getByRole('article').last()
  const before = await last.innerText()
  for (let turn = 0; turn < 4; turn++) {
    await page.mouse.wheel(0, 4000)
    await expect(last).not.toHaveText(before)
  }
  expect(await cards.count()).toBeLessThan(20)

  await press('Plant, serial or registration number')
  await view.getByRole('searchbox').fill('anna and')
  await press('Search')
  await expect(view.locator('mark')).toHaveText('Anna and')
  await press('Fan blocked')
  await expect(view.getByText('remove dust and leaves')).toBeVisible()

  await badDay(page, 'Nothing can be saved')
  await press('Clear')
  const dialog = view.getByRole('dialog')
  await dialog.getByRole('button', { name: 'Clear' }).click()
  await expect(view.getByText('The cloud refused to save this.')).toBeVisible()
  await expect(view.getByText('Pending')).toBeVisible()

  await badDay(page, 'Nothing can be saved')
  await press('Clear')
  await dialog.getByRole('button', { name: 'Clear' }).click()
  await expect(view.getByText('Resolved', { exact: true })).toBeVisible()
  await press('Back')
  await expect(view.getByText('No results found')).toBeVisible()
  await view.getByRole('tab', { name: 'History' }).click()
  await expect(view.getByRole('button', { name: 'Fan blocked' })).toBeVisible()
})

test('e-mails are set only on what was read, and found again', async ({ page }) => {
  await page.goto('/')
  await badDay(page, 'No network')
  const { view, press } = await openPage(page, 'Email alert setting', 'Owner')
  await expect(view.getByRole('button', { name: 'Refresh' })).toBeVisible()
  await expect(view.getByRole('button', { name: 'Save' })).toBeHidden()
  await badDay(page, 'No network')
  await press('Refresh')

  await view.getByRole('textbox').fill('anna@home')
  await press('Save')
  await expect(view.getByText('Please enter a valid email address')).toBeVisible()
  await view.getByRole('textbox').fill('anna@home.example')
  await view.getByRole('switch', { name: 'Low battery reminder' }).click()
  await press('Save')
  await expect(view.getByText('Please complete the notifications that are switched on')).toBeVisible()
  await press('Duration Please select')
  await view.getByRole('radio', { name: '1d' }).click()
  await press('Confirm')
  await press('Save')
  await expect(view.getByText('Subscribed!')).toBeVisible()

  await openPage(page, 'Email alert setting', 'Owner')
  await expect(view.getByRole('textbox')).toHaveValue('anna@home.example')
  await expect(view.getByRole('button', { name: 'Duration 1d' })).toBeVisible()
})
