import { tellServer, views } from './state.ts'

/** Hides the pages and closes their sockets, or wakes the phone up. The pages must then recover by themselves. */
export async function sleep(asleep: boolean) {
  await tellServer({ switches: { asleep } })
  for (const { window: page } of views) {
    if (!page) continue
    Object.defineProperty(page.document, 'hidden', { value: asleep, configurable: true })
    Object.defineProperty(page.document, 'visibilityState', {
      value: asleep ? 'hidden' : 'visible',
      configurable: true,
    })
    page.document.dispatchEvent(new Event('visibilitychange'))
  }
}
