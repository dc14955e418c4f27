import { shallowRef } from 'vue'
import type { KnowledgeItem } from '@/api/knowledge'
import { rootVm } from '@/commons/rootView'

/** The open document, to share it between pages: each request would count as another view. */
export const openedDocument = shallowRef<KnowledgeItem>()

export async function documentOf(id: string): Promise<KnowledgeItem> {
  if (openedDocument.value?.id === id) return openedDocument.value
  return (openedDocument.value = (await rootVm.$store.dispatch('getKnowledgeInfo', id)).body)
}

/** What stands above a document whose name came with the address of its page: it may have been changed since. */
export const nameOfDocument = (id: unknown, name: string) =>
  (openedDocument.value?.id === id && openedDocument.value?.name) || name
