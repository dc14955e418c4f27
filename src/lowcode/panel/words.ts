import { askOnDesktop, chooseOnDesktop, showMessage } from '../desktop/messages'

/** Shows a message in the desktop style, because the designer runs on desktops even for phone pages. */
export const tellDesigner = (message: string, type: 'success' | 'error' | 'info' | 'warning' = 'success') =>
  showMessage(message, { type, duration: 3000 })

export const askDesigner = askOnDesktop
/** Asks before a container is deleted, because its content is deleted too. */
export const askRemoval = () =>
  askDesigner({ title: '确认删除该组件吗?', message: '删除将无法复原', confirm: '确认', cancel: '取消' })
export const chooseInDesigner = chooseOnDesktop
