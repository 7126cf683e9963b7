import { onSite, ownFacts } from '../../../device/facts.ts'
import { nationStandards } from '../../../device/nationStandards.ts'
import type { Words } from '../../../device/places.ts'
import { choice, custom, section, thenRead, type Condition } from '../../../device/rows.ts'

export const register = 550
/** How many standards the device lists; behind it each one's place among them, 0 where it isn't there. */
const listed = ownFacts

function offered(at: Words) {
  const place = (code: number) => at(listed + code) ?? 0
  const known = Object.entries(nationStandards).filter(([, code]) => place(code))
  return Object.fromEntries(known.sort(([, one], [, other]) => place(one) - place(other)))
}
const wasTold: Condition = (at) => at(listed) && at(register) !== undefined

/** Beside its grid standard this line has one by nation. What it offers only the device itself can tell. */
export const nationStandard = section(
  'NationStandard',
  [
    custom(() => import('../../components/NationStandards.vue'), { register, listed }),
    thenRead(800, choice('NationStandard', register, offered, wasTold)),
  ],
  (at) => at(onSite),
)
