import type { KnowledgeCircle, Sharer } from '@/api/knowledgeOperation'
import { openWith } from '@/commons/items/handOver'
import { viewBuryPoint } from '@/store/knowledgeOperation/points'

/** The page of a sharer, circle or topic, which shows its name at once. */
export function openSharer({ id, name }: Pick<Sharer, 'id' | 'name'>) {
  viewBuryPoint(id)
  return openWith({ name: 'sharer-detail', query: { id } }, { title: name })
}
export const openCircle = ({ id, name }: Pick<KnowledgeCircle, 'id' | 'name'>) =>
  openWith({ name: 'knowledge-community-home', params: { id } }, { title: name })
export const openTopic = ({ id, name }: { id: string; name: string }) =>
  openWith({ name: 'topic-detail-page', query: { id } }, { title: name })
