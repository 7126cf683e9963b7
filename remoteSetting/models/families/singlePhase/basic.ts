import type { ChoiceRow } from '../../../../device/rows.ts'
import { basicOf as storage } from '../storage/basic.ts'
import { dryContact } from '../storage/dryContact.ts'

/** The basic page of newer single-phase inverters with a battery. */
export const basicOf = (languages: ChoiceRow['options']) =>
  storage({ languages, code: 79, further: [500, 501, 502, 503], more: [dryContact([147, 148, 504, 505])] })
