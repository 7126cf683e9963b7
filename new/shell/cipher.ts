import { cbc } from '@noble/ciphers/aes.js'
import { settings } from '../../base/settings.ts'

const bytes = (text: string) => new TextEncoder().encode(text)

/** AES-128 with PKCS7 padding. A cipher object serves one text. */
const aes = () => cbc(bytes(settings.cipherKey), bytes(settings.cipherVector))

export function encipher(text: string): string {
  const cipher = aes().encrypt(bytes(text))
  let binary = ''
  for (let at = 0; at < cipher.length; at += 0x8000) binary += String.fromCharCode(...cipher.subarray(at, at + 0x8000)) // a call takes only so many arguments
  return btoa(binary)
}

export const decipher = (text: string): string =>
  new TextDecoder().decode(aes().decrypt(Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0))))

// Enciphering starts with version 1, unless a server has switched it off for good.
if (localStorage.getItem('CV') !== '*') localStorage.setItem('CV', '1')

/** The version that the server wants; nothing while the cipher is off. */
export function cipherVersion(): string | undefined {
  const version = localStorage.getItem('CV')
  return version && !['undefined', 'null', '*'].includes(version) ? version : undefined
}

export const setCipherVersion = (version: string | null) => localStorage.setItem('CV', version ?? '*')
