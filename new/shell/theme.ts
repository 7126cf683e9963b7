import { ref } from 'vue'
import { storage } from './storage.ts'

export const theme = ref(storage.getActiveTheme())

export function setTheme(name: string) {
  theme.value = document.body.className = name
  storage.setActiveTheme(name)
}
