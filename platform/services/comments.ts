/*
 * Serves comments and their replies: listing, posting, praising, reporting and deleting, plus a
 * demo screen where held texts are approved. A new text goes through `accept`, which applies
 * muting, the length limit and escaping, and decides whether it is shown at once or waits. Stored
 * texts reach readers through `commentFor` and `replyFor`, which add author and praise details
 * from `seenBy`. The demo screen edits the stored records themselves, so an approved text turns up
 * in the next listing.
 */
import type { Platform } from '../types'
import {
  commentAPI,
  commentObjects,
  type CommentItem,
  type CommentObject,
  type CommentReply,
} from '../../src/api/comments'
import { errorCodes, pageOf, redirect, refuse } from '../core/exchange'
import { demoPage, escapeHtml } from '../core/page'
import type { StoredComment, StoredReply } from '../data/comments'
import type { Member } from '../data/members'

const forbiddenWords = ['代刷学时', '刷课软件', '加微信领红包']

/** Comments, the replies to them, praise and reports. */
export function comments({ get, post, remove, data, now }: Platform) {
  const { comments, replies, praises, reports } = data.comments

  // The reply list and the reply count both use this test, so a comment's count leaves out the
  // replies that still wait.
  const isShown = ({ auditStatus }: { auditStatus: number }) => auditStatus === 1

  /** A stored text as a reader gets it: with its author, and what others think of it. */
  function seenBy(reader: Member | undefined, objectType: CommentObject, id: string, memberId: string) {
    // Praises of comments and of replies share one collection, so an id is matched together with
    // its type.
    const given = praises.where({ objectId: id, objectType })
    const { fullName, portrait } = data.members.require(memberId)
    // `praiseId` is the reader's own praise, which the cancel route takes back as `form.id`; it is
    // empty for a visitor without an account or a praise.
    return {
      memberName: fullName,
      avatarId: `/${portrait}`,
      praiseCount: given.length,
      praiseId: given.find(praise => praise.memberId === reader?.id)?.id ?? '',
    }
  }
  const commentFor = (reader: Member | undefined, comment: StoredComment): CommentItem => ({
    ...comment,
    ...seenBy(reader, commentObjects.comment, comment.id, comment.memberId),
    commentCount: replies.where({ parentId: comment.id }).filter(isShown).length,
  })
  const replyFor = (reader: Member | undefined, reply: StoredReply): CommentReply => ({
    ...reply,
    ...seenBy(reader, commentObjects.reply, reply.id, reply.memberId),
    toMemberName: data.members.find(reply.toMemberId)?.fullName,
  })

  get(commentAPI.commentListUrl, ({ visitor, query }) => {
    // Works of competitions have an id in every stage.
    const asked = query.businessId?.split(',') ?? []
    // Pinned comments come first, then the newest: `topStatus` 1 from time 100 precedes
    // `topStatus` 0 from time 200. The sort is stable, so the `reverse` before it decides the
    // order of comments that tie on both.
    const found = comments
      .all()
      .filter(comment => asked.includes(comment.businessId) && isShown(comment))
      .reverse()
      .sort((a, b) => (b.topStatus ?? 0) - (a.topStatus ?? 0) || b.createTime - a.createTime)
    // The page is cut before the mapping, so authors, praises and reply counts are looked up just
    // for the comments sent.
    const { items, recordCount } = pageOf(found, query)
    return { items: items.map(comment => commentFor(visitor, comment)), recordCount }
  })
  get(commentAPI.replyListUrl, ({ visitor, query }) => {
    // Replies read as a conversation, oldest first, the opposite of the comments above them.
    const found = replies
      .where({ parentId: query.commentId })
      .filter(isShown)
      .sort((a, b) => a.createTime - b.createTime)
    const { items, recordCount } = pageOf(found, query)
    return { items: items.map(reply => replyFor(visitor, reply)), recordCount }
  })

  /** What every new text goes through; members type plain text, which is kept as HTML. */
  function accept(member: Member, businessType: number, text: unknown) {
    const muting = data.rules.COMMENT_MUTING as { open?: number; modules?: number[] }
    if (muting.open && muting.modules?.includes(businessType)) refuse(3, '禁言中，暂时无法发表内容')
    const content = String(text ?? '').trim()
    // The length is that of the trimmed text before escaping, so the stored HTML can be longer
    // than 3000 characters.
    if (!content || content.length > 3000) refuse(3, '内容为 1 到 3000 个字')
    // Escaping has to come before the line breaks are replaced, or the `<br>` tags would be
    // escaped too. With COMMENT_REVIEW on, the text starts at status 0 and stays out of the lists
    // until it is approved.
    return {
      memberId: member.id,
      content: escapeHtml(content).replaceAll('\n', '<br>'),
      createTime: now(),
      auditStatus: data.rules.COMMENT_REVIEW ? (0 as const) : (1 as const),
    }
  }

  post(commentAPI.judgeUrl, ({ form }) => forbiddenWords.filter(word => String(form.text).includes(word)))
  post(commentAPI.commitCommentUrl, ({ member, form }) => {
    const { businessId, title } = form
    // The muted modules are numbers and `includes` compares strictly, so a type left as a string
    // would slip past the muting rule.
    const businessType = Number(form.businessType)
    const comment = { ...accept(member, businessType, form.content), businessId, businessType, title }
    return commentFor(member, comments.insert(comment))
  })
  post(commentAPI.commitCommentReplyUrl, ({ member, form }) => {
    // The module comes from the stored comment, not from the form, so muting a module also covers
    // replies to its older comments.
    const { id: parentId, businessType } = comments.require(form.commentId)
    const text = accept(member, businessType, form.content)
    return replyFor(member, replies.insert({ ...text, parentId, toMemberId: form.toMemberId }))
  })

  // Has to run before the removal: `refuse` ends the request, while a matching author simply
  // yields true.
  const checkAuthor = (member: Member, { memberId }: { memberId: string }) =>
    memberId === member.id || refuse(errorCodes.noRights, '只能删除自己发表的内容', 403)

  remove(commentAPI.delReply, ({ member, params }) => {
    checkAuthor(member, replies.require(params.id))
    return replies.remove(params.id!) && {}
  })
  remove(commentAPI.delComment, ({ member, params }) => {
    checkAuthor(member, comments.require(params.id))
    // Replies go with their comment, whoever wrote them; otherwise they would keep pointing to a
    // parent that no longer exists.
    for (const { id } of replies.where({ parentId: params.id })) replies.remove(id)
    return comments.remove(params.id!) && {}
  })

  post(commentAPI.praiseUrl, ({ member, form }) => {
    const objectType = Number(form.objectType) as CommentObject
    // A type other than reply is looked up among the comments, and the target must exist before a
    // praise is stored.
    const { id: objectId } = (objectType === commentObjects.reply ? replies : comments).require(form.objectId)
    const praise = { memberId: member.id, objectId, objectType }
    // The same object serves as search key and new record, so praising twice gives back the first
    // praise.
    return praises.once(praise, praise)
  })
  post(commentAPI.cancelPraiseUrl, ({ member, form }) => {
    if (praises.require(form.id).memberId !== member.id) refuse(errorCodes.noRights, '', 403)
    return praises.remove(form.id) && {}
  })
  post(commentAPI.submitTipoffUrl, ({ member, form }) =>
    reports.insert({ memberId: member.id, time: now(), report: form }),
  )

  // An administrator's screen, as far as the demo needs one.
  const { posts, answers: given, reports: askReports } = data.ask
  get('demo/comments', () => {
    const waiting = [...comments.all(), ...replies.all(), ...posts.all(), ...given.all()].filter(
      ({ auditStatus }) => auditStatus === 0,
    )
    const forms = waiting.map(text => {
      const title = 'title' in text && text.title ? `<b>${escapeHtml(text.title)}</b>` : ''
      // The community tells its members why a text was refused.
      const refusal =
        'text' in text
          ? '<input name="auditNote" placeholder="Reason"><button name="auditStatus" value="2">Refuse</button>'
          : ''
      return `<form method="post"><div>${title}${text.content}</div><input type="hidden" name="id" value="${text.id}">
<button name="auditStatus" value="1">Approve</button> ${refusal}</form>`
    })
    const reported = [...reports.all(), ...askReports.all()].map(
      ({ report }) =>
        `<article>${escapeHtml(report.accuseNote ?? '')}<br><small>${escapeHtml(report.content ?? report.businessId ?? '')}</small></article>`,
    )
    return demoPage(
      'Comments',
      `<p>The company rule COMMENT_REVIEW holds new ones back, and new posts and answers of the Q&amp;A community.</p>${forms.join('')}<h2>Reports</h2>${reported.join('')}`,
    )
  })
  post('demo/comments', ({ form: { id, auditStatus = 1, auditNote } }) => {
    // The form sends an id without its collection and the first match wins, so ids must differ
    // across all four collections.
    const post = posts.find(id) ?? given.find(id)
    // Form values can be strings, while the status is compared strictly with 0 and 1, hence
    // `Number`.
    if (post) Object.assign(post, { auditStatus: Number(auditStatus), auditNote })
    else (comments.find(id) ?? replies.require(id)).auditStatus = 1
    return redirect('/demo/comments')
  })
}
