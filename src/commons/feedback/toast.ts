import { closeToast, showToast } from 'vant/es/toast'
import 'vant/es/toast/style'
import type { ToastOptions } from '../rootView'

/** Takes back what was said last. */
export { closeToast }

/** A short word at the bottom of the screen; an empty one stays away. */
export function toast(options: string | ToastOptions) {
  const {
    message,
    position = 'bottom',
    duration = 2000,
    icon,
  } = typeof options === 'string' ? { message: options } : options
  if (message)
    showToast({ message, position, duration, icon, className: icon && 'marked', wordBreak: 'break-word' })
}
