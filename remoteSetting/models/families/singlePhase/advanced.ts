/*
 * Puts together the advanced page of single-phase inverters with a battery, mostly from shared
 * blocks that get their registers here. What differs between lines comes in through `advancedOf`:
 * the modes for reactive power, sections of its own, and the grid standards with a self test.
 * `modesBy` prepares the modes, and like the self test it goes by the grid standard in one
 * register.
 */
import { scaled } from '../../../../device/places.ts'
import {
  choice,
  divider,
  disabled,
  guesses,
  mayBe,
  number,
  numbers,
  password,
  section,
  type ChoiceRow,
} from '../../../../device/rows.ts'
import { backupOutput } from '../../blocks/backupOutput.ts'
import { battery } from '../../blocks/battery.ts'
import { batteryHeating } from '../../blocks/batteryHeating.ts'
import { modbus, ownPort } from '../../blocks/communication.ts'
import { generator } from '../../blocks/generator.ts'
import { gridBias } from '../../blocks/gridBias.ts'
import { gridConnection } from '../../blocks/gridConnection.ts'
import { gridLimits } from '../../blocks/gridLimits.ts'
import { gridStandard } from '../../blocks/gridStandard.ts'
import { limits } from '../../blocks/limits.ts'
import { meters } from '../../blocks/meters.ts'
import { modesUnder } from '../../blocks/modes.ts'
import { mpptScans } from '../../blocks/mpptScans.ts'
import { withOwn, type Own as OwnSections } from '../../blocks/own.ts'
import { reactivePower } from '../../blocks/reactivePower.ts'
import { free } from '../../blocks/registers.ts'
import { resets } from '../../blocks/resets.ts'
import { selfTest } from '../../blocks/selfTest.ts'
import { onOff } from '../../blocks/switched.ts'
import { byFrequency, byVoltage, rideThrough } from './grid.ts'

/**
 * Choosing the grid standard, limiting the modes and showing the self test all depend on this
 * register.
 */
export const safetyCode = 61

/**
 * The digits of a group's key are these codes: '012' leaves Off, OverExcited1 and UnderExcited1,
 * and '01245' adds Q(u) and FixedQPower. In `modesBy`, `more` is spread last, so a key that exists
 * already replaces its list of standards instead of extending it.
 */
const everyMode = { Off: 0, OverExcited1: 1, UnderExcited1: 2, 'PF(P)': 3, 'Q(u)': 4, FixedQPower: 5, 'Q(p)': 6 }
/** The modes that grid standards leave open, by their codes: a few leave only these, all others what is said. */
export const modesBy = (others: string, more: Record<string, number[]> = {}) =>
  modesUnder(safetyCode, everyMode, { '012': [20, 30, 31, 37, 38], '01245': [2, 19, 33, 34], ...more }, others)

/**
 * Registers that a line adds follow the three common ones; `advancedOf` itself adds none.
 */
export const scans = (...more: number[]) => mpptScans(175, 53, 376, ...more)

interface Own {
  modes: ChoiceRow['options']
  /** Sections that the others lack or have otherwise. */
  own?: OwnSections
  /** The grid standards that ask for a self test. */
  tested: number[]
}

/** The advanced page of newer single-phase inverters with a battery. */
export function advancedOf({ modes, own, tested }: Own) {
  // Blocks with `free` count on from the number given, so the gaps between those numbers are their
  // room. The grid limits take 310 to 317 and 320 to 327, 330 is the ten-minute limit, and the
  // grid connection starts at 332 and must end before 350. A block that grows needs a look at its
  // neighbour. PVINVMaxPower is stored in tens of watts: 60000 W is 6000.
  const common = [
    gridStandard(safetyCode),
    battery(free(300)),
    batteryHeating({ on: 176, periods: 177, level: 181 }),
    section('ExtendedBattery', [choice('ExtendedBattery', 187, onOff)]),
    gridLimits(free(310).some(8), free(320).some(8)),
    section('TenMinuteVoltage', [number('VoltageLimit', 330, '180.0 ~ 300.0 V')]),
    ...gridConnection(free(332)),
    ...byFrequency(),
    byVoltage(numbers('SetPuPower', [167, 104, 168, 169], '0 ~ 100 %')),
    rideThrough,
    reactivePower(free(400), modes, { byPower: true }),
    section('DRMFunction', [choice('DRMFunction', 97, onOff)]),
    section('ExportControl', [number('ExportLimit', 350, '0 ~ 60000 W')]),
    section('PowerLimit', [number('PowerLimit', 101, '0 ~ 100 %')]),
    section('PowerLimits', [
      divider('ExportControl'),
      ...limits([352, 353], [354, 355], '0 ~ 60000 W'),
      divider('GeneralControl'),
      ...limits([356, 357], [358, 359], '0 ~ 60000 VA'),
    ]),
    section('Main_Breaker_Limit', [number('Main_Breaker_Limit', 112, '10 ~ 100 A')]),
    backupOutput({ frequency: 135, minSoc: 136, leave: 192, super: 222 }),
    generator(free(360).named({ periods: 37 })),
    section('microGridFunction', [
      choice('MicroGrid', 156, onOff),
      number('PVINVMaxPower', scaled(0.1, 52), '0 ~ 60000 W'),
    ]),
    section('ParallelSetting', [
      choice('Master_Slaver_Settings', 99, { Free: 0, '=Master': 1, '=Slave': disabled(2) }),
    ]),
    ownPort({ partner: 189, rate: 115, address: 375, charger: 219, box: 220 }),
    modbus({ rate: 103, address: 102 }),
    meters({ kind: 109, first: 110, second: 111, firstWay: 152, secondWay: 153, check: 218, cyclic: 221 }),
    scans(),
    section('PvConnection', [choice('PvConnection', 377, { Multi: 0, Comm: 1 })]),
    section('HotStandby', [choice('HotStandby', 191, guesses({ Disable: 1, Enable: 0 }))]),
    gridBias(190),
    resets(),
    section('NewPassword', [password('NewPassword', 80)]),
  ]
  // The self test is added after `withOwn`, so a line's own sections don't affect it and it stays
  // last on the page.
  return [...withOwn(common, own), selfTest(mayBe(safetyCode, ...tested))]
}
