/*
 * Plays the communication dongle of a site: what it is, which firmware it has, its password and
 * its registers. The requests about the site's own dongle first go through `askedAbout`, which
 * finds the place, and `place.mobile` then decides between the 4G and the Wi-Fi variant in all
 * their answers. Register contents live in the world, so a value written by one request is seen by
 * the next. The dongle of a charger has a separate state, kept under its own serial number.
 */
import { backupPasswordOf } from '../devices/define.ts'
import { later } from '../home/acks.ts'
import { dateText, momentText } from '../home/days.ts'
import { versionsOf } from '../home/firmware.ts'
import { network } from '../home/network.ts'
import { picture } from '../home/pictures.ts'
import { changes, type Asked, askedAbout } from '../home/asked.ts'
import type { Answers, Call, World } from '../types.ts'

/**
 * Takes the whole result of `askedAbout`; the `nameOf` inside that result is another function,
 * which takes a serial number and a text.
 */
const nameOf = ({ place }: Asked) => (place.mobile ? '4G dongle' : 'Wi-Fi dongle')

/** The data for the phone's pairing screen. */
const typeInfo = ({ place }: Asked) => ({
  category: 5,
  deviceType: place.mobile ? 2 : 1,
  bluetoothCap: place.mobile ? 0 : 1,
  networkType: place.mobile ? 2 : 1,
})

/** Register 0 is 1 while the dongle's Wi-Fi is visible, and 0 while it is hidden. */
const registers = ({ world }: Call, { dongle }: Asked) =>
  dongleRegisters(world)[dongle] ?? (dongleRegisters(world)[dongle] = [1])
/**
 * Registers by the dongle's serial number. Writers change the arrays in place, so this relies on
 * `keep` handing back the same object on later calls.
 */
const dongleRegisters = (world: World) => world.keep('dongleRegisters', (): Record<string, number[]> => ({}))

export default {
  'POST /helvan/v1/dongle/info': (call) => {
    const here = askedAbout(call)
    const { place, model, inverter, dongle, now } = here
    // The 5 is repeated below as `upgradeModelType`; the two have to agree.
    const firmware = versionsOf(call.world, dongle, 5)
    // `sn` is the inverter's number, while `id` and `wsn` are the dongle's. For a mobile place the
    // card number is 8949 and the place's number padded to 15 digits: place 7 gives
    // 8949000000000000007.
    return {
      id: dongle,
      sn: inverter,
      wsn: dongle,
      devName: here.nameOf(dongle, nameOf(here)),
      devTypeName: nameOf(here),
      deviceType: typeInfo(here).deviceType,
      ...network(here),
      lastUpdate: momentText(now),
      accessTime: `${dateText(place.built)} 10:40:00`,
      ssidFlag: place.mobile ? 0 : 1,
      noLanOr4GFlag: place.mobile ? 0 : 1,
      needIccid: Boolean(place.mobile),
      iccid: place.mobile ? `8949${String(place.number).padStart(15, '0')}` : '',
      mainPicUrl: picture(call, 'dongle'),
      bindCategoryType: 1,
      bindDeviceType: model.type,
      bindDevTypeName: model.name,
      firmwareFlag: 1,
      version: firmware.now.moduleVersion,
      versionTitle: firmware.title,
      upgradeStatus: firmware.status,
      upgradeModelType: 5,
    }
  },

  'POST /helvan/v1/dongle/queryWsnTypeInfo': (call) => typeInfo(askedAbout(call)),

  'POST /helvan/v1/dongle/queryWsnBaseInfo': (call) => {
    const here = askedAbout(call)
    return { wsn: here.dongle, devTypeName: nameOf(here), mainPicUrl: picture(call, 'dongle') }
  },

  'POST /helvan/v1/dongle/unbind': ({ world, body }) => {
    // Only marks the dongles as removed in the shared changes; a request without a list removes
    // nothing.
    for (const dongle of body.wifiSnSet ?? []) changes(world).removed.add(dongle)
    return { flag: true }
  },

  /** The password for the device on site. */
  'POST /helvan/v1/devAccess/getPassword': (call) => ({ passWord: backupPasswordOf(askedAbout(call).dongle) }),

  'POST /helvan/v1/moduleReg/initModule': (call) => later(call.world, [...registers(call, askedAbout(call))]),

  'POST /helvan/v1/moduleReg/command': (call) => {
    const own = registers(call, askedAbout(call))
    const written: { reg: number; val: number }[] = call.body.tspModels ?? []
    // Written in the order sent, so the last value wins if a register occurs twice.
    for (const { reg, val } of written) own[reg] = Number(val)
    // A copy, so that later writes to the registers don't alter an answer that is still on its
    // way.
    return later(call.world, [...own])
  },

  /** The same for the dongle of a charger, which has it in register 4. */
  'POST /helvan/v1/moduleReg/commandByType': ({ world, body }) => {
    const own = world.keep(`names ${body.wifiSn}`, () => ({ shown: 1 }))
    const [{ reg, val }] = body.tspModels
    // Function code 1 only reads. Other codes store the value first, and the answer then repeats
    // what is stored, for whichever register was asked.
    if (body.functionCode !== 1) own.shown = val
    return later(world, [{ reg, val: own.shown, strLen: 1 }])
  },
} satisfies Answers
