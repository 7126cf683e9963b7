import { local } from '../../base/storage.ts'

/** In a browser, and not in the phone's app. */
export const isWeb = () => local('platformType') === 'web'
