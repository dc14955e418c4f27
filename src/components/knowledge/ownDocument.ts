/*
 * Reads a stored document back into the shape of the form, opens the form with it, and deletes
 * documents. Details, topics and file are requested one after another, and the result is put into
 * the store before the form's page is opened. The shared `openedDocument` is emptied on the way,
 * so that the next reader requests it again.
 */
import type { AskTopic } from '@/api/askBar'
import { knowledgeAPI } from '@/api/knowledge'
import { systemAPI } from '@/api/system'
import { nextTick } from 'vue'
import { getCloudFilePreview } from '@/commons/addresses/cloudFiles'
import { getCloudFilePreUrl, isCloudFileOpen, isSupportWebp } from '@/commons/addresses/files'
import { attempt } from '@/commons/feedback/busy'
import { ask } from '@/commons/feedback/dialogs'
import { thisPage } from '@/commons/feedback/thisPage'
import { toast } from '@/commons/feedback/toast'
import { read } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { toMedia } from '@/commons/media/uploadedMedia'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import type { NewKnowledge } from '@/store/knowledge/state'
import { openedDocument } from './openedDocument'

/**
 * Takes two requests: the first gives the links of the document, whose topic ids are joined as
 * "a,b" for the second. Without links the second request is left out.
 */
async function topicsOf(businessId: string): Promise<AskTopic[]> {
  const linked = await read(knowledgeAPI.knowledgeTagIds, {
    businessId,
    businessType: 2,
  })
  const ids = linked.map(({ topicId }) => topicId).join(',')
  return ids ? read(systemAPI.topicIds, { ids }) : []
}

/** The document's file, and what it is; a picture with the address that shows it. */
export async function fileOf(id?: string): Promise<NewKnowledge['resource']> {
  // Without an id nothing is requested and the result is an empty object. A file without an
  // extension is returned as it came.
  const [file] = id ? await read(systemAPI.getFileArr, { ids: id }) : []
  if (!file?.extention) return file ?? {}
  const isPicture = /jpg|jpeg|png|gif/i.test(file.extention)
  const resource = { ...toMedia({ ...file, id: id! }), typeForFE: isPicture ? 'image' : file.extention }
  if (!isPicture || !isCloudFileOpen()) return resource
  // A failed preview is no failure of the file: `cloudFileUrl` is then undefined and the rest of
  // the resource still reaches the form.
  const preview = await getCloudFilePreview({
    id: id!,
    ...(!isSupportWebp && { sourceConfig: 1 as const }),
  }).catch(() => undefined)
  return { ...resource, cloudFileUrl: preview && getCloudFilePreUrl(preview) }
}

/** A document as the form describes it. */
export async function describedDocument(id: string): Promise<NewKnowledge> {
  const item = await read(pathWith(knowledgeAPI.knowledgeDetailInfo, { id }))
  const tags = await topicsOf(id)
  return {
    id,
    name: item.name ?? '',
    score: item.integral ?? 0,
    description: item.description ?? '',
    tags,
    range: item.shareScope || item.range || 0,
    resource: await fileOf(item.resourceId),
    resourceId: item.resourceId ?? '',
    categoryId: item.knowledgeCategory?.id ?? '',
    categoryName: item.knowledgeCategory?.name ?? '',
  }
}

/** Resets the form, which may still contain another document. */
export async function describeAnew(document: NewKnowledge) {
  const { commit } = rootVm.$store
  // The order matters: the kept page is dropped first, and a tick passes for Vue to apply that,
  // before the store receives the other document.
  commit('DEL_KEEP_ROUTE', 'AddKnowledge')
  await nextTick()
  commit('SET_NEW_KNOWLEDGE', document)
}

/** Opens a document in the form in which it was described. After saving, that form goes back as many steps. */
export async function editDocument(id: string, backPageCount = -1) {
  // Taken before the first `await`, while the page that asked is still the current one.
  const here = thisPage()
  if (!id) return
  const isRead = await attempt(async () => describeAnew(await describedDocument(id)))
  // Emptied even if reading failed; otherwise `documentOf` would go on returning the copy from
  // before the edit.
  openedDocument.value = undefined
  if (isRead) await here.push({ name: 'add-knowledge', query: { file: id, backPageCount } })
}

export async function deleteDocument(id: string, deleted?: () => void) {
  if (!(await ask({ message: `${t('lkh.213535150422757376')}?` }))) return
  const { commit, dispatch } = rootVm.$store
  // A falsy result ends here, so the lists are not told of a change and `deleted` is not called.
  if (!(await attempt(() => dispatch('delProfileKnowledge', id)))) return
  commit('KNOWLEDGE_CHANGED')
  toast(`${t('lkh.213535151865597952')}!`)
  deleted?.()
}
