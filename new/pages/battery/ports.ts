import type { Unit } from './requests.ts'

/** Groups the units by the inverter's port, without changing their order. */
export function portsOf(units?: readonly Unit[] | null) {
  const ports: { port: number; units: Unit[] }[] = []
  for (const unit of units ?? []) {
    const last = ports[ports.length - 1]
    if (last && last.port === unit.port) last.units.push(unit)
    else ports.push({ port: unit.port, units: [unit] })
  }
  return ports
}
