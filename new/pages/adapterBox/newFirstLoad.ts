/*
 * Builds the form that adds a load to a box of type 1 and turns its entries into the body of a
 * request. The lists from `ask` go to `fresh` for the first values and to `groups` for the fields.
 * `request` calls `groups` once more with what was entered, so the `reg` of a field there decides
 * where its value is written, and adds the registers that no single field gives. The number of the
 * load, taken from `deviceId`, shifts several of those registers.
 */
import { firstCondition, stepRates } from '../../../accessories/box/control.ts'
import { decimals } from '../../../components/form.ts'
import { named, type OptionItem } from '../../../components/names.ts'
import { getDictByCodes } from '../../components/requests.ts'
import {
  askLists,
  chosenIn,
  type Group,
  inOrder,
  type LoadForm,
  type NewLoad,
  registersOf,
  writeSignals,
} from './loadForm.ts'
import { writeSteps } from './steps.ts'

const text = (name: string) => `adapterBoxDetails.${name}`
/**
 * These codes are also what register 9 gets, through the `communicationMode` field, so they can't
 * be renumbered freely.
 */
const mode = { contacts: 0, analogue: 1, signal: 2 }
const usual = [
  { value: mode.contacts, label: 'DO' },
  { value: mode.analogue, label: 'AO' },
  { value: mode.signal, label: 'SG Ready' },
]
const modes = 'PUMP_CTRL_TYPE_G2'

interface Choices {
  contacts: OptionItem[]
  modes: OptionItem[]
}
interface Wishes {
  /** The loads of the box go by a signal, and so must a further one. */
  signalOnly: boolean
  /** The box can't go by the charge of a battery. */
  limited: boolean
}

/**
 * Makes a test for the `when` of a field. While no mode is chosen, `undefined` is in none of the
 * lists and the test is false.
 */
const by =
  (...codes: number[]) =>
  ({ communicationMode }: NewLoad) =>
    codes.includes(communicationMode!)
const isSignal = by(mode.signal)

/** A box of the second generation steps all of its loads as one, or has a signal for each. */
export const newFirstLoad = (wifiSn: string, deviceId: string, { signalOnly, limited }: Wishes): LoadForm<Choices> => {
  const load = Number(deviceId)
  const signals = { limited, least: 10, ordered: true as const }

  function groups({ steps, most = 15, communicationMode }: NewLoad, choices: Choices): Group[] {
    // `rest` can't go above the last step: three steps are numbered 0 to 2, so it may be 2 at
    // most. Before any steps are entered the limit is 15, and in the other modes it's the chosen
    // `most`.
    const highest = communicationMode === mode.contacts ? (steps ? steps.length - 1 : 15) : most
    return [
      {
        title: text('load'),
        fields: [
          {
            key: 'deviceType',
            name: text('selectLoadType'),
            type: 'picker',
            options: named([1, text('heatPump')], [2, text('immersionWaterHeater')], [4, 'meterDetails.other']),
            required: true,
          },
          { key: 'name', name: text('loadName'), maxlength: 32, when: ({ deviceType }: NewLoad) => deviceType === 4 },
          { key: 'loadType', name: text('loadModle'), maxlength: 32 },
          {
            key: 'loadRatedPower',
            name: text('loadRatedPower'),
            type: 'number',
            unit: 'kW',
            required: true,
            range: [0, 60],
            clean: decimals(2),
          },
        ],
      },
      {
        title: text('commSelect'),
        fields: [
          {
            key: 'communicationMode',
            name: text('connectionMethod'),
            type: 'picker',
            options: choices.modes,
            required: true,
            reg: 9,
          },
          {
            key: 'doType',
            name: text('doPortSelect'),
            type: 'picker',
            options: choices.contacts,
            required: true,
            when: isSignal,
          },
        ],
      },
      {
        title: 'meter.setting',
        fields: [
          { key: 'steps', name: text('stepSetting'), type: 'steps', lack: text('stepSetTip'), when: by(mode.contacts) },
          {
            key: 'most',
            name: text('stepSetting'),
            type: 'slider',
            least: 1,
            most: 15,
            lack: text('stepSetTip'),
            reg: 10,
            when: by(mode.analogue),
          },
          { key: 'signals', name: text('signalSetting'), type: 'signals', lack: text('signalSetTip'), when: isSignal },
          {
            key: 'rest',
            name: text('reverseGear'),
            type: 'digit',
            required: true,
            range: [0, highest],
            reg: 11,
            when: by(mode.contacts, mode.analogue),
          },
          {
            key: 'restSignal',
            name: text('reverseGear'),
            type: 'picker',
            options: named([0, text('signalOFF')], [1, text('signalON')]),
            reg: 95 + load,
            when: isSignal,
          },
        ],
      },
    ]
  }

  return {
    signals,
    async ask(how) {
      // Both requests run at once. A failure of the lists makes `ask` fail, whereas a failed
      // dictionary is swallowed, as `usual` can stand in for it.
      const [[contacts = []], named] = await Promise.all([
        askLists({ wifiSn }, [0, 1], how),
        getDictByCodes([modes], { ...how, quiet: true }).catch(() => undefined),
      ])
      // Codes become numbers here, since they are later compared with `mode` by `===` and a text
      // such as '2' would not match.
      const told = named?.[modes]?.map(({ code, value }) => ({ value: Number(code), label: value }))
      const all = told?.length ? told : usual
      return {
        contacts: contacts.slice(0, 1),
        modes: signalOnly ? all.filter(({ value }) => value === mode.signal) : all,
      }
    },
    fresh: ({ contacts, modes: [first] }) => ({
      ...{ deviceType: 1, communicationMode: first?.value as number, doType: contacts[0]?.value, restSignal: 0 },
    }),
    groups,
    request(entered, choices) {
      const { deviceType, communicationMode, steps, name = '', loadType = '' } = entered
      const watts = Math.round(Number(entered.loadRatedPower) * 1000)
      // Each mode has a function instead of a ready list, because only the chosen one may run:
      // `steps` and `signals` can be missing in the other modes, and reading them there would
      // throw. The mode has to be one of these three.
      const own = {
        [mode.contacts]: () => [
          { reg: 10, val: steps!.length - 1 },
          { reg: 12, val: watts },
          ...writeSteps(stepRates.G2, steps!),
        ],
        [mode.analogue]: () => [{ reg: 12, val: watts }],
        // Load 1 has its power in register 12, further ones count on from 93: load 2 gives 91 + 2
        // = 93.
        [mode.signal]: () => [
          { reg: load === 1 ? 12 : 91 + load, val: watts },
          { reg: 99 + load, val: 0 },
          ...writeSignals(firstCondition(load), entered.signals!, signals),
        ],
      }[communicationMode!]!
      // A name typed before the type was changed is not sent, as only type 4 keeps it.
      return {
        ...{ wifiSn, boxType: 1, deviceId, deviceType, loadType, communicationMode, loadRatedPower: watts },
        name: deviceType === 4 ? name : '',
        communicationModeValue: chosenIn(choices.modes, communicationMode),
        regData: inOrder([...registersOf(groups(entered, choices), entered), ...own()]),
        ...(isSignal(entered) && { doType: chosenIn(choices.contacts, entered.doType) }),
      }
    },
  }
}
