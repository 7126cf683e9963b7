import { low, scaled, type Place } from '../../../device/places.ts'
import { names as family, order as older, own } from '../families/older/protocol.ts'

export const address = 134
/** One word switches five functions. */
export const functions = 125
export const dcInjection = 550
export const frequencyLimit = scaled(100, 551)

/** How the panels are connected: the device takes 0 or 1, but answers with 1 or 2. */
const taken = low(94)
const panels: Place = {
  ...taken,
  read(at) {
    const code = taken.read(at)
    return code === undefined ? undefined : code + 1
  },
  write: (answer, at) => taken.write(answer - 1, at),
}

export const names = {
  ...family,
  PvMode: 94,
  RS485CommAddr: address,
  FunctionSelect: functions,
  DCILimit: { DCILimitValue: dcInjection },
  SetOFLimit: 551,
}

/** The positions that this line shares with its sisters. */
const shared = [
  0, 1, 2, 3, 4, 6, 7, 8, 9, 10, 12, 13, 14, 15, 16, 17, 18, 25, 26, 27, 28, 29, 99, 100, 102, 103, 131, 146, 147, 148,
]

export const order = {
  ...Object.fromEntries(shared.map((position) => [position, older[position]!])),
  5: panels,
  11: dcInjection,
  125: address,
  126: functions,
  127: older[125]!,
  128: older[126]!,
  129: older[127]!,
  130: older[128]!,
  132: older[129]!,
  133: older[130]!,
  136: frequencyLimit,
  137: own.middleVoltage,
  138: older[132]!,
  139: own.drm,
}
