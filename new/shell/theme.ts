/*
 * Replaces all classes of the body with the theme and stores its name.
 */
import { storage } from './storage.ts'

export function setTheme(name: string) {
  document.body.className = name
  storage.setActiveTheme(name)
}
