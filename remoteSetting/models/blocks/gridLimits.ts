import { number, section, stepped, type NumberRow, type Row, type Section } from '../../../device/rows.ts'

const limits = {
  UnderVoltage: '40.0 ~ 230.0 V',
  OverVoltage: '230.0 ~ 300.0 V',
  UnderFrequency: '45.00 ~ 60.00 Hz',
  OverFrequency: '50.00 ~ 65.00 Hz',
}

const tripTime = (label: string, reg: number) => stepped(20, number(label, reg, '0 ~ 60000 ms'))

/** Each limit is followed by the time that it may be exceeded. */
const stage = (label: string, registers: number[], between?: NumberRow) =>
  section(
    label,
    Object.entries(limits).flatMap(([name, range], index): Row[] => [
      number(name, registers[2 * index]!, range),
      tripTime(`${name}Time`, registers[2 * index + 1]!),
      ...(index === 0 && between ? [between] : []),
    ]),
  )

/** When the inverter leaves the grid: eight registers for what is far off, and eight for what lasts. */
export const gridLimits = (fast: number[], slow: number[], middle?: NumberRow): Section =>
  section('GridProtection', [stage('FastProtection', fast), stage('SlowProtection', slow, middle)])
