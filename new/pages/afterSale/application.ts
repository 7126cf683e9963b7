/*
 * Holds the form for a device replacement: its fields, the state behind them, and the conversion
 * from and to the cloud's records. An `Application` starts either from the user's details through
 * `newApplication` or from a refused one through `sentApplication`, is edited in the form, and
 * leaves through `asSent`. The field lists also decide which keys are taken from a record, so a
 * field added there is read and sent without further changes. Inside the form the zone code has a
 * plus, which is taken off on sending.
 */
import { t } from '../../../base/words.ts'
import { isEmail, type SchemaFormItem } from '../../../components/form.ts'
import { named } from '../../../components/names.ts'
import { dateText } from '../../../components/period.ts'
import type { Picture } from '../../../components/PictureGrid.vue'
import type { Fields } from '../../shell/cloud.ts'
import type { RmaDetail } from './requests.ts'

/** What the form holds of an application to have a device replaced. */
export interface Application {
  /**
   * Keyed as `recipientFields`, and zoneCode, which has no field in that list.
   */
  recipient: Fields
  /**
   * Keyed as `deviceFields`, and platform, which goes out as 1 unless it is 2.
   */
  device: Fields
  /** A list for each of `photoKinds`. */
  photos: Picture[][]
  /**
   * An empty ticketId gives way to the one passed to `asSent`, and is left undefined if that is
   * empty too.
   */
  ticket: { ticketId: string }
}

/** What the list page passes to the form in the address. */
export interface RmaUserInfo {
  userName?: string
  phone?: string
  email?: string
  /** With its plus. */
  zoneCode?: string
  isNeedTicketNumber?: boolean
}

export const categories = named([1, 'afterSale.householdEnergyStorage'], [2, 'userFeedback.cAndI'])
const yesNo = named([1, 'yes'], [0, 'no'])

/**
 * The email brings rules of its own for being filled in and well formed. Their messages are
 * functions, so the words are looked up when called and not when the module loads.
 */
export const recipientFields: SchemaFormItem[] = [
  { key: 'userName', name: 'afterSale.name', required: true },
  { key: 'phone', name: 'afterSale.phone', required: true },
  {
    key: 'email',
    name: 'afterSale.email',
    required: true,
    rules: [
      { required: true, message: () => t('placeholder.enter').trim() },
      { validator: isEmail, message: () => t('emailSubscription.emailFormatError') },
    ],
  },
  { key: 'address', name: 'afterSale.adress', required: true, type: 'textarea' },
]

export const deviceFields: SchemaFormItem[] = [
  { key: 'sn', name: 'afterSale.sn', required: true },
  { key: 'deviceName', name: 'afterSale.model', required: true },
  { key: 'detailComment', name: 'afterSale.troubleDetail', required: true, type: 'textarea' },
  { key: 'faultComment', name: 'afterSale.troubleShooting', type: 'textarea' },
  { key: 'isRestart', name: 'afterSale.reload', type: 'radio', options: yesNo },
  { key: 'isParallel', name: 'afterSale.isMerge', type: 'radio', options: yesNo },
  { key: 'version', name: 'adapterBoxDetails.firmwareVersion' },
  { key: 'connectType', name: 'afterSale.numberOfWifiLanGPS' },
  { key: 'gridVoltage', name: 'afterSale.gridVoltage' },
  { key: 'pvVoltage', name: 'afterSale.photovoltaicVoltage' },
  { key: 'epsConnectType', name: 'afterSale.epsInfo' },
  { key: 'produceTime', name: 'afterSale.dateOfManufacture', type: 'datePicker', max: dateText() },
  { key: 'installTime', name: 'afterSale.dateOfInstall', type: 'datePicker', max: dateText() },
]

/**
 * The order is part of what is sent: the place in this list plus 1 is the attachmentType, so the
 * second kind is 2. Moving an entry would put the photos of earlier applications under another
 * heading.
 */
export const photoKinds = ['afterSale.faultConditions', 'afterSale.entireSystem', 'afterSale.ACSideDistributionBox']

/**
 * Gives exactly the named keys, with an empty text for null or undefined; a 0, as for "no" in
 * `yesNo`, is kept. What else the record has is dropped, so a reviewer's errorComment isn't sent
 * back.
 */
const pick = (record: Fields, names: string[]) => Object.fromEntries(names.map((name) => [name, record[name] ?? '']))
const keysOf = (fields: SchemaFormItem[]) => fields.map(({ key }) => key)

/**
 * Each kind gets an array of its own, so that adding a photo to one doesn't add it to the others.
 */
export const newApplication = ({ userName, phone, email, zoneCode }: RmaUserInfo): Application => ({
  recipient: pick({ userName, phone, email, zoneCode }, [...keysOf(recipientFields), 'zoneCode']),
  device: pick({}, [...keysOf(deviceFields), 'platform']),
  photos: photoKinds.map(() => []),
  ticket: { ticketId: '' },
})

/**
 * Only the first device of the record is taken, and a record without one gives empty fields.
 * Attachments without a type count as the first kind, and those with a type beyond `photoKinds`
 * fall into no list and aren't sent again. The id of a photo becomes its token, which `asSent`
 * turns back into an id. A missing zone code becomes a lone plus, and so an empty text on sending.
 */
export const sentApplication = (detail: RmaDetail): Application => ({
  recipient: { ...pick(detail, keysOf(recipientFields)), zoneCode: `+${detail.zoneCode ?? ''}` },
  device: pick(detail.rmaDetailInfoList?.[0] ?? {}, [...keysOf(deviceFields), 'platform']),
  photos: photoKinds.map((_, index) =>
    (detail.attachmentFieldList ?? [])
      .filter(({ attachmentType }) => (attachmentType ?? 1) === index + 1)
      .map(({ id, url, path }) => ({ token: id, url, path })),
  ),
  ticket: { ticketId: detail.ticketId ?? '' },
})

/** What is sent to the cloud. `id` is that of the rejected application, if it is sent again. */
export const asSent = (
  { recipient, device, photos, ticket }: Application,
  { id, ticketId }: { id?: string; ticketId?: string },
) => ({
  ...recipient,
  rmaId: id || undefined,
  rmaDetailInfoList: [{ ...device, platform: Number(device.platform) === 2 ? 2 : 1, id: id || undefined }],
  attachmentFieldList: photos.flatMap((kind, index) =>
    kind.map(({ token }) => ({ id: token, attachmentType: index + 1 })),
  ),
  websiteType: 0,
  zoneCode: String(recipient.zoneCode ?? '').replace('+', ''),
  ticketId: ticket.ticketId || ticketId || undefined,
})
