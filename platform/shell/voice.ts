/*
 * Plays the phone's speech recogniser with a text field. `voiceAs` keeps the caller's `say` when
 * listening starts and drops it when it stops; between the two, typing or the `demo` functions
 * send JSON through it. Speech and wake word have separate listeners, so either can run alone.
 */
import { demo } from './demo'

type Say = (answer: string) => void

/** Whom the phone tells what it hears: speech, and the wake word. */
let hearer: Say | undefined
let woken: Say | undefined

/** What is typed here counts as spoken. */
const field = document.createElement('input')
field.placeholder = '对手机说，回车说完'
field.style.cssText =
  'position:fixed;inset:auto 16px calc(16px + env(safe-area-inset-bottom));z-index:9999;height:44px;padding:0 16px;border:2px dashed #2a70c9;border-radius:22px;background:#fff;font:15px system-ui'

demo.speak = (content, isOver = true) =>
  hearer?.(JSON.stringify({ type: 'asr', data: { code: isOver ? '0' : '1', content } }))
demo.wake = () => woken?.(JSON.stringify({ type: 'wp', data: { content: '小柏小柏' } }))

// Each keystroke sends the whole text so far with code '1'. Enter sends it again with code '0',
// which marks it as finished.
field.addEventListener('input', () => demo.speak(field.value, false))
field.addEventListener('keydown', ({ key }) => key === 'Enter' && demo.speak(field.value))

/** The phone's recogniser. */
export function voiceAs([command]: string[], say: Say) {
  if (command === 'startWakeup') woken = say
  if (command === 'stopWakeup') woken = undefined
  if (command === 'startAsr') {
    hearer = say
    // Text from the last round would otherwise be sent again with the first new keystroke.
    field.value = ''
    document.body.append(field)
  }
  if (command === 'stopAsr') {
    hearer = undefined
    field.remove()
  }
}
