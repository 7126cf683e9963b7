// For each arrow of an energy-flow picture, whether it is lit. Without a second meter, `second` is NaN, and comparisons
// with it are false.

/**
 * @param feedin power at the grid connection, positive when exporting
 * @param output AC power of the inverter, or its backup power
 * @param second power measured by a second meter
 */
export function MyFlowChar(
  feedin: number,
  output: number,
  pv: number,
  battery: number,
  load: number,
  meter: boolean,
  second = NaN,
): boolean[] {
  return [
    pv > 0,
    battery < 0,
    battery > 0 && (output !== 0 || (second > 0 && second > load)),
    (output > 0 && feedin > 0) || (feedin > 0 && second > 0 && output <= 0) || (!meter && output > 0 && feedin !== 0),
    (output < 0 && feedin < 0) || (!meter && output < 0 && feedin !== 0),
    (load > 0 && (output > 0 || second > 0)) || (!meter && output > 0 && load !== 0),
    load < 0 && output < 0,
    load > 0 && feedin < 0,
    load < 0 && feedin > 0,
    second < 0,
    second > 0,
  ]
}

/** The same for a picture that may show an EV charger. */
export function siteEVchar(
  feedin: number,
  output: number,
  pv: number,
  battery: number,
  load: number,
  meter: boolean,
  charger: number,
  second = NaN,
  showCharger = false,
): boolean[] {
  return [
    pv > 0,
    battery < 0,
    battery > 0 && output !== 0,
    output > 0 && (!meter || feedin > 0),
    output < 0 && (!meter || feedin < 0),
    load > 0 && output !== 0,
    load < 0 && output !== 0,
    showCharger && output > 0 && charger > 0,
    showCharger && output < 0 && charger < 0,
    load > 0 && feedin < 0,
    load < 0 && feedin > 0,
    showCharger && charger < 0 && load !== 0,
    showCharger && charger > 0 && load !== 0,
    second < 0,
    second > 0,
  ]
}
