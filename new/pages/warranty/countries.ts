import { ref } from 'vue'
import { keep, local, readJson } from '../../../base/storage.ts'
import { type Country, getCountryList } from './requests.ts'

const key = 'Country_List'

/** Those of the last time are there at once. */
const countryList = ref((readJson(local(key)) as { countryList?: Country[] } | undefined)?.countryList ?? [])

export const countryOptions = () =>
  countryList.value.map(({ countryCode, countryName }) => ({ value: countryCode, label: countryName }))

/** Without new ones the old ones do. */
export async function setNationList() {
  const found = await getCountryList({ businessType: 1 }, { quiet: true }).catch(() => undefined)
  if (!found) return
  countryList.value = found
  keep(localStorage, { [key]: JSON.stringify({ countryList: found }) })
}
