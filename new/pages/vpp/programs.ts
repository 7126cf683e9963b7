import { type Ref, ref } from 'vue'
import { t } from '../../../base/words.ts'
import type { Row, Values } from '../../../components/displayTable.ts'
import { isEmail, type SchemaFormItem, typed } from '../../../components/form.ts'
import type { About, VppOffer, VppProgram, VppSiteInfo } from './requests.ts'

/** The data of an enrolment, which each step passes on with its own additions. */
export interface Enrolling extends About {
  offer: VppOffer
  site: VppSiteInfo
  zipCode?: string
  programs?: VppProgram[]
  program?: VppProgram
}

/** An empty text shows as a dash. */
export const formatParticipation = (months: number[]) =>
  months.length === 12 ? t('vpp.yearRound') : months.length ? `${t('vpp.month')}${months.join(',')}` : ''

/** Sites tell kW and kWh, programs ask for W and Wh. What isn't a number counts as 0. */
export const scaleByThousand = (value: unknown) =>
  // 4.35 × 1000 would be 4350.000000000001 otherwise.
  Number(((parseFloat(String(value ?? '')) || 0) * 1000).toFixed(6))

export const programRows: Row[] = [
  { key: 'name', name: 'flipEnergy.name' },
  { key: 'description', name: 'flipEnergy.description' },
  { key: 'participationMonths', name: 'flipEnergy.participation', format: formatParticipation },
  { key: 'earnings', name: 'flipEnergy.earnings' },
]

/** With further rows for a site that takes part. That is so if the reply has `updatedAt`, even an empty one. */
export const joinedRows: Row[] = [
  ...programRows,
  { key: 'state', name: 'state' },
  { key: 'createdAt', name: 'flipEnergy.enrolledSince' },
]
export const joinedValues = (program?: VppProgram | null): Values => ({
  ...program,
  state: program && 'updatedAt' in program ? t('flipEnergy.Active') : '',
})

const wanted = () => ({ required: true, message: t('placeholder.enter') })
const text = (key: string, name: string) => ({ key, name, required: true, maxlength: 100 })
const digits = (key: string, name: string) => ({ key, name, required: true, type: 'digit', maxlength: 9 }) as const

/** What every program asks of those who enrol. */
export const vppEnrolColumns = (): SchemaFormItem[] => [
  text('name', 'vpp.firstName'),
  text('lastName', 'vpp.lastName'),
  {
    ...text('email', 'vpp.email'),
    rules: [wanted(), { validator: isEmail, message: t('emailSubscription.emailFormatError') }],
  },
  text('state', 'vpp.state'),
  text('city', 'vpp.city'),
  { key: 'postalCode', name: 'vpp.zipCode', disabled: true },
  text('streetAddress', 'vpp.streetAddress'),
  digits('maxCapacity', 'vpp.maxCapacity'),
  digits('maxChargePower', 'vpp.maxChargePower'),
  digits('maxDischargePower', 'vpp.maxDischargePower'),
]

const most = 11
const short = {
  validator: (value: unknown) => String(value ?? '').replace(/\D/g, '').length <= most,
  message: () => t('vpp.maxNumber'),
}

/** The further fields of this program, and their first values. */
export function buildProgramFormColumns({ enrollmentsForm }: Pick<VppProgram, 'enrollmentsForm'>) {
  const fields = enrollmentsForm ?? []
  const columns = fields.map(({ name: key, label, type, hint }): SchemaFormItem => {
    const field = { key, label, required: true, tip: hint || undefined }
    // A switch that is off is an answer, too.
    if (type === 'boolean') return { ...field, type: 'switch', rules: [] }
    // It may be a meter's number, whose zeros count.
    const formatter = (text: string) => `${typed(text)}`
    return type === 'number' ? { ...field, type, rules: [wanted(), short], formatter } : field
  })
  const starts: Record<string, unknown> = { string: '', number: null, boolean: false }
  const data = Object.fromEntries(fields.flatMap(({ name, type }) => (type in starts ? [[name, starts[type]]] : [])))
  return { columns, data }
}

/** What was typed and isn't sent yet: who goes back to read about a program finds it again. It is kept in memory only. */
export const begun = new Map<string, Ref<Record<string, unknown>>>()
export function begin(about: string, first: Record<string, unknown>) {
  if (!begun.has(about)) begun.set(about, ref(first))
  return begun.get(about)!
}
