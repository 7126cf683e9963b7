/** What may be typed into a row. */
export interface Range {
  /** If empty, any whole number is valid. */
  spans: [min: number, max: number][]
  /** The limits as they are shown: 0.0 and 0 differ, and so do "0 ~ 1" and "0-1". */
  text: string
  unit: string
  scale: number
  step?: number
}

const SPAN = /(-?[\d.]+)(?: ~ |-)(-?[\d.]+)/
const LIMITS = new RegExp(`^${SPAN.source}(?: && ${SPAN.source})*`)

/** Reads "40.0 ~ 65.0 V", or "-1.00 ~ -0.80 && 0.80 ~ 1.00". The decimals give the scale where none is given. */
export function parseRange(range: string, scale?: number): Range {
  const text = LIMITS.exec(range)?.[0] ?? ''
  const limits = text.split(' && ').map((span) => SPAN.exec(span)?.slice(1) ?? [])
  const decimals = Math.max(0, ...limits.flat().map((limit) => limit.split('.')[1]?.length ?? 0))
  return {
    spans: text ? limits.map(([min, max]) => [Number(min), Number(max)]) : [],
    text,
    unit: range.slice(text.length).trim(),
    scale: scale ?? 10 ** decimals,
  }
}

const WHOLE = /^(0|-?[1-9]\d*)$/
/** What may be typed, by scale. With two decimals "12." is valid, too. */
const forms: Record<number, RegExp> = {
  10: /^-?\d+(\.\d)?$/,
  50: /^-?\d+\.?\d{0,2}$/,
  100: /^-?\d+\.?\d{0,2}$/,
  1000: /^-?\d+(\.\d{1,3})?$/,
  10000: /^-?\d+(\.\d{1,4})?$/,
}

const isWithin = (value: number, { spans }: Range) =>
  !spans.length || spans.some(([min, max]) => value >= min && value <= max)

/** The number that was typed, unless the range forbids it. */
export function parseNumber(typed: string, range: Range): number | undefined {
  const { scale, step } = range
  if (!(forms[scale] ?? WHOLE).test(typed)) return undefined
  const value = Number(typed)
  if (step && !Number.isInteger(Number((value / step).toPrecision(12)))) return undefined
  return isWithin(value, range) ? value : undefined
}

/** The message that tells the range, and why it refuses a number that lies in it. */
export function describeRange(
  range: Range,
  t: (key: string, named?: { step: string }) => string,
  isHyphened = false,
  typed = '',
) {
  const { text, step, scale } = range
  if (!text) return t('snCount')
  const isTight = isHyphened || step === 50
  const isTooFine = /^-?\d+\.\d*$/.test(typed) && isWithin(Number(typed), range)
  const finest = step ? `${step}Hz` : isTooFine && `${1 / scale}`
  const steps = { 20: t('Multiple20'), 50: t('Multiple50') }[step!] ?? (finest && t('accuracy', { step: finest }))
  const limits = isTight ? text.replace(' ~ ', '-') : text
  return `${t('Range')}：${limits}${steps ? `${isTight ? ',' : ' , '}${steps}` : ''}`
}
