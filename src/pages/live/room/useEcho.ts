import { onScopeDispose } from 'vue'

/** How long a native room may take to repeat what it was told, in milliseconds. */
const patience = 8000

/**
 * The phone's live rooms do not answer what is said: a text has arrived once the room repeats it as the member's own.
 */
export function useEcho() {
  let waiting: { text: string; settle: (isHeard: boolean) => void } | undefined
  const giveUp = () => waiting?.settle(false)
  onScopeDispose(giveUp)
  return {
    /** Says it, and fails when the room does not repeat it. */
    say: (text: string, send: () => void) =>
      new Promise<void>((resolve, reject) => {
        giveUp()
        const timer = setTimeout(giveUp, patience)
        waiting = {
          text,
          settle(isHeard) {
            clearTimeout(timer)
            waiting = undefined
            if (isHeard) resolve()
            else reject(new Error('The room has not taken it'))
          },
        }
        send()
      }),
    /** The room repeats something of the member's own. */
    hear: (text: string) => waiting?.text === text && waiting.settle(true),
    /** The vendor's room on an iPhone marks the member's own text instead: "1" once it has gone out. */
    hearMark: (sendSuc?: string | number) => String(sendSuc) === '1' && waiting?.settle(true),
  }
}
