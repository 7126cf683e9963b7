/*
 * Describes, as plain data, the form for the limits of an inverter's output and the rows of its
 * test mode. The small predicates at the top read the current Limits and tie fields to the switch
 * and to the source of the plan. Whether the guessed codes are confirmed comes in from the caller
 * as a flag.
 */
import { t } from '../../../base/words.ts'
import type { Row } from '../../../components/displayTable.ts'
import { asCode, asHeld, decimals, type SchemaFormItem } from '../../../components/form.ts'
import { counted, named } from '../../../components/names.ts'
import type { Limits } from './requests.ts'

/**
 * Hands on the raw value, not a boolean: 1 counts as on, 0 and undefined as off.
 */
const isOn = ({ enable }: Limits) => enable
/**
 * The mode may come as a number or as text: Number makes '1' and 1 alike.
 */
export const isFromFile = ({ enable, planGetMode }: Limits) => enable === 1 && Number(planGetMode) === 1
/**
 * Number('') is 0, which is also the code of the server. Without the test for '' the server's
 * fields would belong to a mode that nobody has chosen yet.
 */
const isFromServer = ({ enable, planGetMode }: Limits) => enable && planGetMode !== '' && Number(planGetMode) === 0

/**
 * The index starts at 0 but the names at 1, from serverCompany1 to serverCompany10.
 */
const servers = counted(...Array.from({ length: 10 }, (_, index) => `outputControl.serverCompany${index + 1}`))
const modes = named([0, 'outputControl.complete'], [1, 'outputControl.allowance'])

/** Some codes and units are guesses. Unless they are `known` to be right, these values are shown as they are. */
export function columnsOf(known: boolean): SchemaFormItem[] {
  const guess = (item: SchemaFormItem) => (known ? item : asHeld(item))
  // The keys must be those of Limits, which the predicates read. The plant ID may stay empty or
  // have exactly 26 digits; 25 digits fail its pattern.
  return [
    {
      key: 'enable',
      name: 'outputControl.RemoteOutputControlCap',
      type: 'switch',
      activeValue: 1,
      inactiveValue: 0,
    },
    {
      key: 'planGetMode',
      name: 'outputControl.outputPlanMethod',
      type: 'picker',
      // Disabled while the request that sends a file isn't confirmed: the inverter would wait for the file.
      options: [
        { value: 0, name: 'outputControl.networkAccess' },
        { value: 1, name: 'outputControl.localUpload', disabled: !known },
      ],
      required: true,
      when: isOn,
    },
    {
      key: 'OPUpperLimit',
      name: 'outputControl.powerGenUpperLimit',
      type: 'number',
      unit: '%',
      clean: decimals(1),
      range: [0, 100],
      required: true,
      when: isOn,
    },
    guess({ key: 'OPChangePeriod', name: 'outputControl.outputChangeTime', type: 'digit', unit: 'min', when: isOn }),
    guess({ key: 'OPServer', name: 'outputControl.server', type: 'picker', options: servers, when: isFromServer }),
    {
      key: 'ID',
      name: 'outputControl.plantId',
      type: 'digit',
      rules: [{ pattern: /^(\d{26})?$/, message: t('outputControl.planIDLength') }],
      formatter: asCode,
      when: isFromServer,
    },
    guess({ key: 'OPMode', name: 'outputControl.outputControlMode', type: 'picker', options: modes, when: isOn }),
    guess({ key: 'planGetTime', name: 'outputControl.planInterval', type: 'digit', unit: 'h', when: isFromServer }),
  ]
}

/**
 * The keys are the text fields of Test in requests.ts.
 */
export const testRows: Row[] = [
  { key: 'updatePlanNextTime', name: 'outputControl.updatePlanNextTime' },
  { key: 'fixedPlanNextAcquisitionTime', name: 'outputControl.fixedPlanNextAcquisitionTime' },
  { key: 'updatePlanRetryTime', name: 'outputControl.updatePlanRetryTime' },
  { key: 'fixedPlanRetryTime', name: 'outputControl.fixedPlanRetryTime' },
]
