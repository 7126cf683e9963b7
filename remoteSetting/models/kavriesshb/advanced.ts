/*
 * Adds battery heating and selling to the economic advanced page, at registers 400, 401 and 410.
 */
import { batteryHeating } from '../blocks/batteryHeating.ts'
import { advancedOf, reactiveModes } from '../families/economic/advanced.ts'
import { selling } from '../families/economic/selling.ts'

export default advancedOf(reactiveModes, [batteryHeating({ on: 400, periods: 401 }), selling(410)])
