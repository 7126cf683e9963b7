/*
 * Plays a person who stands before a charger, joins its Wi-Fi and starts, stops, plans and limits
 * the charging. Each test calls onSite, connect and agree in this order before it touches a
 * control, and then works on the view that onSite gave back, while requests, held answers and bad
 * days are arranged on the page. Results are judged by the registers that go out and by what the
 * view shows afterwards. Writes made behind the view's back show what it does with values that are
 * no longer true.
 */
import { expect, test, type Page } from '@playwright/test'
import { agree, atLast, badDay, connect, desk, growOld, hold, onSite, press, worldOf } from './phone.ts'

test.use(desk)

/** Another phone writes to the device whose Wi-Fi this one has joined. */
async function fromElsewhere(page: Page, pwd: string, words: Record<number, number>) {
  // { 81: 8 } becomes [{ reg: 81, val: '8' }]. Values travel as text, as in the writes that the
  // view itself sends.
  const Data = Object.entries(words).map(([reg, val]) => ({ reg, val: String(val) }))
  const data = `optType=setReg&pwd=${pwd}&data=${JSON.stringify({ Data })}`
  // Requests made through page.request don't raise the page's request event, so these writes don't
  // turn up among those that a test collects.
  await page.request.post(`/device/${await worldOf(page)}/plain`, { data })
}

test('whoever stands before a charger starts it, plans its nights and stops it', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WFXC00041')
  await agree(page)
  const written: object[] = []
  page.on('request', (request) => {
    // A request without data= gives no match; the empty array then leaves registers undefined
    // instead of failing.
    const [, registers] = /data=(.*?)(&|$)/.exec(request.postData() ?? '') ?? []
    if (registers) written.push(JSON.parse(registers).Data)
  })
  await expect(view.getByText('Car plugged in')).toBeVisible()
  await view.getByRole('radio', { name: 'FAST' }).click()
  await expect(view.getByText('Charging', { exact: true })).toBeVisible(atLast)
  expect(written.pop()).toEqual([{ reg: 52, val: '1' }])

  const entry = view.locator('.row-popup')
  const add = async () => {
    await press(view, 'Add')
    for (const [field, hour] of Object.entries({ Start: '22', End: '06' })) {
      // Checked at the start of both rounds: with no time chosen, and with Start alone.
      await expect(entry.getByRole('button', { name: 'Save' })).toBeDisabled()
      await entry.getByRole('button', { name: field }).click()
      // The hour may lie outside the visible part of the column, where an ordinary click would
      // have to reach it first; a dispatched event needs no position.
      await view.locator('.van-picker-column').first().getByText(hour).dispatchEvent('click')
      await press(view, 'OK')
    }
    await entry.getByRole('button', { name: 'Mo', exact: true }).click()
    await entry.getByRole('button', { name: 'Save' }).click()
  }
  await press(view, 'Charging plan')
  await add()
  await expect(view.getByText('22:00 – 06:00')).toBeVisible()
  // The hour stands in the high byte: 22 × 256 = 5632 and 6 × 256 = 1536. Bit 0 of register 82 is
  // Monday.
  expect(written.pop()).toEqual([
    { reg: 79, val: '5632' },
    { reg: 80, val: '1536' },
    { reg: 81, val: '6' },
    { reg: 82, val: '1' },
  ])
  // The same period on the same day again, so it must collide with the first one.
  await add()
  await expect(view.getByText('The time periods overlap')).toBeVisible()
  await press(view, 'Cancel')
  await view.getByRole('switch').click()
  await expect(view.getByRole('switch')).toBeChecked()
  // Turning the entry on adds 256 to the day: 256 + 1 = 257. Polling looks at the last write
  // without taking it off the list.
  await expect.poll(() => written.at(-1)).toEqual([{ reg: 82, val: '257' }])

  // Another phone changes the entry while it is open here.
  await view.getByText('22:00 – 06:00').click()
  await fromElsewhere(page, 'WFXC00041', { 81: 8 })
  await growOld(view)
  // The entry was opened with 6 A and the charger now has 8 A, so saving must fail and the list
  // must show the other phone's value.
  await entry.getByRole('button', { name: 'Save' }).click()
  await expect(view.getByText('Not saved. Please try again')).toBeVisible()
  await expect(entry).toBeHidden()
  await expect(view.getByText('Charging current 8 A')).toBeVisible()

  // It deletes the entry. The list, which is read once more after each change, may tell so before the tap.
  await fromElsewhere(page, 'WFXC00041', { 79: 0, 80: 0, 81: 0, 82: 0 })
  const none = view.getByText('Nothing here yet')
  await view.getByRole('switch').or(none).click()
  await expect(none).toBeVisible()

  await badDay(page, 'Nothing can be saved')
  await view.getByRole('radio', { name: 'STOP' }).click()
  await expect(view.getByText('Not saved. Please try again')).toBeVisible()
  await expect(view.getByRole('radio', { name: 'FAST' })).toBeChecked()
  // The second call with the same name ends what the first one began, so these calls come in
  // pairs.
  await badDay(page, 'Nothing can be saved')
  await view.getByRole('radio', { name: 'STOP' }).click()
  await expect(view.getByText('Car plugged in')).toBeVisible(atLast)

  await view.getByRole('link', { name: 'Dongle' }).click()
  await expect(view.getByText('89490200001234567890')).toBeVisible()
})

test('no charger takes more current than it is rated at, through the cloud either', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WFYC00041')
  await agree(page)
  await press(view, 'Maximum current')
  const most = view.getByLabel('Maximum current')
  // One above the limit of 16.
  await most.fill('17')
  await press(view, 'Save')
  await expect(view.getByText('Range：6 ~ 16')).toBeVisible()
  await most.fill('15')
  await press(view, 'Maximum current')
  await expect(view.getByText('Not saved')).toBeVisible()
  await press(view, 'Maximum current')
  await expect(most).toHaveValue('15')
  const write = page.waitForRequest(/paramSet/)
  await press(view, 'Save')
  await write
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()

  // Installers come here without an account, too.
  await view.locator('html').evaluate(() => localStorage.removeItem('tokenId'))
  await view.getByRole('link', { name: 'Data' }).click()
  await view.getByRole('link', { name: 'Home' }).click()
  // This comes first because the check for a hidden button would also pass on a page that isn't
  // drawn yet.
  await expect(view.getByRole('button', { name: 'Charging times' })).toBeVisible()
  await expect(view.getByRole('button', { name: 'Maximum current' })).toBeHidden()
})

test('a home charger that is used elsewhere is started and stopped', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WFYC00041')
  await agree(page)
  await expect(view.getByRole('radio', { name: 'GREEN' })).toBeChecked()
  await fromElsewhere(page, 'WFYC00041', { 28: 2 })
  await view.getByRole('link', { name: 'Data' }).click()
  await view.getByRole('link', { name: 'Home' }).click()
  await view.getByRole('radio', { name: 'START' }).click()
  await expect(view.getByText('Saved', { exact: true })).toBeVisible()
  await expect(view.getByRole('radio', { name: 'START' })).toBeChecked()

  await badDay(page, 'Device offline')
  await view.getByRole('radio', { name: 'STOP' }).click()
  const silent = view.getByRole('button', { name: 'The device did not answer' })
  await expect(silent).toBeVisible()
  await badDay(page, 'Device offline')
  // Nothing is tapped here: the view has to recover by itself, and START still holds because STOP
  // didn't arrive.
  await expect(silent).toBeHidden()
  await expect(view.getByRole('radio', { name: 'START' })).toBeChecked()
})

test('a charger is left once it has what was chosen last', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WFXC00041')
  await agree(page)
  const mode = (name: string) => view.getByRole('radio', { name })
  await expect(mode('GREEN')).toBeChecked()
  const release = hold(page, /\/device\//)
  await mode('ECO').click()
  const goOn = await release
  await mode('FAST').click()
  // ECO is still on its way and FAST is waiting behind it, so leaving now must not drop FAST.
  await page.getByTitle('Back', { exact: true }).click()
  await goOn()
  await press(view, 'Got it')
  await connect(view, 'WFXC00041')
  await agree(page, ['Join'])
  await expect(mode('FAST')).toBeChecked()
})
