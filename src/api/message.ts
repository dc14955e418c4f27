import { service } from './service'

export const messageAPI = service({
  allCounts: 'message-cloud/message-notice/counts',
})
