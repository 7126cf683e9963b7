import { send } from '../../base/phone.ts'
import { router } from './router.ts'

export const closePage = () => send('closePage')

/** Back to the page of ours that opened this one, otherwise to the phone. */
export const goBack = () => (router.currentRoute.value.query.from === '1' ? router.back() : closePage())
