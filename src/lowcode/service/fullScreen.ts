type Call = () => Promise<void> | void

/** Calls the first of these functions that the browser has: older ones use a prefix. */
function callFirst(owner: object, names: readonly string[]) {
  const name = names.find(one => one in owner)
  return name && (owner as Record<string, Call>)[name]!()
}

export const fullScreenElement = (): Element | null =>
  document.fullscreenElement ??
  (document as { webkitFullscreenElement?: Element }).webkitFullscreenElement ??
  null

/** In full screen, dialogs and pages outside the element are invisible. Call this before opening one. */
export async function leaveFullScreen() {
  if (fullScreenElement())
    await callFirst(document, [
      'exitFullscreen',
      'webkitExitFullscreen',
      'mozCancelFullScreen',
      'msExitFullscreen',
    ])
}

export const enterFullScreen = async (element: Element) =>
  callFirst(element, [
    'requestFullscreen',
    'webkitRequestFullscreen',
    'mozRequestFullScreen',
    'msRequestFullscreen',
  ])
