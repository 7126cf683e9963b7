import { type Component, defineComponent, h, ref, shallowRef, watch } from 'vue'
import { tellMissing } from './missing.ts'
import { coming } from './toast.ts'

/** Resolves after a second, or with the first touch: the page itself loads first. */
export const calm = () =>
  new Promise<unknown>((resolve) => {
    for (const kind of ['pointerdown', 'keydown']) addEventListener(kind, resolve, { once: true, capture: true })
    setTimeout(resolve, 1000)
  })

/**
 * A popup whose code is loaded after the page, and which is built when `show` first opens it.
 *
 *   const DatePopup = later(() => import('./DatePopup.vue'))
 */
export function later<Part extends Component>(load: () => Promise<{ default: Part }>): Part {
  const part = shallowRef<Part>()
  const loadOnce = async () => (part.value ??= (await load()).default)

  const Later = defineComponent({
    inheritAttrs: false,
    props: { show: Boolean },
    emits: ['update:show'],
    setup(props, { attrs, slots, emit }) {
      const opened = ref(false)
      const built = ref(false)
      const change = (show: boolean) => emit('update:show', show)

      async function open() {
        try {
          await coming(loadOnce())
          opened.value = true
        } catch {
          change(false)
          ;((attrs.onMissing ?? attrs.onCancel) as (() => void) | undefined)?.()
          void tellMissing()
        }
      }
      watch(
        () => props.show,
        (show) => show && !opened.value && open(),
        { immediate: true },
      )
      // Not while offline: some browsers remember a failed import. If it fails here, opening the popup tells the user.
      void calm()
        .then(() => (navigator.onLine ? loadOnce() : undefined))
        .catch(() => {})

      // It is built closed and then opened, since popups react to the change of `show`.
      return () =>
        opened.value &&
        h(
          part.value!,
          {
            ...attrs,
            show: props.show && built.value,
            'onUpdate:show': change,
            onVnodeMounted: () => (built.value = true),
          },
          slots,
        )
    },
  })
  return Later as Component as Part
}
