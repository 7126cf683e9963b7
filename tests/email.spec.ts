/*
 * Two browser tests of the pages for e-mail subscriptions, one as an installer and one as an
 * owner. Both walk a single page from an incomplete form or a failed save through to a save that
 * works. The installer's test runs in strict order, since its later steps rely on what the earlier
 * ones stored: the choices must still be there after a change of tabs, and an unsaved change must
 * bring up a question.
 */
import { expect, test } from '@playwright/test'
import { answerWith, badDay, desk, openPage, press } from './phone.ts'

test.use(desk)

test('an installer is told of the failures of commercial plants', async ({ page }) => {
  const view = await openPage(page, 'Email subscription', 'Installer, 10,000 sites')
  const openFirms = () => view.getByRole('tab', { name: 'C&I' }).click()
  await openFirms()
  await view.getByLabel('Receiving emails 1').fill('service@weber.example')
  await press(view, 'Save')
  await expect(view.getByText('Please select a plant')).toBeVisible()
  await view.getByRole('button', { name: /^C&I plants/ }).click()
  await view.getByText('Joinery Holm').click()
  await view.getByRole('button', { name: /^Confirm/ }).click()
  const alarms = view.getByRole('switch', { name: 'Failure alarm reminder' })
  await alarms.click()
  await press(view, 'Save')
  await expect(view.getByText('Please complete the notifications that are switched on')).toBeVisible()
  for (const [field, choice] of [
    [/^Daily limit/, '10 e-mails'],
    [/^Email frequency/, 'Every hour'],
  ] as const) {
    await view.getByRole('button', { name: field }).click()
    await view.getByText(choice).click()
    // last() picks the last match in document order, as a click fails when its locator matches
    // several buttons.
    await view
      .getByRole('button', { name: /^Confirm/ })
      .last()
      .click()
  }
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Save')
  await expect(view.getByText('The cloud refused to save this.')).toBeVisible()
  // The same call a second time ends the refusal, so the unchanged form can now be saved.
  await badDay(page, 'Nothing can be saved')
  await press(view, 'Save')
  await expect(view.getByText('Subscribed!')).toBeVisible()
  await view.getByRole('tab', { name: 'Res.' }).click()
  await expect(view.getByLabel('Receiving emails 1')).toHaveValue('')
  await openFirms()
  await expect(alarms).toBeChecked()
  await expect(view.getByRole('button', { name: /^Daily limit/ })).toContainText('10 e-mails')
  // The saved switch is on, so this click turns it off and leaves one unsaved change for the tabs
  // to ask about.
  await alarms.click()
  await view.getByRole('tab', { name: 'Res.' }).click()
  await expect(view.getByText('Do you want to save the changes?')).toBeVisible()
  await press(view, 'No')
  await expect(view.getByRole('tab', { name: 'Res.' })).toHaveAttribute('aria-selected', 'true')
  await openFirms()
  await alarms.click()
  await press(view, 'Back')
  await expect(view.getByText('Do you want to save the changes?')).toBeVisible()
})

test('what was saved and can’t be read again isn’t called a failure, and an empty answer no success', async ({
  page,
}) => {
  const view = await openPage(page, 'Email alert setting', 'Owner')
  const address = view.getByLabel('Receiving emails 1')
  await address.fill('anna@home.example')
  const save = /emailSubscription\/save/
  await answerWith(page, save, null)
  await press(view, 'Save')
  const failed = view.getByText('The request failed')
  await expect(failed).toBeVisible()
  // Without this, the next save would get the null answer as well.
  await page.unroute(save)

  await page.route(/emailSubscription\/info/, (route) => route.abort())
  await press(view, 'Save')
  await expect(view.getByText('Subscribed!')).toBeVisible()
  // waitFor rejects when the text stays away for 500 ms, which is what passes here. A check for
  // hidden text would already succeed before a late message shows up.
  await expect(failed.waitFor({ timeout: 500 })).rejects.toThrow()
  await expect(address).toHaveValue('anna@home.example')
})
