import { toRaw } from 'vue'
import type { AskExpert, AskTopic } from '@/api/askBar'
import { toast } from '@/commons/feedback/toast'
import { accepted } from '@/commons/http/accepted'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'

const running = new WeakSet<object>()
/** One request for each row at a time. What fails has told so already. */
async function once(row: object, work: () => Promise<void>) {
  const key = toRaw(row)
  if (running.has(key)) return
  running.add(key)
  await work().catch(failure => console.log('follow:', failure))
  running.delete(key)
}

/** Notes in a row whether the member follows its topic. */
export function noteTopic(topic: AskTopic, id: string | null) {
  if (Boolean(topic.attention?.id) === Boolean(id)) return
  const { currentUser } = rootVm.global
  topic.attention = { id, createMemberId: id && currentUser?.id }
  topic.isAttention = Boolean(id)
  topic.watchedCount = Math.max(0, (topic.watchedCount ?? 0) + (id ? 1 : -1))
}

/** Follows a topic or lets it go; `changed` hears of the new follow. */
export const toggleTopic = (topic: AskTopic, changed?: (id: string | null) => void) =>
  once(topic, async () => {
    const { dispatch } = rootVm.$store
    const followed = topic.attention?.id
    if (followed) await dispatch('topicSquareCancelAttention', followed)
    const id = followed
      ? null
      : (await dispatch('topicSquareAttention', { businessId: topic.id, businessType: 2 })).id!
    noteTopic(topic, id)
    changed?.(id)
  })

/** The same for an expert. */
export const toggleExpert = (expert: AskExpert, changed?: (id: string | null) => void) =>
  once(expert, async () => {
    const { dispatch } = rootVm.$store
    const followed = expert.attention?.id
    if (followed) await accepted(dispatch('deleteActiveExpertMessage', followed))
    const id = followed ? null : (await dispatch('attentionExpertMessage', { id: expert.id, type: '1' })).id!
    expert.attention = { id }
    expert.careNum = Math.max(0, (expert.careNum ?? 0) + (id ? 1 : -1))
    toast(t(id ? 'lkh.105177' : 'lkh.105207'))
    changed?.(id)
  })
