/** What may be typed into a row. */
export interface Range {
  /** If empty, any whole number is valid. */
  spans: [min: number, max: number][]
  /** The limits as text, with their decimals: "0.0" isn't "0". */
  text: string
  unit: string
  scale: number
  step?: number
}

const LIMITS = /^-?[\d.]+ ~ -?[\d.]+(?: && -?[\d.]+ ~ -?[\d.]+)*/

/** Reads "40.0 ~ 65.0 V", or "-1.00 ~ -0.80 && 0.80 ~ 1.00". The decimals give the scale where none is given. */
export function parseRange(range: string, scale?: number): Range {
  const text = LIMITS.exec(range)?.[0] ?? ''
  const limits = text.split(' && ').map((span) => span.split(' ~ '))
  const decimals = Math.max(...limits.flat().map((limit) => limit.split('.')[1]?.length ?? 0))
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

/** The number that was typed, unless the range forbids it. */
export function parseNumber(typed: string, { spans, scale, step }: Range): number | undefined {
  if (!(forms[scale] ?? WHOLE).test(typed)) return undefined
  const value = Number(typed)
  if (step && !Number.isInteger(Number((value / step).toPrecision(12)))) return undefined
  return !spans.length || spans.some(([min, max]) => value >= min && value <= max) ? value : undefined
}

/** The message that tells the range. */
export function describeRange({ text, step }: Range, t: (key: string, named?: { step: string }) => string) {
  if (!text) return t('snCount')
  if (step === 50) return `${t('Range')}：${text.replace(' ~ ', '-')},${t('Multiple50')}`
  const steps = step === 20 ? ` , ${t('Multiple20')}` : step ? ` , ${t('accuracy', { step: `${step}Hz` })}` : ''
  return `${t('Range')}：${text}${steps}`
}
