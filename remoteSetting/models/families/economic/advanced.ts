import { accessLevel, deviceType } from '../../../../device/facts.ts'
import { register, type Place } from '../../../../device/places.ts'
import {
  choice,
  command,
  is,
  measured,
  number,
  numbers,
  password,
  section,
  stepped,
  where,
  type ChoiceRow,
  type Row,
} from '../../../../device/rows.ts'
import { modbus } from '../../blocks/communication.ts'
import { figures, tens } from '../../blocks/figures.ts'
import { mpptScans } from '../../blocks/mpptScans.ts'
import { withOwn, type Own } from '../../blocks/own.ts'
import { fixedPower } from '../../blocks/reactivePower.ts'
import { free, type Free } from '../../blocks/registers.ts'
import { onOff } from '../../blocks/switched.ts'

export const reactiveModes = { Off: 0, OverExcited1: 1, UnderExcited1: 2, 'Q-Set': 5 }

/** For rows that only show after the service access code was entered. */
export const forService = is(accessLevel, 3)

/** Two device types have a second code for "remotely". */
const ledFrom = (reg: number): Place => ({
  ...register(reg),
  read: (at) => (at(reg) === 2 && [13, 17].includes(at(deviceType)!) ? 1 : at(reg)),
})

const reactivePower = (reg: Free, modes: ChoiceRow['options']) => {
  const mode = reg()
  return section('PowerFactor', [
    choice('PowerFactorMode', mode, modes),
    number('PowerFactor', reg(), '0.80 ~ 1.00', is(mode, 1, 2, 3)),
    ...where(is(mode, 5), [fixedPower(reg(), reg(), reg())]),
  ])
}

const protection = (reg: Free): Row[] => [
  ...numbers('OverVoltageStage', reg.some(2), '200.0 ~ 300.0 V'),
  ...numbers('OverVoltageTimeStage', reg.some(2), '0 ~ 60000 ms'),
  ...numbers('UnderVoltageStage', reg.some(3), '40.0 ~ 230.0 V'),
  ...numbers('UnderVoltageTimeStage', reg.some(3), '0 ~ 60000 ms'),
  ...numbers('OverFrequencyStage', reg.some(2), '50.00 ~ 65.00 Hz'),
  ...numbers('OverFrequencyTimeStage', reg.some(2), '0 ~ 60000 ms'),
  ...numbers('UnderFrequencyStage', reg.some(2), '45.00 ~ 60.00 Hz'),
  ...numbers('UnderFrequencyTimeStage', reg.some(2), '0 ~ 60000 ms'),
  number('PhaseJump', reg(), '0 ~ 90 °'),
]

/** The advanced page. Its registers are unknown on all lines. */
export function advancedOf(modes: ChoiceRow['options'], own: Own) {
  const ports = free(300)
  const connection = free(330)
  const exported = free(335)
  const backup = free(340)
  const support = free(355)
  const meter = free(365)
  const parallel = free(375)
  const limits = free(380)
  return withOwn(
    [
      modbus(ports.named(), [
        choice('ModbusPriority', ports(), onOff),
        choice('ModbusPriorityTimeout', ports(), { '=10min': 0, '=30min': 1, Disable: 2, '=5min': 3 }),
        choice('LocalRemoteSetup', ledFrom(ports()), { Grounded: 0, Remotely: 1 }),
      ]),
      section('GridProtection', protection(free(310))),
      section('GridConnection', [
        number('TStart', connection(), '0 ~ 900 s'),
        number('SoftStartSlope', connection(), '1 ~ 6000 %'),
      ]),
      section('ExportControl', [number('ExportLimit', exported(), '0 ~ 60000 W')]),
      section('MaxAcPower', [
        number('EcoFriendlyMode', exported(), '0 ~ 60000 W'),
        number('EconomicModel', exported(), '0 ~ 60000 W'),
      ]),
      section('EPS_setting', [
        figures('MinSoc', backup(), tens(10)),
        figures('RecoverySoc', backup(), tens(10)),
        measured('Hz', choice('Frequency', backup(), { '=50': 0, '=60': 1 })),
      ]),
      reactivePower(free(345), modes),
      section('OFPL_Setting', [
        choice('OFPL_Setting', support(), onOff),
        stepped(50, number('DelayTime', support(), '0 ~ 2000 ms')),
      ]),
      section('H/LVRTFunction', [choice('H/LVRTFunction', support(), onOff)]),
      section('Islanding', [choice('ActiveIslanding', support(), onOff), choice('PassiveIslanding', support(), onOff)]),
      section('MeterCTSettings', [
        choice('Installation_Check', meter(), onOff),
        choice('CtType', meter(), { '=100A': 0, '=200A': 1, '=300A': 2 }),
      ]),
      mpptScans(370, 371, 372),
      section('ParallelSetting', [
        choice('ParallelSetting', parallel(), onOff),
        choice('Master_Slaver_Settings', parallel(), { Master: 0, Slave: 1 }),
        choice('TellSlaves', parallel(), onOff),
      ]),
      section('MotivationState', [choice('MotivationState', limits(), { Standby: 0, Usually: 1 })], forService),
      section(
        'CommandLimits',
        [
          ...numbers('LowerCommandLimit', limits.some(2), '0 ~ 65535'),
          number('UpperCommandLimit', limits(), '0 ~ 65535'),
        ],
        forService,
      ),
      section('Reset', [command('ClearInverterHistory_dorviHARNU', limits())], forService),
      section('NewPassword', [password('NewPassword', limits())]),
    ],
    own,
  )
}
