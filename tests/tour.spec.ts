import { expect, test, type Page as Tab } from '@playwright/test'
import { accounts } from '../simulator/accounts.ts'
import type { Device } from '../simulator/devices/define.ts'
import type { Page } from '../simulator/fronts.ts'
import { addressOf, deviceFor, isLocal, leftInStorage, type Visit } from '../simulator/visit.ts'
import { beOld } from './webView.ts'

// Each share keeps one tab, so that a page costs no more than its own code and requests.
const shares = 8

for (let share = 0; share < shares; share++)
  test(`every page opens without an error, ${share + 1} of ${shares}`, async ({ page: tab, baseURL }) => {
    const world = `tour${share}`
    const { pages, devices }: { pages: Page[]; devices: Device[] } = await (
      await tab.request.get(`/phone/${world}/`)
    ).json()
    expect(pages.length).toBeGreaterThan(20)
    test.setTimeout(20_000 + pages.length * 300)

    const visit: Visit = {
      origin: new URL(baseURL!).origin,
      world,
      account: accounts[0]!,
      language: 'en_US',
      devices,
      device: devices[0]!,
      statusBarHeight: 32,
    }
    await tab.context().addCookies([{ name: 'world', value: world, url: visit.origin }])
    await tab.addInitScript(beOld)
    const quiet = watchRequests(tab)
    const problems: string[] = []
    let open = ''
    tab.on('console', (message) => message.type() === 'error' && problems.push(`${open}: ${message.text()}`))
    tab.on('pageerror', (error) =>
      problems.push(`${open}: ${error.stack || error.message || 'a rejection that is no Error'}`),
    )

    await tab.goto('/version.json')
    let last = ''
    for (const page of [...pages].sort(byStart(visit)).filter((_, index) => index % shares === share)) {
      open = `${page.front} ${page.path}`
      // The page before may still be on its way to another one that it opens.
      await expect(() => tab.evaluate(leave, leftInStorage(page, visit))).toPass()
      const address = addressOf(page, visit)
      // What a front end reads when it starts is the same for pages of one kind: only the path changes.
      if (last === startOf(page, visit)) await tab.evaluate((to) => location.replace(to), address)
      else await tab.goto(address)
      last = startOf(page, visit)
      await quiet()
    }
    expect(problems).toEqual([])
  })

const startOf = (page: Page, visit: Visit) =>
  page.front === 'chat' ? page.path : [page.front, isLocal(page), deviceFor(page, visit).sn].join(' ')

const byStart = (visit: Visit) => (one: Page, other: Page) =>
  startOf(one, visit).localeCompare(startOf(other, visit)) || one.path.localeCompare(other.path)

function leave({ local, session }: ReturnType<typeof leftInStorage>) {
  // The access that one front end was granted closes the pages of another.
  sessionStorage.clear()
  for (const [name, value] of Object.entries(local)) localStorage.setItem(name, value)
  for (const [name, value] of Object.entries(session)) sessionStorage.setItem(name, value)
}

/** Waits until nothing has been under way for a moment. */
function watchRequests(tab: Tab) {
  const state = { underWay: 0, since: 0 }
  const count = (change: number) => () => {
    state.underWay += change
    state.since = Date.now()
  }
  tab.on('request', count(1))
  tab.on('requestfinished', count(-1))
  tab.on('requestfailed', count(-1))
  const rests = () => state.underWay <= 0 && Date.now() - state.since > 80
  return () => {
    state.since = Date.now()
    return expect.poll(rests, { intervals: [20] }).toBe(true)
  }
}
