import type { Cloud } from '../../device/channels.ts'
import { phoneClock } from '../../device/places.ts'
import { choice, clock, section, text, thenRead, type ChoiceRow, type Row } from '../../device/rows.ts'
import { liveData, type Live } from './facts.ts'
import { timeZones } from './timeZones.ts'

/** A text that comes from the cloud, or from the charger itself on its own Wi-Fi. */
export const told = (
  label: string,
  inCloud: (cloud: Cloud) => string | Promise<string>,
  onSite: (live: Live) => string | number | undefined,
) =>
  text([{ label, most: Infinity, tooLong: '' }], async ({ cloud }) => [
    cloud ? await inCloud(cloud) : String(onSite(await liveData()) ?? ''),
  ])

export const timeZone = (register: number) => choice('TimeZone', register, timeZones)

/** Which charger it is, and its clock. */
export const basics = (zone: ChoiceRow, version: Row) => [
  section('', [
    told(
      'Charger_ID',
      ({ device }) => device.inverterSn,
      ({ Information }) => Information[2],
    ),
    clock('Datetime', phoneClock),
    thenRead(0, zone),
    version,
  ]),
]
