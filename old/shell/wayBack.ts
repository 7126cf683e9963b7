import { useRouter } from 'vue-router'

/** Back to a page: a step back where one came from there, so that the phone's back key doesn't meet it twice. */
export function useWayBack() {
  const router = useRouter()
  return (path: string) =>
    String(history.state.back ?? '').split('?')[0] === path.split('?')[0] ? router.back() : router.replace(path)
}
