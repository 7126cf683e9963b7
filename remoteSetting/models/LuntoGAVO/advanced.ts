import { onSite } from '../../../device/facts.ts'
import { batteryHeating } from '../blocks/batteryHeating.ts'
import { gridStandard } from '../blocks/gridStandard.ts'
import { without } from '../blocks/own.ts'
import { free } from '../blocks/registers.ts'
import { advancedOf, safetyCode } from '../families/threePhase/advanced.ts'

export default advancedOf({
  modes: { Off: 0, OverExcited1: 1, UnderExcited1: 2, 'Q-Set': 5 },
  own: [
    ...without('puFunction', 'H/LVRTFunction', 'PowerLimits', 'GeneratorFunction', 'Main_Breaker_Limit'),
    ...without('ExternalInverter', 'ComPort'),
    // Through the cloud nobody changes it.
    { ...gridStandard(safetyCode), when: (at) => at(onSite) },
    batteryHeating({ on: 176, periods: 177, switches: free(550).some(2) }),
  ],
})
