import { h } from 'vue'

/** Keeps the place of a part of a page whose code comes later: what stands below doesn't move when it is there. */
export const quiet = (height: number) => ({
  loadingComponent: () => h('div', { class: 'card', style: { height: `${height}px` } }),
  delay: 0,
})
