// Fault names by code, shown as written: installers look them up in the device's manual.

const numbered = (first: number, names: string): Record<number, string> =>
  Object.fromEntries(
    names
      .trim()
      .split(/\s*\n\s*/)
      .map((name, index) => [first + index, name]),
  )

const microFaults = numbered(
  1,
  `TzFault
  GridLostFault
  GridVoltFault
  GridFreqFault
  PvVoltFault
  BusVoltFault
  BatVoltFault
  GridVolt10MFault
  DcInjOCP
  HardLimitFault
  SW OCP Fault
  ResidualOCP
  IsoFault
  TempFault
  BatConnDirFault
  EarthFault
  StartUpFault
  BatLowFault
  ParallelFault
  CTConnectionFault
  BmsLost
  ArcFault
  DcInjOvp
  FanFault
  ComFault
  EpsRelayFault
  VerUnmatchFaul
  EepromFault
  RcDeviceFault
  PvConnDirFault
  GridRelayFault
  EpsOverLoad
  ChargerRelayFault
  EarthRelayFault
  BypassRelayFault
  PowerTypeFault`,
)

const chargerFaults = {
  ...numbered(
    0,
    `EmStop_Fault
    OverCurr_Fault
    OverTemp_Fault
    PEGround_Fault
    OverLeakCurr_Fault
    PELeakCurr_Fault
    OverLoad_Fault
    MainBreaker_Fault
    OverVoltL1_Fault
    UnderVoltL1_Fault
    OverVoltL2_Fault
    UnderVoltL2_Fault
    OverVoltL3_Fault
    UnderVoltL3_Fault
    MeterCom_Fault
    485Com_Fault
    PowerSelect_Fault
    CPVolt_Fault
    ElecLock_Fault
    MeterType_Fault
    OpenCharger_Fault
    PEN_Fault
    Parallel_Fault
    Relay1Adhesion_Fault
    Relay1Refused_Fault
    Relay2Adhesion_Fault
    Relay2Refused_Fault`,
  ),
  ...numbered(28, 'Meter_Fault\nClassB_Fault\nPPVolt_Fault'),
}

/** By code. Only those of micro inverters are known; for other devices there is the manual. */
export const errorMsg = {
  getErrorMsg: (type: number): Record<number, string> => ([28, 29].includes(type) ? microFaults : {}),
}
export const evErrorMsg = { getErrorMsg: (): Record<number, string> => chargerFaults }

/** The names behind "3,11", and the codes that have none. */
export function faultsOf(codes: string | number | undefined, known: Record<number, string>) {
  const all = [...String(codes ?? '').matchAll(/\d+/g)].map(Number)
  return {
    names: all.flatMap((code) => known[code] ?? []),
    nameless: all.filter((code) => code > 0 && !known[code]),
  }
}
