/*
 * Lists the one adapter box, category 7 at site 100001.
 */
import { device } from '../define.ts'

export default [device('Adapter box', 50, 'SD50A0041 WFYD00041', { category: 7, siteId: '100001' })]
