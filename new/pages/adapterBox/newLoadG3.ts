/*
 * Builds the form for a load of a box of type 2 and the request that adds it. `wayOf` boils the
 * kind and the connection down to a few answers, by which `groups` chooses fields and `request`
 * chooses what to send, so both judge a load alike. Fields carry a register or a `to` function,
 * and `request` rebuilds the groups to collect them. Only registers 25 and 30 are added by hand,
 * before the values go to `loadCommand`.
 */
import { conditions, stepRates } from '../../../accessories/box/control.ts'
import { t } from '../../../base/words.ts'
import { named, type OptionItem } from '../../../components/names.ts'
import { isAddress } from '../../../device/network.ts'
import { knownOf, knows } from '../../../device/registers.ts'
import {
  askLists,
  chosenIn,
  digits,
  type Field,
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
import { rules } from './modes.ts'
import { loadCommand, order } from './channels.ts'
import { shareText, stepOptions, writeSteps } from './steps.ts'

const text = (name: string) => `adapterBoxDetails.${name}`
/**
 * Gives a list of translated paragraphs, which callers spread into a tip or join with a colon
 * where two belong together.
 */
const statements = (...numbers: number[]) => numbers.map((number) => t(text(`interpretativeStatement${number}`)))

/** How a load is connected to its box. */
const method = { port: 1, network: 2, signal: 3, steps: 4, analogue: 5 }
const [heater, charger] = [2, 3]

/** Kinds of which the box can't take another load. */
export interface Full {
  heatPump?: boolean
  immersionWaterHeater?: boolean
  evc?: boolean
}

/** All loads except chargers need codes for ports, phases and baud rates, which are guesses. */
function kindsOf({ heatPump, immersionWaterHeater, evc }: Full): OptionItem[] {
  const known = knownOf('adapterBox')
  const isKnown = [24, 28, 30, 37].every((reg) => knows(known, reg))
  const kind = (value: number, name: string, isFull: boolean | undefined, says: string): OptionItem => {
    // A full kind says so even if the codes are unknown as well. An open kind leaves `barred`
    // false, and neither `disabled` nor `secLabel` is set.
    const barred = isFull ? text(says) : !isKnown && value !== charger && 'noOpen'
    return { value, name, ...(barred && { disabled: true, secLabel: t(barred) }) }
  }
  return [
    kind(1, text('heatPump'), heatPump, 'onlyTwoLoad'),
    kind(heater, text('immersionWaterHeater'), immersionWaterHeater, 'onlyOneWaterHeater'),
    kind(charger, 'config.chargStation', evc, 'onlyOneEVC'),
    kind(4, 'meterDetails.other', heatPump, 'onlyTwoLoad'),
  ]
}

const listed = (...values: number[]) => values.map((value) => ({ value, label: `${value}` }))
const [loadPorts, baudRates] = [listed(1, 2, 3, 4), listed(2400, 4800, 9600, 19200, 38400)]
const phases = [1, 2, 3].map((value) => ({ value, label: `L${value}` }))
const phaseTypes = named([4, text('threePhase')], [5, text('singlePhase')])
/**
 * Shared by all forms made here, as the first register, 68, doesn't depend on the number of the
 * load.
 */
const signals = { rows: rules(conditions(68)) }

/** The order of the four numbers differs between chargers and other loads. */
const address = (isCharger: boolean): Field => ({
  key: 'ipAddress',
  name: 'equipment.ipAddress',
  required: true,
  rules: [{ validator: isAddress, message: () => t('equipment.ipError') }],
  to(address) {
    // The text must have passed `isAddress`, since four numeric parts are taken for granted here.
    // For 10, 1, 2 and 3 a charger gets 1 * 256 + 10 = 266 and 3 * 256 + 2 = 770; other loads get
    // 2 * 256 + 3 = 515 and 10 * 256 + 1 = 2561.
    const [a, b, c, d] = address.split('.').map(Number)
    const words = isCharger ? [b * 256 + a, d * 256 + c] : [c * 256 + d, a * 256 + b]
    return words.map((val, index) => ({ reg: 35 + index, val }))
  },
})

/** How the load is connected. For a heater there is no choice. */
function wayOf({ deviceType, communicationMode }: NewLoad) {
  const isHeater = deviceType === heater
  // A heater can still hold a `communicationMode`, because `connected` sets one for it as well, so
  // it's dropped here.
  const way = isHeater ? undefined : communicationMode
  // Relies on the order of the codes in `method`: signal, steps and analogue are the highest.
  // Without a way the comparison with undefined is false. A new method above 5 would count as
  // stepped, and so as metered.
  const isStepped = way! >= method.signal
  // These loads don't report their consumption, so the box measures it.
  return { isHeater, way, isStepped, isMetered: isHeater || isStepped }
}

/** A share of the rated power, shown in watts. */
const share = (key: string, name: string, to: number, { loadRatedPower }: NewLoad): Field => ({
  key,
  name: text(name),
  to,
  type: 'slider',
  range: [0, 100],
  unit: '%',
  says: (percent: number) => shareText(percent, Number(loadRatedPower)),
})

interface Choices {
  contacts: OptionItem[]
  meterPorts: OptionItem[]
  methods: OptionItem[]
}

/** A box of the third generation takes up to four loads, each in its own way. */
export const newLoadG3 = (wifiSn: string, deviceId: string, full: Full): LoadForm<Choices> => {
  const kinds = kindsOf(full)
  const methodsOf = ({ deviceType }: NewLoad, { methods }: Choices) =>
    deviceType === charger ? [{ value: method.network, label: 'modbus tcp' }] : methods
  // Takes the first connection the kind allows, so a switch to a charger can't leave a method
  // behind that it doesn't have. An empty list gives undefined.
  const connected = (load: NewLoad, choices: Choices): NewLoad => ({
    ...load,
    communicationMode: methodsOf(load, choices)[0]?.value as number | undefined,
  })

  function groups(load: NewLoad, choices: Choices) {
    // The default of -1 makes an empty list of numbers below, for `most + 1` is then 0. At 7 there
    // are eight choices, 0 to 7.
    const { steps = [], most = -1, phaseType } = load
    const { isHeater, way, isStepped, isMetered } = wayOf(load)
    // Only signals and steps are in the lookup; the analogue output falls through to plain
    // numbers. `by` matters for steps alone: `quick` asks for 'outputs', `rest` for 'number'.
    const stepped = (by: 'number' | 'outputs') =>
      ({ [method.signal]: signalStates, [method.steps]: stepOptions(steps, by) })[way!] ??
      listed(...Array.from({ length: most + 1 }, (_, step) => step))
    const explained = { [method.port]: 12, [method.network]: 13, [method.signal]: 14, [method.steps]: 15 }
    return [
      group(text('load'), [
        picker('deviceType', text('selectLoadType'), kinds),
        model,
        digits('loadRatedPower', text('loadRatedPower'), [1, 65535], 20, { unit: 'W' }),
      ]),
      group(
        text('commSelect'),
        [
          !isHeater && picker('communicationMode', text('connectionMethod'), methodsOf(load, choices), 21),
          way === method.signal && picker('doType', text('doPortSelect'), choices.contacts, 24),
          way === method.port && picker('loadPort', text('interpretativeStatement11'), loadPorts, 24),
          way === method.network && address(load.deviceType === charger),
        ],
        [...statements(1, 9, 2, 3, 4), statements(10, 7).join(': '), statements(11, 8).join(': ')],
      ),
      group(
        'setting',
        [
          way === method.signal && signalling(signals),
          way === method.steps && stepping((steps) => writeSteps(stepRates.G3, steps)),
          way === method.analogue && highest(text('maxStepSet'), text('maxStepSettingError'), 51),
          isStepped && picker('quick', text('quickStepSet'), stepped('outputs'), 31),
          isStepped && picker('rest', text(way === method.signal ? 'invOffSet' : 'invOffGear'), stepped('number'), 29),
          isHeater && share('quickPower', 'workPower', 31, load),
          isHeater && share('restPower', 'invOffPower', 29, load),
        ],
        isHeater ? [] : statements(explained[way!] ?? 16),
      ),
      group(
        text('meterBaud'),
        [
          isMetered && picker('portType', 'Tolmar.connectionPort', choices.meterPorts, 26),
          // With a single phase, the register has that phase instead.
          isMetered && picker('phaseType', text('phaseType'), phaseTypes, phaseType === 5 ? undefined : 37),
          isMetered && phaseType === 5 && picker('phase', text('phaseSelection'), phases, 37),
          isMetered && digits('meterAddress', 'meter.commAddress', [1, 247], 27),
          isMetered && picker('baud', 'meter.baudRate', baudRates, 28),
        ],
        [...statements(17, 18, 19), `${t(text('phaseType'))}: ${t(text('phaseSelectionTip'))}`],
      ),
    ]
  }

  return {
    async ask(how) {
      const [contacts = [], meterPorts = [], methods = []] = await askLists({ wifiSn, deviceType: 2 }, [0, 1, 2], how)
      return { contacts, meterPorts, methods }
    },
    // The first kind that isn't disabled is preselected, and `connected` then fits the method to
    // it. If none is open, `deviceType` is undefined.
    fresh: (choices) =>
      connected(
        {
          deviceType: kinds.find(({ disabled }) => !disabled)?.value as number | undefined,
          doType: choices.contacts[0]?.value,
          portType: choices.meterPorts[0]?.value,
          phaseType: 4,
          baud: 9600,
        },
        choices,
      ),
    // Other entries leave the load as it is, so a method picked by hand isn't reset.
    follow: (load, key, choices) => (key === 'deviceType' ? connected(load, choices) : load),
    groups,
    request(load, choices) {
      const { deviceType, loadType = '', loadRatedPower, meterAddress } = load
      const { way, isMetered } = wayOf(load)
      // Register 30 is written for every load but a charger, 25 only where the box measures.
      // Register 37 isn't added here, because one of the two phase fields in `groups` writes it.
      const values = [
        ...registersOf(groups(load, choices), load),
        ...(isMetered ? [{ reg: 25, val: 1 }] : []),
        ...(deviceType === charger ? [] : [{ reg: 30, val: 0 }]),
      ]
      // `way` is undefined for a heater, so its connection is sent as an empty text.
      return {
        wifiSn,
        deviceId,
        deviceType,
        boxType: 2,
        loadType,
        loadRatedPower,
        communicationMode: way ?? '',
        communicationModeValue: chosenIn(methodsOf(load, choices), way),
        regData: inOrder(loadCommand(order.add, deviceType!, Number(deviceId), values)),
        ...(way === method.signal && { doType: chosenIn(choices.contacts, load.doType) }),
        ...(isMetered && {
          portType: chosenIn(choices.meterPorts, load.portType),
          meterAddress,
          baud: chosenIn(baudRates, load.baud),
        }),
      }
    },
  }
}
