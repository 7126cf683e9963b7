import { choice, number, section } from '../../../device/rows.ts'
import { withOwn } from '../blocks/own.ts'
import { free } from '../blocks/registers.ts'
import { basicOf } from '../families/storage/basic.ts'

const page = basicOf({
  languages: { Japanese: 1 },
  code: 115,
  further: free(500).some(4),
  more: [
    section('DryContact', [choice('DryContact', 138, { Load_Management: 0, '=Generator Control': 1 })]),
    section('Main_Breaker_Limit', [number('Main_Breaker_Limit', 112, '10 ~ 250 A')]),
  ],
})

/** This choice is in Japanese, whatever the page speaks. */
export default withOwn(page, [section('EPSMute', [choice('Mute', 49, { '=オフ': 0, '=オン': 1 })])])
