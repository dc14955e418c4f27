import { ElMessage, ElMessageBox, ElNotification } from 'element-plus'
import 'element-plus/es/components/message/style/css'
import 'element-plus/es/components/message-box/style/css'
import 'element-plus/es/components/notification/style/css'

import { fullScreenElement, leaveFullScreen } from '../service/fullScreen'

/** In full screen, only content inside the full-screen element is visible. */
const place = () => ({ appendTo: (fullScreenElement() as HTMLElement | null) ?? document.body })

interface MessageOptions {
  type: 'success' | 'error' | 'info' | 'warning'
  duration: number
  /** Pixels from the top. */
  offset?: number
}

export const showMessage = (message: string, { offset = 60, ...options }: MessageOptions) =>
  void ElMessage({ message, offset, ...place(), ...options })

export const showError = (title: string, duration: number) =>
  void ElNotification({ type: 'error', title, message: '', duration, ...place() })

/** Shows a dialog and resolves to true for its confirm button. */
export async function askOnDesktop({
  title,
  message,
  confirm,
  cancel,
  type,
}: {
  title?: string
  message: string
  confirm?: string
  cancel?: string
  /** The icon. */
  type?: MessageOptions['type']
}): Promise<boolean> {
  await leaveFullScreen()
  return ElMessageBox.confirm(message, title, {
    type,
    confirmButtonText: confirm,
    cancelButtonText: cancel,
    showCancelButton: Boolean(cancel),
  }).then(
    () => true,
    () => false,
  )
}

/** Offers two choices. Undefined if the dialog was closed without one. */
export const chooseOnDesktop = ({
  title,
  message,
  choices: [first, second],
}: {
  title: string
  message: string
  choices: [string, string]
}): Promise<'first' | 'second' | undefined> =>
  ElMessageBox.confirm(message, title, {
    confirmButtonText: first,
    cancelButtonText: second,
    distinguishCancelAndClose: true,
    closeOnClickModal: false,
  }).then(
    () => 'first',
    action => (action === 'cancel' ? 'second' : undefined),
  )
