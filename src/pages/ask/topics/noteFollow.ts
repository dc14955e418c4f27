import type { AskTopic } from '@/api/askBar'
import { rootVm } from '@/commons/rootView'
import { noteTopic } from '@/components/ask/followTopic'

/** Where a topic stands in the list that its page was opened from. */
export interface TopicPlace {
  itemsName?: string
  index?: string
  /** Its place in a row of several topics, as the feed and the home's ranking have them. */
  insideIndex?: string
  comeFromIndex?: string
}

/** Tells the list that the member now follows the topic, or no longer does. */
export function noteFollow(
  { itemsName = '', index, insideIndex, comeFromIndex }: TopicPlace,
  id: string | null,
) {
  const { ask, home } = rootVm.$store.state
  if (index === undefined) return
  if (comeFromIndex) {
    const ranked = home.homeHotDatas[Number(index)]?.[Number(insideIndex)]
    if (!ranked) return
    ranked.watchedCount = Math.max(0, (ranked.watchedCount ?? 0) + (id ? 1 : -1))
    ranked.followId = id
    return
  }
  const row: (AskTopic & { items?: AskTopic[] }) | undefined = Reflect.get(ask, itemsName)?.[Number(index)]
  const topic = insideIndex === undefined ? row : row?.items?.[Number(insideIndex)]
  if (topic) noteTopic(topic, id)
}
