import { messageAPI } from '@/api/message'
import { request } from '@/commons/http/client'
import { defineModule, type Callable } from '../types'

export interface MessageCounts {
  todoCount?: number
  innerCount?: number
  atCount?: number
}

/** Messages of the member: to-do entries, notices, mentions. */
const message = defineModule({
  state: () => ({}),
  actions: {
    async messageAllMessageNumber(_): Promise<MessageCounts> {
      return (await request<MessageCounts>(messageAPI.allCounts)).body
    },
  },
})
export default message

declare module '../types' {
  interface Actions extends Callable<typeof message.actions> {}
}
