import { accessoryRoutes } from '../../accessories/routes.ts'
import { oldFront } from '../../device/facts.ts'

/** This front end opens them on site only, and comes to them from the home of a charger, or right from the login. */
export default accessoryRoutes({
  leave: (_, { category }) => void (location.hash = category === 4 ? '/evlocal/localflow' : '/localin'),
  facts: [[oldFront, 1]],
  renamed: { '/bdadapter-box': '/bdadaptermain' },
})
