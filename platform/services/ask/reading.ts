/*
 * Serves the feeds, plain lists and single posts and answers that a member reads. Two helpers
 * carry most routes: each takes a function that chooses rows, drops what the reader may not see,
 * sorts newest first, pages and then renders, one as feed entries and the other as rows. Choosers
 * therefore need not care about visibility or order. Routes for a single item check visibility
 * themselves and refuse with 404. Reading a question's details is the one step here that changes
 * stored data, as it raises the browse count.
 */
import type { Platform } from '../../types'
import {
  askBarAPI,
  type AskDiscuss,
  type AskQuestion,
  type FeedEntry,
  type TopicEntry,
} from '../../../src/api/askBar'
import type { Page } from '../../../src/api/records'
import type { Path } from '../../../src/api/service'
import { errorCodes, pageOf, refuse, type Exchange } from '../../core/exchange'
import type { StoredAnswer, StoredPost } from '../../data/ask'
import type { Member } from '../../data/members'
import type { AskViews } from './views'

/** Feeds, posts, answers and the member's own lists. */
export function askReading({ get, post, put, data }: Platform, views: AskViews) {
  const { posts, answers, follows, experts } = data.ask
  const { isVisible, isShown, newest } = views

  // The set mixes ids of topics, experts and posts, because all follows lie in one table; callers
  // test it with whichever id they hold.
  const followedBy = (member: Member) =>
    new Set(follows.where({ memberId: member.id }).map(f => f.businessId))
  // Having an expert row is enough; activeStatus is not looked at.
  const isExpert = ({ memberId }: StoredAnswer) => experts.where({ memberId }).length > 0

  /** A list of entries, by what it holds. */
  function feed(
    path: Path<Page<FeedEntry | TopicEntry>>,
    choose: (member: Member, query: Exchange['query']) => (StoredPost | StoredAnswer)[],
  ) {
    get(path, ({ member, query }) => {
      // Visibility is applied before paging, so the count covers only what this reader may see and
      // no page has gaps.
      const found = choose(member, query).filter(written => isVisible(member, written))
      const { items, recordCount } = pageOf(newest(found), query)
      // For relateToMeUrl the count is the length of this page: if 23 entries are found and a page
      // holds 10, it says 10 and not 23.
      return {
        items: items.map(written => views.entryFor(member, written)),
        // What concerns a member is found page by page.
        recordCount: path === askBarAPI.relateToMeUrl ? items.length : recordCount,
      }
    })
  }
  /** The same as plain rows. */
  function rows<T extends StoredPost | StoredAnswer>(
    path: Path<Page<AskQuestion | AskDiscuss>>,
    choose: (member: Member, query: Exchange['query']) => T[],
  ) {
    get(path, ({ member, query }) => {
      const found = choose(member, query).filter(written => isVisible(member, written))
      const { items, recordCount } = pageOf(newest(found), query)
      return { items: items.map(written => views.rowFor(member, written)), recordCount }
    })
  }
  const ofTopic = ({ topicId }: Exchange['query']) =>
    posts.all().filter(({ topicIds }) => topicIds.includes(topicId!))

  /** One answer stands for all that a question got. */
  const oneEach = (given: StoredAnswer[]) => [
    ...new Map(given.map(answer => [answer.questionId, answer])).values(),
  ]

  // What experts answer is news to everybody.
  feed(askBarAPI.allDynamicUrl, () => [
    ...posts.all(),
    ...oneEach(answers.all().filter(answer => !answer.discussId && isExpert(answer))),
  ])
  // Follows point at expert rows, while posts and answers name their author by member id, so
  // followed experts are first turned into member ids. A post that meets several of the conditions
  // still appears once, since they are joined in one filter. For answers, oneEach keeps the last
  // one in table order for each question, because a later key in a Map replaces the earlier value.
  feed(askBarAPI.relateToMeUrl, member => {
    const followed = followedBy(member)
    const followedMembers = new Set(
      experts.all().flatMap(({ id, memberId }) => (followed.has(id) ? [memberId] : [])),
    )
    const own = new Set(posts.where({ memberId: member.id }).map(({ id }) => id))
    return [
      ...posts
        .all()
        .filter(
          ({ id, memberId, topicIds }) =>
            own.has(id) ||
            followed.has(id) ||
            followedMembers.has(memberId) ||
            topicIds.some(t => followed.has(t)),
        ),
      ...oneEach(
        answers
          .all()
          .filter(
            answer =>
              !answer.discussId && (own.has(answer.questionId) || followedMembers.has(answer.memberId)),
          ),
      ),
    ]
  })
  feed(askBarAPI.activeAllQuestion, () => posts.where({ type: 1, status: 0 }))
  // Everything but type 1 counts as an article here, so this is wider than the lists that ask for
  // type 2.
  feed(askBarAPI.articlShareUrl, () => posts.all().filter(({ type }) => type !== 1))
  feed(askBarAPI.topicTrendUrl, (_, query) => ofTopic(query))
  feed(askBarAPI.topicArticleShareUrl, (_, query) => ofTopic(query).filter(({ type }) => type !== 1))
  // answersOf counts only published direct answers, so a question whose sole answer still awaits
  // its audit stays in this list.
  rows(askBarAPI.topicWaitReplyUrl, (_, query) =>
    ofTopic(query).filter(({ id, type, status }) => type === 1 && !status && !views.answersOf(id).length),
  )
  rows(askBarAPI.myList, member => posts.where({ memberId: member.id }))
  // Looks up several posts at once. The ids arrive as a JSON array in a string, and without them
  // nothing is found; ids of other members' posts are passed over, since the search starts from
  // the caller's own.
  put(askBarAPI.myList, ({ member, form }) => {
    const ids = JSON.parse(String(form.ids ?? '[]')) as string[]
    const items = posts.where({ memberId: member.id }).filter(({ id }) => ids.includes(id))
    return { items: items.map(post => views.postFor(member, post)), recordCount: items.length }
  })
  rows(askBarAPI.myQuestions, member => posts.where({ memberId: member.id }).filter(({ type }) => type !== 2))
  rows(askBarAPI.myArticles, member => posts.where({ memberId: member.id, type: 2 }))
  rows(askBarAPI.myAnswers, member => answers.where({ memberId: member.id }))
  // These are posts that the member follows, not those that the member wrote.
  rows(askBarAPI.myContents, member => {
    const followed = followedBy(member)
    return posts.all().filter(({ id }) => followed.has(id))
  })

  get(askBarAPI.questionDetailsUrl, ({ member, params }) => {
    const found = posts.require(params.id)
    if (!isVisible(member, found)) refuse(errorCodes.gone, 'Not to be read', 404)
    // Counting comes after the check, so a refused read is not counted, and before rendering, so
    // the reader's own visit is in the number returned.
    found.browseNum++
    return views.postFor(member, found)
  })
  // Unlike the route above, this one leaves browseNum as it is.
  post(askBarAPI.articleDetailUrl, ({ member, query }) => {
    const found = posts.require(query.businessId)
    return isVisible(member, found)
      ? views.postFor(member, found)
      : refuse(errorCodes.gone, 'Not to be read', 404)
  })

  get(askBarAPI.questionReplyUrl, ({ member, query }) => {
    const found = answers
      .where({ questionId: posts.require(query.questionId).id })
      .filter(answer => !answer.discussId && isVisible(member, answer))
    // The sort is stable, so answers with equal topStatus stay newest first. Times 9, 5 and 3,
    // with only the last one on top, come out as 3, 9, 5.
    const sorted = newest(found).sort((one, other) => (other.topStatus ?? 0) - (one.topStatus ?? 0))
    const { items, recordCount } = pageOf(sorted, query)
    return { items: items.map(answer => views.answerFor(member, answer)), recordCount }
  })
  get(askBarAPI.getReplyDatasUrl, ({ member, params }) => {
    const answer = answers.require(params.id)
    if (!isVisible(member, answer)) refuse(errorCodes.gone, 'Not to be read', 404)
    return views.answerFor(member, answer)
  })
  get(askBarAPI.discussDatasUrl, ({ member, query }) => {
    const found = answers.where({ discussId: query.discussId }).filter(reply => isVisible(member, reply))
    const { items, recordCount } = pageOf(newest(found), query)
    return { items: items.map(reply => views.answerFor(member, reply)), recordCount }
  })

  get(askBarAPI.relateQuestion, ({ query }) => {
    const title = String(query.title ?? '').trim()
    // Cuts the title into overlapping pairs of letters, which needs no word boundaries: "abcd"
    // gives ab, bc and cd. A question is alike if it holds at least a third of the pairs and never
    // fewer than 2, so a title of 10 letters has 9 pairs and needs 3. Titles of one or two letters
    // give at most one pair and find nothing.
    const pairs = Array.from({ length: Math.max(0, title.length - 1) }, (_, at) => title.slice(at, at + 2))
    const alike = (other: string) => pairs.filter(pair => other.includes(pair)).length
    return posts
      .where({ type: 1 })
      .filter(found => isShown(found) && alike(found.title) >= Math.max(2, pairs.length / 3))
      .sort((one, other) => alike(other.title) - alike(one.title))
      .slice(0, 5)
      .map(({ id, type, title }) => ({ id, type, title }))
  })
}
