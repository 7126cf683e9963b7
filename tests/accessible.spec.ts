/*
 * Runs axe-core inside pages of the app and expects an empty list of violations, before each
 * button of a row is pressed and again after the last one. Each row of the table becomes one test:
 * a page title, then its buttons in the order they are pressed. The keyboard is tried on the way:
 * Enter opens, Escape closes, and the focus must come back to the button that opened the popup.
 */
import axe from 'axe-core'
import { expect, test, type Locator } from '@playwright/test'
import { desk, openPage } from './phone.ts'

test.use(desk)

/** What shuts out people who see badly, or who use a screen reader. The wheels are the control kit's own. */
async function barriers(page: Locator) {
  // Evaluating the library's text defines a global axe in the document of this element. The next
  // call runs there too and depends on it.
  await page.evaluate(axe.source)
  return page.evaluate(async () => {
    const { violations } = await (globalThis as unknown as { axe: typeof axe }).axe.run(
      { include: document, exclude: '.van-picker-column' },
      { runOnly: ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa'] },
    )
    // One line for each element at fault, so a failed test shows the rule together with the HTML.
    return violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html}`))
  })
}

// The last button opens a popup.
for (const [title, ...buttons] of [
  ['Alarm list', 'Explanation'],
  ['Bi detail', 'Select data'],
  ['Charge cards', 'Add'],
  ['Dorvi Hybrid G5, User settings', /^Date and time/, /^Date and time 20/],
  ['Monthly report', /^January/],
] as const)
  test(`"${title}" and what opens there can be used by keyboard, and read out`, async ({ page }) => {
    const view = await openPage(page, title)
    const html = view.locator('html')
    for (const name of buttons) {
      const button = view.getByRole('button', { name }).last()
      await expect(button).toBeEnabled()
      expect(await barriers(html)).toEqual([])
      await button.press('Enter')
    }
    await expect(view.locator('[role=dialog]:focus-within')).toBeVisible()
    expect(await barriers(html)).toEqual([])
    await page.keyboard.press('Escape')
    await expect(view.getByRole('button', { name: buttons.at(-1) }).last()).toBeFocused()
  })
