/*
 * Tests the battery pages that talk to a device on site: choosing a cluster, reading its alarms
 * and modules, and sending it firmware. The first test goes the whole way from the login, the
 * others open their page from the list.
 */
import { expect, test } from '@playwright/test'
import { agree, connect, desk, hold, onSite, openPage, press } from './phone.ts'

test.use(desk)

test('a battery system is joined, its colder cluster found, and firmware sent to it', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WFBSA0040')
  await agree(page)
  // The battery's page opens in a further frame on top of the login, so the last one is taken.
  const battery = page.frameLocator('iframe').last()
  await battery.getByRole('button', { name: /Battery cluster 3.*Battery alarm/ }).click()
  await battery.getByRole('button', { name: 'Alarm status' }).click()
  await expect(battery.getByText('Cell voltage difference level 1').last()).toBeVisible()
  await press(battery, 'Confirm')

  await battery.getByRole('tab', { name: 'Basic information' }).click()
  await expect(battery.getByText('BMU000403')).toBeVisible()
  await battery.getByRole('button', { name: 'Firmware upgrade' }).click()
  // Both files hold the same four bytes, so their names alone decide that `.hex` is refused and
  // `.bin` is sent.
  const choose = (name: string) =>
    battery.locator('input[type=file]').setInputFiles({ name, mimeType: '', buffer: Buffer.from([0, 255, 13, 10]) })
  await choose('battery.hex')
  await expect(battery.getByText('Wrong file format')).toBeVisible()
  await choose('battery.bin')
  await expect(battery.getByText('The battery is being upgraded')).toBeVisible()
})

test('firmware is sent although its page is closed meanwhile', async ({ page }) => {
  const view = await openPage(page, 'Locals device update')
  // Catches the first request after the file is chosen. The page is closed while it hangs, and the
  // multipart request with the file still has to follow once it goes on.
  const first = hold(page, /\/device\//)
  await view.locator('input[type=file]').setInputFiles({ name: 'a.bin', mimeType: '', buffer: Buffer.from([0]) })
  const goOn = await first
  await page.getByTitle('Back', { exact: true }).click()
  const sent = page.waitForRequest((request) => Boolean(request.headers()['content-type']?.startsWith('multipart')))
  await goOn()
  await sent
  await expect(page.locator('iframe')).toHaveCount(0)
})

test('another cluster is read as soon as it is chosen', async ({ page }) => {
  const view = await openPage(page, 'Locals battery detail cluster')
  await press(view, 'Battery cluster 1')
  await view.getByRole('radio', { name: 'Battery cluster 2' }).click()
  await press(view, 'Confirm')
  await view.getByRole('tab', { name: 'Basic information' }).click()
  // No other button is pressed after the choice, so the choice itself must have led to cluster 2
  // being read.
  await expect(view.getByText('BMU000402')).toBeVisible()
})
