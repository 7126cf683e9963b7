/*
 * Lists micro inverters as category 2 and rapid-shutdown devices as category 6, all speaking in
 * byte frames. Type numbers are told apart by category, and in live frames type 29 has four
 * panels, the others two.
 */
import { device } from '../define.ts'

export default [
  device('Micro inverter, two panels', 28, 'MI28A2190 WFMI28219', { category: 2, dongle: { frames: true } }),
  device('Micro inverter, four panels', 29, 'MI29A0031 WFMI29003', { category: 2, dongle: { frames: true } }),
  device('Micro inverter, one panel', 27, 'MI27A0508 WFMI27050', { category: 2, dongle: { frames: true } }),
  device('Rapid shutdown, one panel', 0, 'RS10A0112 WFRS10011', { category: 6, dongle: { frames: true } }),
  device('Rapid shutdown, two panels', 1, 'RS20A0113 WFRS20011', { category: 6, dongle: { frames: true } }),
  device('Rapid-shutdown kit', 16, 'RSKFA0114 WFRSKF011', { category: 6, dongle: { frames: true } }),
]
