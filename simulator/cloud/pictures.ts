/*
 * Serves the device pictures as SVG files, with one GET route for each entry of `pictures`, and
 * tells which picture belongs to a device. The device is looked up by category number or by serial
 * number.
 */
import { file } from '../answer.ts'
import { picture, pictures } from '../home/pictures.ts'
import { readSerial } from '../home/sites.ts'
import type { Answers, Call } from '../types.ts'

/** Device pictures by the category of the bound device: 1 inverter, 2 charger, 4 adapter box, 8 meter, 9 heat pump. */
const byCategory: Record<string, string> = {
  1: 'inverter',
  2: 'charger',
  3: 'hub',
  4: 'adapterBox',
  8: 'meter',
  9: 'heatPump',
}

const both = (call: Call, name: string) => ({
  mainPicUrl: picture(call, name),
  thumbnailPicUrl: picture(call, name),
})

/**
 * A missing category counts as 1 and an unlisted one shows the inverter; a serial number that
 * can't be read shows the dongle.
 */
export default {
  ...Object.fromEntries(pictures.map(([path, svg]) => [`GET ${path}`, () => file(path, 'image/svg+xml', svg)])),

  'GET /helvan/v1/devicePic/getPicInfoByCategory': (call) =>
    both(call, byCategory[call.query.categoryType ?? 1] ?? 'inverter'),

  'GET /helvan/v1/devicePic/getPicInfoByDeviceSn': (call) =>
    both(call, readSerial(call.query.wifiSn ?? '')?.kind ?? 'dongle'),
} satisfies Answers
