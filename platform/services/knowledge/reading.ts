/*
 * Registers the read side of the community: each handler picks rows from the stored tables,
 * filters and sorts them, and passes them to the views, which shape them for the asking member.
 * Long answers go through pageOf, most of them after the choice and the order are settled. The
 * tables are read again on each request, so a new follow, subscription or article shows at once.
 * Two handlers also write: one counts a read of an article, the other a visit to a circle. The
 * engine's position for each member lives in memory between requests, and its picks are bare ids
 * that the lookup by ids can turn into articles.
 */
import type { Platform } from '../../types'
import { communityAPI, type CommunitySwitches } from '../../../src/api/knowledgeOperation'
import { pageOf } from '../../core/exchange'
import type { StoredArticle } from '../../data/knowledge/articles'
import type { Member } from '../../data/members'
import type { CommunityViews } from './views'

/** Feeds, articles, sharers, columns and circles, as members find them. */
export function communityReading({ get, post, data }: Platform, views: CommunityViews) {
  const { articles, sharers, columns, circles, follows, refused, subscriptions } = data.knowledge

  // Both comparators put the larger number first: with times 200 and 100 the result is 100 - 200 =
  // -100, so the article of time 200 leads.
  const newest = (one: StoredArticle, other: StoredArticle) => other.createTime - one.createTime
  const hottest = (one: StoredArticle, other: StoredArticle) => other.readNum - one.readNum

  /** A list of articles, of which a page is answered: bare, or with its total. */
  const list = (
    path: string,
    find: (member: Member, query: Record<string, string>, params: Record<string, string>) => StoredArticle[],
    withTotal = false,
  ) =>
    get(path, ({ member, query, params }) => {
      // Paging comes before the views, because articleFor searches several tables for each
      // article; this way it runs for the shown page alone.
      const { items, recordCount } = pageOf(find(member, query, params), query)
      const shown = items.map(article => views.articleFor(member, article))
      return withTotal ? { items: shown, recordCount } : shown
    })

  // Sharers and circles are followed through the same table, so the set mixes the ids of both, and
  // callers test it against whichever kind they list.
  const followedBy = (member: Member) =>
    new Set(follows.where({ memberId: member.id }).map(({ businessId }) => businessId))

  // The query arrives as text, so the comparison is with '2'; a missing or different value gives
  // the newest first.
  list(communityAPI.recommended, (_, query) =>
    articles.all().sort(query.orderType === '2' ? hottest : newest),
  )
  list(communityAPI.hottest, () => articles.all().sort(hottest))
  list(communityAPI.followed, member => {
    const followed = followedBy(member)
    // An article qualifies through its sharer or through one of its circles. Filtering the article
    // table, rather than joining lists per follow, keeps an article that matches both ways from
    // appearing twice.
    return articles
      .all()
      .filter(({ shareId, circleIds }) => followed.has(shareId) || circleIds.some(id => followed.has(id)))
      .sort(newest)
  })
  // Articles outside a column drop out at the first test. The second wants a subscription that is
  // still open, so a column's articles leave this list when it ends.
  list(communityAPI.subscribed, member =>
    articles
      .all()
      .filter(({ columnId }) => columnId && views.hasSubscribed(member, columnId))
      .sort(newest),
  )
  list(communityAPI.ofSharer, (_, { id }) => articles.where({ shareId: id }).sort(newest))
  list(communityAPI.ofColumn, (_, { id }) => articles.where({ columnId: id }).sort(newest))
  list(communityAPI.ofTopic, (_, { id }) =>
    articles
      .all()
      .filter(({ topicIds }) => topicIds.includes(id!))
      .sort(newest),
  )
  // The circle's id comes from the path, not from the query as with sharers, columns and topics,
  // and the answer carries the total.
  list(
    communityAPI.ofCircle,
    (_, __, { id }) =>
      articles
        .all()
        .filter(({ circleIds }) => circleIds.includes(id!))
        .sort(newest),
    true,
  )
  // An id takes precedence over a name. With neither, the name is empty, which every text
  // includes, so all articles are found. The match is case-sensitive, and the table's order is
  // kept.
  list(
    communityAPI.found,
    (_, { name = '', id }) =>
      articles
        .all()
        .filter(({ title, introduction, topicIds }) =>
          id ? topicIds.includes(id) : `${title} ${introduction}`.includes(name),
        ),
    true,
  )

  /** The engine goes on from page to page, and leaves out what the member does not want. */
  const picks = new Map<string, number>()
  get(communityAPI.engineSwitch, () => ({ result: Number(data.rules.KNOWLEDGE_RECOMMEND_ENGINE) === 1 }))
  get(communityAPI.enginePicks, ({ member }) => {
    // Refused articles are taken out before the slice, so a page is filled up with the next wanted
    // ones.
    const wanted = articles
      .all()
      .filter(({ id }) => !refused.where({ memberId: member.id, businessId: id }).length)
      .sort((one, other) => other.praise - one.praise)
    // With 25 wanted articles the starts are 0, 10 and 20, and then 0 again, because 20 + 10 is
    // not below 25. With exactly 20 they are 0 and 10, so no empty page comes between the rounds.
    const start = picks.get(member.id) ?? 0
    picks.set(member.id, start + 10 < wanted.length ? start + 10 : 0)
    return { data: wanted.slice(start, start + 10).map(({ id }) => ({ itemid: id })) }
  })
  get(communityAPI.byIds, ({ member, query }) =>
    (query.ids ?? '').split(',').flatMap(id => {
      // Ids without an article are left out and the order asked for is kept, so the answer may be
      // shorter than the list of ids.
      const article = articles.find(id)
      return article ? [views.articleFor(member, article)] : []
    }),
  )

  get(communityAPI.detail, ({ member, params }) => {
    const article = articles.require(params.id)
    // The default of 1 covers a setting that is absent; Number lets 0 and '0' both turn the
    // circles off, and the list is then empty.
    const { knowledgeCircleShowSwitch = 1 } = data.rules.KNOWLEDGE_OPERATION_CONFIG as CommunitySwitches
    const shown = Number(knowledgeCircleShowSwitch)
      ? article.circleIds.flatMap(id => circles.find(id) ?? [])
      : []
    return {
      ...views.articleFor(member, article),
      circles: shown.map(circle => views.circleFor(member, circle)),
    }
  })
  post(communityAPI.browsed, ({ form }) => {
    articles.require(form.businessId).readNum++
    return {}
  })

  // The order rests on the stored attentionNum; sharerFor adds the counted follows to the figure
  // later.
  const allSharers = () => sharers.all().sort((one, other) => other.attentionNum - one.attentionNum)
  const others = (member: Member) => allSharers().filter(({ memberId }) => memberId !== member.id)
  for (const path of [communityAPI.sharers, communityAPI.sharerList])
    get(path, ({ member }) => others(member).map(sharer => views.sharerFor(member, sharer)))
  get(communityAPI.foundSharers, ({ member, query }) => {
    // The name belongs to the member behind the sharer, so the view has to be built before the
    // filter can look at it.
    const found = allSharers()
      .map(sharer => views.sharerFor(member, sharer))
      .filter(({ name }) => name.includes(query.name ?? ''))
    return pageOf(found, query)
  })
  get(communityAPI.sharer, ({ member, params }) => {
    const sharer = sharers.require(params.id)
    const shown = views.sharerFor(member, sharer)
    // These are views, not stored rows, so the praise summed below already includes what members
    // gave.
    const written = articles.where({ shareId: sharer.id }).map(article => views.articleFor(member, article))
    // The default turns a missing number into 0: 3, undefined and 4 make 7. Without it one gap
    // would make the sum NaN.
    const sum = (numbers: (number | undefined)[]) =>
      numbers.reduce<number>((total, one = 0) => total + one, 0)
    // Favourites are counted by row, so two members who keep the same article add 2. Subscriptions
    // are summed over the sharer's columns, each with its stored number plus those open now.
    return {
      ...shown,
      lstRelationTopic: views.topicsOf(sharer.topicIds),
      businessTrend: {
        follows: shown.attentionNum,
        popularity: sum(written.map(({ readNum }) => readNum)),
        collects: data.knowledge.favourites
          .all()
          .filter(({ businessId }) => written.some(({ id }) => id === businessId)).length,
        praises: sum(written.map(({ praise }) => praise)),
        subscriptions: sum(
          columns.where({ shareId: sharer.id }).map(column => views.columnFor(member, column).subscribeNum),
        ),
      },
      columns: columns.where({ shareId: sharer.id }).map(column => views.columnFor(member, column)),
    }
  })
  get(communityAPI.followedSharers, ({ member, query }) => {
    const followed = allSharers().filter(({ id }) => followedBy(member).has(id))
    return pageOf(
      followed.map(sharer => views.sharerFor(member, sharer)),
      query,
    )
  })
  get(communityAPI.followedCounts, ({ member }) => {
    // The table that knows an id decides its kind; followed ids found in neither table are not
    // counted.
    const ids = [...followedBy(member)]
    return {
      shareCount: ids.filter(id => sharers.find(id)).length,
      circleNum: ids.filter(id => circles.find(id)).length,
    }
  })
  get(communityAPI.identity, ({ member }) => ({
    hasIdentity: sharers.where({ memberId: member.id }).length > 0,
  }))
  get(communityAPI.ownIdentities, ({ member }) =>
    sharers.where({ memberId: member.id }).map(sharer => ({
      ...views.sharerFor(member, sharer),
      columns: columns
        .where({ shareId: sharer.id })
        .map(({ id, title, subscriptionPrice }) => ({ id, title, subscriptionPrice })),
    })),
  )

  get(communityAPI.hotColumns, ({ member }) =>
    columns
      .all()
      .sort((one, other) => other.read - one.read)
      .map(column => views.columnFor(member, column)),
  )
  /** `type` 0: those that are open to the member now; 1: those that have closed again. */
  get(communityAPI.ownColumns, ({ member, query }) => {
    const own = subscriptions.where({ memberId: member.id })
    const open = own.filter(views.isOpen).map(({ businessId }) => businessId)
    // A column that was subscribed again has an old row and an open one. Taking out the open ids
    // keeps it off the closed list: rows A closed, A open and B closed give A as open and B as
    // over.
    const over = own.map(({ businessId }) => businessId).filter(id => !open.includes(id))
    const ids = query.type === '1' ? over : open
    return [...new Set(ids)].map(id => views.columnFor(member, columns.require(id)))
  })
  get(communityAPI.column, ({ member, params }) => views.columnFor(member, columns.require(params.id)))

  const byPopularity = () => circles.all().sort((one, other) => other.popluarNum - one.popluarNum)
  get(communityAPI.hotCircles, ({ member }) => byPopularity().map(circle => views.circleFor(member, circle)))
  get(communityAPI.moreCircles, ({ member, query }) =>
    pageOf(
      byPopularity().map(circle => views.circleFor(member, circle)),
      query,
    ),
  )
  /** `type`: 1 the most popular, 5 recommended, 2 the newest, 6 those that the member follows. */
  get(communityAPI.circles, ({ member, query }) => {
    const { type, name = '', topicTypeId, topicId } = query
    // A topic, when given, decides alone; otherwise one topic of the wanted type is enough.
    const isOfTopic = (ids: readonly string[]) =>
      topicId ? ids.includes(topicId) : ids.some(id => data.ask.topics.find(id)?.typeId === topicTypeId)
    const found = byPopularity()
      .filter(circle => circle.name.includes(name.trim()))
      .filter(({ topicIds }) => (!topicId && !topicTypeId) || isOfTopic(topicIds))
      .filter(({ id }) => type !== '6' || followedBy(member).has(id))
    // Sorting in place is fine here because filter has made a new array. Sorting is stable, so
    // circles that tie stay in order of popularity; the types 1 and 6 keep that order throughout.
    if (type === '2') found.sort((one, other) => other.createTime - one.createTime)
    if (type === '5') found.sort((one, other) => other.read - one.read)
    return pageOf(
      found.map(circle => views.circleFor(member, circle)),
      query,
    )
  })
  get(communityAPI.circle, ({ member, params }) => {
    const circle = circles.require(params.id)
    // Counted before the view is built, so the answer includes this visit.
    circle.read++
    return views.circleFor(member, circle)
  })
  get(communityAPI.followedCircles, ({ member, query }) =>
    pageOf(
      byPopularity()
        .filter(({ id }) => followedBy(member).has(id))
        .map(circle => views.circleFor(member, circle)),
      query,
    ),
  )

  // Cards between the articles: another one for each page, until there are none left.
  get(communityAPI.randomSharer, ({ member, query }) => {
    // Pages start at 1 and the list at 0. A page past the end, or none at all, finds no sharer and
    // answers null.
    const sharer = others(member)[Number(query.page) - 1]
    return sharer ? views.sharerFor(member, sharer) : null
  })
  get(communityAPI.randomColumn, ({ member, query }) => {
    const column = columns.all()[Number(query.page) - 1]
    return column ? views.columnFor(member, column) : null
  })
  get(communityAPI.randomCircle, ({ member, query }) => {
    const circle = byPopularity()[Number(query.page) - 1]
    return circle ? views.circleFor(member, circle) : null
  })
}
