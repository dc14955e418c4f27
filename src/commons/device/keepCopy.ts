/** Local and session storage that never throw. If the device is full, a text is kept in memory until the client is closed. */
function copiesIn(storageName: 'localStorage' | 'sessionStorage') {
  const unstored = new Map<string, string>()
  return {
    /** Returns whether the text was stored. */
    keep(key: string, text: string) {
      try {
        globalThis[storageName].setItem(key, text)
        unstored.delete(key)
        return true
      } catch {
        unstored.set(key, text)
        return false
      }
    },
    read: (key: string) => unstored.get(key) ?? globalThis[storageName].getItem(key),
    keys: () => [...new Set([...Object.keys(globalThis[storageName]), ...unstored.keys()])],
    drop(key: string) {
      unstored.delete(key)
      globalThis[storageName].removeItem(key)
    },
  }
}

export const { keep: keepCopy, read: readCopy, drop: dropCopy } = copiesIn('localStorage')
/** The same in session storage, for this tab only. */
export const {
  keep: keepInTab,
  read: readInTab,
  drop: dropInTab,
  keys: keysInTab,
} = copiesIn('sessionStorage')
