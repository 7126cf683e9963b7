import { t } from '../../../base/words.ts'

// Batteries report faults as a list of bits. These tables name the fault at each place: one for the clusters of a battery,
// one for whole systems.

const table = (kind: 'BAT' | 'SYS', names: string) => names.split(/\s+/).map((name) => `locals.${kind}_${name}`)

export const clusterFaults = table(
  'BAT',
  `UCellHi_4 UCellHi_5 UCellLow_1 UCellLow_4 UCellLow_5 UCellDiff_1 HVBOver_4 HVBOver_5 HVBLow_1 HVBLow_4 HVBLow_5
  PosRlyAdh PosRlyOpen NegRlyAdh NegRlyOpen TempHigh_5 TempLow_5 TLineFlt_1 TLineFlt_4 UCellLineOpenFlt DsgOver_4
  DsgOver_5 ChgOver_4 ChgOver_5 ICOMFault_4 ICOMFault_5 MCOMFault_1 MCOMFault_5 VoltSensorFlt_4 VoltSensorFlt_5
  CurrSensorFlt FlashFlt ChgReqFlt InsFlt_5 PreChgFailFlt SelfCheckFlt_1 SelfCheckFlt_5 MCBFlt CSCHPFlt AFEFlt FuseSt
  MOSTempHigh`,
)

export const systemFaults = table(
  'SYS',
  `UCellHi_4 UCellHi_5 UCellLow_4 UCellLow_5 HVBOver_4 HVBOver_5 HVBLow_4 HVBLow_5 PosRlyAdh PosRlyOpen NegRlyAdh
  NegRlyOpen TempHigh_5 TempLow_5 TLineFlt_4 UCellLineOpenFlt DsgOver_4 DsgOver_5 ChgOver_4 ChgOver_5 VoltSensorFlt_4
  VoltSensorFlt_5 InsFlt_5 PreChgFailFlt SelfCheckFlt AFEFlt MCBFlt ICOMFault_4 ICOMFault_5 MCOMFault_1 MCOMFault_4
  OCOMFault FuseSt SysFault IDRepeat PowerLineOpen MOSTempHigh`,
)

/** The texts of the faults whose bit is 1. */
export const faultsIn = (faults: readonly string[], bits: unknown) =>
  Array.isArray(bits) ? faults.filter((_, place) => bits[place] === 1).map((name) => t(name)) : []
