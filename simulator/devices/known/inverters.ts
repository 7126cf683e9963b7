/*
 * Lists the inverters whose Wi-Fi can be joined, chosen to differ in type, site, faults and what
 * their dongles can do. Fields left out come from `device`: category 1, site 100003, firmware
 * 1.05, no faults and a dongle without special abilities.
 */
import { device } from '../define.ts'

/**
 * The dongle number WF0000011 of the first entry is also written in the device list, which sorts
 * it to the front as the device chosen at first. Change both together.
 */
export default [
  device('Wendra LV 10, at home', 33, 'HB0000011 WF0000011', { siteId: '100001', dongle: { secure: true } }),
  device('Sapol LV 5', 46, 'HB0000031 WF0000031', { dongle: { secure: true, enciphered: true } }),
  device('Hybrid LV 6, with faults', 102, 'HL60A2107 WFHL62107', { faults: '3,18', dongle: { password: '246810' } }),
  device('Boost Air Mini 3, old dongle', 4, 'HB0000021 WF0000021', { siteId: '100002', dongle: { mute: true } }),
  device('Boost Air Mini 2, oldest dongle', 4, 'HB04A0022 WFHB04022', {
    siteId: '100002',
    dongle: { mute: true, direct: true },
  }),
  device('Pelmo Hybrid, split phase', 11, 'HP11A0400 WFHP11040'),
  device('Hybrid G3 5, oldest dongle', 3, 'HG03A0101 WFHG03010', { dongle: { mute: true, direct: true } }),
  device('Pelmo Hybrid G2, 4G dongle', 20, 'HP20A0412 WFHP20041', { faults: '3,11', dongle: { cellular: true } }),
  device('Pelmo Hybrid G3', 47, 'HP47A0093 WFHP47009'),
  device('Belko Hybrid 15 kW', 25, 'HK25A0177 WFHK25017', { siteId: '100001' }),
  device('Belko Hybrid 50 kW', 31, 'HK31A0008 WFHK31000', { siteId: '100001' }),
  device('Belko Hybrid G5', 24, 'HK24A0063 WFHK24006', { siteId: '100001', dongle: { standards: true } }),
  device('Lunto GAVO', 36, 'HG36A0055 WFHG36005', { siteId: '100001' }),
  device('Commercial inverter', 104, 'HC104A040 WFHC10440', { siteId: '100000', firmware: '3.02' }),
]
