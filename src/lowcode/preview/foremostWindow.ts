/** The CSS class of a page that is not inside a dialog. */
const foremost = 'website-foremost'

/** Reading the window of another site throws. */
function isReadable(window: Window) {
  try {
    return Boolean(window.document)
  } catch {
    return false
  }
}

/** The nearest outer window in which a dialog covers everything, otherwise the topmost one that can be read. */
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
 * The element for dialogs. Another window is used only if it shows this client too: elsewhere the styles are missing.
 */
export function foremostBody(): HTMLElement {
  const found = getForemostWindow(window)
  const isOurs = found.location.pathname === location.pathname
  return (isOurs && found.document.body) || document.body
}
