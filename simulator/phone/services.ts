/*
 * Plays the native side of the app for the pages. Their messages come in through `receive` or
 * `receiveCall`, are noted in the log and go to the handler of that name in `services` or `calls`.
 * Answers return through `push` or with the id of the call. Handlers ask the user through sheets
 * and change the world through `tellServer`. Permissions and cached values live in this module, so
 * all views share them until the phone itself reloads.
 */
import { note } from './log.ts'
import { choose, confirm, sheet, tell } from './sheet.ts'
import { addressMeant, close, openAddress, openPage, server, tellServer, views, visit, type View } from './state.ts'

// oxlint-disable-next-line typescript/no-explicit-any -- each event has data of its own
type Data = any
/**
 * `data` may be absent. Handlers then get an empty object, so they can take fields from it without
 * a check.
 */
interface Message {
  event: string
  data?: Data
}
/** Returns the answer, which is sent to the page with the name of the event. */
type Service = (data: Data, view: View) => unknown

/**
 * Both members are optional, as a page may not have defined them when a message is sent.
 */
type Receiver = Window & {
  postMessageCallback?(text: string): void
  VexaraJSBridge?: { _handleMessage(answer: unknown): void }
}

/**
 * Notes the event even if the page has no callback, in which case the message is dropped.
 */
export function push(view: View, event: string, data: unknown) {
  note('phone', event, { data })
  ;(view.window as Receiver | undefined)?.postMessageCallback?.(JSON.stringify({ event, data }))
}

/** Messages arrive a moment later, so that the page's code runs on, even if the message closes the page. */
const arrival = () => new Promise((resolve) => setTimeout(resolve))

/** Takes an event from the one-way channel. */
export async function receive(view: View, { event, data }: Message) {
  await arrival()
  note('page', event, { data })
  // An event without a service is only logged. Services that end in `void` or return nothing give
  // undefined, which sends no answer.
  const answer = await services[event]?.(data ?? {}, view)
  if (answer !== undefined) push(view, event, answer)
}

/** Takes a call from the other channel, whose answers have the id of the call. */
export async function receiveCall(view: View, { event, data, callbackId }: Message & { callbackId: string }) {
  await arrival()
  note('page', event, { data, callbackId })
  const responseData = await calls[event]?.(data ?? {}, view)
  // Unlike the one-way channel, this one always replies, even to an unknown event, with
  // `responseData` undefined. A page that waits for its callback id therefore isn't left hanging.
  note('phone', event, { responseData })
  ;(view.window as Receiver).VexaraJSBridge?._handleMessage({
    responseId: callbackId,
    responseData,
    keepCallback: false,
  })
}

/**
 * Holds only what the user allowed. A refusal isn't kept, so the next request asks again.
 */
const granted = new Set<string>()
const permissions: Record<string, string> = {
  STORAGE: 'save pictures to your album',
  WIFI: 'see the Wi-Fi that you are on',
  Location: 'use your location',
}

async function permit(type: string) {
  if (!granted.has(type) && (await confirm('Allow Vexara?', `Vexara would like to ${permissions[type] ?? type}.`)))
    granted.add(type)
  return granted.has(type)
}

/**
 * Null stands for the home network. A device with the `wsn` 'A1' has the network 'Wifi_A1'.
 */
const networkOf = (wsn: string | null) => (wsn ? `Wifi_${wsn}` : 'Home')

async function join(ssid: string) {
  const device = server.devices.find(({ wsn }) => networkOf(wsn) === ssid)
  const agreed = await confirm('Join this Wi-Fi?', `Vexara would like to join “${ssid}”.`, 'Join', 'Cancel')
  // A network that belongs to no device can't be joined, even if the user agrees. Neither can one
  // whose device is switched offline.
  if (!agreed || !device || server.switches.deviceOffline) return false
  // Waits for the server, so that the page hears of the success only after the change has been
  // sent and answered.
  await tellServer({ wifi: device.wsn })
  return true
}

const pickDevice = (title: string, text: string) =>
  choose(
    title,
    text,
    server.devices.map(({ name, wsn }) => ({ text: name, about: wsn, value: wsn })),
  )

/** The answer has the serial number twice, as some pages read it from one field and some from the other. */
async function find(title: string, text: string) {
  const sn = await pickDevice(title, text)
  return { sn, data: { sn } }
}

/**
 * Handlers of one-way events. What they return goes back under the same event name.
 */
const services: Record<string, Service> = {
  closePage: (_, view) => void close(view),
  openUrl({ targetUrl, type }) {
    const address = addressMeant(targetUrl, type)
    if (address) openAddress(address)
    else void tell('The app opens this outside', targetUrl)
  },
  // Sends the request's own fields back with the result, so the page can tell which permission was
  // meant.
  permission: async (data) => ({ ...data, result: await permit(data.type) }),
  async saveImage({ url }) {
    const link = document.createElement('a')
    // On iOS, pages send only the data, without its type.
    link.href = url.startsWith('data:') ? url : `data:image/png;base64,${url}`
    link.download = 'Vexara.png'
    link.click()
    return { result: true }
  },
  getDeviceInfo: () => ({ model: 'Phone 8', platform: 'Android', version: '14.0', manufacturer: 'Simulated' }),
  getWifiName: () => ({ result: networkOf(server.wifi) }),
  // The address changes with the network: one for a device's own Wi-Fi, another for home.
  getWiFiIPAddress: () => ({ ip: server.wifi ? '192.168.10.57' : '192.168.1.23' }),
  getLocation: () => ({ result: true, latitude: 52.52, longitude: 13.405 }),
  async WIFI({ action, ssid }) {
    // Only `connect` gets an answer. Any other action puts the phone back on the home network
    // silently.
    if (action === 'connect') return { action, result: await join(ssid) }
    await tellServer({ wifi: null })
  },
  openSystemWifiSetting: () => void chooseWifi(),
  backConfirm({ confirm }, view) {
    // The conversion accepts both 1 and '1'. `goBack` reads this flag later.
    view.keepsBack = Number(confirm) === 1
  },
  // Type 1 answers with the chosen serial number, other types only show a text and send nothing.
  jumpPairPage: ({ type, sn }) =>
    type === 1
      ? find('Add a device', 'Which device does the phone find?')
      : void tell('Connect the dongle', `The app now brings ${sn} into your Wi-Fi.`),
  async connectBluetooth() {
    const device_id = await pickDevice('Connect over Bluetooth', 'Which inverter is next to the phone?')
    // The id is the device's `wsn`, the same key by which the Bluetooth answer looks up its
    // inverter.
    return { device_id, service_uuid: 'inverter', characteristicId_write: 'frames' }
  },
  jumpToDongleScan: () => find('Scan the dongle', 'Which code is in front of the camera?'),
  jumpToDeviceUpdatePage: ({ sn, deviceSn }) => void tell('Firmware', `The app shows the update of ${sn ?? deviceSn}.`),
  alarmSetting: () => void tell('Alarm settings', 'The app shows its own page for these.'),
  refreshPage: () => undefined,
  async switchSmartTab(_, view) {
    close(view)
    // The server's answer carries the scenes, so the list is read only after it.
    await tellServer()
    const scenes = server.scenes.map(({ id, name }) => ({ text: name, value: String(id) }))
    const sceneSetId = await choose('Scenarios', 'The app lists them on a page of its own.', scenes)
    // Compares as text, because the ids were turned into strings for the sheet and the query.
    const chosen = server.scenes.find(({ id }) => String(id) === sceneSetId)
    const page = server.pages.find(({ path }) => path === chosen?.path)
    // Opens nothing if the user picked no scene or its path isn't among the listed pages.
    if (sceneSetId && page) await openPage({ ...page, query: { editType: '2', sceneSetId } })
  },
  pageMessage: ({ sn }) => void tell('Schedules', `The app shows the time-of-use settings of ${sn}.`),
  nativeRefresh: (_, view) => view.window?.location.reload(),
  async tokenInvalidation({ tokenMsg }) {
    // Closes all pages before asking. With “Not now” the session stays expired, so pages opened
    // later can run into it again.
    views.splice(0)
    if (await confirm('The login page', tokenMsg || 'Your session has ended.', 'Log in again', 'Not now'))
      await tellServer({ switches: { sessionExpired: false } })
  },
}

/**
 * Outlives single views, so one page can read what another has put there.
 */
const cache = new Map<string, unknown>()

/**
 * Handlers of calls that carry an id. Their result becomes `responseData`.
 */
const calls: Record<string, Service> = {
  saveFile({ name, content }) {
    const link = document.createElement('a')
    link.href = URL.createObjectURL(new Blob([content]))
    link.download = name
    link.click()
    return { result: true }
  },
  cache({ action, key, value }) {
    if (action === 'put') cache.set(key, value)
    // Both putting and reading answer with the stored value. A key that was never put gives an
    // empty text rather than undefined.
    return { event: 'cache', data: { action, key, value: cache.get(key) ?? '' } }
  },
  // Describes the device of the current visit, not the one of the calling view. The serial number
  // appears as both `sn` and `deviceSn`.
  deviceListData() {
    const { name, sn, wsn } = visit.value.device
    return {
      data: {
        value: {
          devName: name,
          onlineStatus: server.switches.deviceOffline ? 0 : 1,
          sn,
          wsn,
          deviceSn: sn,
          mainPicUrl: '',
        },
      },
    }
  },
  openPhoneMap: ({ place }) => void tell('Map', place),
}

/**
 * Lists the home network and one network for each device, and marks the one the phone is on.
 */
async function chooseWifi() {
  const wsn = await choose(
    'Wi-Fi',
    'Which network is the phone on?',
    [
      { text: 'Home', about: 'With internet', value: null },
      ...server.devices.map(({ name, wsn }) => ({ text: networkOf(wsn), about: name, value: wsn })),
    ].map((network) => (network.value === server.wifi ? { ...network, about: `${network.about} · joined` } : network)),
  )
  // Home has the value null, so only undefined, a sheet closed without a choice, leaves the
  // network as it is.
  if (wsn !== undefined) await tellServer({ wifi: wsn })
}

/** The phone's back key: closes a question of the phone, tells the page, goes back in its history, or closes it. */
export function goBack(view: View) {
  const { navigation } = (view.window ?? {}) as { navigation?: { canGoBack: boolean } }
  // The order matters: an open sheet takes the key first, then a page that asked to handle it,
  // then the history. The call to `back` uses the method that `enter` replaced, so only this frame
  // moves.
  if (sheet.value) sheet.value.answer(undefined)
  else if (view.keepsBack) push(view, 'physicalKeyBack', {})
  else if (navigation?.canGoBack) view.window!.history.back()
  else close(view)
}
