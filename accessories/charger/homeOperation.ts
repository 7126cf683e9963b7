/*
 * Puts the basics first and labels the operator's section, which has none in homeOcpp.ts.
 */
import basics from './homeBasics.ts'
import ocpp from './homeOcpp.ts'

const [operator, ...others] = ocpp

export default [...basics, { ...operator!, label: 'OCPP' }, ...others]
