/** The kit's dialogs with their styles, loaded when one is first shown. */
export { showDialog } from 'vant'
