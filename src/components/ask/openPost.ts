import type { AskMessage } from '@/api/askBar'
import { convertShareUrlURL } from '@/commons/addresses/addresses'
import { getModuleCoverUrl } from '@/commons/addresses/files'
import { attempt } from '@/commons/feedback/busy'
import { thisPage } from '@/commons/feedback/thisPage'
import { toast } from '@/commons/feedback/toast'
import { askPostTypes, askShareItems, openByType } from '@/commons/items/businessTypes'
import { rootVm } from '@/commons/rootView'
import { shell } from '@/commons/shell/host'
import { t } from '@/commons/texts/i18n'
import type { ShareRecord } from '@/components/share/shareMessage'
import type { EntryPlace } from '@/store/ask/listEdits'
import { muting } from './muting'
import { entryOfAnswer, entryOfPost, objectOf, textOf } from '@/store/ask/entries'
import { sendPoint } from './postActions'

type Query = Record<string, string | number | undefined>

/** Tells the opened page where the entry is in its list. */
const queryOf = ({ itemsName, index }: EntryPlace = {}): Query => ({ itemsName, index })

/** The post of an entry, with its answers. */
export async function openPost(entry: AskMessage, place?: EntryPlace) {
  const { id, type } = entry.question
  sendPoint(entry, 'view')
  await rootVm.$router.push({ name: 'qDetails', params: { id, type }, query: queryOf(place) })
  rootVm.$store.dispatch('getJFPower', { id }).catch(error => console.log('post opened:', error))
}

/** An answer with the replies to it. */
export const openThread = ({ discuss }: AskMessage, place?: EntryPlace) =>
  rootVm.$router.push({
    name: 'dDetails',
    params: { id: discuss!.discussId || discuss!.id, type: 4 },
    query: queryOf(place),
  })

/** The course, exam or live class that a share post is about. */
export function openSharedItem({ question }: AskMessage) {
  const { shareType, shareObjectId, shareTitle } = question
  const item = { id: shareObjectId ?? '', title: shareTitle ?? '' }
  if (shareType === 1)
    return rootVm.$router.push({ name: 'course-detail-preview', params: { id: item.id, type: 5 } })
  return openByType(askShareItems, shareType, item) ?? toast(t('lkh.104704'))
}

const writingKinds = { 1: 'question', 2: 'article', 3: 'share', 4: 'discuss' } as const

/** Loads the whole text: lists leave out parts of it, and the author may have changed it on another device. */
async function wholeEntry({ businessId: id, question, discuss }: AskMessage): Promise<AskMessage> {
  const { dispatch } = rootVm.$store
  if (!discuss) return entryOfPost(await dispatch('getQuestionDetailsUrl', { id }))
  const answer = await dispatch('getReplyDatas', { id })
  return entryOfAnswer(answer, { id: answer.questionId, type: 1, title: question.title })
}

/** Opens the form for an own post or answer. If the member is muted, it shows a message, unless `mayBeMuted`. */
export async function editPost(entry: AskMessage, mayBeMuted = false) {
  if (muting.isForbidden && !mayBeMuted) return void toast(t('lkh.105252'))
  const here = thisPage()
  let edited = entry
  if (!(await attempt(async () => (edited = await wholeEntry(entry))))) return undefined
  const { businessId: id, businessType, question, discuss } = edited
  if (businessType === 3) return here.push({ name: 'share-edit', params: { id, type: businessType } })
  const { commit } = rootVm.$store
  const { content, img, auditStatus: status, videoId, videoPath, videoCoverPath } = discuss ?? question
  commit('SET_ARTICLE_ITEM', {
    id,
    title: question.title,
    content,
    text: discuss?.contentText ?? question.contentTxt,
    img,
    status,
    videoId,
    videoPath,
    videoCoverPath,
    questionId: discuss && question.id,
  })
  commit('CLEAR_TABEL_ITEMS')
  for (const { topic } of question.questionTopics ?? []) commit('SET_TABEL_ITEMS', topic)
  return here.push({
    name: 'writeArticl',
    params: { handleFlag: 'edit', typeFlag: writingKinds[businessType], id },
  })
}

/** The data to share a post to a messenger; empty without the phone shell, which has the messengers. */
export function postShareMessage(entry?: AskMessage): ShareRecord {
  if (!entry || !shell()?.plugins.weChat) return {}
  const { question, businessType } = entry
  const { img } = objectOf(entry)
  const { share } = askPostTypes[businessType]
  const path = `#/qDetails/${question.id}/${question.type}?id=${question.id}&type=${share}`
  return {
    id: question.id,
    title: question.title,
    description: textOf(entry),
    thumb: getModuleCoverUrl(img ?? '', 'topic', true),
    businessType: share,
    media: { type: 'webpage', webpageUrl: convertShareUrlURL(path) },
  }
}
