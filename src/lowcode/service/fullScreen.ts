type Call = () => Promise<void> | void

/** The standard function, or that of an older browser. */
function callFirst(owner: object, names: readonly string[]) {
  const name = names.find(one => one in owner)
  return name && (owner as Record<string, Call>)[name]!()
}

export const fullScreenElement = (): Element | null =>
  document.fullscreenElement ??
  (document as { webkitFullscreenElement?: Element }).webkitFullscreenElement ??
  null

/** Whatever lies outside the element that fills the screen cannot be seen: questions and pages need it back. */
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
