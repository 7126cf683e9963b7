/*
 * Checks the script that sends a page's first requests before the app has loaded, and the parts of
 * the app that are fetched only when needed. The paths are read from the source tables, so a new
 * entry there is tested without a change here. Every test starts through open, which builds the
 * address from what the simulator lists. Scripts are aborted or held to see the page without the
 * app, or with one part of it unavailable.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test, type Page as Tab } from '@playwright/test'
import { accounts } from '../simulator/accounts.ts'
import type { Device } from '../simulator/devices/define.ts'
import type { Page } from '../simulator/fronts.ts'
import { addressOf, type Visit } from '../simulator/visit.ts'
import { hold } from './phone.ts'

/**
 * The folder is relative to the directory that the tests are started in.
 */
const tables = readdirSync('new/pages', { recursive: true, encoding: 'utf8' }).filter((file) =>
  /\bahead\.ts$/.test(file),
)
/**
 * Works on the text and not on the code: only keys in single quotes, indented by exactly two
 * spaces and starting with a slash are found. A line with '/alarm/list': gives /alarm/list, while
 * an entry laid out otherwise would be left untested without notice.
 */
const paths = tables.flatMap((file) =>
  [...readFileSync(`new/pages/${file}`, 'utf8').matchAll(/^ {2}'(\/[^']+)':/gm)].map(([, path]) => path!),
)

/** Opens a page of the new front end as the phone does, with nothing loaded before. */
async function open(tab: Tab, path: string, baseURL: string, language = 'en_US', more = '') {
  const { pages, devices }: { pages: Page[]; devices: Device[] } = await (await tab.request.get('/phone/ahead/')).json()
  const visit: Visit = {
    origin: new URL(baseURL).origin,
    world: 'ahead',
    account: accounts[0]!,
    language,
    devices,
    device: devices[0]!,
    statusBarHeight: 32,
  }
  // A goto that changes only what follows the # keeps the document. Passing through a plain file
  // makes the next one a full load, also when open is called in a loop.
  await tab.goto('/version.json')
  await tab.goto(
    addressOf(
      pages.find((page) => page.front === 'new' && page.path === path)!,
      visit,
    ) + more,
  )
}

test('what leaves before the app is there is what its page asks', async ({ page: tab, baseURL }) => {
  // The app opens the alarms of all sites, or of one.
  for (const [path, more] of [...paths.map((path) => [path]), ['/alarm/list', '&stationId=100001']])
    await test.step(path!, async () => {
      await open(tab, path!, baseURL!, 'en_US', more)
      // What is still in replies was asked ahead but not taken by the page. Before the script has
      // run early is undefined, which doesn't equal an empty list, so the poll goes on waiting.
      await expect.poll(() => tab.evaluate(() => globalThis.early && [...globalThis.early.replies.keys()])).toEqual([])
    })
})

test('the script that asks ahead of the app sets no global but its own', async ({ page: tab, baseURL }) => {
  // Lets only the script named questions- through, so the globals found below can't come from the
  // app's other assets.
  await tab.route(/assets\/(?!questions-).*\.js/, (route) => route.abort())
  await open(tab, paths[0]!, baseURL!)
  await tab.waitForFunction(() => globalThis.early)
  const added = await tab.evaluate(() => {
    // The names are collected before the frame is added, because a frame adds an entry to window
    // itself. Its untouched window then tells which names belong to the browser.
    const names = Object.keys(globalThis)
    const plain = document.documentElement.appendChild(document.createElement('iframe')).contentWindow!
    return names.filter((name) => !(name in plain))
  })
  expect(added.sort()).toEqual(['area', 'catalog', 'early', 'settings'])
})

test('what settings say by themselves is in the Portuguese of the phone', async ({ page: tab, baseURL }) => {
  for (const [language, save] of Object.entries({ pt_BR: 'Salvar', pt_PT: 'Guardar' })) {
    await open(tab, '/charger/gear', baseURL!, language)
    // The phone writes pt_BR, the lang attribute has pt-BR.
    await expect(tab.locator('html')).toHaveAttribute('lang', language.replace('_', '-'))
    await expect(tab.getByRole('button', { name: save }).first()).toBeVisible()
  }
})

test('the first page finds its way into areas that it was opened without', async ({ page: tab, baseURL }) => {
  await open(tab, '/alarm/detail', baseURL!)
  await tab.locator('.alarm-device').click()
  await expect(tab).toHaveURL(/#\/\w+\/detail\?/)
  await expect(tab.locator('.device-head')).toBeVisible()
  await tab.goBack()
  await expect(tab.locator('.alarm-device')).toBeVisible()
})

for (const { path, code, tap, opens } of [
  { path: '/site-battery', code: 'DatePopup', tap: '.battery-date .figure', opens: '[role=dialog]' },
  { path: '/alarm/list', code: 'AlarmSearch', tap: '.alarm-search-entry', opens: '[type=search]' },
])
  test(`${code} that can't be had is told, and the page stays until its user lets it go`, async ({
    page: tab,
    baseURL,
  }) => {
    const [away, server] = [new RegExp(`new/assets/${code}-.*js`), /new\/version.json/]
    // With the version file out of reach as well, the page can only blame the connection. Once
    // that file can be had and the code still can't, it offers a refresh instead.
    for (const file of [away, server]) await tab.route(file, (route) => route.abort())
    await open(tab, path, baseURL!)
    await tab.locator(tap).click()
    await expect(tab.getByRole('alert')).toContainText('check your connection')
    await tab.unroute(server)
    // The title serves as a mark on this document. It stays as long as the page isn't loaded
    // again, and is lost when the refresh is pressed.
    await tab.evaluate(() => (document.title = 'typed'))
    await tab.locator(tap).click()
    const refresh = tab.getByRole('alert').getByRole('button')
    await expect(refresh).toBeVisible()
    await expect(tab).toHaveTitle('typed')
    await tab.unroute(away)
    await refresh.click()
    await expect(tab).not.toHaveTitle('typed')
    // Now the code can be had but is slow, so the sign that it is coming must show and then give
    // way to what opens.
    const asked = hold(tab, away)
    await tab.locator(tap).click()
    const goOn = await asked
    const coming = tab.locator('.coming')
    await expect(coming).toBeVisible()
    await goOn()
    await expect(tab.locator(opens)).toBeVisible()
    await expect(coming).toBeHidden()
  })
