import { pageOf, toggle } from './page.ts'

export default pageOf([toggle('PvCurve', 83), toggle('=PID', 85), toggle('ReconnectionLimit', 89)])
