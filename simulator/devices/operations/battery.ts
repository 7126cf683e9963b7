import type { Operations } from '../asked.ts'

const valued = (fields: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, { value }]))

const cluster = (index: number) =>
  valued({
    batType: 1,
    runningStatus: 1,
    sn: `BMU00040${index}`,
    batteryVersion: '2.04',
    moduleInfoVersion: '1.12',
    hmiVersion: '1.03',
    faultCode: Array.from({ length: 42 }, () => 0),
    faultLevel: 0,
    soc: 64 + index,
    remainPower: 148.2 - index,
    balancedDays: 12,
    soh: 99,
    curr: -14.2,
    voltage: 768.4,
    chargingLimit: 140,
    dischargingLimit: 140,
  })

export default {
  getBatteryClusterInfo: ({ fields }) => cluster(Number(JSON.parse(fields.data ?? '{}').clusterIndex ?? 1)),
  getBatteryPackInfo: () => valued({ packUCellMax: 3.338, packUCellMin: 3.331, packTempMax: 27, packTempMin: 25 }),
} satisfies Operations
