/*
 * Builds the groups of heat pump parameters, each with the registers to read and, where the
 * contents are known, the rows to show. Rows of `controls` whose place has no `sent` fill group 2.
 * Rows with a `sent`, from `controls` and `functions`, become the switches of group 24:
 * `commanded` makes them read their state from their pair of command registers, and `commandOrder`
 * derives the registers to read from those same switches.
 */
import type { Order } from '../../../device/order.ts'
import { type Place, registersIn } from '../../../device/places.ts'
import { choice, section, type ChoiceRow, type Row, type Section } from '../../../device/rows.ts'
import { controls, summary, timerGroup } from './registers.ts'
import { functions, holidays, loops, timedMute } from './timers.ts'

interface Group {
  /** The maker has Chinese names only. */
  title: string
  queryCodes: number
  /** The register with which the group begins. */
  initDataAddress: number
  /** Missing where nobody knows what the group holds. */
  sections?: Section[]
  /** They are switches that act at a tap. */
  atOnce?: true
  /** The groups of registers to read. */
  reads: Record<number, Order>
}

const isSwitched = (row: Row) => 'place' in row && row.place.sent !== undefined
const isValue = (row: Row) => 'place' in row && !isSwitched(row)
/**
 * Sections left without rows are dropped, such as `mute`, whose only row is a switch, and
 * `holiday`, which has none.
 */
const values = controls.map((part) => ({ ...part, rows: part.rows.filter(isValue) })).filter(({ rows }) => rows.length)

/** A switch among commands: one register turns it on, the next one off, and either tells when it is on. */
function commanded({ label, place }: ChoiceRow): ChoiceRow {
  // `sent(1)` names the register that turns it on: for the sterilization switch that is 1034, so
  // 1035 turns it off.
  const on = place.sent!(1)[0]!.reg
  const state: Place = {
    bits: { [on]: 0xffff, [on + 1]: 0xffff },
    read(at) {
      // The second register counts only while the first is 0 or unread: 0 and 0xff00 give 1, 0 and
      // 0 give 0, and 0 with the second unread stays undefined instead of passing for off.
      const word = at(on) || at(on + 1)
      return word === undefined ? undefined : Number(word > 0)
    },
    // The second register has to be cleared as well: if it stayed above 0 after switching off,
    // `read` would still say 1.
    write: (value) => [
      { reg: on, val: value },
      { reg: on + 1, val: 0 },
    ],
    sent: place.sent,
  }
  return choice(label, state, { 'status.close': 0, 'status.open': 1 })
}
const commands = [...controls, ...functions].flatMap(({ rows, when }) =>
  rows.filter(isSwitched).map((row) => section((row as ChoiceRow).label, [commanded(row as ChoiceRow)], when)),
)
const commandOrder = Object.fromEntries(
  commands.flatMap(({ rows }) => registersIn((rows[0] as ChoiceRow).place).map((reg) => [reg, reg])),
)

const reset = 'meter.confirmFactoryReset'
const restart = choice('=参数恢复指令', 65350, {
  '=初始化且重启': { code: 1, ask: reset },
  '=重启': { code: 2, ask: 'operateMessage.info6' },
  '=参数恢复且重启': { code: 3, ask: reset },
})

/**
 * `more` is spread last, so its `reads` replaces the default as a whole: group 23 begins at 5435
 * but is read with -5406, not -5435.
 */
const group = (title: string, queryCodes: number, initDataAddress: number, more?: Partial<Group>): Group => ({
  title,
  queryCodes,
  initDataAddress,
  reads: { [queryCodes]: -initDataAddress },
  ...more,
})

export const heatPumpParamGroups = [
  group('用户设置', 2, 6400, { sections: values, reads: { ...summary, 2: -6400 } }),
  group('系统设置1', 3, 6529),
  group('系统设置2', 4, 6592),
  group('能量控制', 5, 6656),
  group('压机设置1', 6, 6720),
  group('压机设置2', 7, 6784),
  group('风机设置1', 8, 6848),
  group('主阀设置1', 9, 6976),
  group('主阀设置2', 10, 7040),
  group('辅阀设置1', 11, 7104),
  group('除霜设置', 12, 7232),
  group('防冻&辅助设置', 13, 7296),
  group('保护设置1', 14, 7360),
  group('保护设置2', 15, 7424),
  group('开关量&传感器设置', 16, 7488),
  group('水力部件设置', 17, 7552),
  group('辅助热源设置', 18, 7616),
  group('工程设置1', 19, 7680),
  group('调试&测试1', 20, 7808),
  group('调试&测试2', 21, 7872),
  group('工况频率表', 22, 7936),
  group('功能开关操作', 24, 0, {
    sections: commands,
    atOnce: true,
    reads: { ...summary, 24: commandOrder },
  }),
  group('定时功能', 23, 5435, {
    sections: [
      { ...loops[0]!, label: 'heatPumpDetail.loopSetting' },
      { ...timedMute[0]!, label: 'heatPumpDetail.timedMute' },
      ...functions,
      ...holidays,
    ],
    reads: { ...summary, ...timerGroup },
  }),
  group('BMS功能操作', 25, 65350, { sections: [section('', [restart])] }),
]
