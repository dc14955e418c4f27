type Callback = (() => unknown) | undefined

let remembered: [resume: Callback, pause: Callback] | undefined

/** Calls back when the client returns to the front and when it leaves it. One pair is remembered: the newest. */
export function listenAppStateToggle(onResume?: Callback, onPause?: Callback) {
  remembered = [onResume, onPause]
  if (onPause) document.addEventListener('pause', onPause)
  if (onResume) document.addEventListener('resume', onResume)
}

export function removeListenAppStateToggle() {
  const [onResume, onPause] = remembered ?? []
  if (onPause) document.removeEventListener('pause', onPause)
  if (onResume) document.removeEventListener('resume', onResume)
  remembered = undefined
}
