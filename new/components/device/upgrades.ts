import { usePage } from '../../../base/page.ts'
import { getObjMap } from '../../../components/names.ts'
import { dictionaryOptions, getDictionary } from '../requests.ts'

/** How the states of upgrade tasks look; 3 is running, 4 done, 5 failed. */
export const upgradeLooks: Record<number, 'normal' | 'inProgress' | 'success' | 'danger'> = {
  1: 'normal',
  2: 'inProgress',
  3: 'inProgress',
  4: 'success',
  5: 'danger',
}

/** Texts of the cloud for the states and kinds of upgrades, by their number. */
export function useUpgradeWords(dictCode: 'UPGRADE_TASK_STATUS' | 'UPGRADE_TASK_TYPE') {
  const words = usePage().load(async (how) => getObjMap(dictionaryOptions(await getDictionary({ dictCode }, how))), {
    once: true,
  })
  return (number: number) => words.value?.[number] ?? ''
}
