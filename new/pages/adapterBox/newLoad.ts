/*
 * Builds the form that adds a load to a box of type 2 and turns its entries into registers.
 * `kindsOf` decides which kinds can be picked, `fresh` starts with the first open one, and
 * `follow` picks a new connection when the kind changes. `request` passes the same `groups` to
 * `registersOf` that describe the fields, then adds the address, steps, signals and meter values
 * that have no `reg` there. A heater has no connection, so the tests on a load look at its kind as
 * well.
 */
import { stepRates } from '../../../accessories/box/control.ts'
import { t } from '../../../base/words.ts'
import type { SchemaFormItem } from '../../../components/form.ts'
import { named, type OptionItem } from '../../../components/names.ts'
import type { RegisterValue } from '../../../device/places.ts'
import { knownOf, knows } from '../../../device/registers.ts'
import {
  askLists,
  chosenIn,
  type Field,
  type Group,
  inOrder,
  type LoadForm,
  type NewLoad,
  registersOf,
  writeSignals,
} from './loadForm.ts'
import { loadCommand, order } from './roads.ts'
import { shareText, stepOptions, writeSteps } from './steps.ts'

const text = (name: string) => `adapterBoxDetails.${name}`
/**
 * Each key becomes a paragraph, with a blank line between. A pair is joined into one paragraph,
 * 'first: second'; wrapping the key and flattening it lets single keys and pairs take the same
 * path.
 */
const lines = (...keys: (string | [string, string])[]) =>
  keys
    .map((key) =>
      [key]
        .flat()
        .map((one) => t(text(one)))
        .join(': '),
    )
    .join('\n\n')

/** How a load hangs on its box. */
const method = { port: 1, network: 2, signal: 3, steps: 4, analogue: 5 }
const [heater, charger] = [2, 3]

/** Which kinds the box has no more room for. */
export interface Full {
  heatPump?: boolean
  immersionWaterHeater?: boolean
  evc?: boolean
}

/** Nobody knows the codes of ports, phases and baud rates, which all but a charger need. */
function kindsOf({ heatPump, immersionWaterHeater, evc }: Full): OptionItem[] {
  const known = knownOf('adapterBox')
  // All four registers have to be known; lacking one of them bars every kind but the charger.
  const isKnown = [24, 28, 30, 37].every((reg) => knows(known, reg))
  const kind = (value: number, name: string, isFull: boolean | undefined, says: string): OptionItem => {
    // Being full is told in preference to unknown codes. The result is a key to translate, or
    // false, and then nothing about barring is added to the option.
    const barred = isFull ? text(says) : !isKnown && value !== charger && 'noOpen'
    return { value, name, ...(barred && { disabled: true, secLabel: t(barred) }) }
  }
  // Kind 4 shares its flag with the heat pump, so both are full together.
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
const signal = named([0, text('signalOFF')], [1, text('signalON')])

/**
 * The shape alone would let 300 or 01 through. Turning each part to a number and back refuses
 * leading zeros, as '01' comes back as '1', and the comparison refuses 256 and above.
 */
const isAddress = (address: unknown) =>
  /^(\d{1,3}\.){3}\d{1,3}$/.test(`${address}`) &&
  `${address}`.split('.').every((part) => `${Number(part)}` === part && Number(part) < 256)

/** A charger and all others want the four numbers in another order. */
function addressWords({ deviceType, ipAddress }: NewLoad): RegisterValue[] {
  const [a, b, c, d] = String(ipAddress).split('.').map(Number) as [number, number, number, number]
  // Each word holds two of the numbers, 256 times one plus the other. For 10, 1, 2 and 3 a charger
  // gets 1 * 256 + 10 = 266 and 3 * 256 + 2 = 770, the others 515 and 2561, in registers 35 and
  // 36.
  const words = deviceType === charger ? [b * 256 + a, d * 256 + c] : [c * 256 + d, a * 256 + b]
  return words.map((val, index) => ({ reg: 35 + index, val }))
}

/**
 * Makes a test that holds for the given methods, though never for a heater. That check matters
 * because `connected` gives a heater a `communicationMode` too, when the list of methods isn't
 * empty.
 */
const hangsOn =
  (...methods: number[]) =>
  ({ deviceType, communicationMode }: NewLoad) =>
    deviceType !== heater && methods.includes(communicationMode!)
const isStepped = hangsOn(method.signal, method.steps, method.analogue)
const isNetworked = hangsOn(method.network)
/** The box measures what a load takes that can't tell it. */
const isMetered = (load: NewLoad) => load.deviceType === heater || isStepped(load)

const picker = (key: string, name: string, options: OptionItem[], more: Partial<Field> = {}) =>
  ({ key, name, type: 'picker', options, required: true, ...more }) as Field

/** A share of the rated power, which people know in watts. */
const share = (key: string, name: string, reg: number, { loadRatedPower }: NewLoad): Field =>
  ({
    ...{ key, name: text(name), reg, type: 'slider', most: 100, unit: '%' },
    when: ({ deviceType }: NewLoad) => deviceType === heater,
    says: (percent: number) => shareText(percent, Number(loadRatedPower)),
  }) as Field

interface Choices {
  contacts: OptionItem[]
  meterPorts: OptionItem[]
  methods: OptionItem[]
}

/** A box of the third generation takes up to four loads, each in its own way. */
export const newLoad = (wifiSn: string, deviceId: string, full: Full): LoadForm<Choices> => {
  // Worked out once, when the form is made, so registers that become known later don't open a kind
  // in it.
  const kinds = kindsOf(full)
  const methodsOf = ({ deviceType }: NewLoad, { methods }: Choices) =>
    deviceType === charger ? [{ value: method.network, label: 'modbus tcp' }] : methods
  // Resets the connection to the first one allowed. Without this, a load turned into a charger
  // would keep a method that its picker doesn't offer.
  const connected = (load: NewLoad, choices: Choices): NewLoad => ({
    ...load,
    communicationMode: methodsOf(load, choices)[0]?.value as number | undefined,
  })
  const signals = { limited: false, least: 0 }

  function groups(load: NewLoad, choices: Choices): Group[] {
    // With `most` at -1 the list of numbers below has a length of 0, so it offers nothing until
    // the highest step is set; 7 gives 0 to 7.
    const { steps = [], most = -1, communicationMode } = load
    // Signals and steps have lists of their own. The analogue output isn't in the lookup and falls
    // through to plain numbers.
    const stepped = (by: 'number' | 'outputs') =>
      ({ [method.signal]: signal, [method.steps]: stepOptions(steps, by) })[communicationMode!] ??
      listed(...Array.from({ length: most + 1 }, (_, step) => step))
    const rule = (on: number, key: string, name: string, more: Partial<Field>) =>
      ({ key, name: text(name), when: hangsOn(on), ...more }) as Field
    // Numbers of the explaining statements. A method that isn't listed, such as the analogue
    // output, gets 16.
    const explained = { [method.port]: 12, [method.network]: 13, [method.signal]: 14, [method.steps]: 15 }
    return [
      {
        title: text('load'),
        fields: [
          picker('deviceType', text('selectLoadType'), kinds),
          { key: 'loadType', name: text('loadModle'), maxlength: 32 },
          {
            key: 'loadRatedPower',
            name: text('loadRatedPower'),
            type: 'digit',
            unit: 'W',
            required: true,
            range: [1, 65535],
            reg: 20,
          },
        ],
      },
      {
        title: text('commSelect'),
        tip: lines(
          'interpretativeStatement1',
          'interpretativeStatement9',
          'interpretativeStatement2',
          'interpretativeStatement3',
          'interpretativeStatement4',
          ['interpretativeStatement10', 'interpretativeStatement7'],
          ['interpretativeStatement11', 'interpretativeStatement8'],
        ),
        fields: [
          picker('communicationMode', text('connectionMethod'), methodsOf(load, choices), {
            reg: 21,
            when: ({ deviceType }) => deviceType !== heater,
          }),
          picker('doType', text('doPortSelect'), choices.contacts, { reg: 24, when: hangsOn(method.signal) }),
          picker('loadPort', text('interpretativeStatement11'), loadPorts, { reg: 24, when: hangsOn(method.port) }),
          {
            key: 'ipAddress',
            name: 'equipment.ipAddress',
            required: true,
            rules: [{ validator: isAddress, message: t('equipment.ipError') }],
            when: isNetworked,
          },
        ],
      },
      {
        title: 'setting',
        tip:
          load.deviceType === heater
            ? undefined
            : lines(`interpretativeStatement${explained[communicationMode!] ?? 16}`),
        fields: [
          rule(method.signal, 'signals', 'signalSetting', { type: 'signals', lack: text('signalSetTip') }),
          rule(method.steps, 'steps', 'stepSetting', { type: 'steps', lack: text('stepSetTip') }),
          rule(method.analogue, 'most', 'maxStepSet', {
            type: 'slider',
            least: 1,
            most: 15,
            lack: text('maxStepSettingError'),
            reg: 51,
          }),
          picker('quick', text('quickStepSet'), stepped('outputs'), { reg: 31, when: isStepped }),
          picker('rest', text(communicationMode === method.signal ? 'invOffSet' : 'invOffGear'), stepped('number'), {
            reg: 29,
            when: isStepped,
          }),
          share('quickPower', 'workPower', 31, load),
          share('restPower', 'invOffPower', 29, load),
        ],
      },
      {
        title: text('meterBaud'),
        tip: lines('interpretativeStatement17', 'interpretativeStatement18', 'interpretativeStatement19', [
          'phaseType',
          'phaseSelectionTip',
        ]),
        fields: (
          [
            picker('portType', 'Tolmar.connectionPort', choices.meterPorts, { reg: 26 }),
            picker('phaseType', text('phaseType'), phaseTypes),
            picker('phase', text('phaseSelection'), phases),
            { key: 'meterAddress', name: 'meter.commAddress', type: 'digit', required: true, range: [1, 247], reg: 27 },
            picker('baud', 'meter.baudRate', baudRates, { reg: 28 }),
          ] as (SchemaFormItem & { reg?: number })[]
        ).map((field) => ({
          ...field,
          // Puts the same condition on all of the meter fields, and a further one on the phase,
          // which applies only with `phaseType` 5. Neither of those two has a `reg`, as `request`
          // works out register 37 from both.
          when: (load: NewLoad) => isMetered(load) && (field.key !== 'phase' || load.phaseType === 5),
        })),
      },
    ]
  }

  return {
    signals,
    async ask(how) {
      const [contacts = [], meterPorts = [], methods = []] = await askLists({ wifiSn, deviceType: 2 }, [0, 1, 2], how)
      return { contacts, meterPorts, methods }
    },
    // Barred kinds are skipped; if all are barred, `deviceType` stays undefined.
    fresh: (choices) =>
      connected(
        {
          deviceType: kinds.find(({ disabled }) => !disabled)?.value as number | undefined,
          doType: choices.contacts[0]?.value,
          portType: choices.meterPorts[0]?.value,
          ...{ phaseType: 4, baud: 9600 },
        },
        choices,
      ),
    follow: (load, key, choices) => (key === 'deviceType' ? connected(load, choices) : load),
    groups,
    request(load, choices) {
      const { deviceType, communicationMode, phaseType, phase } = load
      const [isHeater, hasMeter] = [deviceType === heater, isMetered(load)]
      const isOn = (one: number) => hangsOn(one)(load)
      // The groups give what single fields hold; the rest is added here. Register 37 gets 4 for
      // three phases, otherwise the phase itself, so L2 is written as 2. `steps` and `signals` are
      // read only under their own methods, where they have to be filled in.
      const values = [
        ...registersOf(groups(load, choices), load),
        ...(isNetworked(load) ? addressWords(load) : []),
        ...(deviceType === charger ? [] : [{ reg: 30, val: 0 }]),
        ...(hasMeter
          ? [
              { reg: 25, val: 1 },
              { reg: 37, val: Number(phaseType === 4 ? 4 : phase) },
            ]
          : []),
        ...(isOn(method.steps) ? writeSteps(stepRates.G3, load.steps!) : []),
        ...(isOn(method.signal) ? writeSignals(68, load.signals!, signals) : []),
      ]
      // A heater may still carry the method that `connected` gave it, so both connection fields
      // are blanked for it.
      return {
        ...{ wifiSn, deviceId, deviceType, boxType: 2 },
        loadType: load.loadType ?? '',
        loadRatedPower: load.loadRatedPower,
        communicationMode: isHeater ? '' : communicationMode,
        communicationModeValue: isHeater ? '' : chosenIn(methodsOf(load, choices), communicationMode),
        regData: inOrder(loadCommand(order.add, deviceType!, Number(deviceId), values)),
        ...(isOn(method.signal) && { doType: chosenIn(choices.contacts, load.doType) }),
        ...(hasMeter && {
          portType: chosenIn(choices.meterPorts, load.portType),
          meterAddress: load.meterAddress,
          baud: chosenIn(baudRates, load.baud),
        }),
      }
    },
  }
}
