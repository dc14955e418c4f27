import { askOnDesktop, chooseOnDesktop, showMessage } from '../desktop/messages'

/** The designer stands on a desktop, whatever the page under design is made for. */
export const tellDesigner = (message: string, type: 'success' | 'error' | 'info' | 'warning' = 'success') =>
  showMessage(message, { type, duration: 3000 })

export const askDesigner = askOnDesktop
export const chooseInDesigner = chooseOnDesktop
