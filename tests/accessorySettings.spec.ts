/*
 * Sets up an adapter box, a meter and a charger on the old remote setting pages, and checks the
 * requests that these pages send as well as what they show. Most steps follow one pattern: a value
 * out of range is refused, a good one is written, and a later read must bring it back. The first
 * three tests open addresses directly and move by hash and history, while the last one goes
 * through the phone around the page.
 */
import { expect, test, type Page } from '@playwright/test'
import { agree, connect, desk, joinDirectly, onSite } from './phone.ts'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

test('an adapter box is set up on site, and the cloud finds it so', async ({ page }) => {
  // One entry for each request whose form body has a data field, as pairs of register and value. A
  // request without a body is parsed as an empty string and passed over.
  const writes: [number, string][][] = []
  page.on('request', (request) => {
    const data = new URLSearchParams(request.postData() ?? '').get('data')
    if (data) writes.push(JSON.parse(data).Data.map(({ reg, val }: { reg: number; val: string }) => [reg, val]))
  })
  await page.goto('/old/remoteSetting/index.html')
  await joinDirectly(page, 'WFYD00041')
  await page.goto('/old/remoteSetting/index.html#/bdadapter-box?lang=en_US')
  await page.getByText('Control of the load').click()
  await button(page, 'Steps').click()

  const highest = page.locator('form').filter({ hasText: 'Highest step' })
  await expect(highest.getByRole('textbox')).toHaveValue('7')
  await highest.getByRole('textbox').fill('0')
  await highest.getByRole('button').click()
  await expect(page.getByText("can't be below the fallback step")).toBeVisible()
  // After the refusal of 0 the field holds 1, and the empty list of writes shows that nothing was
  // sent.
  await expect(highest.getByRole('textbox')).toHaveValue('1')
  expect(writes).toEqual([])
  // The fallback step can be set first when both are raised.
  const fallback = page.getByRole('textbox', { name: 'Fallback step' })
  await fallback.fill('9')
  await fallback.press('Enter')
  // Taking the write out with pop leaves the list empty again, which the next check for no writes
  // relies on.
  await expect.poll(() => writes.pop()).toEqual([[11, '9']])

  await page.getByText('Power of each step').click()
  const fifth = page.getByRole('textbox', { name: 'D1 D3 Step 5' })
  await fifth.fill('150')
  await button(page, 'Save').click()
  await expect(page.getByText('Range：0 ~ 100')).toBeVisible()
  expect(writes).toEqual([])
  await fifth.fill('35')
  await button(page, 'Save').click()
  await expect(page.getByText('Saved', { exact: true })).toBeVisible()
  // Save writes all 16 steps in one request, registers 21 to 36, although only one was edited.
  // Step 5 is at index 5, so its register is 21 + 5 = 26.
  expect(writes[0]!.map(([reg]) => reg)).toEqual(Array.from({ length: 16 }, (_, step) => 21 + step))
  expect(writes[0]![5]).toEqual([26, '35'])

  // The wait has to begin before the page is opened, or a request sent during loading would be
  // missed.
  const asked = page.waitForRequest(/paramInit/)
  await page.goto('/old/remoteSetting/index.html#/adapterstepsetting?sn=SD50A0041&wifiSn=WFYD00041&lang=en_US')
  // Although the address also carries an sn, the read has to name the Wi-Fi serial as sn and leave
  // inverterSn empty.
  expect((await asked).postData()).toMatch(/sn=WFYD00041&inverterSn=(&|$)/)
  await expect(fifth).toHaveValue('35')
})

test('a meter is set from the hub of its inverter, by name where that is an older one', async ({ page }) => {
  const older = 'sn=HG03A0101&wifiSn=WFHG03010&inverterType=3&transportType=0&lang=en_US'
  await page.goto(`/old/remoteSetting/index.html#/inverter-setting?${older}`)
  await page.getByText('Meter', { exact: true }).click()
  await button(page, 'Meter 1 address').click()
  const address = page.getByRole('textbox')
  // Typing waits until the field has its first value, so that an answer arriving late can't
  // replace what was typed.
  await expect(address).not.toHaveValue('')
  await address.fill('201')
  await button(page, 'Save').click()
  await expect(page.getByText('Range：1-200')).toBeVisible()
  await address.fill('7')
  const write = page.waitForRequest(/setting\/paramSet/)
  await button(page, 'Save').click()
  expect((await write).postDataJSON()).toMatchObject({
    optType: 'newParaSetting',
    subOption: 'Meter1_ID',
    Value: '7',
    deviceType: '1',
  })
  // The field already shows 7 because it was typed. Only after a refresh does the value tell what
  // was stored.
  await page.getByLabel('Refresh').click()
  await expect(address).toHaveValue('7')

  await button(page, 'Back').click()
  await page.getByText('RF control').click()
  await page.getByText('Load 2').click()
  await expect(page).toHaveURL(/relay2$/)
  await button(page, 'Back').click()
  await button(page, 'Back').click()
  await expect(page).toHaveURL(/#\/inverter-setting\b/)
})

test('Back leads to the charger that its page was opened for', async ({ page }) => {
  await page.goto('/old/remoteSetting/index.html#/ev-charge?sn=CHARGER1&wifiSn=WFCHARGER1&pileType=1&lang=en_US')
  await page.getByText('About the charger').click()
  await expect(page).toHaveURL(/chargerg2home-information/)
  // Setting the hash inside the page keeps the document and adds to its history, which the jumps
  // with history.go below need. Without void, evaluate would return the assigned string.
  await page.evaluate(() => void (location.hash = '/inverter-login'))
  await page.getByRole('searchbox').fill('HG03A0101')
  await button(page, 'Log in').click()
  await expect(page).toHaveURL(/#\/inverter-setting\b/)

  const asked = page.waitForRequest(/paramInit/)
  await page.evaluate(() => history.go(-2))
  // The inverter HG03A0101 was logged in to last, yet the request after the jump back must carry
  // CHARGER1 again.
  expect((await asked).postData()).toMatch(/inverterSn=CHARGER1&/)
  await expect(page.getByText('SN CHARGER1')).toBeVisible()
  await page.evaluate(() => history.go(2))
  await expect(page.getByText('HG03A0101')).toBeVisible()
})

test.describe('on the phone', () => {
  test.use(desk)
  test('who joins the Wi-Fi of a box comes to its settings, and back from there', async ({ page }) => {
    const view = await onSite(page)
    await connect(view, 'WFYD00041')
    await agree(page)
    await view.getByText('Schedule').click()
    await expect(view.getByText('Nothing here yet')).toBeVisible()
    await view.getByRole('button', { name: 'Back' }).click()
    await view.getByText('Control of the load').click()
    await expect(view.getByText('SG ready')).toBeVisible()
    await view.getByRole('button', { name: 'Back' }).click()
    // The first Back must have taken effect before the next is pressed, or both could hit the same
    // page.
    await expect(view.getByText('SG ready')).toBeHidden()
    await view.getByRole('button', { name: 'Back' }).click()
    await expect(view.getByLabel('Registration number')).toBeVisible()
  })
})
