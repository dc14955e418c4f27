import { createCipheriv, createDecipheriv } from 'node:crypto'

/** The portals' key, as index.html gives it to the sign-in pages. DES takes eight bytes of it. */
const key = Buffer.from('demo-portal-key'.slice(0, 8).repeat(3))

export function encipherTicket(text: string) {
  const cipher = createCipheriv('des-ede3-ecb', key, null)
  return Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]).toString('base64')
}

/** Nothing when the text is no ticket. */
export function decipherTicket(text: string): string | undefined {
  try {
    const cipher = createDecipheriv('des-ede3-ecb', key, null)
    return Buffer.concat([cipher.update(text, 'base64'), cipher.final()]).toString('utf8')
  } catch {
    return undefined
  }
}
