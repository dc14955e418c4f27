/*
 * Answers the GET routes in which experts look back on their work and on who follows or pays them.
 * Most lists take one path: rows are chosen from the tables of data.ask, narrowed by an optional
 * period, put newest first and cut to a page. Three content routes share one helper and differ in
 * how they choose rows; followers and subscribers share a person row and a name filter. How a post
 * or an answer looks to the reader is left to the views.
 */
import type { Platform } from '../../types'
import { askExpertAPI } from '../../../src/api/askBar'
import { pageOf, type Exchange } from '../../core/exchange'
import type { StoredAnswer, StoredPost } from '../../data/ask'
import { courseFiles } from '../../data/study/courseFiles'
import type { AskViews } from './views'

/** What an expert's own centre reads: own and waiting posts, followers, subscribers and earnings. */
export function expertCentre({ get, data, now }: Platform, views: AskViews) {
  const { posts, answers, experts, follows, subscriptions, rewards } = data.ask
  const { newest, isShown, memberOf } = views
  const givenBy = (memberId: string) => answers.where({ memberId })

  const hours: Record<string, number> = { 1: 24, 2: 24 * 7, 3: 24 * 30, 4: 24 * 365 }
  // Code 2 means 168 hours, so a row passes if it is younger than 168 * 3,600,000 ms. An unlisted
  // code gives Infinity, which moves the bound to -Infinity, and then even a row without
  // createTime, counted as 0, passes.
  const recent = ({ timeType }: Exchange['query'], { createTime }: { createTime?: number }) =>
    !timeType || (createTime ?? 0) > now() - (hours[timeType] ?? Infinity) * 3_600_000
  /** Posts and answers as they are, without the frame of a feed. */
  function centre(path: string, choose: (memberId: string) => (StoredPost | StoredAnswer)[]) {
    get(path, ({ member, query }) => {
      const found = choose(member.id).filter(written => recent(query, written))
      const { items, recordCount } = pageOf(newest(found), query)
      const shown = items.map(written => {
        // Only answers carry a questionId key, so its presence tells the two kinds apart.
        if (!('questionId' in written)) {
          const { type: _, questionTopics, ...post } = views.postFor(member, written)
          return { ...post, topics: questionTopics?.map(({ topic }) => topic), subjectType: 1 }
        }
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
  // There is no isShown filter here, so experts also find their own posts that did not pass the
  // audit.
  centre(askExpertAPI.expertMyContent, memberId => posts.where({ memberId }))
  centre(askExpertAPI.expertMyDiscuss, givenBy)
  centre(askExpertAPI.expertWaitDiscuss, memberId => {
    // A member without an expert row knows no topics, so no question matches and the list is
    // empty.
    const known = experts.where({ memberId })[0]?.topicIds ?? []
    // One row by this member under the question, even a reply to another answer, takes it off the
    // list.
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

  // Begun days count in full: 25 hours ago gives ceil(1.04) = 2. The lower bound of 1 covers a row
  // made just now.
  const daysSince = (time = now()) => Math.max(1, Math.ceil((now() - time) / 86_400_000))
  const person = (memberId: string, since?: number) => ({
    ...memberOf(memberId),
    discussNum: givenBy(memberId).length,
    articleCount: posts.where({ memberId, type: 1 }).length,
    ...(since && { attentionDays: daysSince(since) }),
  })
  const called =
    (name = '') =>
    (row: { fullName: string }) =>
      row.fullName.includes(name.trim())
  get(askExpertAPI.getFollowMe, ({ member, query }) => {
    const expertId = query.businessId || experts.where({ memberId: member.id })[0]?.id
    // A follow may lack createTime. The 0 sorts it last and keeps NaN out of the comparison;
    // person then leaves attentionDays out, since 0 is falsy.
    const found = newest(
      follows
        .where({ businessId: expertId })
        .map(({ createTime = 0, ...follow }) => ({ ...follow, createTime })),
    ).filter(follow => recent(query, follow))
    // Names are known only once the rows are built, and the name filter must run before paging, or
    // pages would come out short.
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
    attachId: courseFiles.expertRules.id,
    attachName: '内部专家管理办法.pdf',
    attachType: 1,
  }))
  /** What an expert earned: 1 by posts that were rewarded, 2 by subscriptions. */
  get(askExpertAPI.integralList, ({ member, query }) => {
    const own = experts.where({ memberId: query.memberId || member.id })[0]
    // Rewards are stored under the author's member id, but subscriptions under the id of the
    // expert row. Any expertBusinessType other than 1 reads subscriptions.
    const earned =
      Number(query.expertBusinessType) === 1
        ? rewards.where({ toMemberId: query.memberId || member.id })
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
