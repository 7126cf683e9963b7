interface SelfCheckItem {
  /** A message key. */
  selfCheckName: string
  selfCheckCode: number
  /** 0 not tested yet, 1 passed, 2 failed. */
  returnCode: 0 | 1 | 2
  subItem: { subCheckCode: number; failCode: number }[]
}

export interface SelfCheckList {
  options: SelfCheckItem[]
  /** The item under test, counted from 1; 0 while the device rests. */
  index: number
  /** What the device says of itself: 1 while it tests. */
  state: number
  count: number
}

const RUNNING = 1
const names = ['grid', 'strings', 'battery', 'meter', 'backup', 'communication']

export const emptyList = (): SelfCheckList => ({
  options: names.map((name, index) => ({
    selfCheckName: `selfCheck_item.${name}`,
    selfCheckCode: index + 1,
    returnCode: 0,
    subItem: [],
  })),
  index: 0,
  state: 0,
  count: names.length,
})

/** Takes a result frame into the list. The device may leave out which item it tests. */
export function parseSelfCheckResult(frame: Uint8Array, list: SelfCheckList, item: number): SelfCheckList {
  const second = frame[0] ?? 0
  const third = second + (frame[second] ?? 0)
  const options = list.options.map((option) => ({ ...option }))
  for (let at = third + 4; at + 3 < frame.length; at += 4) {
    const [code, sub, result, failCode] = frame.slice(at, at + 4)
    const option = options.find(({ selfCheckCode }) => selfCheckCode === code)
    if (!option || (result !== 1 && result !== 2)) continue
    const subCheckCode = sub || 1
    const others = option.subItem.filter((one) => one.subCheckCode !== subCheckCode)
    option.subItem = result === 2 ? [...others, { subCheckCode, failCode: failCode! }] : others
    option.subItem.sort((one, other) => one.subCheckCode - other.subCheckCode)
    option.returnCode = option.subItem.length ? 2 : 1
  }
  return { options, index: frame[2] || item, state: frame[3] ?? 0, count: frame[9] ?? 0 }
}

export const isRunning = ({ state }: SelfCheckList) => state === RUNNING
