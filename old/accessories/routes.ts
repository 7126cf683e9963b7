import { accessoryRoutes } from '../../accessories/routes.ts'
import { oldFront } from '../../device/facts.ts'

/** This front end opens them on site only. */
export default accessoryRoutes({ leave: () => history.back(), facts: [[oldFront, 1]] })
