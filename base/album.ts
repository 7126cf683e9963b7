import { ask } from './phone.ts'

interface Answer {
  result?: boolean
}

let wishes = 0

/** Saves a picture to the phone's album, once the user allows it. Undefined if another one was asked for meanwhile. */
export async function saveToAlbum(url: string): Promise<boolean | undefined> {
  const mine = ++wishes
  const allowed = await ask<Answer>('permission', { action: 'requestPermission', type: 'STORAGE' }, 'requestPermission')
  const saved = allowed?.result && (await ask<Answer>('saveImage', { url, album: 'Vexara' }))
  return mine === wishes ? Boolean(saved && saved.result) : undefined
}
