/*
 * Builds the economic advanced page for devices with up to two batteries, each with its own
 * heating switch, and with an output control that shows on site only.
 */
import { onSite } from '../../../device/facts.ts'
import type { Words } from '../../../device/places.ts'
import { choice, custom, is, section } from '../../../device/rows.ts'
import { batteryHeating } from '../blocks/batteryHeating.ts'
import { onOff } from '../blocks/switched.ts'
import { advancedOf, reactiveModes } from '../families/economic/advanced.ts'
import { selling } from '../families/economic/selling.ts'

/** Each holds 0 while there is no such battery: one alone needs no number. */
const batteries = [408, 409]
/**
 * An unread register is undefined and not 0, so the numbered names stay until one battery is read
 * as missing.
 */
const label = (name: string) => (at: Words) => (batteries.some((reg) => at(reg) === 0) ? 'BatteryHeating' : name)

const heating = batteryHeating({ on: 400, periods: 401, label: label('Bat1HeatEn') })

/**
 * The heating section is copied with one more row, which leaves the original object as it was.
 */
export default advancedOf(reactiveModes, [
  { ...heating, rows: [...heating.rows, choice(label('Bat2HeatEn'), 405, onOff, (at) => at(409) !== 0)] },
  selling(410),
  section('OutputControl', [custom(() => import('../../components/OutputControl.vue'))], is(onSite, 1)),
])
