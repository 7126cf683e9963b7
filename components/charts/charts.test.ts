/*
 * Checks the switches, points and options of the charts as plain data, without drawing anything.
 * The tests of the switches talk to a fake phone, which answers with `kept` and collects in `sent`
 * what it receives; both are reset before each test. The others build a few points or series by
 * hand and read single fields out of the resulting options.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { columnOptions } from './columns.ts'
import { refusal } from './curves.ts'
import { lineOptions } from './lines.ts'
import { isShown, recallSwitches, saveSwitchStatus } from './memory.ts'
import { axesOf, tooltipText } from './options.ts'
import { absolute, timeOf, useCurves, valueAt } from './points.ts'

const KEY = 'CHART_SWITCH_CACHE'
let kept: unknown
const sent: { action: string; value?: string }[] = []

/** A phone that answers what it keeps. */
function phone() {
  const bridge = () =>
    (globalThis as never as { VexaraJSBridge: { _handleMessage(answer: object): void } }).VexaraJSBridge
  const postMessage = (text: string) => {
    const { callbackId, data } = JSON.parse(text)
    sent.push(data)
    const responseData = { event: 'cache', data: { action: data.action, key: data.key, value: kept } }
    // Answers only after `postMessage` has returned, and looks the bridge up as late as that,
    // because `phone` leaves it undefined at first.
    queueMicrotask(() => bridge()._handleMessage({ responseId: callbackId, responseData }))
  }
  vi.stubGlobal('VexaraJSBridge', undefined)
  vi.stubGlobal('VexaraJSBridgeAndroid', { postMessage })
}

// The switches live in a module variable that isn't reset here. Tests of them call
// `recallSwitches` first, which replaces them with what storage holds.
beforeEach(() => {
  sent.length = 0
  kept = ''
  localStorage.clear()
  phone()
})
afterEach(() => vi.unstubAllGlobals())

test('what the user switched holds on later charts, above what a page starts with', async () => {
  kept = JSON.stringify({ soc: true, pvP: false })
  await recallSwitches()
  const series = [{ keyName: 'soc', visible: false }, { keyName: 'pvP' }, { keyName: 'new' }]
  expect(series.map(isShown)).toEqual([true, false, true])
  saveSwitchStatus('pvP', true)
  expect(isShown({ keyName: 'pvP' })).toBe(true)
  expect(JSON.parse(sent.at(-1)!.value!)).toEqual({ soc: true, pvP: true })
  expect(localStorage.getItem(KEY)).toBe(sent.at(-1)!.value)
})

test.each(['{"soc":', 'null', '[]', '"text"', undefined])('charts survive a memory that reads %s', async (text) => {
  localStorage.setItem(KEY, JSON.stringify({ soc: false }))
  kept = text
  await recallSwitches()
  // An unusable answer leaves the stored switch as it was. Once storage is unusable too, no switch
  // is left and soc is visible by default.
  expect(isShown({ keyName: 'soc' })).toBe(false)
  localStorage.setItem(KEY, String(text))
  await recallSwitches()
  expect(isShown({ keyName: 'soc' })).toBe(true)
})

test('a switch flipped before the phone answers stays as the user left it', async () => {
  kept = JSON.stringify({ soc: true })
  const recalled = recallSwitches()
  // `recallSwitches` has run up to its `await` by now, so this flip raises the counter that it
  // compares afterwards, and the answer with soc on is dropped.
  saveSwitchStatus('soc', false)
  await recalled
  expect(isShown({ keyName: 'soc' })).toBe(false)
})

test('a push adds one point to each curve, and a gap where it has none', () => {
  const at = (seconds: string) => `2024-05-01 12:00:${seconds}`
  const curves = useCurves({ pv: [{ xais: at('00'), yais: 5 }], soc: [{ xais: at('00'), yais: null }], none: null })
  for (let count = 0; count < 300; count++) curves.push({ pv: [{ xais: at('10'), yais: '6' }], other: null })
  // A curve holds times and values in turn: 1 point at the start and 300 pushed ones make 301
  // pairs, or 602 numbers. The curve none starts without points and gets 300 gaps.
  expect(curves.of('pv')).toHaveLength(602)
  expect([...curves.of('pv')!.slice(0, 4)]).toEqual([timeOf(at('00')), 5, timeOf(at('10')), 6])
  expect([...curves.of('soc')!.slice(0, 4)]).toEqual([timeOf(at('00')), Number.NaN, timeOf(at('10')), Number.NaN])
  expect(curves.of('none')).toHaveLength(600)
  expect(curves.of('other')).toBeUndefined()
})

test('the value at a time is that of the point next to it', () => {
  const curve = useCurves({ a: ['10:00', '10:05', '10:10'].map((xais, yais) => ({ xais, yais })) }).of('a')!
  // The values are the indices 0, 1 and 2. 10:03 is nearer to 10:05 and gives 1. Ten minutes past
  // the end still give the last value, thirty give none.
  expect(['09:50', '10:02', '10:03', '10:20', '10:40'].map((time) => valueAt(curve, timeOf(time)))).toEqual([
    0,
    0,
    1,
    2,
    undefined,
  ])
})

test('names in a tooltip are text, never markup', () => {
  const series = { keyName: 'a', label: '<img src=x onerror="alert(1)">', unit: '<b>', color: '"><script>' }
  const text = tooltipText('<i>', [{ series, value: 1234.5 }])
  expect(text).not.toMatch(/<img|<script|<b>&|<i>/)
  expect(text).toContain('&lt;img src=x onerror=&quot;alert(1)&quot;&gt;')
  expect(text).toContain('1\u202f234.5')
  expect(tooltipText('', [{ series, value: null }])).toContain('<b>--</b>')
})

const look = { text: '', line: '', card: '', font: '' }

test('each unit has an axis, the first half of them on the left', () => {
  const sides = (...units: string[]) =>
    axesOf(units.map((unit) => ({ keyName: unit, unit }))).map((axis) => axis.position)
  expect(sides('W', 'W')).toEqual(['left'])
  // The second W adds no axis. Of three units the middle one stays on the left, as 1 + 0.5 is not
  // more than 3 / 2.
  expect(sides('W', 'V', 'W', 'A')).toEqual(['left', 'left', 'right'])
  expect(sides('W', 'V', 'A', '%')).toEqual(['left', 'left', 'right', 'right'])
  expect(lineOptions([], useCurves(), look).yAxis, 'without one the kit breaks').toHaveLength(1)
})

const day = (date: string, times: string[]) => times.map((time, yais) => ({ xais: `${date} ${time}`.trim(), yais }))

test('one day goes by its clock, several days by their dates too', () => {
  const said = (points: { xais: string; yais: number }[], at: string) => {
    const options = lineOptions([{ keyName: 'a', color: '' }], useCurves({ a: points }), look)
    const { axisLabel } = options.xAxis as { axisLabel: { formatter(time: number): string } }
    const { formatter } = options.tooltip as { formatter(hits: object[]): string }
    return [axisLabel.formatter(timeOf(at)), formatter([{ axisValue: timeOf(at) }]).split('<')[0]]
  }
  // From 00:00 to 24:00 is exactly one day, and only more than that counts as several. The point
  // added in `two` makes it 36 hours.
  const one = day('2026-05-01', ['00:00', '12:00', '24:00'])
  expect(said(one, '2026-05-01 12:00')).toEqual(['12:00', '12:00'])
  const two = [...one, ...day('2026-05-02', ['12:00'])]
  expect(said(two, '2026-05-02 00:00')).toEqual(['05-02', '2026-05-02'])
  expect(said(two, '2026-05-02 12:00')).toEqual(['12:00', '2026-05-02 12:00'])
})

test('a price holds until the next one, and the last of a day until midnight', () => {
  const curves = useCurves({ buy: day('', ['00:00', '06:00', '17:00']) })
  const { series } = lineOptions([{ keyName: 'buy', step: true, color: '' }], curves, look, {
    marks: [{ label: 'now', at: '2026-05-01 09:30' }],
  }) as { series: { data: Float64Array; markLine?: { data: object[] } }[] }
  // The last price is from 17:00, so a point with the same value 2 is added at 24:00 for the line
  // to reach the end.
  expect([...series[0]!.data.slice(-2)]).toEqual([timeOf('24:00'), 2])
  // On a chart of one day, only the time of a mark counts, not its date.
  expect(series[1]!.markLine!.data).toEqual([{ xAxis: timeOf('09:30') }])
  const held = (time: string) => valueAt(curves.of('buy')!, timeOf(time), true)
  // At 16:00 the price from 06:00 still holds, although the point at 17:00 is nearer.
  expect(['00:00', '05:59', '06:00', '16:00', '23:00'].map(held)).toEqual([0, 0, 1, 1, 2])
})

test('bars are round at their outer end, and only the last of a stack', () => {
  const records = { a: [2, -1, null].map((yais) => ({ xais: '01', yais })), b: [{ xais: '01', yais: 3 }] }
  const radii = (stacks?: string) => {
    const shown = ['a', 'b'].map((keyName) => ({ keyName, stacks, color: '' }))
    const [first] = columnOptions(shown, records, look).series as {
      data: { itemStyle: { borderRadius: number[] } }[]
    }[]
    return first!.data.map((bar) => bar.itemStyle.borderRadius)
  }
  // Without `stacks` each series is a stack of its own and so its own end. Null takes the same
  // branch as a negative value.
  expect(radii()).toEqual([
    [4, 4, 0, 0],
    [0, 0, 4, 4],
    [0, 0, 4, 4],
  ])
  // Now b is the last of the stack, so a has no round corners.
  expect(radii('all')[0]).toEqual([0, 0, 0, 0])
  expect(absolute(records).a!.map(({ yais }) => yais)).toEqual([2, 1, null])
})

test('a chart takes eight curves in two units', () => {
  const curve = (code: number, unit = 'W') => ({ code: `${code}`, unit })
  expect(refusal([curve(1), curve(2, 'V')], curve(3, 'A'))).toBe('deviceDetail.max2')
  // The limit counts the new curve: seven chosen ones leave room for an eighth, but eight refuse a
  // ninth.
  expect(
    refusal(
      [1, 2, 3, 4, 5, 6, 7].map((code) => curve(code)),
      curve(8),
    ),
  ).toBeUndefined()
  expect(
    refusal(
      [1, 2, 3, 4, 5, 6, 7, 8].map((code) => curve(code)),
      curve(9),
    ),
  ).toBe('deviceDetail.max8')
})
