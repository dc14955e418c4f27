/** The mark of a page that lies in no dialog. */
const foremost = 'website-foremost'

/** A window of another site cannot be read. */
function isReadable(window: Window) {
  try {
    return Boolean(window.document)
  } catch {
    return false
  }
}

/** The nearest window around a page where a dialog covers everything; else the topmost that may be read. */
export function getForemostWindow(from: Window): Window {
  let found = from
  while (!found.document.querySelector(`.${foremost}`)) {
    const { parent } = found
    if (parent === found || !isReadable(parent)) break
    found = parent
  }
  return found
}

/**
 * Where dialogs of a page are mounted. Another window is taken only if it shows this client too: elsewhere their styles
 * are missing.
 */
export function foremostBody(): HTMLElement {
  const found = getForemostWindow(window)
  const isOurs = found.location.pathname === location.pathname
  return (isOurs && found.document.body) || document.body
}
