import { accessoryRoutes } from '../../accessories/routes.ts'
import { oldFront } from '../../device/facts.ts'

/** Accessories on site. `leave` goes back to the home of a charger, or to the login. */
export default accessoryRoutes({
  leave: (_, { category }) => void (location.hash = category === 4 ? '/evlocal/localflow' : '/localin'),
  facts: [[oldFront, 1]],
  renamed: { '/bdadapter-box': '/bdadaptermain' },
})
