import type { AskMessage, AskTopicCard } from '@/api/askBar'
import { rootVm } from '@/commons/rootView'

/** Where recommended topics stand in the feed, once it is longer than that. */
const places = [
  { above: 40, at: 40 },
  { above: 301, at: 301 },
  { above: 502, at: 502 },
]
const placed = new Set<number>()

/** The feed begins anew, and so do its cards. */
export const forgetCards = () => placed.clear()

/** Puts the next card into the feed, if it is due. One that cannot be loaded is tried again with the next page. */
export async function placeCard(feed: () => (AskMessage | AskTopicCard)[]) {
  const due = places.find(({ above, at }) => feed().length > above && !placed.has(at))
  if (!due) return
  placed.add(due.at)
  try {
    const { items } = await rootVm.$store.dispatch('getGroomTopicNumberUrl', {
      page: 1,
      pageSize: 5,
      random: 5,
    })
    feed().splice(due.at, 0, { askMessageDatasAllType: true, items, index: due.at })
  } catch {
    placed.delete(due.at)
  }
}
