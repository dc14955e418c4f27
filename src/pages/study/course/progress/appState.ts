import { useEventListener } from '@vueuse/core'
import { onScopeDispose } from 'vue'
import { shell } from '@/commons/shell/host'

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
 * Tells a document when the app leaves the front and comes back. Beneath a native page the client on Android is in the
 * background all the time: there the shell speaks for the page.
 */
export function followApp({ pause, resume, report }: Reader, isNative = false) {
  if (!isNative || shell()?.platform !== 'android') {
    useEventListener(document, 'pause', pause)
    useEventListener(document, 'resume', resume)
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
