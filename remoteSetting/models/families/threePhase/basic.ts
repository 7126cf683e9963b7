import type { ChoiceRow } from '../../../../device/rows.ts'
import { basicOf as storage } from '../storage/basic.ts'
import { dryContact } from '../storage/dryContact.ts'

/** The basic page of newer three-phase inverters with a battery. */
export const basicOf = (languages: ChoiceRow['options'], fromSoc?: number) =>
  storage({
    languages,
    code: 115,
    further: [500, 501, 502, 503],
    more: [dryContact([504, 505, 506, 507], 508, fromSoc)],
  })
