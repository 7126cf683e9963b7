/*
 * Describes the pages of an adapter box as data: the marks on its picture, its detail and basic
 * tables, and the choice of its mode. Both generations share what `boxOf` builds, which asks the
 * cloud for the box and says which of its fields hold the name, the state and the numbers. The
 * detail tables add a link to the basic page of their generation, and `basicOf` adds the rows,
 * renaming, firmware and removal.
 */
import { Hand, Link2, Sun, Unlink2 } from '@lucide/vue'
import type { Row } from '../../../components/displayTable.ts'
import { choice, section } from '../../../device/rows.ts'
import type { DeviceTable } from '../../components/device/device.ts'
import type { Mark } from '../../components/device/MarkBox.vue'
import image from '../../components/device/pictures/adapterBox.svg'
import { updDevName } from '../../components/device/requests.ts'
import { adapterBox, type BoxType } from './requests.ts'

/**
 * While boxConnectWithInv is undefined neither condition holds, so an unknown connection isn't
 * marked as a broken one; hence the comparison with false.
 */
export const marks: Mark[] = [
  { icon: Link2, tone: 'good', when: ({ boxConnectWithInv }) => boxConnectWithInv },
  { icon: Unlink2, tone: 'bad', when: ({ boxConnectWithInv }) => boxConnectWithInv === false },
]

const boxOf = (boxType: BoxType): Pick<DeviceTable, 'image' | 'load' | 'fields'> => ({
  image,
  async load({ wifiSn }, how) {
    // An empty reply is passed on as it is. A box without a name, or with an empty one, goes by
    // the text of its type, so devName can be shown without a further check.
    const box = await adapterBox.getBaseInfo({ wifiSn, deviceType: boxType }, how)
    return box && { ...box, devName: box.devName || box.deviceTypeText }
  },
  fields: {
    name: 'devName',
    online: 'onLineStatus',
    sn: 'deviceSn',
    wsn: 'wifiSn',
    id: 'accessId',
    picture: boxType === 1 ? 'thumbnailPicUrl' : 'mainPicUrl',
  },
})

export const detailG3: DeviceTable = {
  ...boxOf(2),
  more: 'AdapterBoxG3BasicDetail',
  sections: [],
  network: () => true,
}
export const detailG2: DeviceTable = { ...boxOf(1), more: 'AdapterBoxBasicDetail', sections: [] }

const text = (name: string) => `adapterBoxDetails.${name}`
const ask = text('switchModeTip')
/** Whether a box of the second generation goes by the sun, or by what its user has chosen. */
export const boxModes = [
  section(text('selectMode'), [
    choice('EVChange.mode', 7, {
      [text('intelligentMode')]: { code: 1, ask },
      [text('manualMode')]: { code: 0, ask },
    }),
  ]),
]
/**
 * The keys must be the same texts as those of the choices in `boxModes`, or a mode has no icon.
 */
export const modeIcons = { [text('intelligentMode')]: Sun, [text('manualMode')]: Hand }

const versions: Record<BoxType, Row[]> = {
  1: [{ key: 'version', name: 'adapterBoxDetails.firmwareVersion' }],
  2: [
    { key: 'version', name: 'EVChange.moduleVersion' },
    { key: 'armVersion', name: 'deviceDetail.ARMVersion' },
  ],
}

export const basicOf = (boxType: BoxType): DeviceTable => ({
  ...boxOf(boxType),
  rename: {
    // `wsn` and `id` go by the names in `fields` above, where they stand for wifiSn and accessId.
    save: ({ wsn, id }, devName) => updDevName({ wifiSn: wsn, devName, id }),
    done: 'operateMessage.info5',
  },
  sections: [
    {
      rows: [
        { key: 'deviceSn', name: 'deviceDetail.sn', bold: true, copy: true },
        { key: 'wifiSn', name: 'deviceDetail.regNo', copy: true },
        { key: 'deviceTypeText', name: 'deviceDetail.deviceType' },
        { key: 'accessTime', name: 'deviceDetail.accessTime' },
        ...versions[boxType],
      ],
    },
  ],
  firmware: { upgrade: ({ wifiSn }) => ({ moduleType: 4, sn: wifiSn, deviceType: boxType }) },
  remove: {
    ask: 'EVChange.tips1',
    // Any truthy reply counts as removed; an empty one gives a false flag, while a failed request
    // rejects.
    run: async ({ wsn }) => ({ flag: Boolean(await adapterBox.delAdapterBox({ wifiSn: wsn })) }),
  },
})
