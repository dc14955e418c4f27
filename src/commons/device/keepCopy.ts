/**
 * Texts that the client keeps for itself, such as the copy of a reply. A device without room for one stops nobody: it
 * stands in memory then, and is read from there, for as long as the client lives.
 */
function copiesIn(place: 'localStorage' | 'sessionStorage') {
  const unstored = new Map<string, string>()
  return {
    /** True where there was room. */
    keep(key: string, text: string) {
      try {
        globalThis[place].setItem(key, text)
        unstored.delete(key)
        return true
      } catch {
        unstored.set(key, text)
        return false
      }
    },
    read: (key: string) => unstored.get(key) ?? globalThis[place].getItem(key),
    keys: () => [...new Set([...Object.keys(globalThis[place]), ...unstored.keys()])],
    drop(key: string) {
      unstored.delete(key)
      globalThis[place].removeItem(key)
    },
  }
}

export const { keep: keepCopy, read: readCopy, drop: dropCopy } = copiesIn('localStorage')
/** The same for as long as the tab is open. */
export const {
  keep: keepInTab,
  read: readInTab,
  drop: dropInTab,
  keys: keysInTab,
} = copiesIn('sessionStorage')
