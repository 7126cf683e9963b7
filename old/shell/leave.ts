import { send } from '../../base/phone.ts'
import { leaveSaved } from '../../base/saves.ts'

/** Closes the web view, once everything is saved. */
export const closePage = () => void leaveSaved(() => send('closePage', { type: 1 }))
