import { onSite, ownFacts } from '../../../device/facts.ts'
import { nationStandards } from '../../../device/nationStandards.ts'
import type { Words } from '../../../device/places.ts'
import { choice, custom, section, thenRead, type Condition } from '../../../device/rows.ts'

export const register = 550
/** Facts: how many standards the device offers, and after that the place of each in its list, 0 if it isn't offered. */
const listed = ownFacts

function offered(at: Words) {
  const place = (code: number) => at(listed + code) ?? 0
  const known = Object.entries(nationStandards).filter(([, code]) => place(code))
  return Object.fromEntries(known.sort(([, one], [, other]) => place(one) - place(other)))
}
const wasTold: Condition = (at) => at(listed) && at(register) !== undefined

/** This line also has grid standards by nation. Which ones it offers can only be read on the device's own Wi-Fi. */
export const nationStandard = section(
  'NationStandard',
  [
    custom(() => import('../../components/NationStandards.vue'), { register, listed }),
    thenRead(800, choice('NationStandard', register, offered, wasTold)),
  ],
  (at) => at(onSite),
)
