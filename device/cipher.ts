import { cbc } from '@noble/ciphers/aes.js'
import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex } from '@noble/hashes/utils.js'

const encoder = new TextEncoder()

/**
 * The cipher of a device's own Wi-Fi: AES-128-CBC with PKCS7 padding, as base64 text. Key and vector follow
 * from the registration number. A device with a rule of its own needs another `cipherOf`, nothing else.
 */
export function cipherOf(registrationNumber: string) {
  const key = md5(encoder.encode(registrationNumber))
  const aes = () => cbc(key, key)
  return {
    key: bytesToHex(key),
    encrypt: (text: string) => btoa(String.fromCharCode(...aes().encrypt(encoder.encode(text)))),
    decrypt: (text: string) =>
      new TextDecoder().decode(aes().decrypt(Uint8Array.from(atob(text), (char) => char.charCodeAt(0)))),
  }
}
