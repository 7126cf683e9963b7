/*
 * Ties the path `/service-plan` to a request for the site list.
 */
import { getSiteList } from '../../components/requests.ts'
import type { Ahead } from '../../shell/questions.ts'

export default {
  '/service-plan': () => getSiteList(),
} satisfies Ahead
