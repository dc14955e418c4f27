import { askOnDesktop, chooseOnDesktop, showMessage } from '../desktop/messages'

/** The designer stands on a desktop, whatever the page under design is made for. */
export const tellDesigner = (message: string, type: 'success' | 'error' | 'info' | 'warning' = 'success') =>
  showMessage(message, { type, duration: 3000 })

export const askDesigner = askOnDesktop
/** What stands in a container goes with it. */
export const askRemoval = () =>
  askDesigner({ title: '确认删除该组件吗?', message: '删除将无法复原', confirm: '确认', cancel: '取消' })
export const chooseInDesigner = chooseOnDesktop
