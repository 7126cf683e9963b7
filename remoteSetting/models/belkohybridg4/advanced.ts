import { bits } from '../../../device/places.ts'
import { divider, mayBe } from '../../../device/rows.ts'
import { arc, arcAccuracy } from '../blocks/arc.ts'
import { ownPort, partnersBy } from '../blocks/communication.ts'
import { without } from '../blocks/own.ts'
import { free } from '../blocks/registers.ts'
import { advancedOf, features, modesBy } from '../families/threePhase/advanced.ts'

export default advancedOf({
  modes: modesBy({}),
  own: [
    // Here it stands on the super page.
    ...without('ComPort'),
    ownPort(free(550).named(), partnersBy(bits(features, 7), bits(features, 11))),
    'NewPassword',
    arc(253, mayBe(bits(172, 5), 1), [divider('ArcSensitivity'), ...arcAccuracy(259, 260, '900 ~ 1000')], {
      No: 0,
      Yes: 1,
    }),
  ],
  tested: [9, 38, 39],
})
