import { cbc } from '@noble/ciphers/aes.js'
import { settings } from '../../base/settings.ts'

const bytes = (text: string) => new TextEncoder().encode(text)

/** AES-128 with PKCS7 padding. Each text needs a new cipher object. */
const aes = () => cbc(bytes(settings.cipherKey), bytes(settings.cipherVector))

export function encipher(text: string): string {
  const cipher = aes().encrypt(bytes(text))
  // In pieces: a function takes only so many arguments.
  const piece = 0x8000
  let binary = ''
  for (let at = 0; at < cipher.length; at += piece) binary += String.fromCharCode(...cipher.subarray(at, at + piece))
  return btoa(binary)
}

export const decipher = (text: string): string =>
  new TextDecoder().decode(aes().decrypt(Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0))))

// Requests are enciphered, with version 1 at first. "*" is kept once a server has switched the cipher off.
if (localStorage.getItem('CV') !== '*') localStorage.setItem('CV', '1')

/** The cipher version that the server wants. None while the cipher is off. */
export function cipherVersion(): string | undefined {
  const version = localStorage.getItem('CV')
  return version && !['undefined', 'null', '*'].includes(version) ? version : undefined
}

export const setCipherVersion = (version: string | null) => localStorage.setItem('CV', version ?? '*')
