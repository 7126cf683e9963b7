/*
 * Lists the warranties of a user's devices, shows the details of one, and keeps what users add to
 * them. Rows are built from the plan of each site when they are asked for, except the cabinet for
 * commercial sites, which is built once on loading. Additions are kept per world under the
 * inverter's serial number and laid over the details; the list doesn't show them.
 */
import { dateText } from '../home/days.ts'
import { pageOf } from '../home/pages.ts'
import { models, type Place, serial, works } from '../home/sites.ts'
import { askedAbout, sitesOf } from '../home/asked.ts'
import type { Answers, Call } from '../types.ts'

/**
 * Turned into days with 365.25 a year and rounded down, so 10 years end 3652 days after
 * `place.built`.
 */
const years = 10

/** The data that users have added to warranties, by the serial number of the device. */
const edits = ({ world }: Call) => world.keep('warranties', (): Record<string, object> => ({}))

/**
 * The base of every row. The battery and the cabinet spread it and then replace the fields that
 * differ, so a field added here appears in them as well.
 */
const record = (place: Place) => ({
  deviceType: 1,
  deviceTypeName: 'Inverter',
  deviceModel: models[place.model].type,
  deviceModelName: models[place.model].name,
  auditStatus: 1,
  onlineStatus: place.silent ? 0 : 1,
  sn: serial('inverter', place),
  registerNo: serial('dongle', place),
  stationName: place.name,
  startTime: dateText(place.built),
  endTime: dateText(place.built + Math.floor(years * 365.25)),
})

/**
 * The battery's row keeps the model and registration number of the inverter and changes only its
 * type and serial number.
 */
const homeRecord = (place: Place) => ({
  ...record(place),
  internalDataList: place.plan.battery
    ? [{ ...record(place), deviceType: 4, deviceTypeName: 'Battery', sn: serial('battery', place) }]
    : [],
})

/** A cabinet with its devices. */
const worksRecord = {
  ...record(works),
  deviceType: 6,
  deviceTypeName: 'Cabinet',
  olSn: serial('inverter', works),
  internalDataList: [1, 2].map((which) => ({ ...record(works), sn: serial('inverter', works, which) })),
}

/**
 * Finds part of a text in any case, so "hb00" matches "HB0000011". A missing filter matches every
 * row, while a wanted 0 still counts, as `??` replaces only null and undefined.
 */
const has = (value: string | number, wanted: unknown) =>
  String(value)
    .toLowerCase()
    .includes(String(wanted ?? '').toLowerCase())

export default {
  /** `businessType` 4 is for commercial sites. */
  'POST /mesh/app/v1/warranty/list': ({ user, body }) => {
    const { sn, stationName, olRegisterNo, onlineStatus, deviceModel, nation } = body
    // The cabinet is the same for every user; the other rows depend on who asks.
    const found = (Number(body.businessType) === 4 ? [worksRecord] : sitesOf(user).map(homeRecord))
      .filter((row) => has(row.sn, sn) && has(row.stationName, stationName) && has(row.registerNo, olRegisterNo))
      .filter((row) => has(row.onlineStatus, onlineStatus) && has('DE', nation))
      .filter((row) => !deviceModel || row.deviceModel === Number(deviceModel))
    const page = pageOf(found, body)
    // The count of pages is rounded up, so 21 rows at 10 a page make 3.
    return { ...page, pages: Math.ceil(page.total / page.size) }
  },

  'POST /mesh/app/v1/warranty/getWarrantyDeviceInfo': (call) => {
    const { place, inverter } = askedAbout(call)
    const batterySnList = place.plan.battery ? [serial('battery', place)] : []
    const info = { sn: inverter, countryCode: 'DE', batterySnList, biSnList: [], delayCode: '', saleCode: '' }
    // The edits come last, so they win over the fields above. Without any, the spread adds
    // nothing.
    return { ...info, ...edits(call)[inverter] }
  },

  'POST /mesh/app/v1/warranty/updateWarranty': (call) => {
    // The whole body replaces what was kept for this device, so fields missing from a second call
    // are lost.
    edits(call)[call.body.sn] = call.body
    return true
  },

  'POST /mesh/app/v1/warranty/deviceType/listByBusinessType': () => ({
    list: [{ deviceTypeCode: 1, deviceTypeName: 'Inverter', typeId: 1 }],
  }),

  'POST /mesh/app/v1/warranty/deviceModel/listByBusinessType': () => ({
    list: Object.values(models).map(({ type, name }) => ({ deviceModelCode: type, deviceModelName: name })),
  }),
} satisfies Answers
