/*
 * Registers what members do in the knowledge community: following, praising, reporting,
 * subscribing, rewarding, commenting and opening circles. Most handlers identify a deed by a mark
 * of memberId and businessId, which they look up to decide whether to add or remove a row. Where
 * points or coins are involved, the transfer comes before the row that records it, so a transfer
 * that throws leaves no record behind. Subscriptions and comment lists also lean on views, which
 * tells whether a member has subscribed and shapes a comment for its reader.
 */
import type { Platform } from '../../types'
import { actedOn, actionTypes, communityAPI, followTypes } from '../../../src/api/knowledgeOperation'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import { textOf } from '../../data/ask'
import type { CommunityViews } from './views'

const yearlong = 365 * 24 * 3_600_000

/** What members do with articles: follow, like, keep, report, reward, subscribe and comment. */
export function communityActing({ get, post, remove, data, now }: Platform, views: CommunityViews) {
  const { knowledge } = data
  const { articles, sharers, columns, circles, comments } = knowledge

  /** Sets the state that `attentionFlag` wants, or turns the one round that `isAttention` tells. */
  post(communityAPI.follow, ({ member, form }) => {
    const { businessId, attentionFlag, isAttention } = form
    // An attentionFlag decides alone: 'true' follows, anything else ends it. Without one,
    // isAttention tells the present state, so 1 leads to unfollowing and 0 to following.
    const isWanted =
      attentionFlag === undefined ? Number(isAttention) !== 1 : String(attentionFlag) === 'true'
    const mark = { memberId: member.id, businessId: String(businessId) }
    // Topics belong to the Q&A community as well.
    if (Number(form.businessType) === followTypes.topic) {
      const { follows } = data.ask
      if (isWanted) return follows.once(mark, { ...mark, createTime: now() })
      for (const { id } of follows.where(mark)) follows.remove(id)
      return {}
    }
    // Articles are kept among the favourites, while every other type that gets this far shares the
    // follows table.
    const table = Number(form.businessType) === followTypes.article ? knowledge.favourites : knowledge.follows
    // The time is left out of the mark that is looked up; a mark with a time in it would not match
    // an earlier follow.
    if (isWanted) return table.once(mark, { ...mark, time: now() })
    for (const { id } of table.where(mark)) table.remove(id)
    return {}
  })

  /** The same call praises and takes it back. */
  post(communityAPI.act, ({ member, form }) => {
    const businessId = String(form.businessId)
    const mark = { memberId: member.id, businessId }
    // Handled before the praises, because this deed does not switch: a second call does not take
    // it back.
    if (Number(form.actionType) === actionTypes.notInterested) return knowledge.refused.once(mark, mark)
    // Makes sure that the comment or article exists before a praise is stored for it.
    if (Number(form.businessType) === actedOn.comment) comments.require(businessId)
    else articles.require(businessId)
    // The first call finds no row and inserts one, the second finds it and removes it, so a member
    // has at most one praise for a thing.
    const [given] = knowledge.praises.where(mark)
    if (given) knowledge.praises.remove(given.id)
    else knowledge.praises.insert(mark)
    return {}
  })

  // The status is the number of the member's reports on this item: 0 before the first, and higher
  // with each further one.
  get(communityAPI.accuseState, ({ member, query }) => ({
    status: knowledge.accusations.where({ memberId: member.id, businessId: query.businessId }).length,
  }))
  post(communityAPI.accuse, ({ member, form }) =>
    knowledge.accusations.insert({
      memberId: member.id,
      businessId: String(form.businessId),
      accuseType: String(form.accuseType),
      accuseNote: String(form.accuseNote ?? ''),
    }),
  )

  post(communityAPI.subscribe, ({ member, params }) => {
    const { id, title, subscriptionPrice, shareId } = columns.require(params.id)
    const isOwn = sharers.require(shareId).memberId === member.id
    // The column's owner and members with a subscription stop here, so they are neither charged
    // nor given a second row.
    if (isOwn || views.hasSubscribed(member, id)) return {}
    // A price of 0 skips the trade, yet the subscription is stored and runs for 365 days like a
    // paid one.
    if (subscriptionPrice)
      data.shop.trade(member, { type: 2, tradeType: 3, tradeAmount: subscriptionPrice, txt: title })
    knowledge.subscriptions.insert({ memberId: member.id, businessId: id, until: now() + yearlong })
    return {}
  })

  get(communityAPI.rewards, ({ query }) => ({
    items: knowledge.rewards.where({ businessId: query.businessId }).map(({ memberId }) => {
      const { id, fullName, portrait } = data.members.require(memberId)
      return { id, fullName, headPortraitPath: `/${portrait}` }
    }),
  }))
  /** Coins times 100, or points. */
  post(communityAPI.reward, ({ member, form }) => {
    const article = articles.require(form.businessId)
    const author = data.members.require(sharers.require(article.shareId).memberId)
    // Rounded before the check below: 0.4 becomes 0 and is refused, and text gives NaN, which the
    // negated comparison refuses as well.
    const amount = Math.round(Number(form.amount))
    if (author.id === member.id) refuse(errorCodes.noRights, 'Your own article', 403)
    if (!(amount > 0)) refuse(3, 'Nothing to give')
    if (String(form.isCurrency) === 'true') {
      // The giver's trade goes first; if it throws, the author's trade is not reached.
      data.shop.trade(member, { type: 2, tradeType: 4, tradeAmount: amount, txt: article.title })
      data.shop.trade(author, { type: 1, tradeType: 4, tradeAmount: amount, txt: article.title })
    } else
      data.pointsBook.movePoints({ from: member, to: author, amount, why: 'article', item: article.title })
    return knowledge.rewards.insert({ memberId: member.id, businessId: article.id, amount, time: now() })
  })

  get(communityAPI.comments, ({ member, query }) => {
    // Replies are left out before paging, so recordCount is the number of threads and not of all
    // comments.
    const found = comments
      .where({ articleId: query.questionId })
      .filter(({ parentId }) => !parentId)
      .sort((one, other) => other.createTime - one.createTime)
    const { items, recordCount } = pageOf(found, query)
    return { items: items.map(comment => views.commentFor(member, comment)), recordCount }
  })
  get(communityAPI.commentReview, () => ({ status: 0 }))
  post(communityAPI.comment, ({ member, form }) => {
    const content = String(form.content ?? '')
    // A comment without text still passes if it holds an image.
    if (!textOf(content) && !content.includes('<img')) refuse(3, 'Nothing was written')
    const answered = Number(form.discussType) === 2 ? comments.require(form.discussId) : undefined
    // A reply to a reply is filed under the first comment of the thread: answering c5, whose
    // parentId is c1, stores c1. Threads are thus two levels deep, and toMemberId keeps who was
    // addressed.
    return comments.insert({
      articleId: articles.require(form.questionId).id,
      parentId: answered && (answered.parentId ?? answered.id),
      memberId: member.id,
      toMemberId: String(form.toMemberId),
      content,
      createTime: now(),
    })
  })
  remove(communityAPI.ownComment, ({ member, params }) => {
    const comment = comments.require(params.id)
    if (comment.memberId !== member.id) refuse(errorCodes.noRights, '', 403)
    // Replies go with their comment. One pass is enough, as replies have no rows filed below them.
    for (const { id } of comments.where({ parentId: comment.id })) comments.remove(id)
    return comments.remove(comment.id) && {}
  })

  post(communityAPI.createCircle, ({ member, form }) => {
    const name = String(form.name ?? '').trim()
    // The name is measured after trimming, so blanks alone are refused. A name that is too long is
    // refused as well, while a long description is cut to 50 characters.
    if (!name || name.length > 25) refuse(3, 'A circle has a name of 1 to 25 letters')
    return circles.insert({
      name,
      desc: String(form.desc ?? '').slice(0, 50),
      coverPath: String(form.coverPath ?? ''),
      topicIds: String(form.topicIds ?? '')
        .split(',')
        .filter(Boolean),
      popluarNum: 0,
      read: 0,
      memberId: member.id,
      createTime: now(),
    })
  })
}
