/*
 * Turns text into base64 AES-128 ciphertext and back, under one of two named 16-byte keys. Both
 * directions must use the same name.
 */
import { createCipheriv, createDecipheriv } from 'node:crypto'

/** The demo's keys, as index.html gives them to the client. */
const keys = { key: 'demo-key-16bytes', multiBaseKey: 'demo-company-key' }

export function encipher(text: string, name: keyof typeof keys = 'key') {
  const cipher = createCipheriv('aes-128-ecb', keys[name], null)
  return text && Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]).toString('base64')
}

export function decipher(text: string, name: keyof typeof keys = 'key') {
  const cipher = createDecipheriv('aes-128-ecb', keys[name], null)
  // Empty text returns early, because `final()` throws when no block was given.
  return text && Buffer.concat([cipher.update(text, 'base64'), cipher.final()]).toString('utf8')
}
