/*
 * Builds the settings of a charger run by an operator from the home settings, without the sections
 * that the operator decides about.
 */
import { choice, section } from '../../device/rows.ts'
import { setTimes } from './groups.ts'
import homeSettings from './homeSettings.ts'
import { scenes } from './lists.ts'
import { operator, qrCode } from './ocpp.ts'

/** The operator decides about these. */
const theirs = ['ChargingMode', 'ChargingStrength', 'Boost']

/**
 * homeOperation.ts takes the first section by position to give it a label, so the operator's has
 * to stay in front.
 */
export default [
  section('', [operator, ...qrCode]),
  section('Application_scene', [choice('Application_scene', 28, scenes)]),
  section('OCPPOffline', setTimes),
  ...homeSettings.filter(({ label }) => !theirs.includes(String(label))),
]
