import { dictionaryOptions, getDictionary } from '../requests.ts'
import { getObjMap } from '../names.ts'
import { usePage } from '../../shell/page.ts'

/** Texts of the cloud for the states and kinds of upgrades, by their number. */
export function useUpgradeWords(dictCode: 'UPGRADE_TASK_STATUS' | 'UPGRADE_TASK_TYPE') {
  const words = usePage().load(async (how) => getObjMap(dictionaryOptions(await getDictionary({ dictCode }, how))), {
    once: true,
  })
  return (number: number) => words.value?.[number] ?? ''
}
