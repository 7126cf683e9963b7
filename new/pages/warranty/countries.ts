import { ref } from 'vue'
import { keep, local, readJson } from '../../../base/storage.ts'
import { type Country, getCountryList } from './requests.ts'

const key = 'Country_List'

/** Begins with the list that was stored last time. */
const countryList = ref((readJson(local(key)) as { countryList?: Country[] } | undefined)?.countryList ?? [])

export const countryOptions = () =>
  countryList.value.map(({ countryCode, countryName }) => ({ value: countryCode, label: countryName }))

/** If this fails, the stored list stays. */
export async function setNationList() {
  const found = await getCountryList({ businessType: 1 }, { quiet: true }).catch(() => undefined)
  if (!found) return
  countryList.value = found
  keep(localStorage, { [key]: JSON.stringify({ countryList: found }) })
}
