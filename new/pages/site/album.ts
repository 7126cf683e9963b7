import { ask } from '../../../base/phone.ts'
import { toast } from '../../../base/toast.ts'
import { t } from '../../../base/words.ts'

interface Answer {
  type?: string
  result?: boolean
}

let wishes = 0

/** Saves a picture to the phone's album, which its owner may have to allow first. */
export async function saveToAlbum(url: string) {
  const mine = ++wishes
  toast('', 'loading')
  const allowed = await ask<Answer>('permission', { action: 'requestPermission', type: 'STORAGE' })
  const may = allowed?.type === 'STORAGE' && allowed.result
  const saved = may && (await ask<Answer>('saveImage', { url, album: 'Vexara' }))
  if (mine !== wishes) return // asked once more meanwhile
  if (saved && saved.result) toast(t('operateMessage.info10'), 'success')
  else toast(t('operateMessage.openAlbumPermission'), 'error')
}
