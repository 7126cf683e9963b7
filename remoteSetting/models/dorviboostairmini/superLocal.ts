import { limitedBy } from './super.ts'

export default limitedBy('BelkoGRESH.PowerLimit')
