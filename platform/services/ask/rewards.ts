/*
 * Lets members reward a post with points and shows who gave and received what. One route moves the
 * points and stores a reward row with both member ids; the other routes only read such rows, by
 * post, by giver or by receiver. Sums and lists share the same two selections, so their totals
 * agree with the rows listed.
 */
import type { Platform } from '../../types'
import { askBarAPI, rewardSizes, type AskReward } from '../../../src/api/askBar'
import { systemAPI } from '../../../src/api/system'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import type { StoredReward } from '../../data/ask'
import type { AskViews } from './views'

/** Points that members give to the authors of posts. */
export function askRewards({ get, post, data, now }: Platform, { newest, memberOf }: AskViews) {
  const { posts, rewards } = data.ask

  get(systemAPI.getRewardList, ({ query }) =>
    newest(rewards.where({ businessId: query.businessId })).map(({ memberId }) => memberOf(memberId)),
  )
  get(systemAPI.isReward, ({ member, query }) =>
    Boolean(rewards.where({ businessId: query.businessId, memberId: member.id }).length),
  )
  post(systemAPI.getReward, ({ member, form }) => {
    const rewarded = posts.require(form.businessId)
    // A member rewards a post once: a second request gets the first reward back before any points
    // move, whatever amount it names.
    const known = rewards.where({ businessId: rewarded.id, memberId: member.id })[0]
    if (known) return known
    if (rewarded.memberId === member.id) refuse(errorCodes.noRights, 'It is the own post')
    const integral = Number(form.integral)
    // The amount must equal one of the listed sizes, which also stops NaN from a missing or
    // unreadable number before it reaches the points book.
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

  // A reward may point to a post that find no longer yields; the type then falls back to 1, and
  // the row stays in the list.
  const rewardFor = ({
    businessId,
    createTime,
    integral,
    memberId,
    toMemberId,
  }: StoredReward): AskReward => ({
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
  // Without "as const" each pair would be widened to an array of mixed elements, and path and
  // choose would lose their separate types.
  for (const [path, choose] of [
    [askBarAPI.receivedRewards, received],
    [askBarAPI.givenRewards, given],
  ] as const)
    get(path, ({ member, query }) => {
      const { items, recordCount } = pageOf(newest(choose(member.id)), query)
      return { items: items.map(rewardFor), recordCount }
    })
}
