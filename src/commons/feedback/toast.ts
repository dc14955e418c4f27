import { closeToast, showToast } from 'vant/es/toast'
import 'vant/es/toast/style'
import type { ToastOptions } from '../rootView'

export { closeToast }

/** A short message at the bottom of the screen; nothing if it is empty. */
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
