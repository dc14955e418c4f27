import type { AskQuestion, AskTopic, PostForm } from '@/api/askBar'
import { fromJson } from '@/commons/device/fromJson'
import { readInTab } from '@/commons/device/keepCopy'
import { draftShelf } from '@/commons/keeping/askDraftCache'
import { onDevice, type Shelf } from '@/commons/keeping/useKeptText'
import { typedText } from '@/commons/texts/typedText'
import type { Film } from '@/components/ask/usePostMedia'
import type { ShareRecord } from '@/components/share/shareMessage'
import { askShareTypes } from '@/commons/items/businessTypes'
import type { ArticleItem } from '@/store/ask/state'

/** What is written: a question, an article, a share post or an answer. */
export type WritingKind = 'question' | 'article' | 'share' | 'discuss'

/** A post while it is written. */
export interface PostDraft {
  title: string
  html: string
  text: string
  film: Film
  topics: AskTopic[]
  /** A picture of a share post's own, and what it shares. */
  cover: string
  shareObjectId: string
  shareType: number
  shareTitle: string
  /** What an answer answers. */
  questionId: string
}

export const emptyFilm: Film = { id: '', path: '', cover: '', size: 0 }
const emptyDraft: PostDraft = {
  title: '',
  html: '',
  text: '',
  film: emptyFilm,
  topics: [],
  cover: '',
  shareObjectId: '',
  shareType: 0,
  shareTitle: '',
  questionId: '',
}

export const newDraft = (known: Partial<PostDraft> = {}): PostDraft => ({ ...emptyDraft, ...known })

/** The post as the opener of the writing page handed it over. */
export const draftOf = (item: ArticleItem, topics: readonly AskTopic[]) =>
  newDraft({
    title: item.title ?? '',
    html: item.content ?? '',
    text: item.text ?? '',
    film: {
      id: item.videoId ?? '',
      path: item.videoPath ?? '',
      cover: item.videoCoverPath ?? '',
      size: item.videoSize ?? 0,
    },
    topics: topics.map(({ id, name }) => ({ id, name })),
    cover: item.coverImg ?? item.defaultCoverImg ?? item.img ?? '',
    shareObjectId: item.shareObjectId ?? '',
    shareType: Number(item.shareType ?? 0),
    shareTitle: item.shareTitle ?? '',
    questionId: item.questionId ?? '',
  })

/** The same from the post itself. */
export const draftOfPost = ({ contentTxt, questionTopics = [], ...post }: AskQuestion) =>
  draftOf(
    {
      ...post,
      text: contentTxt,
      shareObjectId: post.shareObjectId ?? '',
      shareType: post.shareType ?? 0,
      shareTitle: post.shareTitle ?? '',
    },
    questionTopics.map(({ topic }) => topic),
  )

/** A share post whose hand-over is gone is rebuilt from the shared item. */
export function draftOfShared(): PostDraft {
  const {
    id = '',
    title = '',
    thumb = '',
    businessType,
  } = fromJson<ShareRecord>(readInTab('askShareData'), {})
  const shareType = (businessType && askShareTypes[businessType]) || 0
  return newDraft({ shareObjectId: id, shareTitle: title, cover: thumb, shareType })
}

/** The fields under which the draft cache knows a post. */
const cached = draftShelf<PostDraft>(
  ({ title, html, film, topics }) => ({
    title,
    textareaArray: [html, typedText(html)],
    videoDataArray: [film.id, film.path, film.cover, film.size],
    tabelItems: topics,
  }),
  entry => {
    const [html = '', text = ''] = (entry.textareaArray || []) as string[]
    const [id = '', path = '', cover = '', size = 0] = (entry.videoDataArray || []) as [
      string?,
      string?,
      string?,
      number?,
    ]
    const topics = (entry.tabelItems || []) as AskTopic[]
    return newDraft({ title: String(entry.title ?? ''), html, text, film: { id, path, cover, size }, topics })
  },
)
/** Share posts are only written there; they come back from a record of their own, as edited posts do. */
const withCopy: Shelf<PostDraft> = {
  read: onDevice.read,
  write(writer, place, draft) {
    onDevice.write(writer, place, draft)
    cached.copy(writer, 'new-share-cache', draft)
  },
}

/** Where a post is kept until the platform has it. */
export function placeOf(
  isNew: boolean,
  kind: WritingKind,
  id = '',
): { place: string; shelf?: Shelf<PostDraft> } {
  if (!isNew) return { place: `ask/edit/${id}` }
  if (kind === 'discuss') return { place: `answer-${id}-cache`, shelf: cached }
  if (kind === 'share') return { place: `ask/share/${id}`, shelf: withCopy }
  return { place: `new-${kind}-cache`, shelf: cached }
}

export const toForm = (draft: PostDraft, id?: string): PostForm => ({
  id,
  title: draft.title.trim(),
  content: draft.html,
  contentTxt: draft.text,
  topicIds: draft.topics.map(topic => topic.id).join(),
  videoId: draft.film.id || undefined,
  videoPath: draft.film.path || undefined,
  videoCoverPath: draft.film.cover || undefined,
  ...(draft.shareObjectId && {
    img: draft.cover,
    shareObjectId: draft.shareObjectId,
    shareType: draft.shareType,
    shareTitle: draft.shareTitle,
  }),
})
