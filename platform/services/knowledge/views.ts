/*
 * Turns stored rows into what the API answers, for one member at a time. A view joins its row with
 * the sharer and member behind it, adds rows counted in the shared tables to the stored figures,
 * and marks what this member did. Nothing is kept between calls, so views follow the tables and
 * the clock. For articles, accessTo decides first, and articleFor builds either the full or the
 * locked form from its answer.
 */
import type { Platform } from '../../types'
import type {
  ArticleComment,
  CircleRecord,
  DescribedColumn,
  OperationArticle,
  Sharer,
} from '../../../src/api/knowledgeOperation'
import type { StoredComment } from '../../data/knowledge'
import { textOf } from '../../data/ask'
import { paragraphs, type StoredArticle } from '../../data/knowledge/articles'
import { knowledgeFiles, storedFile } from '../../data/knowledge/files'
import type { StoredCircle, StoredColumn, StoredSharer } from '../../data/knowledge/sharers'
import type { Member } from '../../data/members'

/** How long the part is that everybody may read of a paid article, in letters. */
const previewLength = 120

/** Articles, sharers, columns and circles as one member sees them: with what that member did, and counts computed. */
export function communityViews({ data, now }: Pick<Platform, 'data' | 'now'>) {
  const { knowledge } = data
  const { articles, columns, comments, follows, praises, favourites, rewards, subscriptions } = knowledge

  // The tables passed here share the columns memberId and businessId, so one test serves follows,
  // praises, favourites and rewards.
  const has = (table: typeof follows, member: Member, businessId: string) =>
    table.where({ memberId: member.id, businessId }).length > 0
  const countOf = (table: typeof follows, businessId: string) => table.where({ businessId }).length

  const isOwn = (member: Member, shareId: string) => knowledge.sharers.require(shareId).memberId === member.id
  // The end itself is outside: a subscription whose `until` equals the present moment is closed.
  const isOpen = ({ until }: { until: number }) => until > now()
  const hasSubscribed = (member: Member, columnId: string) =>
    subscriptions.where({ memberId: member.id, businessId: columnId }).some(isOpen)

  /** 0: the member has to subscribe first; 1: subscribed; 2: nobody has to. */
  function accessTo(member: Member, { columnId, isFree, shareId }: StoredArticle): 0 | 1 | 2 {
    // The order matters: an article without a column must leave before columns.require is asked.
    // In a column priced 30, an article that is not free gives 0 to a stranger, 1 to a subscriber
    // and 2 to its own sharer; at price 0 the stranger gets 2 as well.
    if (!columnId) return 2
    if (hasSubscribed(member, columnId)) return 1
    return isFree || !columns.require(columnId).subscriptionPrice || isOwn(member, shareId) ? 2 : 0
  }

  const topicsOf = (ids: readonly string[]) =>
    ids.flatMap(id => {
      const topic = data.ask.topics.find(id)
      return topic ? [{ id, name: topic.name }] : []
    })

  function fileOf(id: string) {
    // A file from the stored set wins over an upload with the same id, and an id known to neither
    // gives undefined. For uploads, path comes after the spread so that it replaces one in the
    // record.
    const uploaded = data.files.table.find(id)
    const file = storedFile(id)
    if (file) return { path: file.path, size: file.size, extention: file.extention }
    return uploaded && { ...data.files.recordOf(uploaded), path: `/${data.files.pathOf(uploaded)}` }
  }

  /** A locked article comes with its preview alone: neither its text nor its file leaves the platform. */
  function articleFor(member: Member, article: StoredArticle): OperationArticle {
    // Content, fileId and the other names listed here are taken out so that spreading `shown`
    // cannot carry them along. A new stored field that locked readers must not get has to be taken
    // out here too.
    const { fileId, fileName, content, isFree: _, circleIds: __, topicIds, praise, ...shown } = article
    const { memberId, enjoyType } = knowledge.sharers.require(article.shareId)
    const { fullName, portrait } = data.members.require(memberId)
    const column = article.columnId ? columns.require(article.columnId) : undefined
    // 0 is the only falsy answer, and the two conditional spreads below rely on that: one adds the
    // full text, the other the preview, never both.
    const isSubscribed = accessTo(member, article)
    const file = fileId ? fileOf(fileId) : undefined
    // A locked text of 300 letters yields its first 120. A locked PDF is represented by one fixed
    // preview file, the same for each such article, and other file types get no attachment. Praise
    // is the stored number plus the rows: 10 and 3 give 13. The author counts as having rewarded
    // the article already.
    return {
      ...shown,
      ...(isSubscribed && {
        content,
        ...(file && { attachmentId: fileId, attachmentPath: file.path, fileSize: file.size }),
      }),
      ...(!isSubscribed && {
        partContent: paragraphs(textOf(content).slice(0, previewLength)),
        ...(file?.extention === 'pdf' && {
          partAttachmentId: knowledgeFiles.preview.id,
          partAttachmentPath: knowledgeFiles.preview.path,
        }),
      }),
      attachmentName: fileName,
      fileName,
      sourcePath: fileName,
      shareName: fullName,
      headPortrait: `/${portrait}`,
      enjoyType,
      memberId,
      topics: topicsOf(topicIds),
      isAttention: has(follows, member, article.shareId),
      praise: praise + countOf(praises, article.id),
      isPraise: has(praises, member, article.id) ? 1 : 0,
      isCollect: has(favourites, member, article.id) ? 1 : 0,
      discuss: comments.where({ articleId: article.id }).length,
      discussId: article.id,
      reward: rewards.where({ businessId: article.id }).length,
      isReward: memberId === member.id || has(rewards, member, article.id) ? 1 : 0,
      columnTitle: column?.title,
      subscriptionPrice: column?.subscriptionPrice,
      isSubscribed,
    }
  }

  const sharerFor = (
    member: Member,
    sharer: StoredSharer,
  ): Sharer & { desc?: string; attentionId?: string } => {
    const { fullName, portrait } = data.members.require(sharer.memberId)
    const { id, desc, enjoyType } = sharer
    // The row is fetched, not just tested, because its id is answered as attentionId; that stays
    // undefined for a member who does not follow.
    const followed = follows.where({ memberId: member.id, businessId: id })[0]
    return {
      id,
      name: fullName,
      headPortraitPath: `/${portrait}`,
      enjoyType,
      desc,
      attentionNum: sharer.attentionNum + countOf(follows, id),
      contentNum: articles.where({ shareId: id }).length,
      columnNum: columns.where({ shareId: id }).length,
      isAttention: Boolean(followed),
      attentionId: followed?.id,
    }
  }

  const columnFor = (member: Member, column: StoredColumn): DescribedColumn => {
    const { name, headPortraitPath, enjoyType } = sharerFor(member, knowledge.sharers.require(column.shareId))
    const { shareId, ...shown } = column
    // Ended subscriptions leave the count: a stored 40 with two open rows and one ended gives 42.
    return {
      ...shown,
      headPortraitPath,
      comeEnjoyId: shareId,
      comeEnjoyName: name,
      comeEnjoyType: enjoyType,
      subscribeNum:
        column.subscribeNum + subscriptions.where({ businessId: column.id }).filter(isOpen).length,
      contentNum: articles.where({ columnId: column.id }).length,
    }
  }

  // topicIds and memberId are taken out of the circle before the spread, so neither is answered.
  // `attention` is the member's own follow row, or null.
  const circleFor = (
    member: Member,
    { topicIds: _, memberId: __, ...circle }: StoredCircle,
  ): CircleRecord => ({
    ...circle,
    popluarNum: circle.popluarNum + countOf(follows, circle.id),
    contentNum: articles.all().filter(({ circleIds }) => circleIds.includes(circle.id)).length,
    attention: follows.where({ memberId: member.id, businessId: circle.id })[0] ?? null,
  })

  function commentFor(member: Member, comment: StoredComment): ArticleComment {
    const { id, memberId, toMemberId, content, createTime, parentId } = comment
    const { fullName, portrait } = data.members.require(memberId)
    // Replies are added only where there is no parentId. A reply has one, so the recursion stops
    // after a single level.
    return {
      id,
      memberId,
      memberName: fullName,
      headPortrait: `/${portrait}`,
      toMemberName: data.members.find(toMemberId)?.fullName,
      content,
      createTime,
      praise: countOf(praises, id),
      isPraise: has(praises, member, id),
      isSelf: memberId === member.id,
      ...(!parentId && {
        replies: comments.where({ parentId: id }).map(reply => commentFor(member, reply)),
      }),
    }
  }

  return { articleFor, sharerFor, columnFor, circleFor, commentFor, topicsOf, hasSubscribed, isOpen }
}
/**
 * Derived from the function, so a view added to or dropped from the return above reaches the
 * services that take it as a parameter.
 */
export type CommunityViews = ReturnType<typeof communityViews>
