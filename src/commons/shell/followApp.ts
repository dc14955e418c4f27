import { useEventListener } from '@vueuse/core'
import { onScopeDispose } from 'vue'
import { hasShell, shell } from './host'

/** What the Android shell calls while a document that it has opened lies above the client. */
interface DocumentCalls {
  docPauseCallBack?: () => void
  docResumeCallBack?: () => void
  updateAndroidProgress?: () => void
}
declare global {
  interface Window extends DocumentCalls {}
}

export interface AppFollower {
  /** The member turns away from the client. */
  pause?: () => void
  /** The member is back. */
  resume?: () => void
  /** The shell wants the server to know how far the member is; only for what it shows itself. */
  report?: () => void
}

/**
 * Tells a component when the member turns away from the client and comes back, for as long as the component lives.
 * `isOutside`: what counts is shown above the client, or beside it in another tab. There the client is in the background
 * all the time; on Android the shell speaks for it.
 */
export function followApp({ pause, resume, report }: AppFollower, isOutside = false) {
  if (!isOutside || shell()?.platform !== 'android') {
    useEventListener(document, 'pause', () => pause?.())
    useEventListener(document, 'resume', () => resume?.())
    // Browsers have a word of their own for it.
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
