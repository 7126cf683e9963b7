import { deviceType, edition, onSite } from '../../../../device/facts.ts'
import type { Words } from '../../../../device/places.ts'
import { command, number, section } from '../../../../device/rows.ts'

/** On site the limit has another name; on one line that is so in the prennik edition, too. */
const limit = (at: Words) =>
  at(onSite) || (at(deviceType) === 4 && at(edition) === 1) ? 'BelkoGRESH.PowerLimit' : 'ActivePowerLimit'
export const powerLimit = section(limit, [number(limit, 17, '0 ~ 100 %')])

export default [powerLimit, section('Reset', [command('ResetInverterE2PROM', 29)])]
