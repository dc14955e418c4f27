/*
 * Turns the forms of the question area into stored posts and answers, and lets later requests
 * edit, close, highlight, report or delete them. New posts run through fields and publish, while
 * answers and replies run through answer; both get their HTML and plain text from body. Edits are
 * for the author alone, whereas closing and deleting are open to topic managers too. The handlers
 * share the tables of data.ask and do their checks before they change a row, so a refused request
 * leaves the post or answer as it was.
 */
import type { Platform } from '../../types'
import { askBarAPI, type PostType } from '../../../src/api/askBar'
import { errorCodes, refuse, type Exchange } from '../../core/exchange'
import { htmlOf, textOf, type StoredAnswer, type StoredPost } from '../../data/ask'
import type { Member } from '../../data/members'
import { dayText } from '../../data/study/days'
import type { AskViews } from './views'

/** The number under which the company mutes the community. */
const communityModule = 7
/** Points for the first question of a day. */
const questionPoints = 5

/** New and edited posts and answers, and what authors and topic managers do with them. */
export function askWriting({ post, put, remove, data, now }: Platform, views: AskViews) {
  const { posts, answers, follows, praises, reports } = data.ask

  // Muting needs both the switch and this module in the list: open 1 with modules ['7'] refuses,
  // since the entries are turned into numbers, while open 1 with no list lets everybody write.
  function checkMuting() {
    const { open, modules = [] } = data.rules.COMMENT_MUTING as { open?: number; modules?: number[] }
    if (open && modules.map(Number).includes(communityModule)) refuse(errorCodes.muted, 'Muted')
  }
  const checkAuthor = (member: Member, { memberId }: { memberId: string }) =>
    memberId === member.id || refuse(errorCodes.noRights, 'Somebody else wrote it', 403)
  // A function and not a constant, so the rule is read at each write. With the rule on, writing
  // starts at 0; with it off, it counts as approved at once with 1.
  const reviewed = () => (data.rules.COMMENT_REVIEW ? (0 as const) : (1 as const))

  /** The body of a form: HTML, with the plain text that lists show. */
  function body(form: Exchange['form'], mayBeEmpty = false) {
    const content = htmlOf(String(form.content ?? ''))
    const text = textOf(content)
    // A picture without words is enough; only a body with neither text nor picture is refused,
    // unless the caller allows an empty one.
    if (!mayBeEmpty && !text && !content.includes('<img')) refuse(3, 'Nothing was written')
    // The first picture of the text serves as its cover. Its address stands escaped in the HTML,
    // so "/a?x=1&amp;y=2" becomes "/a?x=1&y=2"; without a picture it is undefined.
    return { content, text, img: content.match(/<img[^>]+src="([^"]+)"/)?.[1]?.replaceAll('&amp;', '&') }
  }
  function fields(form: Exchange['form']) {
    const title = String(form.title ?? '').trim()
    if (!title) refuse(3, 'A post has a title')
    // Splitting an empty string gives one empty entry, which the filter drops, so no topics means
    // an empty list.
    const topicIds = String(form.topicIds ?? '')
      .split(',')
      .filter(Boolean)
    if (topicIds.length > 5) refuse(3, 'At most five topics')
    // The title alone can carry a post, so the body may be empty here. The picture is taken out of
    // the rest because a cover sent in the form goes before it.
    const { img, ...written } = body(form, true)
    return {
      title,
      topicIds,
      ...written,
      img: form.img || img,
      videoId: form.videoId || undefined,
      videoPath: form.videoPath || undefined,
      videoCoverPath: form.videoCoverPath || undefined,
    }
  }

  // The values in more are spread last, so they add to the row or replace its defaults.
  function publish(type: PostType, { member, form }: Exchange, more: Partial<StoredPost> = {}) {
    checkMuting()
    const written = fields(form)
    // Plain text is compared, so the same question in another layout still counts as asked twice.
    // Closed posts do not count, and the result matters only for type 1.
    const isTwice = posts
      .where({ type, memberId: member.id, title: written.title, text: written.text })
      .some(({ status }) => !status)
    if (type === 1 && isTwice) refuse(70120, 'The member asks this already')
    return posts.insert({
      type,
      memberId: member.id,
      ...written,
      createTime: now(),
      auditStatus: reviewed(),
      status: 0,
      browseNum: 0,
      ...more,
    })
  }

  /** On which day members asked last. */
  const lastAsked = new Map<string, string>()
  post(askBarAPI.submit, exchange => {
    const { member } = exchange
    const { id, auditStatus } = publish(1, exchange)
    const today = dayText(now())
    // Only a question that needs no review and is the member's first of the day earns points: the
    // first gives 5, a second on that day 0.
    const intergerAnswer = auditStatus && lastAsked.get(member.id) !== today ? questionPoints : 0
    // This must follow the comparison above, which would otherwise find today's date already there
    // and give no points.
    lastAsked.set(member.id, today)
    data.pointsBook.movePoints({
      to: member,
      amount: intergerAnswer,
      why: 'question',
      item: String(exchange.form.title ?? ''),
    })
    return { id, auditStatus, intergerAnswer }
  })
  post(askBarAPI.submitArticle, exchange => {
    const { id, auditStatus } = publish(2, exchange)
    return { id, auditStatus }
  })
  post(askBarAPI.shareAsk, exchange => {
    const { shareObjectId, shareType, shareTitle } = exchange.form
    const { id, auditStatus } = publish(3, exchange, {
      shareObjectId,
      shareType: Number(shareType),
      shareTitle,
    })
    return { id, auditStatus }
  })

  for (const path of [askBarAPI.editQuestion, askBarAPI.editArticle, askBarAPI.updateShareUrl])
    post(path, ({ member, form }) => {
      if (path !== askBarAPI.editArticle) checkMuting()
      const edited = posts.require(form.id)
      checkAuthor(member, edited)
      const { img, ...written } = fields(form)
      // A cover of the post's own stays; one that came from its text goes with it.
      const hadOwnCover = edited.img && !edited.content.includes(edited.img)
      // Here img is already the form's cover or else the new text's first picture. With an own
      // cover c.png and none in the form, c.png stays even if the new text shows b.png; if the old
      // cover came from the text, b.png takes over. Each edit also sets the review state afresh
      // and drops the old note.
      Object.assign(edited, written, {
        img: form.img || !hadOwnCover ? img : edited.img,
        auditStatus: reviewed(),
        auditNote: undefined,
        lastModifyTime: now(),
      })
      return { id: edited.id, auditStatus: edited.auditStatus }
    })

  function answer(
    { member, form }: Exchange,
    to: Pick<StoredAnswer, 'questionId' | 'discussId' | 'toMemberId'>,
  ) {
    checkMuting()
    // Status 1 is what closing a post sets; reopening it puts back 0 and lets answers in again.
    if (posts.require(to.questionId).status) refuse(errorCodes.closed, 'The question is closed')
    const { id, auditStatus } = answers.insert({
      ...to,
      ...body(form),
      memberId: member.id,
      createTime: now(),
      auditStatus: reviewed(),
      browseNum: 0,
    })
    return { id, auditStatus }
  }
  post(askBarAPI.submitDiscuss, exchange => {
    const { id: questionId, memberId: toMemberId } = posts.require(exchange.form.questionId)
    return answer(exchange, { questionId, toMemberId })
  })
  post(askBarAPI.submitReply, exchange => {
    // An answer to the question itself has no discussId, so its own id becomes the thread's. A
    // reply to answer A gets discussId A, and so does a reply to that reply; only toMemberId tells
    // whom it addresses. Threads therefore stay one level deep.
    const { id, discussId = id, questionId, memberId: toMemberId } = answers.require(exchange.form.discussId)
    const { contentText: content } = exchange.form
    // Replies send their text as contentText, but body reads content, so the form is copied with
    // the name changed.
    return answer({ ...exchange, form: { ...exchange.form, content } }, { questionId, discussId, toMemberId })
  })
  post(askBarAPI.editDiscuss, ({ member, form }) => {
    checkMuting()
    const edited = answers.require(form.id)
    checkAuthor(member, edited)
    Object.assign(edited, body(form), {
      auditStatus: reviewed(),
      auditNote: undefined,
      lastModifyTime: now(),
    })
    return { id: edited.id, auditStatus: edited.auditStatus }
  })

  post(askBarAPI.reportUrl, ({ member, form }) => {
    const { businessId } = form
    // The id may belong to a post or to an answer, so both tables are tried.
    if (!posts.find(businessId) && !answers.find(businessId)) refuse(errorCodes.gone, 'It is gone', 404)
    reports.insert({ memberId: member.id, report: form })
    return { result: 1 }
  })

  // Only answers carry questionId. The right to manage an answer comes from the post it belongs
  // to, because that post is what isManager is asked about.
  const postOf = (written: StoredPost | StoredAnswer) =>
    'questionId' in written ? posts.require(written.questionId) : written
  /** Topic managers may do it, and where `byAuthor` says so its author too. */
  function checkRights(member: Member, written: StoredPost | StoredAnswer, byAuthor = false) {
    const may = views.isManager(member, postOf(written)) || (byAuthor && written.memberId === member.id)
    if (!may) refuse(errorCodes.noRights, 'Only its author or a topic manager', 403)
  }
  // Registers one route that sets fixed fields on a found row. The type parameter ties those
  // fields to the kind of row that find returns.
  const change = <T extends StoredPost | StoredAnswer>(
    path: string,
    find: (id?: string) => T,
    changed: Partial<T>,
    byAuthor = false,
  ) =>
    put(path, ({ member, params }) => {
      const found = find(params.id)
      checkRights(member, found, byAuthor)
      Object.assign(found, changed)
      return { result: 1 }
    })
  const onePost = (id?: string) => posts.require(id)
  const oneAnswer = (id?: string) => answers.require(id)
  change(askBarAPI.askCloseSomeOneMessageUrl, onePost, { status: 1 }, true)
  change(askBarAPI.askActionSomeOneMessageUrl, onePost, { status: 0 }, true)
  // Without byAuthor, this and the changes below are for topic managers; being the author is not
  // enough.
  change(askBarAPI.addBoutiqueQuestionSelftUrl, onePost, { essenceStatus: 1 })
  change(askBarAPI.deleteBoutiqueQuestionSelftUrl, onePost, { essenceStatus: 0 })
  change(askBarAPI.addBoutiqueQuestionReplytUrl, oneAnswer, { essenceStatus: 1 })
  change(askBarAPI.deleteBoutiqueQuestionReplytUrl, oneAnswer, { essenceStatus: 0 })
  change(askBarAPI.topReplyUrl, oneAnswer, { topStatus: 1 })
  change(askBarAPI.untopReplyUrl, oneAnswer, { topStatus: 0 })

  // Follows and praises point at posts and answers by businessId, so they must go along or they
  // would point at nothing.
  function forget(id: string) {
    for (const table of [follows, praises])
      for (const mark of table.where({ businessId: id })) table.remove(mark.id)
  }
  function removeAnswer(id: string) {
    // Replies go before their answer. As replies carry the id of the top answer, none hang below a
    // reply and the recursion ends there.
    for (const reply of answers.where({ discussId: id })) removeAnswer(reply.id)
    forget(id)
    answers.remove(id)
  }
  remove(askBarAPI.deleteSomeOneMessageUrl, ({ member, params }) => {
    const found = answers.require(params.id)
    checkRights(member, found, true)
    removeAnswer(found.id)
    return { result: 1 }
  })
  remove(askBarAPI.deleteQuestionUrl, ({ member, params }) => {
    const found = posts.require(params.id)
    checkRights(member, found, true)
    // Replies carry the question's id as well, so a reply may come up here that has already gone
    // with its answer.
    for (const { id } of answers.where({ questionId: found.id })) removeAnswer(id)
    forget(found.id)
    posts.remove(found.id)
    return { result: 1 }
  })
}
