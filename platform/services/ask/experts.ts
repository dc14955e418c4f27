/*
 * Serves lists of experts, one expert's page and writings, and the paid subscription to an expert.
 * The list routes hand a chooser to one helper, which pages the rows and renders them through the
 * views; the writings of an expert go through a second helper of the same kind. Only two routes
 * here change data: the one that saves an expert's introduction and the one that moves points and
 * then records a subscription.
 */
import type { Platform } from '../../types'
import {
  askBarAPI,
  askExpertAPI,
  type AskDiscuss,
  type AskExpert,
  type AskQuestion,
} from '../../../src/api/askBar'
import type { Page } from '../../../src/api/records'
import type { Path } from '../../../src/api/service'
import { errorCodes, pageOf, refuse, type Exchange } from '../../core/exchange'
import type { StoredAnswer, StoredPost } from '../../data/ask'
import { courseFiles } from '../../data/study/courseFiles'
import type { StoredExpert } from '../../data/ask/experts'
import type { AskViews } from './views'

/** Experts as members see them: what they wrote, and subscriptions to them. */
export function askExperts({ get, post, data, now }: Platform, views: AskViews) {
  const { posts, answers, topics, experts, follows, subscriptions } = data.ask
  const { newest } = views

  const activeOnes = () => experts.where({ activeStatus: 1 })
  const followers = ({ id }: StoredExpert) => follows.where({ businessId: id }).length
  function list(path: Path<AskExpert[] | Page<AskExpert>>, choose: (exchange: Exchange) => StoredExpert[]) {
    get(path, exchange => {
      const { member, query } = exchange
      // Paging comes before expertFor, which goes through posts, answers and follows for each
      // expert, so that work is done for one page only.
      const { items, recordCount } = pageOf(choose(exchange), query)
      return { items: items.map(expert => views.expertFor(member, expert)), recordCount }
    })
  }
  // The filter yields a new array, so sorting in place leaves the table's own order alone.
  list(askExpertAPI.list, ({ query }) =>
    experts
      .all()
      .filter(
        ({ topicIds }) =>
          !query.topicType || topicIds.some(id => topics.find(id)?.typeId === query.topicType),
      )
      .sort((one, other) => followers(other) - followers(one)),
  )
  list(askExpertAPI.strip, activeOnes)
  list(askExpertAPI.followedStrip, ({ member }) =>
    activeOnes().filter(({ id }) => follows.where({ memberId: member.id, businessId: id }).length),
  )
  // The order is that of the subscriptions, so they are sorted before each one is exchanged for
  // its expert.
  list(askBarAPI.mySubscriptions, ({ member }) =>
    newest(subscriptions.where({ memberId: member.id })).map(({ businessId }) => experts.require(businessId)),
  )
  get(askExpertAPI.details, ({ member, params }) => views.expertFor(member, experts.require(params.id)))
  get(askExpertAPI.own, ({ member }) => {
    const own = experts.where({ memberId: member.id })[0]
    // Someone who is no expert gets undefined here, whereas saving below refuses with 403.
    return own && views.expertFor(member, own)
  })
  post(askExpertAPI.own, ({ member, form }) => {
    const own = experts.where({ memberId: member.id })[0] ?? refuse(errorCodes.noRights, 'No expert', 403)
    const { introduce, introduceContent } = form
    // Just these two fields are taken from the form; anything else sent along is ignored.
    return { id: Object.assign(own, { introduce, introduceContent }).id }
  })
  post(askExpertAPI.visit, () => ({}))

  const entries = (
    path: Path<Page<AskQuestion | AskDiscuss>>,
    choose: (memberId: string) => (StoredPost | StoredAnswer)[],
  ) =>
    get(path, ({ member, query }) => {
      // The test is isShown and not isVisible, so even the author finds only published writings
      // here.
      const found = choose(query.expertMemberId!).filter(views.isShown)
      const { items, recordCount } = pageOf(newest(found), query)
      return { items: items.map(written => views.rowFor(member, written)), recordCount }
    })
  const givenBy = (memberId: string) => answers.where({ memberId })
  // A discussId marks a reply to an answer; only direct answers are listed.
  entries(askExpertAPI.discuss, memberId => givenBy(memberId).filter(({ discussId }) => !discussId))
  entries(askExpertAPI.articles, memberId => posts.where({ memberId, type: 2 }))
  // This counts all the member's rows, replies and unpublished ones included.
  get(askExpertAPI.contentNumber, ({ member }) => ({
    myContentCount: posts.where({ memberId: member.id }).length + givenBy(member.id).length,
  }))

  get(askExpertAPI.notes, () => ({
    content:
      '<p>订阅专家后，可以阅读其付费回答，并在提问时优先得到答复。</p><p>订阅一次有效，积分不退还。</p>',
    attachId: courseFiles.expert.id,
    attachName: '专家订阅说明.pdf',
  }))
  post(askExpertAPI.subscribe, ({ member, form }) => {
    const expert = experts.require(form.expertId)
    // An existing subscription is returned before any points move, so a repeated request does not
    // pay twice.
    const known = subscriptions.where({ memberId: member.id, businessId: expert.id })[0]
    if (known) return known
    if (expert.memberId === member.id) refuse(errorCodes.noRights, 'It is the own work')
    // A member with no entry in provenUntil counts as 0, which is long past, and is refused like
    // one whose time ran out.
    if ((data.provenUntil.get(member.id) ?? 0) < now()) refuse(errorCodes.noRights, 'Who pays?', 403)
    const integral = expert.subscriptionIntegral
    const to = data.members.require(expert.memberId)
    // Points move first, so an exception there leaves no subscription behind. The row keeps the
    // price paid, and a later change of subscriptionIntegral does not alter past earnings.
    data.pointsBook.movePoints({ from: member, to, amount: integral, why: 'subscription', item: to.fullName })
    return subscriptions.insert({ memberId: member.id, businessId: expert.id, integral, createTime: now() })
  })
}
