/*
 * Drives the pages of adapter boxes and their loads, and compares the registers that are sent with
 * what was chosen on the screen. Several tests bend the traffic on purpose: answers are changed,
 * lost or held, or the page is told that it is online again while a request is under way. They
 * check that nothing is sent twice, that a lost answer doesn't hide what was done, and that
 * unsaved or foreign changes are told. Listeners are set on the page, so they go on counting when
 * another page of the app is opened.
 */
import { expect, test } from '@playwright/test'
import { changeAnswer, desk, growOld, hold, loseAnswer, openPage, press, pullDown, readCalls } from './phone.ts'

test.use(desk)

test('an owner looks after what hangs on an adapter box', async ({ page }) => {
  await readCalls(page)
  const view = await openPage(page, 'Adapter box g3 detail', 'Owner')
  await view.getByRole('button', { name: 'EV charger' }).click()
  await expect(view.getByRole('radio', { name: 'GREEN' })).toBeChecked()
  await press(view, 'Back')

  // The wait starts when this is called, so it has to be called before the click that removes
  // something. It gives the bare values of regData in their order.
  const removed = async () =>
    (await page.waitForRequest(/delBoxDetail/)).postDataJSON().regData.map((entry: { value: unknown }) => entry.value)
  const heatPump = removed()
  await view.getByRole('button', { name: 'Delete' }).first().click()
  await press(view, 'Confirm')
  // The comparison is strict about types: '3' and '1' are strings, the 1 between them is a number.
  // The charger below gives '3', 3, '2'.
  expect(await heatPump).toEqual(['3', 1, '1'])
  await expect(view.getByText('ID: WFYD0004101')).toBeHidden()

  await press(view, 'Remote settings')
  await press(view, 'Power consumption response')
  const written = page.waitForRequest(/regSetting/)
  await press(view, 'Power consumption response ON')
  await view.getByRole('radio', { name: 'OFF' }).click()
  await press(view, 'Confirm')
  expect((await written).postDataJSON().regData).toEqual([{ reg: 3, val: 0 }])
  await press(view, 'Factory reset')
  const reset = page.waitForRequest(/boxRestByWifiSnG3/)
  await press(view, 'Start')
  await press(view, 'Confirm')
  // The reset sends its number under the key value, while the switch above used val.
  expect((await reset).postDataJSON().regData).toEqual([{ reg: 17, value: 1023 }])
  await press(view, 'Back')

  await view.getByRole('button', { name: 'EV charger' }).click()
  await view.locator('.device-head').click()
  await expect(view.getByText('Charge 7')).toBeVisible()
  const charger = removed()
  await press(view, 'Remove device')
  await press(view, 'Confirm')
  expect(await charger).toEqual(['3', 3, '2'])
  await expect(view.getByText('No devices yet')).toBeVisible()

  await view.locator('.device-head').click()
  await expect(view.getByText('Adapter Box G3')).toBeVisible()
  const gone = page.waitForRequest(/delAdapterBox/)
  await press(view, 'Remove device')
  await press(view, 'Confirm')
  expect((await gone).postDataJSON()).toEqual({ wifiSn: 'WFYD00041' })
})

test('a charger of another plant stays on the box until somebody has read why it must go', async ({ page }) => {
  await readCalls(page)
  // The flag is worked out anew for each answer: true while the list has more than one entry,
  // false once the charger is gone. A constant true would still report different plants after the
  // removal.
  await changeAnswer(page, /queryBoxList/, (result) => {
    const chargeSiteIdWithBoxNotEqualFlag = result.boxDetailInfoList.length > 1
    return { ...result, chargeSiteIdWithBoxNotEqualFlag }
  })
  const removed: string[] = []
  page.on('request', (request) => request.url().includes('delBoxDetail') && removed.push(request.url()))
  const view = await openPage(page, 'Adapter box g3 detail', 'Owner')
  await expect(view.getByText('belong to different plants')).toBeVisible()
  // The list is read a second time while the message is open, and that answer carries the flag
  // too. The message must still be there to be confirmed, and the removal must go out only once.
  const again = page.waitForResponse(/queryBoxList/)
  await view.locator('html').evaluate(() => dispatchEvent(new Event('online')))
  await again
  await view.getByRole('dialog').getByRole('button').click()
  await expect(view.getByText('SN: XC0000041')).toBeHidden()
  expect(removed).toHaveLength(1)

  await press(view, 'Back')
  await expect(page.getByText('closePage type:1')).toBeVisible()
})

test('what a box did shows, also when its answer got lost', async ({ page }) => {
  await readCalls(page)
  // For the deletion and for the reset the page gets no answer, so it has to find out in another
  // way that the box did as it was told.
  await loseAnswer(page, /delBoxDetail/)
  await loseAnswer(page, /boxRestByWifiSnG3/)
  const view = await openPage(page, 'Adapter box g3 detail', 'Owner')
  await view.getByRole('button', { name: 'Delete' }).first().click()
  await press(view, 'Confirm')
  await expect(view.getByText('ID: WFYD0004101')).toBeHidden()

  await press(view, 'Remote settings')
  await press(view, 'Dynamic load balancing')
  const limit = view.getByRole('textbox', { name: 'Main breaker limit' })
  await expect(limit).toHaveValue('63')
  await press(view, 'Factory reset')
  // Set only after 63 has been read and before the reset starts, so 16 can come only from a read
  // after it. Answers without content pass unchanged.
  await changeAnswer(page, /queryContent/, (result) => {
    if (result?.content) result.content[1] = 16
    return result
  })
  await press(view, 'Start')
  await press(view, 'Confirm')
  await expect(limit).toHaveValue('16')
})

test('the first load of a box is added once, although the page asks again meanwhile', async ({ page }) => {
  await readCalls(page)
  let added = 0
  page.on('request', (request) => void (added += Number(request.url().includes('addDefaultBox'))))
  // The first request is kept back for two seconds, so the online event below falls into the time
  // when the page doesn't know yet whether the load was added.
  await page.route(/addDefaultBox/, (route) => void setTimeout(() => route.continue(), 2000))
  // The page adds the load by itself while it opens, so the wait must begin before openPage.
  const begun = page.waitForRequest(/addDefaultBox/)
  const view = await openPage(page, 'Adapter box detail', 'Owner')
  await begun
  await view.locator('html').evaluate(() => dispatchEvent(new Event('online')))
  await expect(view.getByText('ID: WFYD0004101')).toBeVisible()
  expect(added).toBe(1)
})

test('a box of the second generation is switched, and its load runs in steps', async ({ page }) => {
  // Holds what was written, in order. A body with regData becomes an object of register to value,
  // so [{ reg: 7, val: 0 }] is kept as { 7: 0 }; another body is kept with its fields as they are.
  const told: Record<string, number>[] = []
  page.on('request', (request) => {
    if (!/regSetting|addDefaultBox/.test(request.url())) return
    const { regData, ...fields } = request.postDataJSON()
    told.push(regData ? Object.fromEntries(regData.map(({ reg, val }: never) => [reg, val])) : fields)
  })
  await readCalls(page)
  let reads = 0
  page.on('request', (request) => void (reads += Number(request.url().includes('paramInit'))))
  let view = await openPage(page, 'Adapter box detail', 'Owner')
  await expect(view.getByText('ID: WFYD0004101')).toBeVisible()
  // Opening the page, with the load being added, may cost one read of the parameters and no more.
  expect(reads).toBe(1)
  expect(told).toEqual([{ wifiSn: 'WFYD00041', communicationMode: 2, loadRatedPower: 3000 }])
  await view.getByRole('radio', { name: 'Manual mode' }).click()
  await press(view, 'Confirm')
  await expect(view.getByText('Saved')).toBeVisible()
  await expect(view.getByRole('radio', { name: 'Manual mode' })).toBeChecked()
  expect(told[1]).toEqual({ 7: 0 })

  view = await openPage(page, 'Adapter box load mode')
  await press(view, 'Smart mode')
  await view.getByRole('textbox', { name: 'Battery SOC above' }).fill('10')
  await press(view, 'Save')
  await expect(view.getByText('must be higher than')).toBeVisible()
  // Still the two writes from before, so the refused battery level was not sent.
  expect(told).toHaveLength(2)

  view = await openPage(page, 'Adapter box g3 load mode')
  const last = view.getByRole('listitem').last()
  const quick = view.getByRole('button', { name: 'Quick mode setting' })
  await expect(last.getByRole('textbox')).toHaveValue('100')
  await last.getByRole('button', { name: 'D4' }).click()
  await expect(quick).toContainText('Step 3') // the choice stays with its step
  await last.getByRole('button', { name: 'Delete' }).click()
  await press(view, 'Save')
  await expect(view.getByText('Please complete the step settings')).toBeVisible() // the quick mode had the step that is gone
  await press(view, 'Add')
  await last.getByRole('button', { name: 'D2' }).click()
  // The step below has 60, so this one must start at 61: 60 just misses the range, and 9,5 lies
  // far under it. Emptying the field hides the message, so each value has to bring it up anew.
  for (const rate of ['9,5', '60']) {
    await last.getByRole('textbox').fill(rate)
    await expect(view.getByText('Value range 61-100')).toBeVisible()
    await last.getByRole('textbox').fill('')
    await expect(view.getByText('Value range 61-100')).toBeHidden()
  }
  await last.getByRole('textbox').fill('95')
  await press(view, 'Save')
  await expect(view.getByText('Step 3 has the same dry contacts')).toBeVisible()
  expect(told).toHaveLength(2)
  // D2 was chosen above, and a second click lets go of it. With D1 and D3 instead, the contacts no
  // longer equal those of another step.
  await last.getByRole('button', { name: 'D2' }).click()
  await last.getByRole('button', { name: 'D1' }).click()
  await last.getByRole('button', { name: 'D3' }).click()
  await press(view, 'Save')
  await expect(view.getByText('Saved')).toBeVisible()
  // Registers 52 to 67 are all written: four carry the rates 0, 30, 60 and 95, the other twelve
  // 255. Leaving the twelve out would keep whatever they held before.
  const unused = [55, 56, 58, 59, 60, 61, 62, 63, 64, 65, 66, 67].map((reg) => [reg, 255])
  const steps = { 52: 0, 53: 30, 54: 60, 57: 95, ...Object.fromEntries(unused) }
  expect(told[2]).toEqual({ 17: 2, 18: 1, 19: 1, 29: 0, 31: 5, ...steps })
})

test('pulled down, the page of a load asks its box how it runs', async ({ page }) => {
  await readCalls(page)
  const view = await openPage(page, 'Adapter box heat pump detail', 'Owner')
  await expect(view.getByText('Smart mode')).toBeVisible()
  // Changed only after Smart mode has been shown, so Manual mode can appear only if pulling down
  // reads the box again.
  await changeAnswer(page, /queryContent/, (result) => {
    if (result?.content) result.content[6] = 0
    return result
  })
  await pullDown(view.getByText('Operating status'))
  await expect(view.getByText('Manual mode')).toBeVisible()
})

test('who leaves the steps of a load, or pulls them down, hears whether they are saved', async ({ page }) => {
  const view = await openPage(page, 'Adapter box g3 heat pump detail', 'Owner')
  const rate = view.getByRole('listitem').last().getByRole('textbox')
  const message = view.getByText('Step settings: not saved')
  await press(view, 'Mode')
  await rate.fill('95')
  await pullDown(view.getByText('Quick mode setting'))
  await expect(message).toBeVisible()
  await expect(rate).not.toHaveValue('95')
  // The message has to be gone before it is provoked once more, or the next check would be met by
  // the old one.
  await expect(message).toBeHidden()
  // count looks once and doesn't wait. A pull that dropped typed values must not have been
  // reported as a plain refresh.
  expect(await view.getByText('Refreshed').count()).toBe(0)
  await rate.fill('95')
  await press(view, 'Back')
  await expect(message).toBeVisible()
  await expect(message).toBeHidden()

  // Needs the page that has the Mode button. It returns the promise from hold, which await unwraps
  // as well, so the caller gets the function that lets the held write go on.
  const save = async (percent: string) => {
    await press(view, 'Mode')
    await rate.fill(percent)
    const slow = hold(page, /regSetting/)
    await press(view, 'Save')
    return slow
  }
  let proceed = await save('90')
  await press(view, 'Back')
  await expect(view.getByRole('button', { name: 'Timer' })).toBeVisible()
  // With the usual timeout this would wait for a message shown by mistake to fade, and then pass.
  // One millisecond means that it must not be there now.
  await expect(message).toBeHidden({ timeout: 1 })
  await proceed()
  await expect(view.getByText('Saved')).toBeVisible()

  proceed = await save('80')
  const quick = view.getByRole('button', { name: 'Quick mode setting' })
  // This choice is made while the write of 80 is still held, so it isn't part of it. It must
  // survive the end of that save, and leaving must then report it as not saved.
  await quick.click()
  await view.getByRole('radio', { name: 'Step 1' }).click()
  await press(view, 'Confirm')
  await proceed()
  await expect(view.getByText('Saved')).toBeVisible()
  await expect(quick).toContainText('Step 1')
  await press(view, 'Back')
  await expect(message).toBeVisible()
})

test('steps that another phone has changed are not overwritten', async ({ page }) => {
  await readCalls(page)
  // Stands for what the box holds. The changed answer looks it up at each read, so a new number is
  // seen from the next read on.
  let percent = 100
  await changeAnswer(page, /queryContent/, (result) => {
    if (result?.content?.length) result.content[9] = percent
    return result
  })
  const view = await openPage(page, 'Adapter box g3 load mode')
  const rate = view.getByRole('listitem').last().getByRole('textbox')
  const another = (next: number) => {
    percent = next
    return growOld(view)
  }
  await expect(rate).toHaveValue('100')
  await another(77)
  await view.getByRole('button', { name: 'Quick mode setting' }).click()
  await view.getByRole('radio', { name: 'Step 1' }).click()
  await press(view, 'Confirm')
  const sent = page.waitForRequest(/regSetting/)
  await press(view, 'Save')
  // Only the quick mode was changed here. The rate that this page showed was 100, but the write
  // has to carry the 77 of the other phone.
  expect((await sent).postDataJSON().regData).toContainEqual({ reg: 57, val: 77 })
  await expect(view.getByText('Saved')).toBeVisible()

  // Now both sides change the same rate, 90 here and 88 there. The save is refused, and the field
  // takes over 88.
  await rate.fill('90')
  await another(88)
  await press(view, 'Save')
  await expect(view.getByText('Not saved')).toBeVisible()
  await expect(rate).toHaveValue('88')
})
