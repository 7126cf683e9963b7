import { hourHigh } from '../../device/places.ts'
import { choice, chosen, is, number, time, together } from '../../device/rows.ts'
import { baudRates, ecoLevels, greenLevels, onOff, phases, shares } from './lists.ts'

// What a charger takes in one write, in the order in which it wants it.

/** How strong it charges by the sun. */
export const strengths = together('', [choice('=ECO', 3, ecoLevels), choice('=Green', 4, greenLevels)])

export const loadBalance = (current: number, on: number) =>
  together('', [number('Main_Breaker_Limit', current, '16-300 A'), choice('Dynamic_load_balance', on, onOff)])

export const modbus = (address: number, baudRate: number, most: number) =>
  together('', [
    { ...number('ModBus485Address', address, `1-${most}`), whole: true },
    choice('ModBus485BraudRate', baudRate, baudRates),
  ])

export const randomDelay = together('', [number('Delay', 39, '600-1800 s'), choice('Random_charging_delay', 38, onOff)])

export const imbalance = together('', [
  choice('Phase', 70, phases),
  number('Power', 71, '1300-7200 W'),
  choice('Three_phase_imbalance', 72, onOff),
])

export const parallel = together('', [
  choice('Parallel_setting', 76, onOff),
  choice('evMaster', 77, shares),
  choice('evSlave', 78, shares),
])

const atSetTime = (label: string, on: number, when: string, at: number) =>
  chosen(together('', [choice(label, on, onOff), time(when, hourHigh(at), is(on, 1))]))
/** When it starts and ends by itself. */
export const setTimes = [atSetTime('StartsAlone', 32, 'StartTime', 30), atSetTime('EndsAlone', 33, 'EndTime', 31)]
