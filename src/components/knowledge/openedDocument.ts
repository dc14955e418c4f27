import { shallowRef } from 'vue'
import type { KnowledgeItem } from '@/api/knowledge'
import { rootVm } from '@/commons/rootView'

/** The document that is opened. Reading it again would count another view. */
export const openedDocument = shallowRef<KnowledgeItem>()

export const documentOf = async (id: string): Promise<KnowledgeItem> =>
  openedDocument.value?.id === id
    ? openedDocument.value
    : (await rootVm.$store.dispatch('getKnowledgeInfo', id)).body
