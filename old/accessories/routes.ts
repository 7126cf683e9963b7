import { accessoryRoutes } from '../../accessories/routes.ts'
import { oldFront } from '../../device/facts.ts'

/** This front end opens them on site only, and comes to them from the home of a charger. */
export default accessoryRoutes({
  leave: () => void (location.hash = '/evlocal/localflow'),
  facts: [[oldFront, 1]],
})
