/*
 * Plays an energy hub with the inverter and the loads of a home. What the user changes is kept in
 * one state object per hub, while devices, figures and names are worked out anew for each request
 * from that state and the site's energy. Devices get into the list by a search or by hand and
 * leave it by deletion; their priority follows the order saved last. Settings can also arrive
 * wrapped in another request, which is run through the same answers and delivered later.
 */
import type { FoundDevice, HotSpot, Loads, SubDevice } from '../../new/components/hub/requests.ts'
import { answerTo, later } from '../home/acks.ts'
import { askedAbout } from '../home/asked.ts'
import { dateText, dayOf, exactDay, momentText } from '../home/days.ts'
import { sides } from '../home/energy.ts'
import { versionsOf } from '../home/firmware.ts'
import { measured } from '../home/measures.ts'
import { bars, lines, type Period, round } from '../home/periods.ts'
import { picture } from '../home/pictures.ts'
import { currencyOf } from '../home/prices.ts'
import { earnedBySchedule, scheduledSince, strategyOf } from '../home/schedule.ts'
import { serial } from '../home/sites.ts'
import type { Answers, Call } from '../types.ts'

/**
 * The hub's number, from the body or else from the query. It is part of the key of the kept state,
 * so both ways lead to the same hub.
 */
const numberOf = ({ query, body }: Call): string => body.wifiSn ?? query.wifiSn

/** The state of an energy hub. */
const hub = (call: Call) =>
  call.world.keep(`hub ${numberOf(call)}`, () => ({
    hotSpot: { ssid: false } as HotSpot,
    limit: { switchX: true, value: 6, value_max: 10 },
    workMode: 2,
    contacts: {
      type: 2,
      data: [
        { key: 1, setting: 0, active: 60, enable: '1' },
        { key: 2, setting: 4, switch: '0', enable: '1' },
      ] as object[],
    },
    remote: {
      ct_set: { switchX: 1, value: 100, switchGrid: 1 },
      pt_set: { switchX: 0, value: 0.1 },
      comm_loss_switch: { switchX: 1 },
    },
    /** The order of the loads, by serial number, once the user has changed it. */
    order: undefined as Record<keyof Loads, string[]> | undefined,
    removed: new Set<string>(),
    added: new Set<string>(),
    /** The loads that were set up completely. */
    described: new Set<string>(),
    /** When the last search for devices was started. */
    searched: 0,
  }))

/** The devices that a search finds: one on a cable, one in the network, and one whose firmware isn't supported. */
const found = (call: Call): FoundDevice[] => {
  // 1 until the device has been taken, then 0.
  const isNew = (sn: string) => Number(!hub(call).added.has(sn))
  const one = (sn: string, model: string, name: string, more: Partial<FoundDevice>): FoundDevice => ({
    sn,
    model,
    thumbnailPicUrl: picture(call, name),
    isNew: isNew(sn),
    ...more,
  })
  // The differences matter to the search: the plugs have an `ipAddress` and wait for the user's
  // choice, and the charger's `firmware_update` keeps it from being taken automatically. The
  // pump's `deviceType` goes from 2 to 3 once loadInfo was sent for it.
  return [
    one('PU4402117', 'Pool pump', 'heatPump', {
      port: 'modbus/RS485-1',
      deviceType: hub(call).described.has('PU4402117') ? 3 : 2,
    }),
    one('PL2200451', 'Smart plug', 'adapterBox', { port: 'net/LAN', ipAddress: '192.168.1.31' }),
    one('PL2200452', 'Smart plug', 'adapterBox', { port: 'net/LAN', ipAddress: '192.168.1.32' }),
    one('SC9900018', 'Charge 11', 'charger', {
      port: 'modbus/RS485-2',
      firmware_update: 1,
      upgradeModelType: 2,
    }),
  ]
}

/** These belong to the hub from now on, also if they were removed before. */
function take(call: Call, devices: FoundDevice[]) {
  // A number is never left in both sets: taking a device clears its removal, and deleteDevice does
  // the reverse.
  for (const { sn } of devices) {
    hub(call).added.add(sn)
    hub(call).removed.delete(sn)
  }
}

/**
 * Lists the inverter and the loads by priority. Loads start in a fixed group, the saved order then
 * moves them, and removed devices are filtered out at the end.
 */
function devices(call: Call) {
  const here = askedAbout(call)
  const { place, energy, now, inverter, model } = here
  const { flows } = energy.at(now)
  const { order, removed, added } = hub(call)
  // The part that all listed devices have in common; `on` becomes the text 'ON' or 'OFF'.
  const known = (sn: string, name: string, type: string, image: string, on: boolean): SubDevice => ({
    sn,
    name: here.nameOf(sn, name),
    type,
    thumbnailPicUrl: picture(call, image),
    status: on ? 'ON' : 'OFF',
  })
  const { heatPump, charger } = place.plan.habits
  // The heat pump and the charger are there if the household has them, and are on while they draw
  // power. The devices taken from a search start in the low group, under the name of their model.
  const start: Loads = {
    high: heatPump ? [known(serial('heatPump', place), 'Heat pump', 'Heat pump', 'heatPump', flows.heatPump > 0)] : [],
    medium: charger ? [known(serial('charger', place), 'EV charger', 'Charge 7', 'charger', flows.charger > 0)] : [],
    low: found(call)
      .filter(({ sn }) => added.has(sn))
      .map(({ sn, model = '' }) => ({ ...known(sn, model, model, 'adapterBox', true), bindFlag: 0 })),
  }
  const loads = [...start.high, ...start.medium, ...start.low]
  // The numbers that the saved order places somewhere. It is empty as long as the user hasn't
  // changed anything.
  const listed = new Set(Object.values(order ?? {}).flat())
  // First the loads that the order puts here, then those of this starting group that it doesn't
  // mention, such as a plug added afterwards. If the order has PL2200451 in high, it appears there
  // and no longer in low. A number without a load is dropped, because the empty list vanishes in
  // `flatMap`.
  const at = (priority: keyof Loads) =>
    [
      ...(order?.[priority] ?? []).flatMap((sn) => loads.find((load) => load.sn === sn) ?? []),
      ...start[priority].filter(({ sn }) => !listed.has(sn)),
    ].filter(({ sn }) => !removed.has(sn))
  return {
    generateEleDevice: [known(inverter, model.name, 'Inverter', 'inverter', here.online)].filter(
      ({ sn }) => !removed.has(sn),
    ),
    load: { high: at('high'), medium: at('medium'), low: at('low') },
  }
}

/** The present values of the home. */
function figures(call: Call) {
  // Shared by detail and systemInfo, so that both show the same figures.
  const here = askedAbout(call)
  const { energy, now, place } = here
  const moment = energy.at(now)
  return {
    totalProfit: round(earnedBySchedule(here)),
    // What the inverter gives, as for its own "Real-time power".
    gridPower: measured(place, moment, dayOf(now)).acPower,
    yieldtoday: round(sides(moment.today).solar),
  }
}

function identity(call: Call) {
  const here = askedAbout(call)
  const wifiSn = numberOf(call)
  // The hub counts as having reported just now, whenever it is asked.
  return {
    wifiSn,
    devName: here.nameOf(wifiSn, 'Energy hub'),
    onLineStatus: here.online ? 1 : 0,
    thumbnailPicUrl: picture(call, 'hub'),
    uploadTime: momentText(here.now),
  }
}

const curve = (code: string, name: string, unit: string) => ({ code, name, unit })
/**
 * Each `code` is the name under which getTolmarYields looks for a value: YIELD in the sums, POWER
 * and OTHER in the measured values.
 */
const curves = {
  YIELD: [curve('solar', 'Generated', 'kWh'), curve('home', 'Used', 'kWh')],
  POWER: [
    curve('pvPower', 'PV power', 'W'),
    curve('loadPower', 'Load power', 'W'),
    curve('feedInPower', 'Grid power', 'W'),
  ],
  OTHER: [curve('soc', 'SOC', '%')],
}

export default {
  'GET /helvan/v1/Tolmar/detail': (call) => {
    const here = askedAbout(call)
    const since = scheduledSince(call.world, here)
    // Without a schedule, `since` is undefined and both fields are 0. Otherwise whole days are
    // counted: from day 100.6 to day 103.2 is 2.
    return {
      ...figures(call),
      runTime: since === undefined ? 0 : Math.floor(exactDay(here.now) - since),
      scheduleFlag: since === undefined ? 0 : 1,
    }
  },
  'GET /helvan/v1/Tolmar/baseInfo': (call) => {
    const { place } = askedAbout(call)
    // The 3 is repeated as `upgradeModelType` below, and the two have to agree.
    const firmware = versionsOf(call.world, numberOf(call), 3)
    return {
      ...identity(call),
      id: numberOf(call),
      deviceSn: numberOf(call),
      signalStrength: -58,
      accessTime: `${dateText(place.built)} 11:20:00`,
      moduleVersion: firmware.now.deviceVersion,
      deviceType: 1,
      upgradeStatus: firmware.status,
      upgradeModelType: 3,
    }
  },
  'GET /helvan/v1/Tolmar/systemInfo': (call) => {
    const { generateEleDevice, load } = devices(call)
    // Counts the inverter and the loads of all three priorities, after the removed ones are gone.
    const deviceNum = [generateEleDevice, ...Object.values(load)].flat().length
    const { onLineStatus } = identity(call)
    // The devices share the hub's connection: either all are counted as online or all as offline.
    return {
      ...identity(call),
      ...figures(call),
      symbol: currencyOf(askedAbout(call).tariff).currencySymbol,
      deviceNum,
      onlineNum: onLineStatus ? deviceNum : 0,
      offlineNum: onLineStatus ? 0 : deviceNum,
      reportInterval: 90,
    }
  },

  'GET /helvan/v1/Tolmar/device/deviceInfo': devices,
  'POST /helvan/v1/Tolmar/device/deleteDevice': (call) => {
    for (const sn of call.body.deviceSnSet) {
      // Leaving `added` makes a later search call the device new again. The entry in `removed` is
      // needed for the inverter, heat pump and charger, which don't come from `added`.
      hub(call).added.delete(sn)
      hub(call).removed.add(sn)
    }
  },
  'POST /helvan/v1/Tolmar/device/loadReprioritize': (call) => {
    // Only the serial numbers are saved, so names and on/off states stay current in the next list.
    const numbers = (loads: SubDevice[]) => loads.map(({ sn }) => sn)
    const { high, medium, low } = call.body
    hub(call).order = { high: numbers(high), medium: numbers(medium), low: numbers(low) }
  },
  'POST /helvan/v1/Tolmar/device/manualAddDevice': (call) => {
    const { connectionType, ipAddress, serialPort } = call.body
    // Over TCP the address must be equal. Otherwise the end of the port decides: 'RS485-1' fits
    // 'modbus/RS485-1', the pool pump.
    const fits = ({ port = '', ipAddress: own }: FoundDevice) =>
      connectionType === 'TCP' ? own === ipAddress : port.endsWith(serialPort)
    const devices = found(call).filter(fits)
    take(call, devices)
    return { devices }
  },
  'POST /helvan/v1/Tolmar/device/autoAddDevice': (call) => {
    // Real time, not the world's clock; autoAddDeviceUp has to measure with the same one.
    hub(call).searched = Date.now()
    return { taskId: 'search-1' }
  },
  /** The search has a result at the second request. */
  'POST /helvan/v1/Tolmar/device/autoAddDeviceUp': (call) => {
    // The time since the start decides: until 15 seconds have passed, the answer is an empty list.
    const done = Date.now() - hub(call).searched > 15_000
    const devices = done ? found(call) : []
    // Devices in the network are only taken once the user has chosen them.
    const onCable = devices.filter(({ ipAddress, firmware_update }) => !ipAddress && !firmware_update)
    // The list was made before this, so the pump still has the `isNew` it had when it was found.
    take(call, onCable)
    // The number in the task id goes up with each request: search-1 is answered with search-2.
    return { taskId: `search-${Number(call.body.taskId.split('-')[1]) + 1}`, devices }
  },
  'POST /helvan/v1/Tolmar/device/addTCPdeviceagain': (call) => {
    // Numbers that the search doesn't know are ignored. This is how the plugs get into the hub.
    const chosen = found(call).filter(({ sn }) => call.body.deviceSnSet.includes(sn))
    take(call, chosen)
  },
  'POST /helvan/v1/Tolmar/device/loadInfo': (call) => void hub(call).described.add(call.body.deviceSn),

  'GET /helvan/v1/Tolmar/strategy/getExportControl': (call) => hub(call).limit,
  'POST /helvan/v1/Tolmar/strategy/setExportControl': (call) => {
    const { switchX, value, value_max } = call.body
    // The limit is replaced as a whole, including the maximum that the request brings.
    hub(call).limit = { switchX, value, value_max }
  },

  'GET /helvan/v1/deviceEnergy/getTolmarAnalysisIndex': () => curves,
  'POST /helvan/v1/deviceEnergy/getTolmarYields': (call) => {
    const { place, energy, now } = askedAbout(call)
    const { curveCodeList: codes, ...period }: Period & { curveCodeList: string[] } = call.body
    // Picks the requested curves in the order of the request. A code without a value is left out,
    // so no undefined entries arise.
    const asked = (values: Record<string, number>) =>
      Object.fromEntries(codes.filter((code) => code in values).map((code) => [code, values[code]!]))
    // Above dimension 1 the records are sums for bars; otherwise they are values along the day.
    if (Number(period.dimension) > 1)
      return { records: bars(energy, period, now, (flows) => asked({ ...sides(flows) })) }
    const records = lines(energy, period, now, (moment, day) => {
      const values = measured(place, moment, day)
      // The curve is called `soc`, but the measured value `batterySoc`, so it is copied under the
      // other name. Without a value it is 0.
      return asked({ ...values, soc: values.batterySoc ?? 0 })
    })
    return { records }
  },

  /** A call within a call: the hub answers it from the same tables, but later. */
  'POST /helvan/v1/Tolmar/device/commonSet': async (call) => {
    const { wifiSn, method, api, body } = call.body
    // Loaded only when a call arrives, so this module doesn't need the other one while it is being
    // loaded itself.
    const { answer } = await import('../cloud.ts')
    // The number is put into both query and body, so `numberOf` finds it whichever way the inner
    // method carries it.
    const inner = { ...call, query: { wifiSn }, body: { wifiSn, ...body } }
    // Many setters here return nothing; the empty object gives the waiting caller some content all
    // the same.
    return later(call.world, (await answer(inner, method, api)) ?? {})
  },
  'POST /helvan/v1/Tolmar/device/commonResp': ({ world, body }) => answerTo(world, body.topic)?.content,

  'GET /helvan/v1/Tolmar/system/hotSpot': (call) => hub(call).hotSpot,
  'POST /helvan/v1/Tolmar/system/hotSpot': (call) => void (hub(call).hotSpot = { ssid: call.body.ssid }),

  'GET /helvan/v1/Tolmar/ai/getControlStrategy': (call) => strategyOf(askedAbout(call)),
  'POST /helvan/v1/Tolmar/strategy/setWorkMode': (call) => {
    // Only type 2 changes the mode. Other types just read it, and the answer is the same in form.
    if (call.body.type === 2) hub(call).workMode = call.body.work_mode
    // True while a schedule is set, the same test as for `scheduleFlag` in detail.
    const ss_switch = scheduledSince(call.world, askedAbout(call)) !== undefined
    return { work_mode: hub(call).workMode, ss_switch }
  },
  'GET /helvan/v1/Tolmar/strategy/getContact': (call) => hub(call).contacts,
  'POST /helvan/v1/Tolmar/strategy/dryContact': (call) => {
    const { type, data } = call.body
    hub(call).contacts = { type, data }
  },

  'GET /helvan/v1/Tolmar/system/remoteSet': (call) => {
    const { remote, hotSpot } = hub(call)
    // The hot spot has its own place in the state and is only added here, as 0 or 1, so this page
    // and the hotSpot request can't differ.
    return { ...remote, ssid: { switchX: Number(hotSpot.ssid) } }
  },
  'POST /helvan/v1/Tolmar/system/setCT': (call) => {
    const { value, switchX, switchGrid } = call.body
    hub(call).remote.ct_set = { value, switchX, switchGrid }
  },
  'POST /helvan/v1/Tolmar/system/setPT': (call) => {
    const { value, switchX } = call.body
    // The value is stored as a number, also if it was sent as text.
    hub(call).remote.pt_set = { value: Number(value), switchX }
  },
  'POST /helvan/v1/Tolmar/system/commLossSwitch': (call) => {
    hub(call).remote.comm_loss_switch = { switchX: call.body.switchX }
  },
  'POST /helvan/v1/Tolmar/system/restoreFactorySetting': (call) => {
    // Resets the hot spot and `ct_set`; the other settings, the order and the lists of devices
    // stay as they are.
    hub(call).hotSpot = { ssid: false }
    hub(call).remote.ct_set = { switchX: 0, value: 100, switchGrid: 0 }
  },
  'POST /helvan/v1/Tolmar/system/removeData': () => {},
  'POST /helvan/v1/Tolmar/system/phaseAdjustment': () => {},
} satisfies Answers
