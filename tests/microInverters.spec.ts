/*
 * Tests the settings pages of micro inverters along two ways: in the phone, over the device's own
 * Wi-Fi, and straight in a browser tab through the cloud. Most tests first get past the access
 * code with `unlock`, then write single settings with `save` and look for the notice or the
 * request that follows. Faults from the phone's panel and requests that are held back create the
 * moments in which an answer fails, comes late or belongs to another device.
 */
import { expect, test, type FrameLocator, type Page } from '@playwright/test'
import { agree, badDay, connect, desk, hold, onSite, openPage, press } from './phone.ts'

test.use(desk)

type View = Page | FrameLocator

const saved = (view: View) => expect(view.getByText('Saved', { exact: true })).toBeVisible()

/**
 * Starts from a page that shows the Advanced settings button. It does not wait for the verdict on
 * the code, so callers check what follows themselves.
 */
async function unlock(view: View, code: string) {
  await press(view, 'Advanced settings')
  await view.getByLabel('Access code').fill(code)
  await press(view, 'OK')
}

/**
 * A page can hold several forms with a Save button each. The form is therefore found by the label
 * of its field, where `press` would take the first Save on the page.
 */
async function save(view: View, name: string, value: string) {
  const row = view.locator('form').filter({ has: view.getByLabel(name) })
  await row.getByLabel(name).fill(value)
  await row.getByRole('button', { name: 'Save' }).click()
}

test('on the roof: its own password opens the settings, and its self test is kept as a picture', async ({ page }) => {
  const view = await onSite(page)
  await connect(view, 'WFMI28219')
  await agree(page)
  await press(view, 'Settings')
  await unlock(view, '1234')
  await expect(view.getByText('does not accept this code')).toBeVisible()
  await unlock(view, '2222')

  await press(view, 'Power limit')
  await save(view, 'Power limit', '70')
  await saved(view)
  // `badDay` flips a switch, so the same call further down turns the fault off again. Leaving one
  // out would carry the fault into the next steps.
  await badDay(page, 'Nothing can be saved')
  await save(view, 'Power limit', '60')
  await expect(view.getByText('Not saved')).toBeVisible()
  await badDay(page, 'Nothing can be saved')

  // It goes offline before it can answer.
  await press(view, 'Reset')
  await badDay(page, 'Device offline')
  await view.locator('.setting').filter({ hasText: 'Reset the Wi-Fi' }).getByRole('button').click()
  await saved(view)
  await badDay(page, 'Device offline')

  await press(view, 'Self-test')
  await press(view, 'View')
  await expect(view.getByText('Pass').first()).toBeVisible()
  // Listens before the button is pressed. The download comes after the phone's question, whose
  // Allow button lies in `page`, outside the frame of the view.
  const picture = page.waitForEvent('download')
  await press(view, 'Save as a picture')
  await page.getByRole('button', { name: 'Allow', exact: true }).click()
  await picture
  // Goes back one level per round, and waits for that level's heading before it presses Back
  // again.
  for (const title of ['Advanced settings', 'Settings', 'Micro inverter']) {
    await press(view, 'Back')
    await expect(view.getByRole('heading', { level: 1, name: title })).toBeVisible()
  }
})

test('through the cloud: each device has settings of its own, within the limits that the cloud gives', async ({
  page,
}) => {
  // There is no phone here: the settings page itself fills the tab, so page and view are the same.
  const view = page
  const open = (deviceType: number, sn: string, category = 2) =>
    page.goto(
      `/old/remoteSetting/miniInvSet/index.html#/Setting?${new URLSearchParams({ category: `${category}`, deviceType: `${deviceType}`, wifiSn: `WF${sn}`, sn, tokenId: 'owner' })}`,
    )
  await open(29, 'MI29A0031')
  await unlock(view, '5294')
  await press(view, 'Grid services')
  // 55 lies above the upper limit of 48 and is answered with the range; -12.5 lies within it and
  // has to keep both its sign and its decimal.
  await save(view, 'Reactive power at point 1', '55')
  await expect(view.getByText('Range：-48.00 ~ 48.00')).toBeVisible()
  await save(view, 'Reactive power at point 1', '-12.5')
  await saved(view)
  await expect(view.getByLabel('Reactive power at point 1')).toHaveValue('-12.5')

  // In the same tab, the next device asks for its code again.
  await open(28, 'MI28A2190')
  await expect(view.getByText('MI28A2190')).toBeVisible()
  await press(view, 'Advanced settings')
  await expect(view.getByLabel('Access code')).toBeVisible()
  await open(1, 'RS20A0113', 6)
  await expect(view.getByText('Advanced settings')).toBeHidden()
  await press(view, 'Basic settings')
  await save(view, 'Temperature limit', '-5')
  await saved(view)
  // Leaves the page and enters it again, so that -5 has to come from what was saved and not from
  // the field it was typed into.
  await press(view, 'Back')
  await press(view, 'Basic settings')
  await expect(view.getByLabel('Temperature limit')).toHaveValue('-5')
})

test('what is saved reaches the device of the address, also after a code was tried on another one', async ({
  page,
}) => {
  const open = (path: string, sn: string) =>
    page.goto(
      `/old/remoteSetting/miniInvSet/index.html#/${path}?category=2&deviceType=28&sn=${sn}&wifiSn=WF${sn}&tokenId=owner`,
    )
  // The simulated cloud knows one such inverter: it answers for the other one, too.
  await page.route(/settingInit/, (route) =>
    route.continue({
      postData: route
        .request()
        .postData()!
        .replace(/MI28A2191/g, 'MI28A2190'),
    }),
  )
  await open('Setting', 'MI28A2190')
  await unlock(page, '2222')
  // Waits until the first device is unlocked, so that its check is over before the address changes
  // to the second device.
  await expect(page.getByRole('button', { name: 'Power limit' })).toBeVisible()
  await open('Setting', 'MI28A2191')
  await expect(page.getByText('MI28A2191')).toBeVisible()
  await unlock(page, '1234')
  await expect(page.getByText('does not accept this code')).toBeVisible()
  // Just the part after the # differs from the address before, so the document is not loaded again
  // and anything it remembers of MI28A2191 is still there.
  await open('AdvancedSetting', 'MI28A2190')
  await press(page, 'Power limit')
  const sent = page.waitForRequest(/commonSetting\/setting$/)
  await save(page, 'Power limit', '70')
  // The route above rewrites `settingInit` requests and leaves this one alone, so the number found
  // here is the one that the page itself sent.
  expect((await sent).postData()).toContain('MI28A2190')
})

test('a code that is still being checked leads nowhere once the user has gone back', async ({ page }) => {
  await page.goto(
    '/old/remoteSetting/miniInvSet/index.html#/Setting?category=2&deviceType=28&sn=MI28A2190&wifiSn=WFMI28219&tokenId=owner',
  )
  // This visit puts Basic settings into the browser's history, which is where `goBack` lands later
  // on.
  await press(page, 'Basic settings')
  await press(page, 'Back')
  // Set up before the code is entered, so that the check is caught. Awaiting `asked` then proves
  // that the request is on its way when the user goes back.
  const asked = hold(page, /settingInit/)
  await unlock(page, '2222')
  const answer = await asked
  await page.goBack()
  await expect(page.getByRole('heading', { name: 'Basic settings' })).toBeVisible()
  await answer()
  await page.waitForTimeout(500) // the advanced settings would have opened
  await expect(page.getByRole('heading', { name: 'Basic settings' })).toBeVisible()
})

test('the pages close once the device has what was saved last', async ({ page }) => {
  const view = await openPage(page, 'Base setting')
  // While the write is held, Close must leave the frame in place; once `goOn` releases it, the
  // frame has to go.
  const write = hold(page, /commonSetting\/setting$/)
  await press(view, 'Save')
  const goOn = await write
  await press(view, 'Close')
  await page.waitForTimeout(500) // they would have closed
  await expect(page.locator('iframe')).toHaveCount(1)
  await goOn()
  await expect(page.locator('iframe')).toHaveCount(0)
})

test('in a browser an ended session is said, and leads to the login only if there was one', async ({ page }) => {
  await page.goto('/')
  await badDay(page, 'Session expired')
  for (const hasLogin of ['0', '1']) {
    // Storage belongs to an origin, so a page of this one has to be open before the two values can
    // be written.
    await page.goto('/old/remoteSetting/miniInvSet/index.html')
    await page.evaluate((hasLogin) => {
      localStorage.setItem('platformType', 'web')
      sessionStorage.setItem('hasLogin', hasLogin)
    }, hasLogin)
    // The value also stands before the #, as `?0` or `?1`. That makes it a different document
    // address, so the page loads afresh and reads the storage just written.
    await page.goto(
      `/old/remoteSetting/miniInvSet/index.html?${hasLogin}#/Setting?category=2&deviceType=29&sn=MI29A0031`,
    )
    await expect(page.getByRole('dialog')).toContainText('Your session has ended')
    await press(page, 'OK')
    await expect(page.getByRole('dialog')).toBeHidden()
    // With '1' the OK button leads to the login; with '0' the address stays at the settings.
    await expect(page).toHaveURL(hasLogin === '1' ? /#\/inverter-login/ : /#\/Setting/)
  }
})
