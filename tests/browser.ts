import { readFileSync } from 'node:fs'
import { setWords } from '../base/words.ts'

/** The parts of a web view that unit tests need: the settings, an address, and empty storage. */
class Store extends Map<string, string> implements Storage {
  [name: string]: unknown
  get length() {
    return this.size
  }
  key = (index: number) => [...this.keys()][index] ?? null
  getItem = (key: string) => this.get(key) ?? null
  setItem = (key: string, value: string) => void this.set(key, String(value))
  removeItem = (key: string) => void this.delete(key)
}

const view: Record<string, unknown> = {
  localStorage: new Store(),
  sessionStorage: new Store(),
  location: new URL('http://127.0.0.1/index.html'),
}
new Function('window', readFileSync('settings.js', 'utf8'))(view)
for (const [name, value] of Object.entries(view))
  Object.defineProperty(globalThis, name, { value, configurable: true, writable: true })

// Test files share their modules, so this removes the texts of the one before.
setWords()
