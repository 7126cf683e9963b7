/*
 * Tests the simulated phone itself: its stack of pages, its Back key, its clock, and the bridge
 * over which pages and phone exchange messages. Most tests open a blank page and play its part,
 * sending messages with `tell`, or with `ask` where the phone has something to push back. They
 * work on a `Frame` and not on a locator, because scripts have to run inside one particular page
 * even after others have been opened over it.
 */
import { expect, test, type Frame, type Page } from '@playwright/test'
import { desk, openPage, press } from './phone.ts'

test.use(desk)

/**
 * Gives the frame of the blank page once its content is there, with nothing else on the stack.
 */
async function openBlank(page: Page): Promise<Frame> {
  const view = await openPage(page, 'Blank')
  await view.getByRole('main').waitFor() // an address that is typed before that is lost
  return topView(page, 1)
}

/**
 * Waits for the number of frames first: while a page is still opening or closing, the last frame
 * would be the wrong one. The frame returned stays tied to its page, whatever is opened on top
 * later.
 */
async function topView(page: Page, count: number) {
  const views = page.locator('iframe')
  await expect(views).toHaveCount(count)
  const frame = await (await views.last().elementHandle())!.contentFrame()
  await frame!.waitForLoadState()
  return frame!
}

/**
 * Sends a message as a page on Android does, as JSON text. The text is passed in as an argument,
 * since the function runs in the browser and cannot see variables of the test.
 */
const tell = (view: Frame, event: string, data: object = {}) =>
  view.evaluate((text) => {
    const { nativeJSObject } = window as unknown as { nativeJSObject: { postMessage(text: string): void } }
    nativeJSObject.postMessage(text)
  }, JSON.stringify({ event, data }))

/** Tells the phone something and gives what it pushes back. */
async function ask(view: Frame, event: string, data?: object) {
  // The callback is in place before the message goes out, so a quick answer is not missed. The
  // promise is wrapped in an object on purpose: a bare one would be awaited right here, before
  // anything was asked, and the test would hang.
  const answer = await view.evaluateHandle(() => {
    const push = new Promise((resolve) =>
      Object.assign(window, { postMessageCallback: (text: string) => resolve(JSON.parse(text)) }),
    )
    return { push }
  })
  await tell(view, event, data)
  return answer.evaluate(({ push }) => push)
}

test('pages open each other on a stack, each with a session of its own', async ({ page }) => {
  const first = await openBlank(page)
  expect(first.url()).toMatch(/\/new\/index\.html#\/blank\?.*token=owner/)
  expect(await first.evaluate(() => [navigator.userAgent.includes('Android'), localStorage.userId])).toEqual([
    true,
    '1000000000000000101',
  ])
  // A mark in the first page's session. The second page must not see it, and it must still be
  // there when the first page is on top again.
  await first.evaluate(() => sessionStorage.setItem('mine', '1'))

  await tell(first, 'openUrl', { targetUrl: '/localin?isExitFlag=1', type: 4 })
  const second = await topView(page, 2)
  expect(second.url()).toMatch(/\/old\/index\.html#\/localin\?isExitFlag=1$/)
  expect(await second.evaluate(() => sessionStorage.getItem('mine'))).toBeNull()

  // A full address is taken, too: host and leading path are dropped, and the page is opened from
  // the simulator's own `/old/remoteSetting/`.
  await tell(second, 'openUrl', { targetUrl: 'http://localhost/cloud/x/remoteSetting/#/network?sn=1', type: 2 })
  expect((await topView(page, 3)).url()).toMatch(/\/old\/remoteSetting\/index\.html#\/network\?sn=1$/)
  await page.getByTitle('Back', { exact: true }).click()
  await topView(page, 2)
  // The third page was closed with the Back key; this one asks to be closed itself.
  await tell(second, 'closePage')
  await topView(page, 1)
  expect(await first.evaluate(() => sessionStorage.getItem('mine'))).toBe('1')
})

test('an address that is typed over a page keeps the session, and the statistics hear of each page once', async ({
  page,
}) => {
  const first = await openBlank(page)
  await first.evaluate(() => {
    const { nativeJSObject: phone } = window as unknown as { nativeJSObject: { postMessage(text: string): void } }
    const heard: string[] = []
    // Keeps the phone's own function, bound to its object, so that messages are noted and still
    // delivered.
    const pass = phone.postMessage.bind(phone)
    phone.postMessage = (text) => {
      const { event, data } = JSON.parse(text)
      if (event === 'mobClick') heard.push(`${data.action} ${data.pageName}`)
      pass(text)
    }
    Object.assign(window, { heard })
    location.hash = '/site-battery'
  })
  // The address was typed without a token, so the one found here was added from the session.
  await expect.poll(() => first.url()).toMatch(/#\/site-battery\?.*token=owner/)
  await first.evaluate(() => void (location.hash = '/service-plan'))
  const heard = () => first.evaluate(() => (window as unknown as { heard: string[] }).heard)
  // The whole list is compared, in order: a page that was counted twice would fail the test.
  await expect
    .poll(heard)
    .toEqual(['start Vue3:Others:SiteBattery', 'end Vue3:Others:SiteBattery', 'start Vue3:Others:ServicePlan'])
})

test('the phone asks its owner, and answers the page', async ({ page }) => {
  const view = await openBlank(page)
  // Not awaited yet, because the answer comes after the owner has pressed Allow. Awaiting it here
  // would block the test before that press.
  const asked = ask(view, 'permission', { action: 'requestPermission', type: 'STORAGE' })
  await page.getByRole('button', { name: 'Allow', exact: true }).click()
  expect(await asked).toMatchObject({ data: { action: 'requestPermission', type: 'STORAGE', result: true } })

  const saved = page.waitForEvent('download')
  expect(await ask(view, 'saveImage', { url: 'data:image/png;base64,AAAA' })).toMatchObject({ data: { result: true } })
  expect((await saved).suggestedFilename()).toBe('Vexara.png')

  const joining = ask(view, 'WIFI', { action: 'connect', ssid: 'Wifi_WF0000031' })
  await page.getByRole('button', { name: 'Join', exact: true }).click()
  expect(await joining).toMatchObject({ data: { action: 'connect', result: true } })
  expect(await ask(view, 'getWiFiIPAddress')).toMatchObject({ data: { ip: expect.stringMatching(/^192\.168\.10\./) } })
})

test('the Back key closes what is open over a page first', async ({ page }) => {
  const view = await openPage(page, 'Site live data')
  await view.getByRole('button', { name: 'Our home' }).click()
  await expect(view.getByRole('radio').first()).toBeVisible()
  // The first Back closes the list and leaves the page open; the second closes the page.
  await page.getByTitle('Back').click()
  await expect(view.getByRole('radio').first()).toBeHidden()
  await expect(view.getByRole('button', { name: 'Our home' })).toBeVisible()
  await page.getByTitle('Back').click()
  await expect(page.locator('iframe')).toHaveCount(0)

  const form = await openPage(page, 'Feedback add')
  await form.locator('input[type=file]').setInputFiles('simulator/phone.png')
  await form.locator('.picture-grid img').click()
  await expect(form.locator('.van-image-preview')).toBeVisible()
  // The same holds for a picture shown large: Back closes the preview, and the form keeps its
  // picture.
  await page.getByTitle('Back', { exact: true }).click()
  await expect(form.locator('.van-image-preview')).toBeHidden()
  await expect(form.locator('.picture-grid img')).toBeVisible()
})

test('iOS has its own handlers, and calls are answered by their id', async ({ page }) => {
  await page.goto('/')
  // Chosen before the page opens, since the page is given its handlers for one system or the
  // other.
  await page.getByLabel('System').selectOption('ios')
  const view = await openBlank(page)
  const answer = await view.evaluate(
    () =>
      new Promise((resolve) => {
        const { webkit } = window as unknown as {
          webkit: { messageHandlers: Record<string, { postMessage(message: unknown): void }> }
        }
        // On iOS the answer arrives through this function. It carries the `callbackId` of the call
        // as its `responseId`, which is how a page can tell several answers apart.
        Object.assign(window, { VexaraJSBridge: { _handleMessage: resolve } })
        const put = { event: 'cache', data: { action: 'put', key: 'a', value: '1' }, callbackId: 'cb_1_1' }
        webkit.messageHandlers.VexaraJSBridgeiOS!.postMessage(put)
      }),
  )
  expect(answer).toMatchObject({ responseId: 'cb_1_1', responseData: { event: 'cache', data: { value: '1' } } })
  expect(await view.evaluate(() => 'nativeJSObject' in window)).toBe(false)
})

test('pages, cloud and phone read one clock', async ({ page }) => {
  const view = await openBlank(page)
  for (const [time, hour] of Object.entries({ evening: 19, night: 23 })) {
    // Marks the old document. A body without the class shows that the page was loaded again after
    // the time changed, so the hours below are not read too early.
    await view.evaluate(() => document.body.classList.add('before'))
    await page.getByLabel('Time of day').selectOption(time)
    await view.locator('body:not(.before) header').first().waitFor()
    await expect(page.locator('time')).toContainText(`${hour}:`)
    const told = await view.evaluate(async () => {
      const reply = await fetch(`${localStorage.apiHost}/helvan/v1/devInverter/recentData`)
      const { result } = await reply.json()
      // Compares the two ways of reading the browser's clock with the time in the cloud's reply;
      // at evening all three must give 19.
      return [new Date(), new Date(Date.now()), new Date(result.updateTime)].map((moment) => moment.getHours())
    })
    expect(told).toEqual([hour, hour, hour])
  }
})

test('the dongle that the phone scans takes the place of another one, however late the first questions come', async ({
  page,
}) => {
  // Holds the script with the questions until the replacement page is open, so that they come as
  // late as possible.
  let send = () => {}
  const sent = new Promise<void>((resolve) => (send = resolve))
  await page.route(/assets\/questions-/, (route) => sent.then(() => route.continue()))
  const view = await openPage(page, 'Dongle detail')
  await press(view, 'Device replacement')
  const questions = page.waitForEvent('requestfinished', (request) => request.url().includes('assets/questions-'))
  send()
  await questions
  await press(view, 'Add target device')
  await page.getByRole('button', { name: /WF0000021/ }).click()
  // Expects a single radio button: if the other dongle were still listed, the locator would match
  // two and fail.
  await expect(view.getByRole('radio')).toHaveText(/WF0000021/)
  await press(view, 'Replace')
  await press(view, 'Confirm')
  await expect(view.getByText('Replacement started')).toBeVisible()
})
