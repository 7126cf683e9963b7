/*
 * Opens the messenger as soon as its script has loaded, without a login.
 */
import { openChat } from './widget.ts'

openChat((messenger) => messenger('messenger', 'open'))
