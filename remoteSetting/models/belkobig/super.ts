import { choice, section } from '../../../device/rows.ts'
import { pageOf, toggle } from './page.ts'

const standards = { Disable: 0, '=IEC63027': 1, '=UL1699B': 2 }

export default pageOf(
  [toggle('=PID', 85)],
  [
    section('LeaseMode', [toggle('LeaseMode', 155)]),
    section('PgridBiass', [choice('PgridBiass', 157, { Disable: 0, INV_DorviG4: 1 })]),
    section('ARCCheck', [choice('ArcStandard', 159, standards)]),
  ],
)
