/*
 * Cuts the phone's network and restores it while meter pages are open, sending the `online` event
 * by hand after a switch. Figures that were read stay with their time, an empty page fills itself
 * later, and a form keeps what was typed.
 */
import { expect, type FrameLocator, test } from '@playwright/test'
import { badDay, desk, openPage } from './phone.ts'

test.use(desk)

/** The phone tells its pages that it has joined a network. */
const joined = (view: FrameLocator) => view.locator('html').evaluate(() => dispatchEvent(new Event('online')))

test('without a network old figures say so, and all comes by itself once it is back', async ({ page }) => {
  const view = await openPage(page, 'Meter realtime', 'Owner')
  const figure = view.locator('dd .figure', { hasText: /\d/ }).first()
  await expect(figure).toBeVisible()
  const old = view.getByText(/^No network\. Values from \d+:\d\d/)
  await badDay(page, 'No network')
  // The event is sent while the fault is still on, so the page finds no network and marks its
  // figures as old.
  await joined(view)
  await expect(old).toBeVisible()
  await expect(figure).toBeVisible()
  await badDay(page, 'No network')
  await joined(view)
  await expect(old).toBeHidden()

  await badDay(page, 'No network')
  const missing = await openPage(page, 'Meter realtime', 'Owner')
  await expect(missing.getByText('Make sure that your phone has a network connection')).toBeVisible()
  await badDay(page, 'No network')
  await joined(missing)
  await expect(missing.locator('dd .figure').first()).toBeVisible()

  const form = await openPage(page, 'Meter setting', 'Owner')
  const ratio = form.getByLabel('Voltage ratio')
  // Typed but not saved: reading the settings again would overwrite it.
  await ratio.fill('12')
  await joined(form)
  await page.waitForTimeout(500) // a reply would have come
  await expect(ratio).toHaveValue('12')
})
