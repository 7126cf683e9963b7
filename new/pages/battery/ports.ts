import type { Unit } from './requests.ts'

/** Units that follow each other on one port of an inverter stand together. */
export function portsOf(units?: readonly Unit[] | null) {
  const ports: { port: number; units: Unit[] }[] = []
  for (const unit of units ?? []) {
    const last = ports[ports.length - 1]
    if (last?.port === unit.port) last.units.push(unit)
    else ports.push({ port: unit.port, units: [unit] })
  }
  return ports
}
