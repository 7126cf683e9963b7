import { usePage } from '../../../base/page.ts'
import { getObjMap } from '../../../components/names.ts'
import { dictionaryOptions, getDictionary } from '../requests.ts'

/** Colours of the states of an upgrade: 3 is running, 4 done, 5 failed. */
export const upgradeLooks: Record<number, 'normal' | 'inProgress' | 'success' | 'danger'> = {
  1: 'normal',
  2: 'inProgress',
  3: 'inProgress',
  4: 'success',
  5: 'danger',
}

const known = new Map<string, Record<string | number, string | undefined>>()

/**
 * Loads the cloud's texts for the states or kinds of upgrades, and gives a function from number to text. The next page
 * has them at once.
 */
export function useUpgradeWords(dictCode: 'UPGRADE_TASK_STATUS' | 'UPGRADE_TASK_TYPE') {
  const words = usePage().load(async (how) => getObjMap(dictionaryOptions(await getDictionary({ dictCode }, how))), {
    once: true,
    got: (found) => known.set(dictCode, found),
  })
  words.value = known.get(dictCode)
  return (number: number) => words.value?.[number] ?? ''
}
