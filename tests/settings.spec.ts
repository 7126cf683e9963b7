/*
 * Tests the settings pages at their own addresses, without a surrounding frame: what is read from
 * a device, what is typed, what is written, and what happens when these overlap. A small set of
 * helpers opens a page, finds a section or a row and saves a value, and the tests add switches
 * that refuse writes or cut the network. Where timing matters, a request is held, something is
 * done meanwhile, and the request is let go. A hold therefore has to be set up before the step
 * that sends the request, and awaited before the step that should fall into the gap.
 */
import { expect, test, type Page, type Route } from '@playwright/test'
import {
  answerWith,
  change,
  changeAnswer,
  deployWith,
  hold,
  joinDirectly,
  loseAnswer,
  readCalls,
  tapTwice,
} from './phone.ts'

const inverter = 'sn=HB0000031&wifiSn=WF0000031&inverterType=46&lang=en_US'
/**
 * The path and the query both stand behind the #. Opening a second path in the same tab therefore
 * changes the page inside the running app and doesn't load the document again.
 */
const open = (page: Page, path: string, about = inverter) => page.goto(`/old/remoteSetting/index.html#${path}?${about}`)

/**
 * The name has to match exactly, so that Grid standard doesn't also find Take over a grid
 * standard. It finds any button of that name, not just headings of sections.
 */
const section = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
/**
 * A row is the form around a field, so its own Save can be told from those of other rows. Two open
 * sections with a field of the same name give two rows.
 */
const row = (page: Page, name: string) => page.locator('form').filter({ has: page.getByLabel(name) })

/**
 * Returns after the tap and doesn't wait for an answer. Tests that hold or refuse the write need
 * that, and the others check for the message themselves.
 */
async function save(page: Page, name: string, value: string) {
  await row(page, name).getByLabel(name).fill(value)
  await row(page, name).getByRole('button', { name: 'Save' }).click()
}

async function unlock(page: Page, code: string) {
  await page.getByText('More settings').click()
  await page.getByLabel('Access code').fill(code)
  await page.getByRole('button', { name: 'OK' }).click()
}

test('an installer sets an inverter through the cloud, and finds it so on its own enciphered Wi-Fi', async ({
  page,
}) => {
  await open(page, '/dorvisapollvset')
  await unlock(page, '2223')
  await expect(page.getByText('does not accept this code')).toBeVisible()
  await unlock(page, '2222')
  await page.getByText('Advanced settings').click()

  await section(page, 'Power limit').click()
  // An empty field means that the inverter hasn't been read yet. Typing starts after that, so that
  // the reading can't interfere.
  await expect(page.getByLabel('Power limit')).not.toHaveValue('')
  await save(page, 'Power limit', '120')
  // 120 lies above the upper end of 0 ~ 100, so the range is shown, and 80 is accepted next.
  await expect(page.getByText('Range：0 ~ 100')).toBeVisible()
  await save(page, 'Power limit', '80')
  await expect(page.getByText('Saved', { exact: true })).toBeVisible()

  await joinDirectly(page, 'WF0000031', { LocalDomain: '2', encryption: '1' })
  await open(page, '/bddorvisapollvadvanced')
  await section(page, 'Power limit').click()
  // 80 was written through the cloud and is now read over the direct connection, so both ways have
  // to reach the same register of the inverter.
  await expect(page.getByLabel('Power limit')).toHaveValue('80')
  await save(page, 'Power limit', '70')
  await expect(page.getByText('Saved', { exact: true })).toBeVisible()
  // Reading again proves that the inverter holds 70. Without it the field could simply be showing
  // what was typed.
  await page.getByLabel('Refresh').click()
  await expect(page.getByLabel('Power limit')).toHaveValue('70')
})

test('who taps the arrow back again and again leaves as many pages', async ({ page }) => {
  await open(page, '/dorvisapollvset')
  await unlock(page, '2222')
  await page.getByText('Advanced settings').click()
  // The taps must not begin before the advanced page is there, or they would count from the page
  // before it.
  await expect(page).toHaveURL(/advanced$/)
  await tapTwice(section(page, 'Back'), 0.35)
  await expect(page).toHaveURL(/#\/dorvisapollvset\b/)
})

test('a refused write is told and not kept, and rows follow an accepted one at once', async ({ page }) => {
  await open(page, '/dorvisapollvbasic')
  await section(page, 'Feed-in priority').click()
  const level = page.getByLabel('Minimum SOC')
  await expect(level).not.toHaveValue('')
  const before = await level.inputValue()
  await change(page, { switches: { refuseWrites: true } })
  await save(page, 'Minimum SOC', '33')
  await expect(page.getByText('Not saved')).toBeVisible()
  // A refused value stays in the field, so it can be corrected or sent again. Reading the device
  // again is what replaces it by the value from before.
  await expect(level).toHaveValue('33')
  await page.getByLabel('Refresh').click()
  await expect(level).toHaveValue(before)
  await change(page, { switches: { refuseWrites: false } })

  await section(page, 'Self-use').click()
  await expect(page.getByLabel('Charge Soc to')).toBeHidden()
  await page.getByLabel('Charge from grid').click()
  await page.getByRole('radio', { name: 'On', exact: true }).click()
  await page.getByRole('button', { name: 'OK' }).click()
  // The row depends on what the inverter holds, not on what is chosen: it stays hidden after On is
  // picked and appears once the write is accepted.
  await expect(page.getByLabel('Charge Soc to')).toBeHidden()
  await row(page, 'Charge from grid').getByRole('button', { name: 'Save' }).click()
  await expect(page.getByLabel('Charge Soc to')).toBeVisible()

  await change(page, { switches: { noNetwork: true } })
  await save(page, 'Charge Soc to', '44')
  const again = page.getByRole('button', { name: 'Make sure that your phone has a network connection' })
  await expect(again).toBeVisible()
  await change(page, { switches: { noNetwork: false } })
  // The button reads the device again. The field must still hold 44 afterwards, although the write
  // of it failed.
  await again.click()
  await expect(again).toBeHidden()
  await expect(page.getByLabel('Charge Soc to')).toHaveValue('44')
})

test('what belongs to a work mode shows at once where the one before it is started elsewhere', async ({ page }) => {
  const choose = async (mode: string) => {
    // The name of this button includes the current mode, and the \w asks for at least one
    // character of it. The tap therefore waits until the mode has been read.
    await page.getByRole('button', { name: /^Work mode \w/ }).click()
    await page.getByRole('radio', { name: mode, exact: true }).click()
    await page.getByRole('button', { name: 'OK' }).click()
  }
  await open(page, '/LuntoGAVOset', 'sn=HG36A0055&wifiSn=WFHG36005&inverterType=36&lang=en_US')
  await choose('Smart schedule')
  await expect(page.getByText('Eco-friendly')).toBeVisible()
  // Here rows follow the choice itself, before anything is written. Smart schedule has no Save, as
  // it is started elsewhere, so waiting for an accepted write would keep its rows hidden for good.
  await expect(section(page, 'Save')).toBeHidden()
  await choose('Manual')
  await expect(page.getByText('Eco-friendly')).toBeHidden()
  await expect(page.getByLabel(/^Manual mode/)).toBeVisible()
  await choose('Peak shaving')
  await expect(page.getByLabel(/^Manual mode/)).toBeHidden()
  await expect(row(page, 'Work mode').getByRole('button', { name: 'Save' })).toBeVisible()
})

test('a value that is saved while another one is still under way follows it', async ({ page }) => {
  await open(page, '/dorvisapollvbasic')
  await section(page, 'Feed-in priority').click()
  await expect(page.getByLabel('Minimum SOC')).not.toHaveValue('')
  const written: unknown[] = []
  page.on('request', (request) => {
    // The body is JSON whose Data field is a string of JSON again, hence the two steps. The
    // request is noted when the page sends it, even if it is held afterwards.
    if (request.url().endsWith('/paramSet')) written.push(JSON.parse(request.postDataJSON().Data)[0].val)
  })
  const first = hold(page, /paramSet/)
  await save(page, 'Minimum SOC', '33')
  const goOn = await first
  await save(page, 'Minimum SOC', '34')
  await goOn()
  // Comparing the whole list catches a lost second value, a doubled one and a wrong order.
  await expect.poll(() => written).toEqual([33, 34])
})

test('that a value was refused can be read, although the next one is saved right after it', async ({ page }) => {
  await open(page, '/dorvisapollvbasic')
  // Both sections have a Minimum SOC, so there are two rows whose writes can follow each other
  // directly.
  for (const name of ['Feed-in priority', 'Self-use']) await section(page, name).click()
  const levels = row(page, 'Minimum SOC')
  for (const index of [0, 1]) {
    await expect(levels.nth(index).getByLabel('Minimum SOC')).not.toHaveValue('')
    await levels.nth(index).getByLabel('Minimum SOC').fill('31')
  }
  // The first write is refused and the second one goes through, so the good news follows right
  // behind the bad.
  await page.route(/paramSet/, (route) => route.fulfill({ json: { success: false } }), { times: 1 })
  // Runs inside the page and looks once per frame, since calls from outside would be too coarse
  // for this. It isn't awaited here, because it has to be watching before the writes begin.
  const stands = page.evaluate(async () => {
    const until = async (isThere: boolean) => {
      while (!!document.querySelector('.toast.error') !== isThere) await new Promise(requestAnimationFrame)
      return performance.now()
    }
    const from = await until(true)
    return (await until(false)) - from
  })
  // Both buttons are clicked within one call in the page, so that no answer can come between the
  // two taps.
  await levels
    .getByRole('button', { name: 'Save' })
    .evaluateAll((buttons) => buttons.forEach((one) => (one as HTMLElement).click()))
  await expect(page.getByText('Saved', { exact: true })).toBeVisible()
  // The refusal has to stand for more than half a second, although the message of success is
  // already waiting behind it.
  expect(await stands).toBeGreaterThan(500)
})

test('sections that only the device can tell of move no others away from under a finger', async ({ page }) => {
  // Gives the label and the upper edge of every section heading, so a comparison notices both a
  // changed name and a shift.
  const places = () =>
    page
      .locator('h2 button')
      .evaluateAll((buttons) => buttons.map((one) => [one.textContent, one.getBoundingClientRect().top]))
  // Compares the headings before and after the device has answered. The caller passes the opening
  // as a function, because the hold must be in place before it runs. The section called first has
  // to be there without an answer, and the one called last shows that the answer has been worked
  // in.
  async function stay(opens: () => Promise<unknown>, first: string, last: string) {
    const reading = hold(page, /paramInit/)
    await opens()
    const goOn = await reading
    await expect(section(page, first)).toBeVisible()
    const before = await places()
    await goOn()
    await expect(section(page, last)).toBeVisible()
    // Further sections may appear, but those that were there before must keep their name and
    // height on the screen.
    expect(await places()).toEqual(expect.arrayContaining(before))
  }
  // It has more of them than without an answer, the inverter has fewer.
  const charger = 'sn=SQ0000041&wifiSn=WFYC00041&lang=en_US'
  await stay(() => open(page, '/chargerg2home-chargersetting', charger), 'Mode', 'Strength')
  await open(page, '/BelkoWendraLVset', 'sn=HB0000011&wifiSn=WF0000011&inverterType=33&lang=en_US')
  await unlock(page, '2222')
  await stay(() => page.getByText('Advanced settings').click(), 'Battery type', 'New access code')

  const known = await places()
  const reading = hold(page, /paramInit/)
  await page.getByLabel('Refresh').click()
  const goOn = await reading
  // Reading again must not take away what is known from the reading before, so the list has to be
  // the same while the request is open.
  expect(await places(), 'while it is read again').toEqual(known)
  await goOn()
})

test('a wheel that is asked for while the device is being read begins at what that holds', async ({ page }) => {
  const reading = hold(page, /paramInit/)
  await open(page, '/dorvisapollvset')
  await section(page, 'Charge and discharge periods').click()
  const goOn = await reading
  // The wheel is asked for while the device hasn't answered. It has to begin at 01:00 as the
  // device holds it, not at a default that was on hand earlier.
  await page.getByLabel('Charge start time').first().click()
  await goOn()
  await expect(page.locator('.van-picker-column__item--selected')).toHaveText(['01', '00'])
})

test('what was typed outlives a device that does not answer when the phone wakes up', async ({ page }) => {
  await open(page, '/dorvisapollvbasic')
  await section(page, 'Feed-in priority').click()
  const level = page.getByLabel('Minimum SOC')
  await expect(level).not.toHaveValue('')
  await level.fill('35')
  await change(page, { switches: { noNetwork: true } })
  // The event stands for a phone that wakes up and makes the page read the device, which fails
  // while the network is off.
  await page.evaluate(() => dispatchEvent(new Event('online')))
  const again = page.getByRole('button', { name: 'Make sure that your phone has a network connection' })
  await again.click()
  // The first try to read again fails too and has to say so. After the network is back, the same
  // button succeeds and disappears.
  await expect(page.getByRole('alert')).toBeVisible()
  await change(page, { switches: { noNetwork: false } })
  await again.click()
  await expect(again).toBeHidden()
  // A successful reading brings the stored value along, which must not replace the 35 that has not
  // been saved.
  await expect(level).toHaveValue('35')
})

test('a newer build is loaded at once, but not under the hands of somebody who has begun', async ({ page }) => {
  let goOn!: () => Promise<void>
  // Each request for the version replaces goOn by the answer to the newest one. It can be called
  // only after the page has asked, and after a reload it answers the request of the reloaded page.
  await page.route(/version\.json/, (route) => void (goOn = () => route.fulfill({ json: { version: 9e12 } })))
  await open(page, '/dorvisapollvbasic')
  await section(page, 'Feed-in priority').click()
  await page.getByLabel('Minimum SOC').fill('33')
  await goOn()
  // Waits one second for a reload that must not come. The timeout rejects, which is turned into
  // false, while a reload would give true.
  const reloaded = page.waitForEvent('load', { timeout: 1000 }).then(() => true)
  expect(await reloaded.catch(() => false)).toBe(false)
  await expect(page.getByLabel('Minimum SOC')).toHaveValue('33')

  await page.reload()
  // page.reload() has waited for its own load event, so the one awaited here can only come from
  // the page loading itself again. Nothing has been typed this time, so nothing holds it back.
  const loaded = page.waitForEvent('load')
  await goOn()
  await loaded
})

/** Pulls the page down with a finger. */
const pull = (page: Page) =>
  page.locator('.settings').evaluate((target) => {
    // The finger moves from 100 down to 300, a pull of 200 pixels. At touchend no finger is on the
    // screen any more, so touches is empty and the lifted one stands in changedTouches alone.
    for (const [kind, clientY] of Object.entries({ touchstart: 100, touchmove: 300, touchend: 300 })) {
      const touch = new Touch({ identifier: 1, target, clientX: 100, clientY })
      const touches = kind === 'touchend' ? [] : [touch]
      target.dispatchEvent(new TouchEvent(kind, { touches, changedTouches: [touch], bubbles: true, composed: true }))
    }
  })

test('a page that wakes up or is pulled down shows what others have set meanwhile', async ({ page, context }) => {
  // Two tabs of the same context read the same value, and the second one then acts as somebody
  // else who changes it.
  const other = await context.newPage()
  for (const one of [page, other]) {
    await open(one, '/dorvisapollvbasic')
    await section(one, 'Feed-in priority').click()
    await expect(one.getByLabel('Minimum SOC')).not.toHaveValue('')
  }
  await save(other, 'Minimum SOC', '47')
  await expect(other.getByText('Saved', { exact: true })).toBeVisible()
  // The first page still shows the old value, and this event is what makes it read again.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect(page.getByLabel('Minimum SOC')).toHaveValue('47')

  await save(other, 'Minimum SOC', '48')
  // The message of the save before could still be on show, so this waits until the row no longer
  // counts as changed. Pulling earlier could read the value before 48 was written.
  await expect(row(other, 'Minimum SOC').locator('.changed')).toHaveCount(0)
  await pull(page)
  await expect(page.getByText('Refreshed')).toBeVisible()
  await expect(page.getByLabel('Minimum SOC')).toHaveValue('48')
  await change(page, { switches: { noNetwork: true } })
  await pull(page)
  await expect(page.getByRole('button', { name: 'Make sure that your phone has' })).toBeVisible()
  // A pull that got no answer must not claim to have refreshed anything.
  await expect(page.getByText('Refreshed')).toBeHidden()
})

test('a choice that is made while its page is being read again is saved after that', async ({ page }) => {
  await open(page, '/chargerg2ocpp', 'sn=SQ0000041&wifiSn=WFYC00041&lang=en_US')
  await section(page, 'Start charging by').click()
  await page.getByLabel('Start charging by').click()
  await expect(page.getByRole('dialog')).toBeVisible()
  // The dialog is open before the reading starts, so the choice is made from a page whose values
  // are just being replaced.
  const reading = hold(page, /paramInit/)
  await pull(page)
  const goOn = await reading
  await page.getByRole('radio', { name: 'APP', exact: true }).click()
  // On this page OK saves the choice, without a Save of its own. The write has to wait for the
  // held reading and must not be dropped.
  await page.getByRole('button', { name: 'OK' }).click()
  await goOn()
  await expect(page.getByText('Saved', { exact: true })).toBeVisible()
})

test('any code that the inverter accepts opens its settings, and the service access code shows more of them', async ({
  page,
}) => {
  await open(page, '/inverter-setting', 'sn=NN1038B01&wifiSn=WFNN1038&inverterType=38&transportType=1&lang=en_US')
  for (const [code, further] of [
    ['7777', 0],
    ['5294', 1],
  ] as const) {
    await page.getByText('Advanced settings').click()
    await page.getByLabel('Access code').fill(code)
    await page.getByRole('button', { name: 'OK' }).click()
    // Modbus is awaited first, since it shows for both codes. A count of zero right after the tap
    // would also hold while the page is still empty.
    await expect(section(page, 'Modbus')).toBeVisible()
    await expect(section(page, 'Limits for commands')).toHaveCount(further)
    await section(page, 'Back').click()
  }
})

/** The settings of an inverter that can take over the values of its grid standard. */
async function openHybrid(page: Page) {
  await open(page, '/inverter-setting', 'sn=HP20A0412&wifiSn=WFHP20041&inverterType=20&transportType=1&lang=en_US')
  await page.getByText('Advanced settings').click()
  await page.getByLabel('Access code').fill('2222')
  await page.getByRole('button', { name: 'OK' }).click()
}

test('who closes the progress of an import with the Back key can go on, and hears at once what is refused', async ({
  page,
}) => {
  await openHybrid(page)
  await page.route(/safeImpStatus/, (route) => route.fulfill({ json: { code: 1 } })) // it goes on and on
  await section(page, 'Take over a grid standard').click()
  // The section and the button inside it have the same name. The first tap opens the section, and
  // nth(1) then finds the button.
  await section(page, 'Take over a grid standard').nth(1).click()
  // Holds the request between the confirmation and the import itself, so that the Back key arrives
  // before the import has been sent.
  const asked = hold(page, /devsettingimp/)
  await page.getByRole('dialog').getByRole('button', { name: 'OK' }).click()
  const progress = page.getByText('stay on this page')
  await expect(progress).toBeVisible()
  const goOn = await asked
  // Delivers the message by which the surrounding app reports the Back key. It closes the
  // progress, not the page.
  await page.evaluate(`postMessageCallback('{"event":"physicalKeyBack"}')`)
  await expect(progress).toBeHidden()
  // What was confirmed begins all the same.
  const sent = page.waitForRequest(/safeImp$/)
  // The pattern ends with $ so that a question for the status, safeImpStatus, isn't taken for the
  // import.
  await goOn()
  await sent

  await section(page, 'Home backup').click()
  await page.getByLabel('Home backup').click()
  await page.getByRole('radio', { name: 'On', exact: true }).click()
  await page.getByRole('button', { name: 'OK' }).click()
  // The import still counts as running, because its status is always 1 here. A write that is
  // refused now has to give that as the reason and not just say that it failed.
  await page.route(/paramSet$/, (route) => route.fulfill({ json: { success: false, code: 2 } }))
  await row(page, 'Home backup').getByRole('button', { name: 'Save' }).click()
  await expect(page.getByText('still taking over a grid standard')).toBeVisible()

  // The page shows what it has changed in the end.
  const reading = page.waitForRequest(/paramInit/)
  // A route added later goes before an older one for the same address, so the status changes from
  // 1 to 2 and the import ends. The page then has to read the inverter again.
  await page.route(/safeImpStatus/, (route) => route.fulfill({ json: { code: 2 } }))
  await reading
})

test('a grid standard that was confirmed is sent although the page is left at once, and a refusal is told', async ({
  page,
}) => {
  await openHybrid(page)
  await page.route(/safeImp$/, (route) => route.fulfill({ json: { success: false, code: 2 } }))
  await section(page, 'Take over a grid standard').click()
  await section(page, 'Take over a grid standard').nth(1).click()
  const asked = hold(page, /devsettingimp/)
  await page.getByRole('dialog').getByRole('button', { name: 'OK' }).click()
  const goOn = await asked
  // Leaves the section's page while the import is confirmed but not yet sent. Its sending must not
  // depend on that page still being there.
  await page.goBack()
  await expect(page).toHaveURL(/inverter-setting/)
  // By now another one could be in hand.
  await page.evaluate(() => sessionStorage.setItem('sn', 'ANOTHER'))
  const sent = page.waitForRequest(/safeImp$/)
  await goOn()
  expect((await sent).postData()).toContain('inverterSn=HP20A0412')
  // The refusal comes when the page with the import is gone, so it has to be told on the page that
  // is open by then.
  await expect(page.getByText('has not taken over all of it')).toBeVisible()
})

test('an inverter takes over the values of the grid standard that is just being saved, and nothing older is written over them', async ({
  page,
}) => {
  await openHybrid(page)
  await section(page, 'Grid standard').click()
  await page.getByLabel('Grid standard').click()
  await page.getByRole('radio', { name: 'CEI 0-21', exact: true }).click()
  await page.getByRole('button', { name: 'OK' }).click()
  // The new standard is on its way but not accepted when the import is asked for. The question may
  // appear only after that, and has to name CEI 0-21 and not the standard from before.
  const saving = hold(page, /paramSet/)
  await row(page, 'Grid standard').getByRole('button', { name: 'Save' }).click()
  const goOn = await saving
  await section(page, 'Take over a grid standard').click()
  await section(page, 'Take over a grid standard').nth(1).click()
  await goOn()

  const question = page.getByRole('dialog').filter({ hasText: 'CEI 0-21' })
  const sent = page.waitForRequest(/safeImp$/)
  // Its end is told at once, but not what the inverter holds then.
  await expect(question).toBeVisible()
  await answerWith(page, /safeImpStatus/, null)
  // Blocks the reading after the import, so the page can't learn what the inverter holds now.
  await page.route(/paramInit/, (route) => route.abort())
  await question.getByRole('button', { name: 'OK' }).click()
  // The body is a form, not JSON. Its code has to belong to the standard just saved, which ties
  // the request to the name in the question.
  expect(new URLSearchParams((await sent).postData()!).get('safetyCode')).toBe('9')
  await page.getByRole('dialog').filter({ hasText: 'not taken over' }).getByRole('button', { name: 'OK' }).click()

  await section(page, 'Home backup').click()
  await page.getByLabel('Home backup').click()
  await page.getByRole('radio', { name: 'On', exact: true }).click()
  await page.getByRole('button', { name: 'OK' }).click()
  await page.unroute(/paramInit/)
  // Matches a reading as well as a write, so whichever comes first is caught. A setting can share
  // its register with others, and writing it with their old values would undo what the import has
  // changed, so the reading has to come first.
  const next = page.waitForRequest(/param(Init|Set)$/)
  await row(page, 'Home backup').getByRole('button', { name: 'Save' }).click()
  expect((await next).url(), 'the rest of its register is read again').toMatch(/paramInit$/)
})

test('grid standards that the cloud has told once are there at once the next time', async ({ page }) => {
  await deployWith(page, { registers: {} })
  await open(page, '/dorvisapollvset')
  // The list has to be stored before the reload, or there would be nothing to show from.
  await page.waitForFunction(() => 'gridStandards46' in localStorage)
  const asking: Route[] = []
  // Leaves the questions for the standards unanswered, so the name shown below can only come from
  // what was stored.
  await page.route(/querySafetyRule/, (route) => void asking.push(route))
  await page.reload()
  await unlock(page, '2222')
  await page.getByText('Advanced settings').click()
  await section(page, 'Grid standard').click()
  await expect(page.getByLabel('Grid standard')).toContainText('VDE 0126')
  // Lets the open questions go at the end, so that no request is left hanging when the test is
  // over.
  await Promise.all(asking.map((route) => route.continue()))
})

test('a self-test through the cloud waits for what the inverter is still being asked', async ({ page }) => {
  await open(page, '/dorvisapollvset')
  await unlock(page, '2222')
  await page.getByText('Advanced settings').click()
  await section(page, 'Grid standard').click()
  await page.getByLabel('Grid standard').click()
  await page.getByRole('radio', { name: 'CEI 0-21', exact: true }).click()
  await page.getByRole('button', { name: 'OK' }).click()
  // The self-test is opened after this standard has been saved, so the steps can't be swapped.
  await row(page, 'Grid standard').getByRole('button', { name: 'Save' }).click()
  await section(page, 'Self-test').click()
  await section(page, 'Power limit').click()

  const sent: unknown[] = []
  page.on('request', (request) => request.url().endsWith('/paramSet') && sent.push(request.url()))
  // Keeps the write of 77 open, so the inverter is still busy when the self-test is started.
  const saving = hold(page, /paramSet/)
  await save(page, 'Power limit', '77')
  const goOn = await saving
  await section(page, 'Start the self-test').click()
  await page.waitForTimeout(300) // it would have begun
  // The one request is the held write of 77. A second one would mean that the self-test had not
  // waited for it.
  expect(sent).toHaveLength(1)
  // Listens from before the write is let go, so the next paramSet it sees is the one of the
  // self-test.
  const test = page.waitForRequest(/paramSet/)
  await goOn()
  expect((await test).postData()).toContain('setSelfTest')
})

test('an address can be typed without a dot, and a closed section or the page before it tells that it is not saved', async ({
  page,
}) => {
  await open(page, '/pelmohybridg2basic', 'sn=HP20A0412&wifiSn=WFHP20041&inverterType=20&transportType=1&lang=de_DE')
  const network = section(page, 'Heimnetz')
  const address = page.getByLabel('IP-Adresse')
  await network.click()
  await address.fill('192,168,5,77')
  // Closing the section hides the field with the unsaved address, so a message has to say it. The
  // next tap opens the section again, and the typed text is still there to be saved.
  await network.click()
  await expect(page.getByText('Nicht gespeichert')).toBeVisible()
  await network.click()
  // It may be out of reach until the network knows it by its new address.
  await page.route(/paramInit/, (route) => route.abort())
  await row(page, 'IP-Adresse').getByRole('button', { name: 'Speichern' }).click()
  await expect(page.getByText('Gespeichert', { exact: true })).toBeVisible()
  // The typed commas come back as dots, in the form in which the address is kept.
  await expect(address).toHaveValue('192.168.5.77')
  await address.fill('192,168,5,78')
  await page.getByLabel('Subnetzmaske').fill('255,255,0,0')
  // After a new address a failed reading is expected and must not be shown as a device that
  // doesn't answer.
  await expect(page.locator('.no-answer')).toBeHidden()
  await section(page, 'Zurück').click()
  // Both fields are named in one message, in the language of the page, before it is left.
  await expect(page.getByText('IP-Adresse, Subnetzmaske: nicht gespeichert')).toBeVisible()
})

test("an address of which the inverter told only a part can't be set", async ({ page }) => {
  await readCalls(page)
  await changeAnswer(page, /paramInit/, (words) => words.map((word: number) => (word === 168 ? null : word)))
  await open(page, '/pelmohybridg2basic', 'sn=HP20A0412&wifiSn=WFHP20041&inverterType=20&transportType=1&lang=en_US')
  await section(page, 'Home network').click()
  // The mask shows that the answer has arrived, so the empty address below isn't just one that
  // hasn't been read yet.
  await expect(page.getByLabel('Subnet mask')).toHaveValue('255.255.255.0')
  await expect(page.getByLabel('IP address')).toHaveValue('')
  // With a part missing there is no full address to start from, so the row offers no Save.
  await expect(row(page, 'IP address').getByRole('button', { name: 'Save' })).toBeHidden()
})

test('a dongle that took a setting without an answer shows none until it has said what it holds', async ({ page }) => {
  await open(page, '/network', `${inverter}&ssidFlag=1&factoryResetFlag=1`)
  const hides = page.getByRole('switch', { name: 'Hide the Wi-Fi name' })
  await expect(hides).toBeEnabled()
  // The dongle carries out the setting, but its answer is lost. The page can't know which state
  // holds, so the switch is neither on nor off for certain and gets locked.
  await loseAnswer(page, /setModule/)
  await hides.click()
  await expect(hides).toBeDisabled()
  await page.getByRole('button', { name: 'Make sure that your phone has a network connection' }).click()
  // Asking again settles it: the name is hidden, so the setting had been taken although nobody
  // said so.
  await expect(hides).toBeChecked()

  // A reset can show the name again, and the dongle is often silent after it: then nobody knows.
  for (const hidden of [0, null]) {
    // With 0 the dongle says after the reset that the name shows, with null it says nothing at
    // all.
    await answerWith(page, /initModule/, hidden)
    await section(page, 'Factory reset').click()
    await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
    await expect(hides).not.toBeChecked()
    // In both cases the switch is off, but it can be used only when the dongle has answered. With
    // null this line therefore asks for a locked switch.
    await expect(hides).toBeEnabled({ enabled: hidden !== null })
    await expect(page.getByText('Saved', { exact: true })).toBeVisible()
  }
  // Silence after a reset is normal, so the reset counts as saved and no missing answer is
  // reported.
  await expect(page.getByText('did not answer')).toBeHidden()
})

test('an older inverter takes settings by name, through the cloud and on site', async ({ page }) => {
  const older = 'sn=HB04A0022&wifiSn=WFHB04022&inverterType=4&transportType=0&lang=en_US'
  await open(page, '/inverter-setting', older)
  await page.getByText('Expert settings').click()
  await page.getByLabel('Access code').fill('5294')
  await page.getByRole('button', { name: 'OK' }).click()
  await section(page, 'Active power limit').click()
  await expect(page.getByLabel('Active power limit')).toHaveValue('100')
  await save(page, 'Active power limit', '80')
  await expect(page.getByText('Saved', { exact: true })).toBeVisible()
  await page.getByRole('button', { name: 'Back' }).click()

  await page.getByText('Advanced settings').click()
  await section(page, 'Power factor').click()
  await page.getByLabel('Mode').click()
  await page.getByRole('radio', { name: 'Q(U)' }).click()
  await page.getByRole('button', { name: 'OK' }).click()
  const saveMode = row(page, 'Mode').getByRole('button', { name: 'Save' })
  // Choosing Q(U) already takes away the rows of the former mode. Its own rows wait until the
  // inverter has accepted it, so they stay hidden after the refusal and appear after the second
  // try.
  await expect(page.getByLabel('Power factor at point 1')).toBeHidden()
  await change(page, { switches: { refuseWrites: true } })
  await saveMode.click()
  await expect(page.getByText('Not saved')).toBeVisible()
  await expect(page.getByLabel('Upper voltage')).toBeHidden()
  await change(page, { switches: { refuseWrites: false } })
  await saveMode.click()
  await expect(page.getByLabel('Upper voltage')).toBeVisible()

  await joinDirectly(page, 'WFHB04022')
  await open(page, '/bddorviboostairminisuper', older)
  await section(page, 'Power limit').click()
  // The 80 written through the cloud as Active power limit shows here on site as Power limit, so
  // both names have to reach the same value.
  await expect(page.getByLabel('Power limit')).toHaveValue('80')
  await save(page, 'Power limit', '90')
  await expect(page.getByText('Saved', { exact: true })).toBeVisible()
  await page.getByLabel('Refresh').click()
  await expect(page.getByLabel('Power limit')).toHaveValue('90')
})

test('a schedule on site says that it is saved when the box has it, and its last entry goes at once', async ({
  page,
}) => {
  await page.goto('/old/remoteSetting/index.html')
  // The address below carries no serial number, so the page has to find the box through this
  // connection.
  await joinDirectly(page, 'WFYD00041')
  await open(page, '/bdadapterschedule', 'inverterType=50&lang=en_US')
  const saved = page.getByText('Saved', { exact: true })
  await page.getByRole('button', { name: 'Add' }).click()
  await page.getByRole('button', { name: 'Jan' }).click()
  await page.getByRole('button', { name: 'OK', exact: true }).click()
  await expect(page.getByText('08:00 – 18:00')).toBeVisible()
  await expect(page.getByText('Feb, Mar')).toBeVisible()
  // An entry that is only added to the list isn't on the box yet, so nothing may say that it is
  // saved.
  await expect(saved).toBeHidden()
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await expect(saved).toBeVisible()

  // The reload drops what the page has in memory, so the entry deleted next must have come back
  // from the box.
  await page.reload()
  await page.getByRole('button', { name: 'Delete 08:00 – 18:00' }).click()
  // Deleting the last entry is written at once, without a tap on Save. The reload after it shows
  // that the box has no entry left.
  await expect(saved).toBeVisible()
  await page.reload()
  await expect(page.getByText('Nothing here yet')).toBeVisible()
})
