import { openBox, type Box } from '@/commons/feedback/dialogs'
import { toast } from '@/commons/feedback/toast'
import { isDesktopPage, isInDesigner } from './pageAddress'

/** The desktop's controls come only where they are shown. */
const onDesktop = () => import('../desktop/messages')

interface Look {
  type?: 'success' | 'error' | 'info' | 'warning'
  /** Milliseconds. */
  duration?: number
  /** Pixels from the top, on the desktop. */
  top?: number
}

/** A short word to the member, with the controls that the page has. */
export function say(message: string, { type = 'info', duration = 2000, top }: Look = {}) {
  if (!message) return
  if (isDesktopPage()) void onDesktop().then(kit => kit.showMessage(message, { type, duration, offset: top }))
  else toast({ message, duration })
}

const icons = { success: 'passed', error: 'close', info: 'info-o', warning: 'warning-o' }
/** What a phone shows of a request. The next toast takes its place, read or not. */
let told = { words: '', until: 0 }

/** Other actions begin: what was refused before is old news to them. */
export const forgetRefusal = () => void (told = { words: '', until: 0 })

/** Says what an action of the page tells. It does not hide why a request before it was refused. */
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

/** Tells what became of a request. The designer stands on a desktop, also where it makes pages for phones. */
export function notify(title: string) {
  const duration = 2500
  if (!title) return
  if (isDesktopPage() || isInDesigner()) void onDesktop().then(kit => kit.showError(title, duration))
  else {
    told = { words: title, until: Date.now() + duration }
    toast({ message: title, duration })
  }
}

/** True for the confirm button. Without a text for the other one there is none. */
export const askMember = async ({
  type,
  ...box
}: Box & Pick<Look, 'type'> & { message: string }): Promise<boolean> =>
  isDesktopPage() ? (await onDesktop()).askOnDesktop({ ...box, type }) : openBox(box).answer
