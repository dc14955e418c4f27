/*
 * Carries an article between the store, the page and its draft. An article is spread over two
 * store modules: its fields lie in `knowledgeOperation`, its topics in `ask`. Reading joins the
 * two and showing parts them again, while the draft functions work on values alone.
 */
import type { AskTopic } from '@/api/askBar'
import type { ArticleDraft, ArticleType, DraftForm } from '@/api/knowledgeOperation'
import { rootVm } from '@/commons/rootView'
import { emptyArticle } from '@/store/knowledgeOperation/state'
import { copyOf } from '@/commons/utils/copyOf'

/** An article as it stands on its page, with the topics that were chosen for it. */
export type WrittenArticle = ReturnType<typeof emptyArticle> & { topics: AskTopic[] }

export function writtenArticle(): WrittenArticle {
  const { knowledgeOperation, ask } = rootVm.$store.state
  return copyOf({ ...knowledgeOperation.articleData, topics: ask.tabelItems })
}

/** Puts an article on the page. The pages that choose topics and circles know it by the store. */
export function showArticle({ topics, ...article }: WrittenArticle) {
  const { knowledgeOperation, ask } = rootVm.$store.state
  // Assigns into the object already in the store, so code that holds `articleData` goes on seeing
  // the current article. A field missing from the given article would keep its old value, which is
  // why callers start from `emptyArticle()`.
  Object.assign(knowledgeOperation.articleData, copyOf(article))
  ask.tabelItems = copyOf(topics)
}
export const clearArticle = () => showArticle({ ...emptyArticle(), topics: [] })

/** The identity alone is no work. */
export const isEmpty = ({
  title,
  description,
  content,
  columnsItem,
  coverImg,
  videoCover,
  topics,
}: WrittenArticle) =>
  !(title || description || content || columnsItem.id || coverImg.id || videoCover.id || topics.length)

/**
 * Only an article in a column can cost something: column `c1` with `isFree` unset gives 1, no
 * column gives 0. Circles go out as `k1,k2`, topics as a JSON list of `topicId`, both in the order
 * chosen.
 */
export const draftForm = (article: WrittenArticle, type: ArticleType): DraftForm => ({
  title: article.title,
  type,
  content: article.content,
  columnId: article.columnsItem.id ?? '',
  introduction: article.description,
  free: article.columnsItem.id && !article.isFree ? 1 : 0,
  shareId: article.sharer.id ?? '',
  contentText: article.contentText,
  topics: JSON.stringify(article.topics.map(({ id }) => ({ topicId: id }))),
  knowledgeIds: article.knowledgeCircleVOS.map(({ id }) => id).join(','),
})

export const articleOfDraft = (draft: ArticleDraft, sharer: WrittenArticle['sharer']): WrittenArticle => ({
  ...emptyArticle(),
  sharer,
  title: draft.title ?? '',
  description: draft.introduction ?? '',
  content: draft.content ?? '',
  topics: draft.topics ?? [],
  knowledgeCircleVOS: draft.knowledgeCircleVOS ?? [],
  columnsItem: draft.columnId ? { id: draft.columnId, title: draft.columnTitle } : {},
  isFree: !draft.isFree,
})
