/*
 * Both email paths ask for the same subscription, that of homes, ahead.
 */
import type { Ahead } from '../../shell/questions.ts'
import { getEmailSubscription } from './requests.ts'

const ofHomes = () => getEmailSubscription({ businessType: 1 })

export default {
  '/email-alert': ofHomes,
  '/email-subscription': ofHomes,
} satisfies Ahead
