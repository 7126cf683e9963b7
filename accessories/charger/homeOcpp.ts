import { hourHigh } from '../../device/places.ts'
import { choice, is, section, time, together } from '../../device/rows.ts'
import homeSettings from './homeSettings.ts'
import { onOff, scenes } from './lists.ts'
import { operator, qrCode } from './ocpp.ts'

/** When and how strongly it charges is the operator's to say. */
const theirs = ['ChargingMode', 'ChargingStrength', 'Boost']

/** What it does by itself while it can't reach the operator. */
const alone = (label: string, on: number, when: string, at: number) =>
  together('', [choice(label, on, onOff), time(when, hourHigh(at), is(on, 1))])

export default [
  section('', [operator, ...qrCode]),
  section('Application_scene', [choice('Application_scene', 28, scenes)]),
  section('OCPPOffline', [alone('StartsAlone', 32, 'StartTime', 30), alone('EndsAlone', 33, 'EndTime', 31)]),
  ...homeSettings.filter(({ label }) => !theirs.includes(String(label))),
]
