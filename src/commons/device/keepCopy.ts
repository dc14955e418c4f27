/**
 * Keeps what the client can do without, such as a copy of a reply: a device without room for it stops nobody. True where
 * there was room.
 */
export function keepCopy(key: string, text: string) {
  try {
    localStorage.setItem(key, text)
    return true
  } catch {
    return false
  }
}
