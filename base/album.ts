import { ask } from './phone.ts'

interface Answer {
  result?: boolean
}

let wishes = 0
let last: { url: string; at: number; answer: Promise<boolean | undefined> } | undefined

/** Saves a picture to the phone's album, once the user allows it. Undefined if another one was asked for meanwhile. */
export function saveToAlbum(url: string): Promise<boolean | undefined> {
  // The second of two taps would save it twice.
  if (last?.url !== url || performance.now() - last.at > 500) last = { url, at: performance.now(), answer: save(url) }
  return last.answer
}

async function save(url: string) {
  const mine = ++wishes
  const allowed = await ask<Answer>('permission', { action: 'requestPermission', type: 'STORAGE' }, 'requestPermission')
  const saved = allowed?.result && (await ask<Answer>('saveImage', { url, album: 'Vexara' }))
  if (mine !== wishes) return
  if (!saved || !saved.result) last = undefined // it can be tried again at once
  return Boolean(saved && saved.result)
}
