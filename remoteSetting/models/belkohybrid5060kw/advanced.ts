import { advancedOf, modesBy } from '../families/threePhase/advanced.ts'

export default advancedOf({
  modes: modesBy({ '01235': [7], '0125': [12, 16, 17, 18, 20, 24] }),
  tested: [9, 12, 38, 39],
})
