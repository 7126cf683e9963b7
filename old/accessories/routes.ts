import { accessoryRoutes } from '../../accessories/routes.ts'

/** This front end opens them on site only. */
export default accessoryRoutes({ leave: () => history.back() })
