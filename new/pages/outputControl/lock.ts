import { ref } from 'vue'

/** The test mode is closed until its password was entered on the way there. */
export const isTestOpen = ref(false)
export const unlockTest = () => void (isTestOpen.value = true)
