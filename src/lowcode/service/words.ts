import { openBox, type Box } from '@/commons/feedback/dialogs'
import { toast } from '@/commons/feedback/toast'
import { isDesktopPage, isInDesigner } from './pageAddress'

/** Loaded on demand, so that phones don't load the desktop's controls. */
const onDesktop = () => import('../desktop/messages')

interface Look {
  type?: 'success' | 'error' | 'info' | 'warning'
  /** Milliseconds. */
  duration?: number
  /** Pixels from the top, on the desktop. */
  top?: number
}

/** Shows a short message, with the desktop's or the phone's control. */
export function say(message: string, { type = 'info', duration = 2000, top }: Look = {}) {
  if (!message) return
  if (isDesktopPage()) void onDesktop().then(kit => kit.showMessage(message, { type, duration, offset: top }))
  else toast({ message, duration })
}

const icons = { success: 'passed', error: 'close', info: 'info-o', warning: 'warning-o' }
/** The last message about a request on a phone. The next toast would hide it before it is read. */
let told = { words: '', until: 0 }

/** Call this when a new run begins: earlier errors no longer matter. */
export const forgetRefusal = () => void (told = { words: '', until: 0 })

/** Shows the message of an action. If an error message is still unread, both are shown. */
export function tip(message: string, look: Look = {}) {
  if (!message || isDesktopPage()) return say(message, look)
  const { type, duration = 2000 } = look
  const isUnread = Date.now() < told.until && told.words !== message
  toast({
    message: isUnread ? `${told.words}\n${message}` : message,
    duration: isUnread ? Math.max(duration, told.until - Date.now()) : duration,
    icon: type && !isUnread ? icons[type] : undefined,
  })
}

/** Shows the result of a request. The designer always uses the desktop's control, also for phone pages. */
export function notify(title: string) {
  const duration = 2500
  if (!title) return
  if (isDesktopPage() || isInDesigner()) void onDesktop().then(kit => kit.showError(title, duration))
  else {
    told = { words: title, until: Date.now() + duration }
    toast({ message: title, duration })
  }
}

/** Shows a dialog and resolves to true for its confirm button. Without a text for the cancel button there is none. */
export const askMember = async ({
  type,
  ...box
}: Box & Pick<Look, 'type'> & { message: string }): Promise<boolean> =>
  isDesktopPage() ? (await onDesktop()).askOnDesktop({ ...box, type }) : openBox(box).answer
