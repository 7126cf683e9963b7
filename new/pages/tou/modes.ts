import { t } from '../../../base/words.ts'
import { touModeColors, touWorkModeMap } from './tables.ts'
import type { TouPeriod } from './requests.ts'

interface Value {
  key: keyof TouPeriod
  name: string
  unit: (period: TouPeriod) => string
  range: (period: TouPeriod) => readonly [least: number, most: number]
  when?: (period: TouPeriod) => boolean
}

const value = (key: Value['key'], name: string, unit: string, least = 0, most = 100_000): Value => ({
  key,
  name,
  unit: () => unit,
  range: () => [least, most],
})
const soc = (key: Value['key'], name: string) => value(key, name, '%', 10, 100)

const inWatts = ({ disChargePowerUnit }: TouPeriod) => disChargePowerUnit === 2

/** What each work mode needs to know. */
export const modeValues: Record<number, Value[]> = {
  160: [soc('minSoc', 'tou.minSOC')],
  161: [
    { ...soc('chargeSoc', 'hcTou.chargeTheBatteryTo'), when: ({ chargeGridAble }) => chargeGridAble === 161 },
    value('chargePower', 'hcTou.maximumChargingPower', 'W'),
  ],
  162: [
    {
      key: 'disChargePower',
      name: 'unit.acPower',
      unit: (period) => (inWatts(period) ? 'W' : '%'),
      range: (period) => [0, inWatts(period) ? 100_000 : 100],
    },
    soc('disChargeSoc', 'hcTou.dischargeTheBatteryTo'),
  ],
  163: [],
  164: [value('shaveThreshold', 'hcTou.peakLimit', 'W')],
}

/** What each mode does, and what its values mean. */
export const modeTips: Record<number, string[]> = {
  160: ['selfuseTip'],
  163: ['batteryMaintenanceTip'],
  164: ['peakShavingTip'],
  161: ['allowChargeTip', 'allowChargeTip1', 'allowChargeTip2', 'allowChargeTip3'],
  162: [...['maximizingDischargeToTheGridTip', 'maximizingDischargeToTheGridTip1', 'maximizingDischargeToTheGridTip2']],
}

export const modeOf = ({ runStatus }: TouPeriod) => runStatus || 160
export const modeName = (period: TouPeriod) => touWorkModeMap[modeOf(period)] ?? ''
/** Without a chosen mode, the text names the default one. */
export const modeText = (period: TouPeriod) => `${period.runStatus ? '' : `${t('hcTou.default')}: `}${modeName(period)}`

/** A day as `DayStrip` draws it. */
export const stripOf = (periods: readonly TouPeriod[] = []) =>
  periods.map((period) => ({
    start: period.startTime,
    end: period.endTime,
    color: touModeColors[modeOf(period)]!,
    label: modeName(period),
  }))

/** The values of a mode as text. 0 means that a value isn't set, unless it can just have been entered: `zero`. */
export const valuesOf = (period: TouPeriod, zero = false) =>
  (modeValues[modeOf(period)] ?? [])
    .filter(({ key, range }) => Number(period[key]) || (zero && period[key] === 0 && range(period)[0] === 0))
    .map(({ key, name, unit }) => `${t(name)}: ${period[key]} ${unit(period)}`)
    .join('; ')
