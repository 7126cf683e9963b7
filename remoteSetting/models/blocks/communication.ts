import { placeOf, type At, type Words } from '../../../device/places.ts'
import { choice, number, section, type ChoiceRow, type Options, type Row } from '../../../device/rows.ts'

const baudRates = {
  '=115200': 0,
  '=57600': 1,
  '=56000': 2,
  '=38400': 3,
  '=19200': 4,
  '=14400': 5,
  '=9600': 6,
}

/** What can be connected to the device's own port. */
const partners = {
  '=COM485': 0,
  EVCharger: 1,
  '=Kolvane': 2,
  AdaptBoxG2_teq: 3,
  EVC_AdaptBoxG2_teq: 4,
}

/** Some devices support only the first three, or only those with an adapter box. */
export const partnersBy =
  (plain: At, withBox: At) =>
  (at: Words): Options => {
    const [isPlain, hasBox] = [plain, withBox].map((ability) => placeOf(ability).read(at) === 1)
    const isOffered = (code: number) => isPlain === hasBox || code < 3 === isPlain
    return Object.fromEntries(Object.entries(partners).filter(([, code]) => isOffered(code)))
  }

/** The device's own port: what is connected, and its addresses. */
export const ownPort = (
  reg: Record<'partner' | 'rate' | 'address' | 'charger' | 'box', number>,
  options: ChoiceRow['options'] = partners,
) =>
  section('=Vexara485', [
    choice('Function_Select', reg.partner, options),
    choice('Baud_Rate', reg.rate, baudRates),
    number('Com485_Address', reg.address, '1 ~ 255'),
    number('EVChargerAddress', reg.charger, '1 ~ 255'),
    number('AdaptBoxG2_Address', reg.box, '1 ~ 255'),
  ])

export const modbus = (reg: Record<'rate' | 'address', number>, more: Row[] = []) =>
  section('Modbus', [choice('Baud_Rate', reg.rate, baudRates), number('Address', reg.address, '1 ~ 255'), ...more])

export const comPort = (reg: number) => section('ComPort', [choice('ComPort', reg, { Modbus: 0, '=ExternalLCD': 1 })])
