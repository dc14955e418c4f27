import { shallowRef } from 'vue'
import type { KnowledgeItem } from '@/api/knowledge'
import { rootVm } from '@/commons/rootView'
import { favouriteOf } from '@/store/study/favouriteOf'

/** A document with the member's own collection of it, where there is one. */
export interface OpenedDocument extends KnowledgeItem {
  collectId?: string
}

/** The document that is opened. Reading it again would count another view. */
export const openedDocument = shallowRef<OpenedDocument>()

export async function readDocument(id: string): Promise<OpenedDocument> {
  const [{ body: item }, collectId] = await Promise.all([
    rootVm.$store.dispatch('getKnowledgeInfo', id),
    favouriteOf(id).catch(error => void console.log('favourite:', error)),
  ])
  return { ...item, collectId }
}

export async function documentOf(id: string): Promise<OpenedDocument> {
  if (openedDocument.value?.id === id) return openedDocument.value
  return (openedDocument.value = await readDocument(id))
}

/** What stands above a document whose name came with the address of its page: it may have been changed since. */
export const nameOfDocument = (id: unknown, name: string) =>
  (openedDocument.value?.id === id && openedDocument.value?.name) || name
