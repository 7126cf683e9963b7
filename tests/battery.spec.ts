/*
 * Checks what the battery pages show for single packs, for a system with faults, and for a chart
 * whose frame changes its width. openPage gives each test a view into the iframe that holds the
 * page, while page itself reaches what lies around it, such as the Back button. In the second test
 * the answers are rewritten before the page opens, so that its first reading already meets them.
 */
import { expect, test } from '@playwright/test'
import { changeAnswer, desk, openPage, press, readCalls } from './phone.ts'

test.use(desk)

test('the colder pack of a battery stands out, and can be given a name', async ({ page }) => {
  const view = await openPage(page, 'Bat view detail')
  await expect(view.getByRole('button', { name: /Too cold/ })).toHaveCount(1)
  await view.getByRole('button', { name: /^Pack 3.*Too cold/ }).click()
  const row = (name: string) => view.locator('.pair:visible', { hasText: name }).locator('.figure')
  // 4.0 to 7.9 passes here, and 10.0 to 29.9 for Pack 1 below, so figures of the wrong pack cannot
  // pass.
  await expect(row('Highest cell temperature')).toHaveText(/^[4-7]\.\d$/)

  await view.getByRole('button', { name: 'Pack 3' }).click()
  await expect(view.getByText('Versions')).toBeVisible()
  await view.getByRole('button', { name: 'Pack 3' }).click()
  await view.getByRole('textbox').fill('By the door')
  await press(view, 'Save')
  await expect(view.getByRole('heading', { name: 'By the door' })).toBeVisible()
  await page.getByTitle('Back').click()
  await page.getByTitle('Back').click()
  await expect(view.getByRole('button', { name: /^By the door.*Too cold/ })).toBeVisible()

  await view.getByRole('button', { name: /^Pack 1/ }).click()
  await expect(view.getByRole('heading', { name: 'Pack 1' })).toBeVisible()
  await expect(row('Highest cell temperature')).toHaveText(/^[12]\d\.\d$/)
})

test('a battery system tells its faults by the list for systems, and keeps what a reply leaves out', async ({
  page,
}) => {
  await readCalls(page)
  let replies = 0
  await changeAnswer(page, /batterySysInfo$/, (result) => {
    const faultCode = Array.from({ length: 45 }, (_, place) => Number([8, 33, 40].includes(place)))
    // replies++ is 0 for the first answer alone, which brings soc 61.5. Later ones bring null for
    // it and a new remainPower.
    const changing = replies++ ? { soc: null, remainPower: 12.5 } : { soc: 61.5 }
    return { ...result, alarmStatus: 3, alarmType: 'Relay', faultCode, ...changing }
  })
  const view = await openPage(page, 'Bat view detail')
  await view.getByRole('button', { name: 'Battery serial number' }).click()
  await view.getByRole('button', { name: /Alarm status.*Relay/ }).click()
  await expect(view.getByText('Main positive relay sticking, System fault')).toBeVisible()
  await press(view, 'Confirm')
  await view.locator('html').evaluate(() => dispatchEvent(new Event('online'))) // it asks anew
  // This figure is put in from the second answer on, so waiting for it first proves that the 61.5%
  // has outlived a null.
  await expect(view.getByText('12.5kWh')).toBeVisible()
  await expect(view.getByText('61.5%')).toBeVisible()
})

test('a chart is as wide as its card, also after the phone was on its side', async ({ page }) => {
  const view = await openPage(page, 'Site battery')
  const phone = page.locator('iframe').last()
  // Gives false until canvas and card are equally wide, then the width of the frame. False fits
  // none of the polls below, so they go on until the chart has followed.
  const fits = () =>
    view.locator('canvas').evaluate((chart) => chart.clientWidth === chart.closest('.plot')!.clientWidth && innerWidth)
  await expect.poll(fits).toBeLessThan(500)
  await phone.evaluate((frame) => (frame.style.width = '844px'))
  await expect.poll(fits).toBe(844)
  await phone.evaluate((frame) => (frame.style.width = '390px'))
  await expect.poll(fits).toBe(390)
})
