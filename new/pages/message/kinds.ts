/*
 * Turns a platform message into a text or a set of cards. `sayingOf` has `contentOf` parse the
 * JSON content, then picks a builder from `kinds` by the message's `title`. The row lists only
 * pair keys with labels; the values come from the content, so a key must match the name that is
 * sent.
 */
import { readJson } from '../../../base/storage.ts'
import { t } from '../../../base/words.ts'
import type { Row, Values } from '../../../components/displayTable.ts'
import type { PlatformMessage } from './requests.ts'

/**
 * The empty value stands for both states, so it must stay distinct from 0, which means unread.
 */
export const readStatusOptions = [
  { value: '', name: 'all' },
  { value: 0, name: 'messageInformation.unread' },
  { value: 1, name: 'messageInformation.read' },
] as const

const device: Row[] = [
  { key: 'deviceSn', name: 'messageInformation.deviceSN' },
  { key: 'deviceType', name: 'messageInformation.deviceType' },
]

const newFirmware: Row[] = [
  ...device,
  { key: 'firmwareType', name: 'firmwareUpgrade.firmwareName' },
  { key: 'oldVersion', name: 'firmwareUpgrade.currentVersionNumber' },
  { key: 'version', name: 'firmwareUpgrade.upgradeableVersionNumber' },
]

/**
 * `time` is not sent within the content; `contentOf` adds it.
 */
const upgradeResult: Row[] = [...device, { key: 'time', name: 'firmwareUpgrade.upgradeSuccessTime' }]

const upgradedFirmware: Row[] = [
  { key: 'versionName', name: 'firmwareUpgrade.firmwareName' },
  { key: 'oldVersion', name: 'firmwareUpgrade.oldVersion' },
  { key: 'version', name: 'firmwareUpgrade.upgradedVersion' },
]

/** The contents of a message: a text, or values in cards. */
interface Saying {
  text?: string
  cards?: { heading?: string; rows?: Row[]; values?: Values }[]
}

/**
 * An `endTime` that is missing or empty selects the failure text. Both inheritance kinds share
 * this function, so their titles make no difference.
 */
const inheritance = ({ orginInverterSn: oSn, targetInverterSn: tSn, endTime: time }: Values): Saying => ({
  text: t(`messageInformation.${time ? 'instanceSucWord' : 'instanceFailWord'}`, { oSn, tSn, time }),
})

/**
 * A title that isn't a key here yields undefined, which leads `sayingOf` to the summary.
 */
const kinds: Record<string, (content: Values) => Saying> = {
  FIRMWARE_DEVICE_TITLE_MSG: (values) => ({
    cards: [{ heading: 'messageInformation.messageContent', rows: newFirmware, values }],
  }),
  // Two entries in `sonList` make four cards: the result, a card with only a heading, and one for
  // each firmware. Without the list, the first two remain.
  UPGRADE_DEVICE_TITLE_MSG: (values) => ({
    cards: [
      { heading: 'messageInformation.messageContent', rows: upgradeResult, values },
      { heading: 'firmwareUpgrade.upgradeContent' },
      ...((values.sonList ?? []) as Values[]).map((son) => ({ rows: upgradedFirmware, values: son })),
    ],
  }),
  CRM_INHERIT_SUCCESS: inheritance,
  CRM_INHERIT_FAILURE: inheritance,
  FIRMWARE_DEVICE_TITLE_AGENT_MSG: ({ deviceType: dType, firmwareType: fType, version: ver }) => ({
    text: t('messageInformation.newFirmwareAvailableTips', { dType, fType, ver }),
  }),
}

/**
 * For display only: `kinds` is looked up by the plain `title`, which a translation would not
 * match. An empty translation is passed over too.
 */
export const titleOf = ({ internationalizationTitle, title }: PlatformMessage) => internationalizationTitle || title

/**
 * Gives undefined for null, numbers and text, since builders read members of an object. `time` is
 * spread last, so it replaces one in the content.
 */
export function contentOf({ contentPath, createTime }: PlatformMessage): Values | undefined {
  const content = readJson(contentPath)
  return content && typeof content === 'object' ? { ...content, time: createTime } : undefined
}

/** If the content can't be read, the summary is shown. */
export function sayingOf(message: PlatformMessage): Saying {
  const content = contentOf(message)
  return (content && kinds[message.title]?.(content)) ?? { text: message.summary }
}
