/*
 * Builds the advanced page from that of the three-phase family, and adds the device's own port and
 * the arc check. Two bits of `features`, 7 and 11, decide which partners the port offers. The arc
 * check depends on bit 5 of register 172.
 */
import { bits } from '../../../device/places.ts'
import { choice, command, divider, mayBe, number, section } from '../../../device/rows.ts'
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
    section(
      'ARCCheck',
      [
        choice('Arc_Enable', 253, { No: 0, Yes: 1 }),
        command('ARC_Clear', 254),
        command('ARC_SelfCheck', 255),
        divider('ArcSensitivity'),
        number('ArcTestCount', 259, '1 ~ 30'),
        number('ArcAccuracy', 260, '900 ~ 1000'),
      ],
      mayBe(bits(172, 5), 1),
    ),
  ],
  tested: [9, 38, 39],
})
