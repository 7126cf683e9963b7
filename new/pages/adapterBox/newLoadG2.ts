/*
 * Builds the form for a load on a box of type 1, and the request that follows from it. `groups`
 * depends on the chosen mode: a field that doesn't fit is replaced by `false`, and the registers
 * hang on the fields that remain. `request` therefore only has to rebuild the groups from the
 * entries and collect the registers, with no second list of writes to keep in step. `ask` comes
 * first, since `fresh`, `groups` and `request` all take its choices.
 */
import { loadConditions, stepRates } from '../../../accessories/box/control.ts'
import { decimals } from '../../../components/form.ts'
import type { OptionItem } from '../../../components/names.ts'
import type { Words } from '../../../device/places.ts'
import { getDictByCodes } from '../../components/requests.ts'
import {
  askLists,
  chosenIn,
  digits,
  group,
  highest,
  inOrder,
  type LoadForm,
  model,
  type NewLoad,
  picker,
  registersOf,
  signalling,
  signalStates,
  stepping,
} from './loadForm.ts'
import { kinds } from './loads.ts'
import { crossed, rules } from './modes.ts'
import { writeSteps } from './steps.ts'

const text = (name: string) => `adapterBoxDetails.${name}`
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
  /** The other loads of the box are switched by signals, so the new one must be, too. */
  signalOnly: boolean
  /** The box can't use the charge of a battery. */
  limited: boolean
}

/**
 * Rounding removes the fractions that multiplying by 1000 can leave. The register and the request
 * field both go through here, so they agree: 2.5 gives 2500 in each.
 */
const watts = (power: unknown) => Math.round(Number(power) * 1000)

/** A box of the second generation has one step for all of its loads, or a signal for each. */
export const newLoadG2 = (wifiSn: string, deviceId: string, { signalOnly, limited }: Wishes): LoadForm<Choices> => {
  const load = Number(deviceId)
  // `rules` takes `limited` reversed, and `wrong` hands `crossed` the number of the load along
  // with the words.
  const signals = { rows: rules(loadConditions(load), !limited), wrong: (at: Words) => crossed(load, at) }
  // One choice fills two registers: for load 2, signal 1 gives 1 in register 97 and 0 in 101.
  const fallback = (signal: number) => [
    { reg: 95 + load, val: signal },
    { reg: 99 + load, val: 0 },
  ]

  function groups({ deviceType, communicationMode, steps, most = 15 }: NewLoad, choices: Choices) {
    const isStepped = communicationMode === mode.contacts
    const isSignal = communicationMode === mode.signal
    // Only signals give further loads a place of their own for the power, 93 for load 2 and 94 for
    // load 3. Load 1, and the modes without signals, use 12.
    const rated = isSignal && load > 1 ? 91 + load : 12
    // Steps count from 0, so three of them allow `rest` up to 2; without steps the limit is 15.
    const last = isStepped ? (steps ? steps.length - 1 : 15) : most
    return [
      group(text('load'), [
        picker('deviceType', text('selectLoadType'), kinds),
        deviceType === 4 && { key: 'name', name: text('loadName'), maxlength: 32 },
        model,
        digits('loadRatedPower', text('loadRatedPower'), [0, 60], (power) => [{ reg: rated, val: watts(power) }], {
          type: 'number',
          unit: 'kW',
          clean: decimals(2),
        }),
      ]),
      group(text('commSelect'), [
        picker('communicationMode', text('connectionMethod'), choices.modes, 9),
        isSignal && picker('doType', text('doPortSelect'), choices.contacts),
      ]),
      group('meter.setting', [
        isStepped && stepping((steps) => [{ reg: 10, val: steps.length - 1 }, ...writeSteps(stepRates.G2, steps)]),
        communicationMode === mode.analogue && highest(text('stepSetting'), text('stepSetTip'), 10),
        isSignal && signalling(signals),
        isSignal
          ? { key: 'restSignal', name: text('reverseGear'), type: 'picker', options: signalStates, to: fallback }
          : digits('rest', text('reverseGear'), [0, last], 11),
      ]),
    ]
  }

  return {
    async ask(how) {
      // The dictionary may fail, as `usual` takes its place; the lists may not, and their failure
      // reaches the caller.
      const [[contacts = []], named] = await Promise.all([
        askLists({ wifiSn }, [0, 1], how),
        getDictByCodes([modes], { ...how, quiet: true }).catch(() => undefined),
      ])
      const told = named?.[modes]?.map(({ code, value }) => ({ value: Number(code), label: value }))
      const all = told?.length ? told : usual
      // One contact is offered at most. With `signalOnly` the other modes are dropped, so `fresh`
      // can't start with one of them.
      return {
        contacts: contacts.slice(0, 1),
        modes: signalOnly ? all.filter(({ value }) => value === mode.signal) : all,
      }
    },
    fresh: ({ contacts, modes: [first] }) => ({
      deviceType: 1,
      communicationMode: first?.value as number,
      doType: contacts[0]?.value,
      restSignal: 0,
    }),
    groups,
    request(entered, choices) {
      const { deviceType, communicationMode, loadRatedPower, name = '', loadType = '' } = entered
      return {
        wifiSn,
        boxType: 1,
        deviceId,
        deviceType,
        loadType,
        communicationMode,
        loadRatedPower: watts(loadRatedPower),
        name: deviceType === 4 ? name : '',
        communicationModeValue: chosenIn(choices.modes, communicationMode),
        regData: inOrder(registersOf(groups(entered, choices), entered)),
        ...(communicationMode === mode.signal && { doType: chosenIn(choices.contacts, entered.doType) }),
      }
    },
  }
}
