import { family, rideThrough } from '../families/miniG4/advanced.ts'
import { arc } from '../families/miniG4/common.ts'

export default [...family(rideThrough), arc]
