/*
 * Takes a member's writing from draft to article. A draft keeps the form as it was sent, and is
 * turned into topics and circles only when read; articleOf checks and converts the form on
 * publishing. ownSharer ties a request to an identity of the member before anything is changed. It
 * relies, as the checks in articleOf do, on refuse not returning.
 */
import type { Platform } from '../../types'
import { communityAPI } from '../../../src/api/knowledgeOperation'
import { errorCodes, refuse, type Exchange } from '../../core/exchange'
import { textOf } from '../../data/ask'
import type { CommunityViews } from './views'

const mostCircles = 3

/** Drafts and articles, which belong to whoever owns the identity that writes them. */
export function communityWriting({ get, post, remove, data, now }: Platform, views: CommunityViews) {
  const { articles, sharers, columns, circles, drafts } = data.knowledge

  const ownSharer = (memberId: string, shareId: unknown) => {
    const sharer = sharers.require(String(shareId))
    return sharer.memberId === memberId ? sharer : refuse(errorCodes.noRights, 'Not your identity', 403)
  }
  // Topics arrive as JSON text: '[{"topicId":"a"}]' gives ['a']. Missing or empty text counts as
  // an empty list, while malformed text throws.
  const topicIdsOf = (text: unknown) =>
    (JSON.parse(String(text || '[]')) as { topicId: string }[]).map(({ topicId }) => topicId)
  // Empty parts are dropped, so 'a,,b' gives a and b, and a missing value gives an empty list.
  const listOf = (text: unknown) =>
    String(text ?? '')
      .split(',')
      .filter(Boolean)

  get(communityAPI.draft, ({ member, query }) => {
    const { id: shareId } = ownSharer(member.id, query.shareId)
    const draft = drafts.where({ shareId })[0]
    if (!draft) return null
    return {
      id: draft.id,
      title: draft.title,
      introduction: draft.introduction,
      content: draft.content,
      topics: views.topicsOf(topicIdsOf(draft.topics)),
      knowledgeCircleVOS: listOf(draft.knowledgeIds).flatMap(id => {
        const circle = circles.find(id)
        return circle ? [{ id, name: circle.name }] : []
      }),
      columnId: draft.columnId,
      columnTitle: columns.find(draft.columnId)?.title,
      isFree: Number(draft.free) ? (1 as const) : (0 as const),
    }
  })
  post(communityAPI.saveDraft, ({ member, form }) => {
    const { id: shareId } = ownSharer(member.id, form.shareId)
    // The lookup is by identity, so each has one draft, and saving again lays the new form over
    // it.
    return Object.assign(drafts.once({ shareId }, form as never), form)
  })
  remove(communityAPI.removeDraft, ({ member, params }) => {
    const draft = drafts.find(params.id)
    // The draft names its identity, so it has to be read before it is removed; the check cannot be
    // made afterwards.
    if (draft) ownSharer(member.id, draft.shareId)
    return drafts.remove(params.id!) && {}
  })
  function articleOf(form: Exchange['form']) {
    const title = String(form.title ?? '').trim()
    const type = Number(form.type) === 1 ? 1 : 0
    if (!title || title.length > 60) refuse(3, 'A title has 1 to 60 letters')
    // A picture has no text of its own, so an article made of an image alone is let through by the
    // second test.
    if (type === 0 && !textOf(String(form.content)) && !String(form.content).includes('<img'))
      refuse(3, 'Nothing was written')
    const film = data.files.table.find(form.attachmentId)
    if (type === 1 && !film) refuse(3, 'The video is missing')
    // The flag turns round here: a `free` of 0 makes isFree true. Circles beyond the third are cut
    // off without an error, and a video keeps no content.
    return {
      type,
      title,
      introduction: String(form.introduction ?? ''),
      content: type === 0 ? String(form.content) : '',
      coverPath: form.coverPath || undefined,
      fileId: film?.id,
      fileName: film?.name,
      columnId: form.columnId || undefined,
      isFree: Number(form.free) === 0,
      topicIds: topicIdsOf(form.topics),
      circleIds: listOf(form.knowledgeIds).slice(0, mostCircles),
    } as const
  }
  post(communityAPI.publish, ({ member, form }) => {
    const { id: shareId } = ownSharer(member.id, form.shareId)
    const written = { ...articleOf(form), shareId }
    if (form.columnId && columns.require(form.columnId).shareId !== shareId) refuse(errorCodes.noRights)
    const changed = form.id ? articles.require(form.id) : undefined
    // Both identities are checked, the one written as and the one that holds the article now. A
    // member with two identities can therefore move an article between them.
    if (changed) ownSharer(member.id, changed.shareId)
    // An edit keeps the time, reads and praise, since `written` has none of these.
    const article = changed
      ? Object.assign(changed, written)
      : articles.insert({ ...written, createTime: now(), readNum: 0, praise: 0 })
    // This comes last, so a refused article leaves the draft in place. Publishing a video does not
    // touch the draft.
    if (written.type === 0) for (const { id } of drafts.where({ shareId })) drafts.remove(id)
    return { id: article.id }
  })
}
