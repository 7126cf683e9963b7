/*
 * Checks the settings pages of chargers, both through the cloud and, after joinDirectly, on the
 * charger's own Wi-Fi. Pages are opened by their path with the numbers of the charger behind it,
 * and changes are judged by the request that goes out, by the message that follows and by what a
 * later visit reads. Several tests hold, drop or replace an answer to see what the page does
 * between a tap and its result. Such a trap has to be set before the tap that sends the request,
 * or the request slips through.
 */
import { expect, test, type Page } from '@playwright/test'
import { hold, joinDirectly, loseAnswer } from './phone.ts'

const about = 'sn=SQ0000041&wifiSn=WFYC00041&lang=en_US'
/**
 * An empty front leads to /old/index.html, which the tests use after joining the charger directly.
 * A goto that changes nothing but the part after # keeps the document loaded.
 */
const open = (page: Page, path: string, front = 'remoteSetting/') =>
  page.goto(`/old/${front}index.html#${path}?${about}`)
/**
 * Without exact, 'Mode' would also find 'Mode ECO', since a row carries its current value in its
 * name.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const saved = (page: Page) => expect(page.getByText('Saved', { exact: true })).toBeVisible()

async function unlock(page: Page, code: string) {
  await page.getByText('Advanced settings').click()
  await page.getByLabel('Access code').fill(code)
  await button(page, 'OK').click()
}

test('a home charger is set through the cloud behind a code, and found so on its own Wi-Fi', async ({ page }) => {
  const writes: unknown[] = []
  page.on('request', (request) => {
    if (!request.url().endsWith('/paramSet')) return
    // Data is JSON text inside the JSON body and has to be parsed a second time. deviceType stays
    // undefined where the body has none.
    const { Data, deviceType } = request.postDataJSON()
    writes.push([JSON.parse(Data), deviceType])
  })
  await open(page, '/ev-charge')
  await page.getByText('About the charger').click()
  await expect(page.getByText('V1.50')).toBeVisible()
  const choose = async (zone: RegExp) => {
    await page.getByRole('button', { name: /^Time zone/ }).click()
    await page.getByRole('radio', { name: zone }).click()
    await button(page, 'OK').click()
  }
  // The write for Dhaka is held while Kathmandu is chosen. Both must go out, 93 before 91, so that
  // the last choice is what the charger keeps.
  const first = hold(page, /paramSet/)
  await choose(/Dhaka/)
  const goOn = await first
  await choose(/Kathmandu/) // while the wrong one is still being saved
  await goOn()
  await saved(page)
  expect(writes).toEqual([93, 91].map((val) => [[{ reg: 17, val }], undefined]))
  await button(page, 'Back').click()
  // The phone's back key doesn't lead to the page before again.
  await expect.poll(() => page.evaluate(() => history.state.back)).toBeNull()

  await unlock(page, '1234')
  await expect(page.getByText('does not accept this code')).toBeVisible()
  await unlock(page, '2222')
  await button(page, 'Random delay').click()
  const delay = page.getByLabel(/^Delay/)
  // Waits until the present value has been read; an answer that came after the fill could replace
  // what was typed.
  await expect(delay).not.toHaveValue('')
  // One below the lower limit. 600, the limit itself, must be taken.
  await delay.fill('599')
  await button(page, 'Save').click()
  await expect(page.getByText('Range：600-1800')).toBeVisible()
  await delay.fill('600')
  await button(page, 'Save').click()
  await saved(page)
  // Both registers go out in a single write, and unlike the time zone above, this one names a
  // deviceType.
  expect(writes.at(-1)).toEqual([
    [
      { reg: 39, val: 600 },
      { reg: 38, val: 0 },
    ],
    '4',
  ])
  await page.getByText('Charging restrictions').click()
  await expect(page.getByText('may charge at any time')).toBeVisible()

  await joinDirectly(page, 'WFYC00041')
  await open(page, '/bdchargerg2home', '')
  await unlock(page, '2222')
  await button(page, 'Random delay').click()
  // The locator looks the field up anew at each use, so it also serves on this other page. The
  // value set through the cloud must be found on the charger itself.
  await expect(delay).toHaveValue('600')
})

test('options that are asked for while a charger is still being read open once that is done', async ({ page }) => {
  const reading = hold(page, /paramInit/)
  await open(page, '/chargerg2home-chargersetting')
  const goOn = await reading
  await button(page, 'Mode').click()
  await page.getByLabel('Mode').click()
  // The choices can't be shown before the charger has been read. The tap is remembered, and they
  // open after goOn without another one.
  await expect(page.locator('.coming')).toBeVisible()
  await goOn()
  await page.getByRole('radio', { name: 'ECO', exact: true }).click()
  const write = page.waitForRequest(/paramSet/)
  await button(page, 'OK').click()
  expect((await write).postDataJSON()).toMatchObject({ Data: '[{"reg":2,"val":2}]', deviceType: '4' })
  await saved(page)
  await expect(button(page, 'Mode ECO')).toBeVisible()
})

test('the settings of a charger follow what the cloud tells of it', async ({ page }) => {
  // The route turns this object into JSON at each request, so changing a field here changes the
  // next answer.
  const told = { cpState: 1, pileType: 1, iChargerVer: 1 }
  await page.route('**/getFlowChartData', (route) => route.fulfill({ json: told }))
  await open(page, '/ev-charge')
  const advanced = page.getByRole('button', { name: /^Advanced settings/ })
  await expect(advanced).toContainText('Not while a car is plugged in')
  await expect(advanced).toBeDisabled()

  told.cpState = 2
  const reading = hold(page, /paramInit/)
  await open(page, '/chargerg2home-advancedsetting')
  const goOn = await reading
  await button(page, 'Use').click()
  // Once the section is open, two buttons are named 'Use': the section and the row in it. This tap
  // asks for the choices too early.
  await button(page, 'Use').nth(1).click() // before the charger has told that it is charging
  await goOn()
  await expect(page.getByText('The charger is charging')).toBeVisible()
  const name = page.getByRole('switch', { name: 'Show the Wi-Fi name' })
  await expect(name).toBeChecked()
  // Once the answer says that the car is charging, the early tap must not open a dialog any more,
  // and the switch shows its state without taking taps.
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(name).toHaveCSS('pointer-events', 'none')

  // cpState is still 2, yet with this pileType both paths lead to /EvTwo, where the advanced
  // settings stay open to the user.
  told.pileType = 5
  for (const path of ['/ev-charge', '/chargerg2home-information']) {
    await open(page, path)
    await expect(page).toHaveURL(/#\/EvTwo$/)
    await expect(advanced).toBeEnabled()
  }
  await joinDirectly(page, 'WFXC00041')
  await open(page, '/bdchargerg2home', '')
  await expect(page).toHaveURL(/#\/settingTwoLocal$/)
})

test('all settings of a home charger stand on one page, each of them once', async ({ page }) => {
  const told = { pileType: 1, iChargerVer: 1 }
  const commands: string[] = []
  await page.route('**/getFlowChartData', (route) => route.fulfill({ json: told }))
  page.on('request', (request) => request.url().endsWith('commandByType') && commands.push(request.url()))
  await open(page, '/chargerg2home-allsettings')
  const name = page.getByRole('switch', { name: 'Show the Wi-Fi name' })
  await expect(name).toBeChecked()
  await expect(page.getByText('V1.50')).toBeVisible()
  const titles = await page.getByRole('heading', { level: 2 }).allTextContents()
  // Without this, an empty list would pass the comparison below, which finds titles that occur
  // twice.
  expect(titles.length).toBeGreaterThan(10)
  expect(titles).toEqual([...new Set(titles)])
  await button(page, 'Measured at the grid by').click()
  await page.getByRole('button', { name: 'Measured at the grid by CT' }).click()
  await page.getByRole('radio', { name: 'Inverter' }).click()
  await button(page, 'OK').click()
  // This row belongs to the inverter as the meter, so it must appear once that is chosen.
  await expect(button(page, 'Modbus')).toBeVisible()

  told.iChargerVer = 0
  // Emptied in place, because the listener above goes on pushing into this same array.
  commands.length = 0
  await page.reload()
  await expect(page.getByText('V1.50')).toBeVisible()
  await expect(button(page, 'Parallel operation')).toBeVisible()
  // The two checks before have shown that the page is drawn, so hidden means left out here. With
  // iChargerVer 0 no commandByType may be sent either.
  await expect(name).toBeHidden()
  expect(commands).toEqual([])
})

test('a charger that works for an operator is set beside him, and comes back home from there', async ({ page }) => {
  await open(page, '/chargerg2home-advancedsetting')
  const name = page.getByRole('switch', { name: 'Show the Wi-Fi name' })
  await expect(name).toBeChecked()
  await loseAnswer(page, /commandByType/)
  await name.click()
  // Nobody knows whether the dongle has taken it, until it says so.
  await saved(page)
  // The switch began as on and has been turned off. Now it is turned on, with the request held,
  // and off again meanwhile; the last tap must win.
  const command = hold(page, /commandByType/)
  await name.click()
  const tell = await command
  await name.click() // while it is still being turned on
  await tell()
  await saved(page)
  await expect(name).not.toBeChecked()

  // Several forms on the page have a Save button, so the form is found by the field in it.
  const row = (label: string) => page.locator('form').filter({ has: page.getByLabel(label) })
  async function use(purpose: string) {
    await button(page, 'Use').click()
    // The dot demands something after 'Use ', which picks the row with its current value and not
    // the section named just 'Use'.
    await page.getByRole('button', { name: /^Use ./ }).click()
    await page.getByRole('radio', { name: purpose }).click()
    await button(page, 'OK').click()
  }
  await use('OCPP')
  await expect(page).toHaveURL(/chargerg2ocpp/)
  const server = page.getByLabel('Server of the operator')
  await server.fill('wss://other.example')
  const write = hold(page, /setModule/)
  await row('Server of the operator').getByRole('button', { name: 'Save' }).click()
  const goOn = await write
  // The message about the use doesn't stay for this.
  expect(await page.getByText('Saved', { exact: true }).count()).toBe(0)
  await goOn()
  await saved(page)
  await page.reload()
  await expect(server).toHaveValue('wss://other.example')
  const id = page.getByLabel('Charger ID there')
  await expect(id).toHaveValue('EV-0041')
  await id.fill('')
  // The form of the server can't be saved while the charger's ID is empty.
  await expect(row('Server of the operator').getByRole('button', { name: 'Save' })).toBeDisabled()
  await use('At home')
  await saved(page)
  await open(page, '/chargerg2home-chargersetting')
  await expect(button(page, 'Mode')).toBeVisible()
  // Back at home, the page must stay and not lead to the operator's settings again.
  await expect(page).toHaveURL(/chargersetting/)
})

test('a time without charging is set through the cloud', async ({ page }) => {
  // The first answer is cut off.
  const answer = { success: true, result: Array.from({ length: 48 }, () => 0) }
  // times: 1 spoils just the first read; the tap on the message reads again and gets a whole
  // answer.
  await page.route(/paramInit/, (route) => route.fulfill({ json: answer }), { times: 1 })
  await page.goto('/old/remoteSetting/index.html#/EvTwoRestrict?sn=XC0000041&wifiSn=WFXC00041&lang=en_US')
  await button(page, 'The device did not answer').click()
  await button(page, 'Add').click()
  for (const [field, hour] of Object.entries({ Start: '00', End: '02' })) {
    await page.getByRole('button', { name: field }).click()
    await page.locator('.van-picker-column').first().getByText(hour).dispatchEvent('click')
    await button(page, 'OK').click()
  }
  // What was typed outlives a write that is lost.
  await page.route(/paramSet/, (route) => route.abort(), { times: 1 })
  await button(page, 'Save').click()
  await expect(page.getByText('Not saved. Please try again')).toBeVisible()
  // The second Save sends the same times without anything being chosen again.
  const write = page.waitForRequest(/paramSet/)
  await button(page, 'Save').click()
  const { Data, deviceType } = (await write).postDataJSON()
  expect([JSON.parse(Data), deviceType]).toEqual([
    [256, 0, 0, 512].map((val, word) => ({ reg: 97 + word, val })),
    undefined,
  ])
  await expect(page.getByText('00:00 – 02:00')).toBeVisible()
})
