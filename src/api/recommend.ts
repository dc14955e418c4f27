import { service } from './service'

/** What the member wants to see in the recommendation feed. The gateway knows these paths with two slashes. */
export const columnTag = service({
  column: '/system/member-column',
  topic: '/human/member/topic',
  saveTopic: '/human/member/insert-topic',
  topicType: '/system/topic-type/front',
  topicChild: '/system/topic/select',
})
