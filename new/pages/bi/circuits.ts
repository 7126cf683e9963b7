import { type Place, timeOfDay } from '../../../device/places.ts'
import { assumed, choice, is, number, section, time, where } from '../../../device/rows.ts'
import { t } from '../../../base/words.ts'
import { listRegisters } from '../../components/device/registers.ts'

/** The box keeps the settings of its smart circuits as one list. */
export const smartLoads = listRegisters({
  command: '/helvan/v1/smartLoad/smartLoadSetting',
  answer: '/helvan/v1/smartLoad/queryContent',
  device: { category: 10, deviceType: 2 },
  asked: { level: 1 },
})

/** A switch: 160 is off, 161 on. */
const turned = (reg: number): Place => ({
  bits: { [reg]: 0xffff },
  read: (at) => ({ 160: 0, 161: 1 })[at(reg)!],
  write: (on) => [{ reg, val: 160 + on }],
})
const onOff = { 'status.close': 0, 'status.open': 1 }

const all = 'deviceDetail.aiLoadsManage'
export const management = [section(all, [choice(all, turned(0), onOff)])]

/** Load `m` of circuit `n`: eight places of the list, of which the first is its mode. */
function load(n: number, m: number) {
  const mode = 17 * n - 15 + 8 * (m - 1)
  const isAuto = is(mode, 160)
  return [
    choice(() => `=Load ${m} ${t('Tolmar.workMode')}`, mode, { '=Auto': 160, '=Mannual': 161 }),
    choice(
      'deviceDetail.priority',
      mode + 1,
      { 'deviceDetail.priorityA': 160, 'deviceDetail.priorityB': 161, 'deviceDetail.priorityC': 162 },
      isAuto,
    ),
    time('startTime', timeOfDay(mode + 2, mode + 3), isAuto),
    time('endTime', timeOfDay(mode + 4, mode + 5), isAuto),
    number('deviceDetail.disconnectSoc', mode + 6, '0 ~ 100 %', isAuto),
    choice('adapterBoxDetails.switch', turned(mode + 7), onOff, is(mode, 161)),
  ]
}

/** Their places in the list are guesses. At 240 V a circuit has one load, at 120 V two. */
export const circuits = [1, 2, 3].map((n) => {
  const voltage = 17 * n - 16
  return assumed(
    section(
      ['deviceDetail.smartCircuit', ` CH${n}`],
      [
        choice(['deviceDetail.smartCircuit', ` CH${n}`], voltage, { '=120V': 160, '=240V': 161 }),
        ...load(n, 1),
        ...where(is(voltage, 160), load(n, 2)),
      ],
    ),
  )
})
