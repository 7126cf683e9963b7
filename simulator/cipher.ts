import { createCipheriv, createDecipheriv } from 'node:crypto'

/** The cloud's encryption of requests and replies: AES-128 in CBC mode, as Base64. */
export function cipher(key: string, vector: string) {
  const secret = [Buffer.from(key), Buffer.from(vector)] as const
  return {
    encipher(text: string) {
      const work = createCipheriv('aes-128-cbc', ...secret)
      return work.update(text, 'utf8', 'base64') + work.final('base64')
    },
    decipher(text: string) {
      const work = createDecipheriv('aes-128-cbc', ...secret)
      return work.update(text, 'base64', 'utf8') + work.final('utf8')
    },
  }
}
