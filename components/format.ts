export const isNumber = (value: unknown): value is number | string =>
  value !== null && value !== '' && typeof value !== 'boolean' && Number.isFinite(Number(value))

/**
 * A number with a narrow space between thousands, as many languages read a comma as a decimal sign. A number in a text
 * keeps up to three decimals, any other text stays as it is. `Intl.NumberFormat` could do this, but is slow to start in
 * web views.
 */
export function formatByUS(value: unknown, decimals?: number): string {
  if (!isNumber(value)) return String(value ?? '--')
  const given = decimals ?? (typeof value === 'string' ? Math.min(3, value.split('.')[1]?.length ?? 0) : undefined)
  const rounded = Number(value).toFixed(given ?? 2)
  const [whole, part] = rounded.replace(/^-(?=[0.]+$)/, '').split('.') // no "-0"
  const shown = given === undefined ? part?.replace(/0+$/, '') : part
  return whole!.replace(/\B(?=(\d{3})+$)/g, '\u202f') + (shown ? `.${shown}` : '')
}

/** Units that follow each other in steps of a thousand; those with a dot are message keys. */
const ladders = [
  ['W', 'kW', 'MW', 'GW'],
  ['VA', 'kVA', 'MVA'],
  ['Wh', 'kWh', 'MWh', 'GWh'],
  ['Ω', 'kΩ', 'MΩ'],
  ['unit.ton', 'unit.kton'],
  ['unit.liters', 'unit.kliters'],
]

/** A value in the unit that suits its size, with two decimals at most. */
export function valueTrans<Value>(value: Value, unit = ''): { value: Value | number; unit: string } {
  if (!isNumber(value)) return { value, unit }
  const units = ladders.find((ladder) => ladder.includes(unit)) ?? [unit]
  let scaled = Number(value)
  let step = units.indexOf(unit)
  for (; Math.abs(scaled) >= 1000 && step < units.length - 1; step++) scaled /= 1000
  return { value: Math.round(scaled * 100) / 100, unit: units[step]! }
}
