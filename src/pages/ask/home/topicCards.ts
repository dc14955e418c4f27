import type { AskMessage, AskTopicCard } from '@/api/askBar'
import { rootVm } from '@/commons/rootView'

/** Where recommended topics stand in the feed, once it is longer than that. */
const places = [
  { above: 40, at: 40 },
  { above: 301, at: 301 },
  { above: 502, at: 502 },
]
let placed = new Set<number>()

/** The feed begins anew, and so do its cards. Those that are still on their way belong to the feed before. */
export const forgetCards = () => void (placed = new Set())

/** Puts the next card into the feed, if it is due. One that cannot be loaded is tried again with the next page. */
export async function placeCard(feed: () => (AskMessage | AskTopicCard)[]) {
  const known = placed
  const due = places.find(({ above, at }) => feed().length > above && !known.has(at))
  if (!due) return
  known.add(due.at)
  try {
    const { items } = await rootVm.$store.dispatch('getGroomTopicNumberUrl', {
      page: 1,
      pageSize: 5,
      random: 5,
    })
    if (known === placed) feed().splice(due.at, 0, { askMessageDatasAllType: true, items, index: due.at })
  } catch {
    known.delete(due.at)
  }
}
