/*
 * Serves topics, follows and likes, the home page's topic and question lists, and the topics an
 * expert answers in. Most topic lists start from one search that filters by type and name and
 * ranks by followers, and then page and render the result. Follows of topics, experts and posts
 * share a single table, so what a member follows is found by matching its ids against each kind.
 * Following and liking behave alike and are registered by one loop over their two tables.
 */
import type { Platform } from '../../types'
import { askBarAPI, askExpertAPI } from '../../../src/api/askBar'
import { homeAPI } from '../../../src/api/home'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import { topicTypes, type StoredTopic } from '../../data/ask/topics'
import type { AskViews } from './views'

/** Topics, and what members follow and like. */
export function askTopics({ get, post, remove, data, now }: Platform, views: AskViews) {
  const { posts, topics, experts, follows, praises } = data.ask

  /** Topics of a type and name, the most followed first. */
  function found({ typeId, name, topicName = name }: Record<string, string>) {
    const followers = ({ id }: StoredTopic) => follows.where({ businessId: id }).length
    // If both names are given, topicName wins over name. A missing type or name does not narrow
    // the list, so found({}) ranks all topics. The sort works on the filter's new array and not on
    // the table.
    return topics
      .all()
      .filter(topic => (!typeId || topic.typeId === typeId) && topic.name.includes(topicName?.trim() ?? ''))
      .sort((one, other) => followers(other) - followers(one))
  }

  get(askBarAPI.topicSquareTypeUrl, ({ query }) => pageOf(topicTypes, query))
  for (const path of [askBarAPI.topicSquareListUrl, askBarAPI.topicSquareSearchUrl])
    get(path, ({ member, query }) => {
      const { items, recordCount } = pageOf(found(query), query)
      return { items: items.map(topic => views.topicFor(member, topic)), recordCount }
    })
  get(askBarAPI.topicSquareDetailUrl, ({ member, params }) =>
    views.topicFor(member, topics.require(params.id)),
  )
  get(askBarAPI.topicHotQuesUrl, ({ member, query }) => {
    // Ids arrive joined by commas and must match in full; a question needs just one of them.
    const wanted = String(query.topicIds).split(',')
    return posts
      .where({ type: 1 })
      .filter(question => views.isShown(question) && question.topicIds.some(id => wanted.includes(id)))
      .sort((one, other) => other.browseNum - one.browseNum)
      .slice(0, Number(query.pageSize) || 10)
      .map(question => views.postFor(member, question))
  })
  // The managers, who are listed by member id, are left out of the answer, as topicFor does too.
  get(askBarAPI.articleTotalTags, ({ query }) => found(query).map(({ managers: _, ...topic }) => topic))
  post(askBarAPI.articleTagAdd, ({ form }) => {
    const name = String(form.name ?? '').trim()
    // The limit is checked after trimming: 10 letters pass, 11 do not.
    if (!name || name.length > 10) refuse(3, 'A topic has 1 to 10 letters')
    // The trimmed name is the search key, so " Vue " and "Vue" look for the same topic.
    return topics.once({ name }, { name, managers: [], typeId: '' })
  })

  get(homeAPI.homeTopicList_URL, ({ query }) => pageOf(topics.all(), query))
  get(homeAPI.homeHotTopic_URL, ({ query }) =>
    found({})
      .slice(0, Number(query.size) || 10)
      .map(({ id, name }) => ({ id, name, watchedCount: follows.where({ businessId: id }).length })),
  )
  // Counts are worked out before the sort because the ranking needs them; only published direct
  // answers count.
  get(homeAPI.homeHotQuestion_URL, ({ query }) =>
    posts
      .where({ type: 1 })
      .filter(views.isShown)
      .map(({ id, title }) => ({ id, title, answerCount: views.answersOf(id).length }))
      .sort((one, other) => other.answerCount - one.answerCount)
      .slice(0, Number(query.size) || 10),
  )
  // Returns the follow records themselves, whose ids are needed to undo a follow. Without
  // hotTopics nothing matches.
  get(homeAPI.homeTopicTrueDatas, ({ member, query }) =>
    follows
      .where({ memberId: member.id })
      .filter(({ businessId }) => query.hotTopics?.split(',').includes(businessId)),
  )

  // A null id tells the caller that there is no follow yet.
  get(askBarAPI.topicSquareIsAttentionUrl, ({ member, query }) => ({
    id: follows.where({ memberId: member.id, businessId: query.businessId })[0]?.id ?? null,
  }))

  // Following and liking: one record per member and thing.
  const marks: { table: typeof follows; all: string; one: string }[] = [
    { table: follows, all: askBarAPI.follow, one: askBarAPI.ownFollow },
    { table: praises, all: askBarAPI.praise, one: askBarAPI.ownPraise },
  ]
  for (const { table, all, one } of marks) {
    post(all, ({ member, form }) => {
      const businessId = String(form.businessId ?? form.objectId)
      // The id may belong to any of four kinds, and the mark does not store which one. Looking it
      // up first keeps marks from being made for things that do not exist.
      const known =
        posts.find(businessId) ??
        data.ask.answers.find(businessId) ??
        topics.find(businessId) ??
        experts.find(businessId)
      if (!known) refuse(errorCodes.gone, `There is no ${businessId}`, 404)
      return table.once(
        { memberId: member.id, businessId },
        { memberId: '', businessId: '', createTime: now() },
      )
    })
    // Here params.id is the id of the mark, not of the thing that was marked. The owner is checked
    // before the row is removed.
    remove(one, ({ member, params }) => {
      if (table.require(params.id).memberId !== member.id) refuse(errorCodes.noRights)
      table.remove(params.id!)
      return { result: 1 }
    })
  }

  // Each kind keeps the order of its own table, not that of following. Followed posts that are no
  // longer published drop out, so contentCount can be lower than the number of follows.
  const followedOf = (memberId: string) => {
    const ids = new Set(follows.where({ memberId }).map(({ businessId }) => businessId))
    const isFollowed = ({ id }: { id: string }) => ids.has(id)
    return {
      topics: topics.all().filter(isFollowed),
      experts: experts.all().filter(isFollowed),
      posts: posts.all().filter(isFollowed).filter(views.isShown),
    }
  }
  get(askBarAPI.followCounts, ({ member }) => {
    const followed = followedOf(member.id)
    return {
      contentCount: followed.posts.length,
      topicCount: followed.topics.length,
      expertCount: followed.experts.length,
    }
  })
  get(askBarAPI.myTopics, ({ member, query }) => {
    const chosen = followedOf(member.id).topics.filter(
      ({ typeId }) => !query.typeId || typeId === query.typeId,
    )
    const { items, recordCount } = pageOf(chosen, query)
    return { items: items.map(topic => views.topicFor(member, topic)), recordCount }
  })
  // An expert has no type of its own, so one topic of the wanted type is enough to match.
  get(askBarAPI.myExperts, ({ member, query }) => {
    const chosen = followedOf(member.id).experts.filter(
      ({ topicIds }) => !query.typeId || topicIds.some(id => topics.find(id)?.typeId === query.typeId),
    )
    const { items, recordCount } = pageOf(chosen, query)
    return { items: items.map(expert => views.expertFor(member, expert)), recordCount }
  })
  const managedBy = (memberId: string) => topics.all().filter(({ managers }) => managers.includes(memberId))
  get(askBarAPI.managedTopics, ({ member }) => ({ result: managedBy(member.id).length }))

  // With random set, the order is drawn anew for each request, so a second page may repeat topics
  // from the first.
  get(askBarAPI.groomTopicNumberUrl, ({ member, query }) => {
    // Another handful each time, when it is asked for.
    const all = query.random ? found({}).sort(() => Math.random() - 0.5) : found({})
    const { items, recordCount } = pageOf(all, query)
    return { items: items.map(topic => views.topicFor(member, topic)), recordCount }
  })
  // The member's own expert row is left out, so nobody is recommended to themselves. A missing,
  // zero or unreadable limit becomes 9.
  get(askBarAPI.groomExpertNumberUrl, ({ member, query }) =>
    experts
      .where({ activeStatus: 1 })
      .filter(({ memberId }) => memberId !== member.id)
      .slice(0, Number(query.limit) || 9)
      .map(expert => views.expertFor(member, expert)),
  )
  post(askBarAPI.saveTopicAndExpertUrl, ({ member, form }) => {
    // With topics "a,b" and no experts the text is "a,b,", which splits into a, b and an empty
    // part; the filter drops the empty one.
    const ids = `${form.topics ?? ''},${form.experts ?? ''}`.split(',').filter(Boolean)
    for (const businessId of ids)
      follows.once({ memberId: member.id, businessId }, { memberId: '', businessId: '', createTime: now() })
    return { result: 1 }
  })

  // The topics in which an expert answers.
  const expertOf = (memberId: string) =>
    experts.where({ memberId })[0] ?? refuse(errorCodes.noRights, '', 403)
  get(askExpertAPI.getTopicList, ({ query }) => found(query))
  // Unlike the search above, this is refused with 403 for members who are no experts.
  get(askExpertAPI.expertTopicList, ({ member }) =>
    expertOf(member.id).topicIds.map(id => ({
      topicId: id,
      topic: views.topicFor(member, topics.require(id)),
    })),
  )
  get(askExpertAPI.manageTopic, ({ member }) =>
    managedBy(member.id).map(({ id, name }) => ({ topicId: id, topic: { id, name } })),
  )
  post(askExpertAPI.applyTopic, ({ member, form }) => {
    const chosen: { topicId: string }[] = JSON.parse(form.topics)
    if (chosen.length > 5) refuse(3, 'At most five topics')
    // The new list replaces the old one as a whole. Assignment comes last, so an exception while
    // the topics are looked up leaves the former list in place.
    expertOf(member.id).topicIds = chosen.map(({ topicId }) => topics.require(topicId).id)
    return { result: 1 }
  })
}
