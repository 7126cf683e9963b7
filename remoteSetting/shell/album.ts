import { saveToAlbum } from '../../base/album.ts'
import { isApple } from '../../base/phone.ts'
import { busy, toast } from '../../base/toast.ts'
import { t } from '../../base/words.ts'

/** Keeps the picture of a report, a data address, in the phone's album. */
export async function keepReport(picture: string) {
  // An Apple phone wants only what comes after "data:image/png;base64,".
  const saved = await busy(saveToAlbum(isApple() ? picture.slice(22) : picture))
  if (saved) toast('Operate Succeeded,Saved to album', 'success')
  else if (saved === false) toast(t('OperateFailed'), 'error')
}
