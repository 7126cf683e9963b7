import { useRouter } from 'vue-router'
import { send } from './phone.ts'

/**
 * Back to a page: a step back where one came from there, so that the phone's back key doesn't meet it twice. Without a
 * path it is the page before, whichever that was; the first one of a web view closes it.
 */
export function useWayBack() {
  const router = useRouter()
  return (path?: string) => {
    const before = String(history.state?.back ?? '').split('?')[0]
    if (path ? before === path.split('?')[0] : before) return router.back()
    return path ? router.replace(path) : send('closePage', { type: 1 })
  }
}
