import { computed, ref, type Ref, shallowRef } from 'vue'
import { useRoute } from 'vue-router'
import { copyOf, isSame } from '../base/deep.ts'
import { type How, usePage } from '../base/page.ts'
import { trackSave, untilSaved } from '../base/saves.ts'
import { succeeded } from '../base/toast.ts'
import { t } from '../base/words.ts'
import { confirmed } from './dialogs.ts'
import { useBusy } from './busy.ts'
import { settle } from './form.ts'

/**
 * A record that a page reads once, edits as `draft`, and saves as a whole with `submit`. That does nothing before the
 * record was read, or while the form with `:ref="form"` has an error. `leave` asks whether to save changes.
 */
export function useRecord<Kept extends object>({
  read,
  save,
}: {
  read: (how: How) => Promise<Kept>
  /** Returns false when it was refused. */
  save: (draft: Kept) => Promise<unknown>
}) {
  const draft = ref() as Ref<Kept | undefined>
  const kept = shallowRef<Kept>()
  function open(record: Kept) {
    kept.value = copyOf(record)
    draft.value = copyOf(record)
  }
  const { fullPath } = useRoute()
  const stored = usePage().load((how) => untilSaved(fullPath).then(() => read(how)), { once: true, got: open })
  const changed = computed(() => draft.value !== undefined && !isSame(draft.value, kept.value))
  let held: { validate(): Promise<boolean> } | null = null
  const form = (shown: unknown) => void (held = shown as typeof held)
  const { busy, run } = useBusy()

  const submit = () =>
    run(async () => {
      await settle()
      if (!draft.value || (await held?.validate()) === false) return false
      const sent = copyOf(draft.value)
      if ((await trackSave(save(sent), fullPath)) === false) return false
      kept.value = sent
      succeeded()
    })

  /** Asks whether to save the changes, if any. Calls `go` once nothing is unsaved, or `drop` if the user declines. */
  async function leave(go: () => unknown, drop = go, cancelText = t('no')) {
    const asked = { confirmText: t('operations.save'), cancelText, closeOnClickOverlay: false } as const
    if (!changed.value || busy.value) go()
    else if (!(await confirmed(t('meter.saveOperation'), asked))) drop()
    else if (await submit()) go()
  }
  return { draft, form, changed, stored, busy, submit, leave }
}
