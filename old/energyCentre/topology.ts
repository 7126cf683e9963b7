import type { ChartNode } from '../shell/api.ts'

/** The values of `chartType`. */
export const kind = { gateway: 0, module: 1, meter: 2, charger: 3, inverter: 4, box: 5, micro: 6 }

export type Reach = 'online' | 'offline' | 'unknown'
const reaches: Record<string, Reach> = { 0: 'offline', 1: 'online' }
export const reachOf = ({ onlineStatus }: Pick<ChartNode, 'onlineStatus'>) => reaches[`${onlineStatus}`] ?? 'unknown'

/** While it is, the state of the devices behind it isn't known. */
export const gatewayIsOffline = (nodes: ChartNode[]) =>
  nodes.some((one) => one.chartType === kind.gateway && reachOf(one) === 'offline')

export function summaryOf(nodes: ChartNode[]) {
  const devices = nodes.filter(({ chartType }) => chartType !== kind.gateway)
  const states = gatewayIsOffline(nodes) ? devices.map(() => 'unknown') : devices.map(reachOf)
  const count = (reach: Reach) => states.filter((one) => one === reach).length
  return {
    deviceNum: devices.length,
    onlineCount: count('online'),
    offlineCount: count('offline'),
    unknownCount: count('unknown'),
  }
}

const port = ({ com }: ChartNode) => (com || com === 0 ? Number(com) : Infinity)
const isAway = (node: ChartNode) => Number(reachOf(node) !== 'online')

/**
 * The gateway, the devices at its ports, and the micro inverters behind a module. If there are several modules, only
 * the first that is online shows its inverters.
 */
export function treeOf(nodes: ChartNode[]) {
  const gateway = nodes.find(({ chartType }) => chartType === kind.gateway)
  const devices = nodes
    .filter(({ chartType, psn }) => chartType !== kind.gateway && chartType !== kind.micro && psn === gateway?.sn)
    .sort((one, other) => port(one) - port(other) || isAway(one) - isAway(other))
  const modules = devices.filter(({ chartType }) => chartType === kind.module)
  const module = modules.length > 1 ? modules.find((one) => !isAway(one)) : modules[0]
  const micros = nodes.filter(({ chartType, psn }) => chartType === kind.micro && psn === module?.sn)
  return { gateway, devices, module: micros.length ? module : undefined, micros }
}

/** Whether the gateway has details to show. With a meter it hasn't, as the meter shows more. */
export const gatewayOpens = (nodes: ChartNode[]) =>
  nodes.some(({ chartType }) => chartType === kind.module) && !nodes.some(({ chartType }) => chartType === kind.meter)
