import { send } from '../../../base/phone.ts'
import { usePage } from '../../../base/page.ts'
import { trackSave } from '../../../base/saves.ts'
import { busy, toast } from '../../../base/toast.ts'
import { t } from '../../../base/words.ts'
import { useBusy } from '../../../components/busy.ts'
import { confirmed } from '../../../components/dialogs.ts'
import { closePage } from '../../shell/leave.ts'
import { router } from '../../shell/router.ts'
import { intelligentSceneApi as api, type SceneSet } from './requests.ts'

/** A set of scenes that the cloud has prepared for a site: it is taken into use, changed or deleted as it is. */
export function useRecommended(numberOf: (set: SceneSet) => number | undefined) {
  const page = usePage()
  const siteId = page.param('siteId')
  const sceneSetId = page.param('sceneSetId')
  const set = page.load(async (how) => {
    const found = await api.getSceneSet({ sceneSetId }, how)
    return found?.sceneList?.length ? found : null
  })
  const { run, stay } = useBusy()

  const apply = () =>
    run(async () => {
      const { id } = set.value!
      const recommendId = numberOf(set.value!)
      await busy(trackSave(api.useRecScene({ siteId, id, enable: 1, recommendId })))
      stay()
      toast('Success', 'success')
      send('switchSmartTab')
    })

  const remove = () =>
    run(async () => {
      if (!(await confirmed(t('intelligent.deleteScene'), { danger: true }))) return
      await busy(trackSave(api.deleteScene({ sceneSetId })))
      stay()
      closePage()
    })

  /** Of a set of two, one scene at a time. */
  function edit(index = 0, query = {}) {
    const { sceneList } = set.value!
    return router.push({
      name: 'IntelligentSceneAdd',
      query: {
        ...router.currentRoute.value.query,
        sceneSetId,
        editType: 2,
        from: 1,
        sceneTitle: sceneList[index]?.name,
        sceneCode: sceneList[0]?.triggerList?.[0]?.sceneCode,
        ...query,
      },
    })
  }
  return { page, set, apply, remove, edit }
}
