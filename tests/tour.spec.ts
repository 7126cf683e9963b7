import { expect, test, type Page as Tab } from '@playwright/test'
import type { Page } from '../simulator/fronts.ts'
import { languages } from '../simulator/phone/languages.ts'
import { addressOf, deviceFor, isLocal, leftInStorage, type Visit } from '../simulator/visit.ts'
import { visitTo } from './phone.ts'
import { beOld } from './webView.ts'

// The smallest screen: texts that fit here fit everywhere.
test.use({ viewport: { width: 320, height: 568 } })
const codes = Object.keys(languages)

// The pages are divided into shares, which run side by side. Each uses one tab for all its pages, which is faster.
const shares = 8

for (let share = 0; share < shares; share++)
  test(`every page opens without an error, ${share + 1} of ${shares}`, async ({ page: tab }) => {
    const world = `tour${share}`
    const { pages, visit } = await visitTo(tab, world)
    expect(pages.length).toBeGreaterThan(20)
    test.setTimeout(20_000 + pages.length * 300)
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
    let turn = share
    for (const page of [...pages].sort(byStart(visit)).filter((_, index) => index % shares === share)) {
      const isAlike = last === startOf(page, visit)
      // Each start of a front end takes another language.
      if (!isAlike) visit.language = codes[(turn += shares + 1) % codes.length]!
      open = `${page.front} ${page.path} in ${visit.language}`
      // Repeated, as the page before may just be opening another one.
      await expect(() => tab.evaluate(leave, leftInStorage(page, visit))).toPass()
      const address = addressOf(page, visit)
      // Pages that need the same parameters and storage don't need a new start: only the path changes.
      if (isAlike) await tab.evaluate((to) => location.replace(to), address)
      else {
        // Leaves the document, as another path in the same one would not start it again.
        // A page that is just loading anew by itself ends the first try.
        await tab.goto('/version.json').catch(() => tab.goto('/version.json'))
        await tab.goto(address)
      }
      last = startOf(page, visit)
      let cut: string[] = []
      // Repeated, as pages of the old front end load anew for an address from the app.
      await expect(async () => {
        await quiet()
        cut = await tab.evaluate(cutTexts)
      }).toPass()
      problems.push(...cut.map((text) => `${open}: ${text}`))
    }
    expect(problems).toEqual([])
  })

const startOf = (page: Page, visit: Visit) =>
  page.front === 'chat' ? page.path : [page.front, isLocal(page), deviceFor(page, visit).sn].join(' ')

const byStart = (visit: Visit) => (one: Page, other: Page) =>
  startOf(one, visit).localeCompare(startOf(other, visit)) || one.path.localeCompare(other.path)

function leave({ local, session }: ReturnType<typeof leftInStorage>) {
  // What one front end has stored could keep the pages of another from opening.
  sessionStorage.clear()
  for (const [name, value] of Object.entries(local)) localStorage.setItem(name, value)
  for (const [name, value] of Object.entries(session)) sessionStorage.setItem(name, value)
}

/** Finds what is wider than the screen, and texts that don't fit into their button, tab or column. */
function cutTexts() {
  const range = document.createRange()
  const problems: string[] = []
  const over = document.documentElement.scrollWidth - innerWidth
  if (over > 0) problems.push(`is ${over} px too wide`)
  for (const part of document.querySelectorAll<HTMLElement>('button, [role=tab], th')) {
    const room = part.getBoundingClientRect()
    const words = document.createTreeWalker(part, NodeFilter.SHOW_TEXT)
    while (words.nextNode()) {
      range.selectNodeContents(words.currentNode)
      const { left, right, width } = range.getBoundingClientRect()
      if (width > 2 && (right > room.right + 1 || left < room.left - 1)) problems.push(`cuts "${range}"`)
    }
  }
  return problems
}

/** Waits until there have been no requests for a moment. */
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
