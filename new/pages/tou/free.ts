import { ref } from 'vue'
import { busy } from '../../../base/toast.ts'
import { t } from '../../../base/words.ts'
import { useBusy } from '../../../components/busy.ts'
import { inform } from '../../../components/dialogs.ts'
import type { TouDevice } from './requests.ts'

/** The inverters that a strategy can still have. `open` asks for them, and says so where there are none. */
export function useFree(ask: () => Promise<TouDevice[] | null>) {
  const free = ref<TouDevice[]>([])
  const adding = ref(false)
  const { run, stay } = useBusy()
  const open = () =>
    run(async () => {
      free.value = (await busy(ask())) ?? []
      stay()
      if (free.value.length) adding.value = true
      else void inform(t('hcTou.noSelectableDeviceTip'))
    })
  return { free, adding, open }
}
