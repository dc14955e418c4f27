import type { Phone } from './phone'

/** What tests and the demo see of the shell, and change about it. */
export interface ShellCall {
  kind: 'exec' | 'handler'
  name: string
  args: unknown
}

type Answer = (args: any) => unknown

export interface DemoShell {
  /** Every call of the client, in order. */
  calls: ShellCall[]
  /** Answers instead of the shell's own: "Client.voiceAs" for an action, "getOrientation" for a handler. */
  answers: Record<string, Answer>
  /** Changes the phone's network, and how fast files arrive. */
  setPhone(changes: Partial<Phone>): void
  /** The member says something, while the phone listens; or the wake word. */
  speak(text: string, isOver?: boolean): void
  wake(): void
  /** The member taps a notification with these fields. */
  openNotification(message: object): void
}

declare global {
  interface Window {
    demoShell: DemoShell
  }
}

export const demo: DemoShell = {
  calls: [],
  answers: {},
  setPhone: () => undefined,
  speak: () => undefined,
  wake: () => undefined,
  openNotification: () => undefined,
}
window.demoShell = demo

/** Runs an action or handler of this name: a test's own answer first. */
export async function answer(kind: ShellCall['kind'], name: string, args: unknown, own: Answer | undefined) {
  demo.calls.push({ kind, name, args })
  return (demo.answers[name] ?? own)?.(args)
}
