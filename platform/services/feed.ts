/*
 * Gathers courses, lives, exams, posts and other records into one list of candidates and serves it
 * by page, sorted by the member's interests or by visits, or narrowed to questions of experts they
 * follow. The list is built anew for each request; items the member dismissed are taken out before
 * any sorting, and the fields used for ranking are cut off last. The remaining handlers store the
 * columns and topics a member picks, and the topics feed back into the ranking.
 */
import type { Platform } from '../types'
import { columnTag, feedAPI, type FeedColumn, type FeedItem } from '../../src/api/recommend'
import { fromText, pageOf } from '../core/exchange'
import { topics } from '../data/ask/topics'
import { usualColumns } from '../data/feed'
import { spread } from '../data/items'
import type { Member } from '../data/members'
import { participantsOf } from './participants'

const hour = 3_600_000

/** An item that may be recommended, with the topics that it is about. */
interface Candidate extends FeedItem {
  /**
   * The id in the source table. Dismissals and taps are matched by it, since id can carry the feed
   * prefix.
   */
  itemid: string
  /** Who asked a question. */
  memberId?: string
  topicNames: string[]
  visitsNow: number
}

/** The recommendation feed: it follows the topics that a member chose, and what they tap. */
export function feed({ get, post, data, now }: Platform) {
  const countOf = participantsOf(data)
  const topicName = (id: string) => topics.find(topic => topic.id === id)?.name ?? ''

  function candidates(): Candidate[] {
    // Fills in what a record may lack, drawn from its id: a spread of 40 gives a publishTime ten
    // hours back, and a record without topics is given one. fields is spread last and wins over
    // these defaults, as with cateid 4 and 11, whose id replaces the prefixed one.
    const of = (cateid: number, id: string, fields: object, about: string[] = []): Candidate => ({
      id: `feed-${cateid}-${id}`,
      itemid: id,
      cateid: String(cateid),
      publishTime: now() - spread(`feed ${id}`, 1, 400) * (hour / 4),
      topicNames: about.length ? about : [topics[spread(`about ${id}`, 0, topics.length)]!.name],
      visitsNow: spread(`feed visits ${id}`, 20, 5000),
      ...fields,
    })
    const { study, lives, knowledge, exams, surveys, training, ask, shop } = data
    return [
      ...study.courses
        .all()
        .map(({ id, name, description, coverPath, visits, topics: about, publishClient }) =>
          of(1, id, { name, description, coverPath, visits, publishClient }, about),
        ),
      ...study.subjects
        .all()
        .map(({ id, name, description, coverPath, visits, topics: about, subjectType }) =>
          of(2, id, { name, description, coverPath, visits, subjectType }, about),
        ),
      ...lives.table
        .all()
        .filter(({ endedAt }) => !endedAt)
        .map(({ id, subject, description, coverPath, startTime }) =>
          of(3, id, { subject, genseeDesc: description, coverPath, startTime, viewNumber: countOf(id) }),
        ),
      ...knowledge.documents
        .all()
        .map(({ topicIds, ...document }) =>
          of(4, document.id, { ...document, id: document.id }, topicIds.map(topicName)),
        ),
      ...exams.exams.all().map(({ id, name, description, coverPath, endsIn }) =>
        of(6, id, {
          name,
          subText: description,
          coverPath,
          joinPersonTime: countOf(id),
          applicantEndTime: exams.began + endsIn,
        }),
      ),
      ...surveys.table
        .all()
        .filter(({ isOfClass }) => !isOfClass)
        .map(({ id, name, description, coverPath, endsIn }) =>
          of(7, id, {
            name,
            questionaryDetail: description,
            coverPath,
            viewNumber: countOf(id),
            endTime: surveys.began + endsIn,
          }),
        ),
      ...training.classes
        .all()
        .map(({ id, className, introduction, coverPath, endTime }) =>
          of(8, id, { className, trainContentText: introduction, coverPath, registerEndTime: endTime }),
        ),
      ...ask.posts
        .all()
        .filter(({ type, auditStatus }) => type === 1 && auditStatus === 1)
        .map(({ id, title, text, img, browseNum, topicIds, memberId }) =>
          of(
            9,
            id,
            { title, contentTxt: text, coverPath: img, browseNum, type: 1, memberId },
            topicIds.map(topicName),
          ),
        ),
      ...knowledge.articles
        .all()
        .map(({ id, title, introduction, coverPath, readNum }) =>
          of(11, id, { id, title, contentText: introduction, coverPath, readNum }),
        ),
      ...shop.goods
        .all()
        .slice(0, 8)
        .map(({ id, name, description }) =>
          of(101, id, { name, description, coverPath: `/mall/goods/${id}` }),
        ),
    ]
  }

  /** Chosen topics count most, then the kinds that the member tapped, then how new it is. */
  function interestOf(member: Member) {
    const wanted = new Set((data.feed.topics.get(member.id) ?? []).map(topicName))
    const taps = new Map<string, number>()
    // Taps are assigned to kinds through the candidates, so one on an item that has since left the
    // list doesn't count.
    const all = candidates()
    for (const { memberId, itemId } of data.points.all()) {
      const tapped = memberId === member.id && all.find(({ itemid }) => itemid === itemId)
      if (tapped) taps.set(tapped.cateid, (taps.get(tapped.cateid) ?? 0) + 1)
    }
    // Taps stop counting at five, worth 300, so they can't outweigh a chosen topic between items
    // of like age. An item on a chosen topic, with three taps for its kind and ten hours old,
    // makes 1000 + 180 - 10 = 1170.
    return ({ topicNames, cateid, publishTime = 0 }: Candidate) =>
      (topicNames.some(name => wanted.has(name)) ? 1000 : 0) +
      Math.min(5, taps.get(cateid) ?? 0) * 60 -
      (now() - publishTime) / hour
  }

  const shownTo = (member: Member) => {
    const dropped = new Set(data.feed.dropped.where({ memberId: member.id }).map(({ itemid }) => itemid))
    return candidates().filter(({ itemid }) => !dropped.has(itemid))
  }
  const asRows = (rows: Candidate[], query: Record<string, string>, sceneType = '') => {
    const { items, recordCount } = pageOf(rows, query)
    const requestId = `request-${now()}`
    // Done after paging, so just the rows that go out are copied.
    const withoutRank = items.map(({ topicNames: _, visitsNow: __, ...item }) => ({
      ...item,
      requestId,
      sceneType,
    }))
    return { items: withoutRank, recordCount }
  }

  get(feedAPI.feed, ({ member, query }) => {
    const { type, businessType, sceneType } = query
    const found = shownTo(member).filter(({ cateid }) => !businessType || cateid === businessType)
    // The cut to 50 comes before paging, so later pages can't reach past the fiftieth item.
    if (type === '3')
      return asRows(found.sort((one, other) => other.visitsNow - one.visitsNow).slice(0, 50), query)
    const interest = interestOf(member)
    // Each rank is worked out once, before sorting; interest reads the clock, and comparing fresh
    // values could make the order waver.
    const ranked = found
      .map(item => ({ item, rank: interest(item) }))
      .sort((one, other) => other.rank - one.rank)
    const rows = ranked.map(({ item }) => item)
    // What the company wants everybody to see stands first.
    const pinned = businessType ? [] : rows.filter(({ itemid }) => itemid === 'course-01')
    // includes compares by identity, so this has to use the rows themselves, before stick makes
    // copies of the pinned ones. A dismissed course isn't in rows and thus isn't pinned.
    const others = rows.filter(row => !pinned.includes(row))
    return asRows([...pinned.map(row => ({ ...row, stick: 1 })), ...others], query, sceneType)
  })
  get(feedAPI.following, ({ member, query }) => {
    const followed = data.ask.follows.where({ memberId: member.id }).map(({ businessId }) => businessId)
    // A follow that leads to no expert yields an empty list, which flatMap drops.
    const experts = followed.flatMap(id => data.ask.experts.find(id)?.memberId ?? [])
    const rows = shownTo(member).filter(
      ({ cateid, memberId }) => cateid === '9' && experts.includes(String(memberId)),
    )
    return asRows(rows, query)
  })
  post(feedAPI.dislike, ({ member, form }) =>
    data.feed.dropped.once(
      { memberId: member.id, itemid: String(form.itemid) },
      { memberId: member.id, itemid: '' },
    ),
  )

  // The usual columns stand in until the member has saved some.
  get(columnTag.column, ({ member }) => ({
    data: JSON.stringify(data.feed.columns.get(member.id) ?? usualColumns),
  }))
  post(columnTag.column, ({ member, form }) => {
    data.feed.columns.set(member.id, fromText<FeedColumn[]>(form.data, usualColumns))
    return {}
  })
  // Counts all posts under the topic, including those whose type or audit status keeps them out of
  // the feed.
  const withUse = ({ id, name, typeId }: (typeof topics)[number]) => ({
    id,
    name,
    typeId,
    usedCount: data.ask.posts.all().filter(({ topicIds }) => topicIds.includes(id)).length,
  })
  // Comes in the order of the topics list, not the order in which the member chose.
  get(columnTag.topic, ({ member }) =>
    topics.filter(({ id }) => data.feed.topics.get(member.id)?.includes(id)).map(withUse),
  )
  // Replaces the whole choice. Splitting an empty text gives one empty piece, which the filter
  // turns into no topics at all.
  post(columnTag.saveTopic, ({ member, form }) => {
    data.feed.topics.set(
      member.id,
      String(form.topicIds ?? '')
        .split(',')
        .filter(Boolean),
    )
    return {}
  })
  get(columnTag.topicChild, ({ query }) =>
    topics.filter(({ typeId }) => !query.typeId || typeId === query.typeId).map(withUse),
  )
}
