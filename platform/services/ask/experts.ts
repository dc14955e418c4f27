import type { Platform } from '../..'
import {
  askBarAPI,
  askExpertAPI,
  rewardSizes,
  type AskDiscuss,
  type AskExpert,
  type AskQuestion,
  type AskReward,
} from '../../../src/api/askBar'
import type { Page } from '../../../src/api/records'
import type { Path } from '../../../src/api/service'
import { systemAPI } from '../../../src/api/system'
import { errorCodes, pageOf, refuse, type Exchange } from '../../core/exchange'
import type { StoredAnswer, StoredPost, StoredReward } from '../../data/ask'
import type { StoredExpert } from '../../data/ask/experts'
import { courseFiles } from '../../data/study/courseFiles'
import type { AskViews } from './views'

/** Experts with their followers and subscribers, and points that members give to authors. */
export function askExperts({ get, post, data, now }: Platform, views: AskViews) {
  const { posts, answers, topics, experts, follows, subscriptions, rewards } = data.ask
  const { newest, isShown, memberOf } = views

  const activeOnes = () => experts.where({ activeStatus: 1 })
  const followers = ({ id }: StoredExpert) => follows.where({ businessId: id }).length
  function list(path: Path<AskExpert[] | Page<AskExpert>>, choose: (exchange: Exchange) => StoredExpert[]) {
    get(path, exchange => {
      const { member, query } = exchange
      const { items, recordCount } = pageOf(choose(exchange), query)
      return { items: items.map(expert => views.expertFor(member, expert)), recordCount }
    })
  }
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
  list(askBarAPI.mySubscriptions, ({ member }) =>
    newest(subscriptions.where({ memberId: member.id })).map(({ businessId }) => experts.require(businessId)),
  )
  get(askExpertAPI.details, ({ member, params }) => views.expertFor(member, experts.require(params.id)))
  get(askExpertAPI.own, ({ member }) => {
    const own = experts.where({ memberId: member.id })[0]
    return own && views.expertFor(member, own)
  })
  post(askExpertAPI.own, ({ member, form }) => {
    const own = experts.where({ memberId: member.id })[0] ?? refuse(errorCodes.noRights, 'No expert', 403)
    const { introduce, introduceContent } = form
    return { id: Object.assign(own, { introduce, introduceContent }).id }
  })
  post(askExpertAPI.visit, () => ({}))

  const entries = (
    path: Path<Page<AskQuestion | AskDiscuss>>,
    choose: (memberId: string) => (StoredPost | StoredAnswer)[],
  ) =>
    get(path, ({ member, query }) => {
      const found = choose(query.expertMemberId || member.id).filter(written =>
        views.isVisible(member, written),
      )
      const { items, recordCount } = pageOf(newest(found), query)
      return { items: items.map(written => views.rowFor(member, written)), recordCount }
    })
  const givenBy = (memberId: string) => answers.where({ memberId })
  entries(askExpertAPI.discuss, memberId => givenBy(memberId).filter(({ discussId }) => !discussId))
  entries(askExpertAPI.articles, memberId => posts.where({ memberId, type: 2 }))
  entries(askExpertAPI.questions, memberId => posts.where({ memberId, type: 1 }))
  get(askExpertAPI.contentNumber, ({ member }) => ({
    myContentCount: posts.where({ memberId: member.id }).length + givenBy(member.id).length,
  }))

  // What the expert's own centre reads: posts and answers as they are, without the frame of a feed.
  const hours: Record<string, number> = { 1: 24, 2: 24 * 7, 3: 24 * 30, 4: 24 * 365 }
  const recent = ({ timeType }: Exchange['query'], { createTime }: { createTime?: number }) =>
    !timeType || (createTime ?? 0) > now() - (hours[timeType] ?? Infinity) * 3_600_000
  function centre(path: string, choose: (memberId: string) => (StoredPost | StoredAnswer)[]) {
    get(path, ({ member, query }) => {
      const found = choose(member.id).filter(written => recent(query, written))
      const { items, recordCount } = pageOf(newest(found), query)
      const shown = items.map(written => {
        if (!('questionId' in written)) return { ...views.postFor(member, written), subjectType: 1 }
        const question = views.postFor(member, posts.require(written.questionId))
        return {
          ...views.answerFor(member, written),
          question,
          subjectType: 2,
          type: written.discussId ? 2 : 1,
        }
      })
      return { items: shown, recordCount }
    })
  }
  centre(askExpertAPI.expertMyContent, memberId => posts.where({ memberId }))
  centre(askExpertAPI.expertMyDiscuss, givenBy)
  centre(askExpertAPI.expertWaitDiscuss, memberId => {
    const known = experts.where({ memberId })[0]?.topicIds ?? []
    return posts
      .where({ type: 1, status: 0 })
      .filter(
        question =>
          isShown(question) &&
          question.memberId !== memberId &&
          question.topicIds.some(id => known.includes(id)) &&
          !answers.where({ questionId: question.id, memberId }).length,
      )
  })

  const daysSince = (time = now()) => Math.max(1, Math.ceil((now() - time) / 86_400_000))
  const person = (memberId: string, since?: number) => ({
    ...memberOf(memberId),
    discussNum: givenBy(memberId).length,
    articleCount: posts.where({ memberId }).length,
    ...(since && { attentionDays: daysSince(since) }),
  })
  const called =
    (name = '') =>
    (row: { fullName: string }) =>
      row.fullName.includes(name.trim())
  get(askExpertAPI.getFollowMe, ({ member, query }) => {
    const expertId = query.businessId || experts.where({ memberId: member.id })[0]?.id
    const found = newest(
      follows
        .where({ businessId: expertId })
        .map(({ createTime = 0, ...follow }) => ({ ...follow, createTime })),
    ).filter(follow => recent(query, follow))
    return pageOf(
      found.map(({ memberId, createTime }) => person(memberId, createTime)).filter(called(query.fullName)),
      query,
    )
  })
  get(askExpertAPI.subscriptionList, ({ member, query }) => {
    const own = experts.where({ memberId: member.id })[0]
    const found = newest(subscriptions.where({ businessId: own?.id }))
    const rows = found.map(({ memberId, createTime }) => ({
      ...person(memberId),
      subscriptionDays: daysSince(createTime),
    }))
    return pageOf(rows.filter(called(query.memberFullName)), query)
  })
  get(askExpertAPI.expertQualifications, () => ({
    name: '专家资质说明',
    content:
      '<p>柏岭科技的内部专家由各中心推荐，每年复核一次。</p><p>专家在擅长的话题里回答问题、发布文章，并按质量获得积分。</p>',
    attachId: courseFiles.pdf.id,
    attachName: '内部专家管理办法.pdf',
    attachType: 1,
  }))

  get(askExpertAPI.notes, () => ({
    content:
      '<p>订阅专家后，可以阅读其付费回答，并在提问时优先得到答复。</p><p>订阅一次有效，积分不退还。</p>',
    attachId: courseFiles.pdf.id,
    attachName: '专家订阅说明.pdf',
  }))
  post(askExpertAPI.subscribe, ({ member, form }) => {
    const expert = experts.require(form.expertId)
    const known = subscriptions.where({ memberId: member.id, businessId: expert.id })[0]
    if (known) return known
    if (expert.memberId === member.id) refuse(errorCodes.noRights, 'It is the own work')
    if ((data.provenUntil.get(member.id) ?? 0) < now()) refuse(errorCodes.noRights, 'Who pays?', 403)
    const integral = expert.subscriptionIntegral
    const to = data.members.require(expert.memberId)
    data.pointsBook.movePoints({ from: member, to, amount: integral, why: 'subscription', item: to.fullName })
    return subscriptions.insert({ memberId: member.id, businessId: expert.id, integral, createTime: now() })
  })

  // Rewards.
  get(systemAPI.getRewardList, ({ query }) =>
    newest(rewards.where({ businessId: query.businessId })).map(({ memberId }) => memberOf(memberId)),
  )
  get(systemAPI.isReward, ({ member, query }) =>
    Boolean(rewards.where({ businessId: query.businessId, memberId: member.id }).length),
  )
  post(systemAPI.getReward, ({ member, form }) => {
    const rewarded = posts.require(form.businessId)
    const known = rewards.where({ businessId: rewarded.id, memberId: member.id })[0]
    if (known) return known
    if (rewarded.memberId === member.id) refuse(errorCodes.noRights, 'It is the own post')
    const integral = Number(form.integral)
    if (!rewardSizes.some(size => size === integral)) refuse(3, 'No such reward')
    data.pointsBook.movePoints({
      from: member,
      to: data.members.require(rewarded.memberId),
      amount: integral,
      why: 'reward',
      item: 'title' in rewarded ? rewarded.title : '',
    })
    return rewards.insert({
      memberId: member.id,
      toMemberId: rewarded.memberId,
      businessId: rewarded.id,
      integral,
      createTime: now(),
    })
  })

  const rewardFor = ({
    id,
    businessId,
    createTime,
    integral,
    memberId,
    toMemberId,
  }: StoredReward): AskReward => ({
    id,
    businessId,
    businessType: posts.find(businessId)?.type ?? 1,
    title: posts.find(businessId)?.title ?? '',
    createTime,
    integral,
    member: memberOf(memberId),
    rewardMember: memberOf(toMemberId),
  })
  const sum = (found: StoredReward[]) => found.reduce((total, { integral }) => total + integral, 0)
  const received = (id: string) => rewards.where({ toMemberId: id })
  const given = (id: string) => rewards.where({ memberId: id })
  get(askBarAPI.rewardSums, ({ member: { id } }) => ({ received: sum(received(id)), given: sum(given(id)) }))
  for (const [path, choose] of [
    [askBarAPI.receivedRewards, received],
    [askBarAPI.givenRewards, given],
  ] as const)
    get(path, ({ member, query }) => {
      const { items, recordCount } = pageOf(newest(choose(member.id)), query)
      return { items: items.map(rewardFor), recordCount }
    })

  /** What an expert earned: 1 by posts that were rewarded, 2 by subscriptions. */
  get(askExpertAPI.integralList, ({ member, query }) => {
    const own = experts.where({ memberId: query.memberId || member.id })[0]
    const earned =
      Number(query.expertBusinessType) === 1
        ? received(query.memberId || member.id)
        : subscriptions.where({ businessId: own?.id })
    const rows = newest(earned.filter(entry => recent({ timeType: query.range ?? '' }, entry))).map(
      ({ id, memberId, createTime, integral }) => ({
        id,
        memberFullName: memberOf(memberId).fullName,
        createTime,
        score: integral,
      }),
    )
    return pageOf(
      rows.filter(({ memberFullName }) => called(query.fullName)({ fullName: memberFullName })),
      query,
    )
  })
}
