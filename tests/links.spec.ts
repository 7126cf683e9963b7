/*
 * Opens pages by links that carry a session or name a server, and checks which server hears what.
 * listen has to run before the first page opens, since it answers for both servers and records
 * what they are sent. The function it returns polls that record for one host. Before a test says
 * that nothing secret arrived, it waits for a request to that server, because an empty record
 * would pass as well.
 */
import { expect, test, type Page } from '@playwright/test'

// Anybody can write a link or print a code that opens a page, and name a server in it.

const foreign = 'https://foreign.example'
const mine = 'token=secret&tokenId=secret&lang=en_US&domain=https://cloud.example&apiHost=https://cloud.example'

/** What each server has heard so far. */
async function listen(page: Page) {
  const heard: Record<string, string> = { 'foreign.example': '', 'cloud.example': '' }
  await page.route(/^https:\/\/\w+\.example\//, async (route) => {
    const request = route.request()
    // Address, headers and body all go in, so a token is found whichever way it travelled.
    heard[new URL(request.url()).host] += request.url() + JSON.stringify(request.headers()) + request.postData()
    // The header lets a page from another origin read the answer; without it the browser would
    // report a failed request.
    await route.fulfill({ json: { success: false }, headers: { 'Access-Control-Allow-Origin': '*' } })
  })
  return (host: string) => expect.poll(() => heard[host])
}

test('a link over an open page begins a session of its own, and Back leads to the one before', async ({ page }) => {
  const heardAt = await listen(page)
  await page.goto(`/new/index.html#/service-plan?siteId=1&${mine}`)
  await expect(page.locator('h1')).toBeVisible()
  // Only the part after # changes, so the browser keeps the page loaded and adds a step to its
  // history.
  await page.goto(`/new/index.html#/site-battery?siteId=1&apiHost=${foreign}`)
  await heardAt('foreign.example').toContain('/helvan/')
  await heardAt('foreign.example').not.toContain('secret')
  await expect(page.locator('h1')).toBeVisible()
  await page.goBack()
  await expect(page).toHaveURL(/service-plan.*cloud\.example/)
})

test('settings that are gone back to ask the server of their own session', async ({ page }) => {
  const heardAt = await listen(page)
  const settings = '/old/remoteSetting/index.html#/'
  await page.goto(`${settings}inverter?sn=A&wifiSn=WA&inverterType=14&transportType=1&${mine}`)
  await expect(page.getByText('More settings')).toBeVisible()
  // Further pages say nothing of the session in their addresses.
  await page.goto(`${settings}belkohybridg4basic`)
  await expect(page.getByRole('heading', { name: 'Basic settings' })).toBeVisible()
  await page.goto(`${settings}inverter?sn=B&wifiSn=WB&inverterType=14&transportType=1&domain=${foreign}`)
  await expect(page.getByText('More settings')).toBeVisible()
  await heardAt('foreign.example').toContain('paramInit')
  // The wait starts before going back, or the request could slip by. The one sent for A at the
  // first visit doesn't count.
  const back = page.waitForRequest((request) => !!request.postData()?.includes('inverterSn=A'))
  await page.goBack()
  expect((await back).url()).toContain('cloud.example')
  await heardAt('foreign.example').not.toContain('secret')
})

test('a name that somebody has given names no server', async ({ page }) => {
  const heardAt = await listen(page)
  await page.addInitScript(() => localStorage.setItem('CV', '*'))
  const task = { id: '1', sn: 'A', wsn: 'WA', taskName: `New?apiHost=${foreign}`, createTime: '2027-01-05 08:30:00' }
  // Playwright tries the route added last first, so this one answers the history and listen gets
  // the rest.
  await page.route(/cloud\.example.*history/i, (route) =>
    route.fulfill({
      json: { success: true, result: { records: [task] } },
      headers: { 'Access-Control-Allow-Origin': '*' },
    }),
  )
  await page.goto(`/new/index.html#/firmware/history?sn=A&wsn=WA&${mine}`)
  await page.getByText(task.taskName).click()
  await expect(page).toHaveURL(/firmware\/task/)
  await expect(page.getByText(task.taskName)).toBeVisible()
  await heardAt('foreign.example').toBe('')
})
