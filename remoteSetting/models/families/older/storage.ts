import { placedIn, type Positions } from '../../../../device/order.ts'
import type { Names } from '../../../../device/names.ts'
import { onSite } from '../../../../device/facts.ts'
import { bits, padded, scaled, timeOfDay, type Words } from '../../../../device/places.ts'
import {
  choice,
  is,
  measured,
  number,
  section,
  show,
  time,
  together,
  where,
  type Options,
  type Row,
} from '../../../../device/rows.ts'
import { homeAddress } from '../../blocks/homeAddress.ts'
import { selfTest } from '../../blocks/selfTest.ts'
import { onOff } from '../../blocks/switched.ts'
import { clockSection, held, languageSection, safetyCode } from './common.ts'
import { names as older, order as shared } from './protocol.ts'

// Older inverters with a battery. Unknown registers have free numbers: 200 plus their usual position.

const usual = [
  ...[30, 31, 37, 38, 39, 40, 45, 46, 47, 48, 53, 54, 55, 56, 57, 58, 59, 60, 64, 65, 68, 98],
  ...[135, 136, 137, 138, 139, 153, 154, 155, 156, 157, 158, 159],
]

/** The positions that all of them have in common. */
export const order: Positions = {
  ...shared,
  ...Object.fromEntries(usual.map((position) => [position, 200 + position])),
  35: scaled(100, 235),
  36: scaled(100, 236),
  61: 64,
  // The access code.
  104: 80,
  141: 131,
}

/** Settings whose positions differ from line to line. */
export const own = {
  firstChargeUntil: 363,
  secondChargeUntil: 364,
  gridTiedMinimum: 365,
  gridTiedSoc: 366,
  recovery: 375,
  recoverySoc: 377,
}

const parts = { ip: [253, 254, 255, 256], subnet: [353, 354, 355, 356], gateway: [257, 258, 259, 260] }
const octets = [...parts.ip, ...parts.subnet, ...parts.gateway]
const clock = (name: string, hour: number): Names => ({
  [name]: { [`${name}_H`]: padded(hour), [`${name}_M`]: padded(hour + 1) },
})

/** Only the first three are documented, besides those of all older lines. */
export const names: Names = {
  IPAddress: Object.fromEntries(octets.map((reg, index) => [`Value${index}`, reg])),
  BackupSet: {
    wBackup_GridChargeFlag: 335,
    wBackUp_Chr_Start_H: padded(336),
    wBackUp_Chr_Start_M: padded(337),
    wBackUp_Chr_End_H: padded(338),
    wBackUp_Chr_End_M: padded(339),
  },
  GridChargeContorl: { GridChargeContorlValue: 64 },
  ...older,

  SystemSwitch: 298,
  SolarMode: 230,
  IPmethod: 268,
  EPSMute: 264,
  EPSFrequency: 265,
  ChargeMaxCurrent: { ChargeMaxCurrentValue: 235 },
  DischargeMaxCurrent: { DischargeMaxCurrentValue: 236 },
  BatteryMinEnergy: { BatteryMinEnergyValue: 231 },
  ClusterControl: 131,
  Restorefactorysettings: 145,
  ...clock('ChargeStart', 237),
  ...clock('ChargeEnd', 239),
  ...clock('ChargeStart2', 245),
  ...clock('ChargeEnd2', 247),
}

const workMode = 230
export const byHour = (label: string, hour: number) => time(label, timeOfDay(hour, hour + 1))

const ports = [357, 358, 359]
/** Empty if a part of it is unread. */
function macAddress(at: Words): Options {
  const words = ports.map(at)
  if (words.includes(undefined)) return {}
  const bytes = words.flatMap((word) => [word! & 0xff, word! >> 8])
  return { [`=${bytes.map((byte) => byte.toString(16)).join('-')}`]: words[0]! }
}

interface Own {
  order: Positions
  languages?: Record<string, number>
  /** The grid standards that ask for a self test. */
  tested?: number[]
  /** It takes settings by their names. */
  named?: true
  /** Work modes that the others lack, and what belongs to them. */
  further?: { modes: Record<string, number>; rows: Row[] }
}

/** What counts only in this work mode. */
export const inMode = (code: number, rows: Row[]) => where(is(workMode, code), rows)

/** The basic page, which is the work-mode page, too. */
export const basicOf = ({ order, languages, tested, named, further }: Own) => [
  clockSection,
  ...held(
    [
      ...(languages ? [languageSection(languages)] : []),
      section('SystemSwitch', [choice('SystemSwitch', 298, { Off: 0, ON: 1 })]),
      section('WorkMode', [
        choice('WorkMode', workMode, {
          SelfUse: 0,
          ForceTimeUse: 1,
          BackupMode: 2,
          FeedInPriority: 3,
          ...further?.modes,
        }),
        ...inMode(1, [
          byHour('ChargePeriodStartTime', 237),
          byHour('ChargePeriodEndTime', 239),
          number('ChargeUntil', own.firstChargeUntil, '10 ~ 100 %'),
          byHour('ChargePeriod2StartTime', 245),
          byHour('ChargePeriod2EndTime', 247),
          number('ChargeUntil', own.secondChargeUntil, '10 ~ 100 %'),
        ]),
        ...(further?.rows ?? []),
        together(
          'BackupCharge',
          [choice('BackupCharge', 335, onOff), byHour('Start_Time', 336), byHour('EndTime', 338)],
          is(workMode, 2),
        ),
      ]),
      section('GridCharge', [
        together('', [choice('Charge_Period_V1', bits(64, 0), onOff), choice('Charge_Period_V2', bits(64, 1), onOff)]),
      ]),

      section('Battery', [
        number('MinSoc', 231, '10 ~ 100 %'),
        number('MaxChargeCurrent', scaled(100, 235), '0.00 ~ 30.00 A'),
        number('MaxDischargeCurrent', scaled(100, 236), '0.00 ~ 30.00 A'),
        choice('GridTiedMinSoc', own.gridTiedMinimum, onOff),
        number(
          '=Grid-Tied Min Soc',
          own.gridTiedSoc,
          '10 ~ 100 %',
          // Where it can't be switched on, it always counts.
          placedIn(order).has(own.gridTiedMinimum) ? is(own.gridTiedMinimum, 1) : undefined,
        ),
      ]),
      section('EPS_setting', [
        choice('Mute', 264, { No: 0, Yes: 1 }),
        measured('Hz', choice('Frequency', 265, { '=50': 0, '=60': 1 })),
        choice('EpsRecovery', own.recovery, onOff),
        number('MinSoc', own.recoverySoc, '10 ~ 100 %', is(own.recovery, 1)),
      ]),
      homeAddress({ method: 268, parts, named }, show('MacAddress', ports[0]!, macAddress)),
    ],
    order,
  ),
  // Through the cloud, older devices take no self test.
  ...(tested ? [selfTest((at) => tested.includes(at(safetyCode)!) && (!named || at(onSite)))] : []),
]
