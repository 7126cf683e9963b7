/*
 * Checks the roof of a site, first as a view that can be dragged and tapped, then as a drawing
 * that can be edited. The second test follows one panel from its place 1-1 to 4-8 and makes sure
 * that the change survives a refused save and a page that is left while the write is still under
 * way.
 */
import { expect, test } from '@playwright/test'
import { badDay, desk, hold, openPage, press } from './phone.ts'

test.use(desk)

test('a roof shows what each panel gives, and its day', async ({ page }) => {
  const view = await openPage(page, 'Site layout view')
  const panel = view.getByTitle('MI0001001-3')
  await expect(panel).toContainText(/\d+W/)
  await panel.click({ trial: true }) // waits until the roof fits its frame, and stands still

  const box = (await panel.boundingBox())!
  await page.mouse.move(box.x + 9, box.y + 9)
  await page.mouse.down()
  await page.mouse.move(box.x + 9, box.y - 40, { steps: 4 })
  await page.mouse.up()
  // The finger goes down at y + 9 and up at y - 40, so the panel has to end 49 pixels higher. The
  // position is polled because the roof may still be moving.
  const height = expect.poll(async () => (await panel.boundingBox())!.y)
  await height.toBeCloseTo(box.y - 49, 0)
  // A drag that ends on a panel must not count as a tap on it.
  await expect(view.getByRole('dialog')).toBeHidden()
  await press(view, 'Show the whole roof')
  await height.toBeCloseTo(box.y, 0)

  await view.getByRole('tab', { name: 'S/N' }).click()
  await expect(panel).toContainText('MI0001001-3')
  await panel.click()
  const dialog = view.getByRole('dialog', { name: 'MI0001001-3' })
  await expect(dialog).toContainText(/Voltage\d+.*V/)
  // Its chart fills the screen, and goes back.
  await dialog.getByRole('button').click()
  await press(view, 'Cancel')
  await expect(dialog.locator('canvas')).toBeVisible()
})

test('what was drawn outlives a wrong tap, a refused save and an arrow tapped too soon', async ({ page }) => {
  const view = await openPage(page, 'Site layout view')
  await expect(view.getByTitle('MI0001001-1')).toBeVisible()
  // A second web view has opened another site meanwhile.
  await page.evaluate(() => localStorage.setItem('siteData', '{"ids":"100002"}'))
  await press(view, 'Edit the roof')
  const place = (tag: string) => view.getByRole('button').filter({ has: view.getByText(tag, { exact: true }) })
  await expect(view.getByText('26 of 26 placed')).toBeVisible()
  await press(view, 'Take all panels off')
  await expect(view.getByText('0 of 26 placed')).toBeVisible()
  await press(view, 'Undo')
  // After the undo the drawing equals the stored one again, so there is nothing to save.
  await expect(view.getByRole('button', { name: 'Save' })).toBeDisabled()

  await place('1-1').dblclick()
  await expect(view.getByText('25 of 26 placed')).toBeVisible()
  // The panel taken off 1-1 is now the first one in the list. Choosing it there makes the next
  // double tap put it on 4-8.
  await view.locator('.panel-list button').first().click()
  await place('4-8').dblclick()
  await expect(place('4-8')).toContainText('MI0001001-1')

  await badDay(page, 'Nothing can be saved')
  await press(view, 'Save')
  await expect(view.getByText('That did not work')).toBeVisible()
  await press(view, 'Back')
  await press(view, 'Go on drawing')
  // Lifts the refusal. The drawing is still there, so the same change can be saved a second time.
  await badDay(page, 'Nothing can be saved')
  const write = hold(page, /layoutspace\/save/)
  await press(view, 'Save')
  const goOn = await write
  await page.getByTitle('Back', { exact: true }).click()
  await expect(view.getByRole('heading', { name: 'Roof', exact: true })).toBeVisible()
  // The write is answered after the view is back on screen, so the view has to take over the new
  // place from it.
  await goOn()
  await expect(view.getByTitle('MI0001001-1')).toContainText('4-8')
})
