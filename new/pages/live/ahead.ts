/*
 * Sends the live data's LIST command by the path of the overview page, with both serial numbers.
 */
import type { Ahead } from '../../shell/questions.ts'
import { askAhead } from './socket.ts'

export default {
  '/site-live-data/overview': (param) =>
    askAhead({ command: 'LIST', inverterSn: param('sn'), wifiSn: param('wifiSn') }),
} satisfies Ahead
