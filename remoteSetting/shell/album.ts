import { ask, isApple } from '../../base/phone.ts'
import { busy, toast } from '../../base/toast.ts'
import { t } from '../../base/words.ts'

interface Answer {
  result?: boolean
}

/** Saves a picture, a data address, to the phone's album. */
export async function saveToAlbum(picture: string) {
  const allowed = await busy(
    ask<Answer>('permission', { action: 'requestPermission', type: 'STORAGE' }, 'requestPermission'),
  )
  if (!allowed) return
  // An Apple phone wants only what comes after "data:image/png;base64,".
  const url = isApple() ? picture.slice(22) : picture
  const saved = allowed.result && (await busy(ask<Answer>('saveImage', { url, album: 'Vexara' })))
  if (saved && saved.result) toast('Operate Succeeded,Saved to album', 'success')
  else toast(t('OperateFailed'), 'error')
}
