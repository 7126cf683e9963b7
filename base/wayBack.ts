import { useRouter } from 'vue-router'
import { send } from './phone.ts'
import { leaveSaved } from './saves.ts'

/**
 * Leads back to the page at `path`, or to the page before if there is no path. If the user came from there, this is a
 * step back in the history, so that the page isn't in it twice. With neither, the web view is closed, once all is saved.
 */
export function useWayBack() {
  const router = useRouter()
  return (path?: string) => {
    const before = String(history.state?.back ?? '').split('?')[0]
    if (path ? before === path.split('?')[0] : before) return router.back()
    return path ? router.replace(path) : leaveSaved(() => send('closePage', { type: 1 }))
  }
}
