import { useEventListener } from '@vueuse/core'
import { onScopeDispose } from 'vue'
import { hasShell, shell } from '@/commons/shell/host'

/** What the Android shell calls while a document that it has opened for a course lies above the client. */
interface DocumentCalls {
  docPauseCallBack?: () => void
  docResumeCallBack?: () => void
  updateAndroidProgress?: () => void
}
declare global {
  interface Window extends DocumentCalls {}
}

interface Reader {
  /** The app goes to the background. */
  pause(): void
  resume(): void
  /** The shell wants the server to know how far the member is. */
  report(): void
}

/**
 * Tells a document when the member turns away from it and comes back. `isOutside`: it is shown above the client, or
 * beside it in another tab. There the client is in the background all the time; on Android the shell speaks for it.
 */
export function followApp({ pause, resume, report }: Reader, isOutside = false) {
  if (!isOutside || shell()?.platform !== 'android') {
    useEventListener(document, 'pause', pause)
    useEventListener(document, 'resume', resume)
    // Browsers have a word of their own for it.
    if (!isOutside && !hasShell())
      useEventListener(document, 'visibilitychange', () => (document.hidden ? pause() : resume()))
    return
  }
  const calls: DocumentCalls = {
    docPauseCallBack: pause,
    docResumeCallBack: resume,
    updateAndroidProgress: report,
  }
  Object.assign(window, calls)
  onScopeDispose(() => {
    for (const name of Object.keys(calls) as (keyof DocumentCalls)[])
      if (window[name] === calls[name]) delete window[name]
  })
}
