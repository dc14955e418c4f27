import { useEventListener } from '@vueuse/core'
import { onScopeDispose } from 'vue'
import { hasShell, shell } from './host'

/** Functions that the Android shell calls while it shows a document above the client. */
interface DocumentCalls {
  docPauseCallBack?: () => void
  docResumeCallBack?: () => void
  updateAndroidProgress?: () => void
}
declare global {
  interface Window extends DocumentCalls {}
}

export interface AppFollower {
  /** The client goes into the background. */
  pause?: () => void
  /** The client is in the foreground again. */
  resume?: () => void
  /** The server should get the current progress. Only called for what the shell shows itself. */
  report?: () => void
}

/**
 * Tells a component when the client goes into the background or comes back, until the component is unmounted. `isOutside`
 * is for content that is shown above the client or in another tab: the client itself is in the background then, and on
 * Android the shell calls instead.
 */
export function followApp({ pause, resume, report }: AppFollower, isOutside = false) {
  if (!isOutside || shell()?.platform !== 'android') {
    useEventListener(document, 'pause', () => pause?.())
    useEventListener(document, 'resume', () => resume?.())
    // Browsers have their own event for this.
    if (!isOutside && !hasShell())
      useEventListener(document, 'visibilitychange', () => (document.hidden ? pause?.() : resume?.()))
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
