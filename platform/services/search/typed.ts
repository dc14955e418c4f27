/*
 * Answers the typed search for each kind of item, and the lists of hot topics beside it. For every
 * kind, `search` registers a request and gets a function that builds the entries anew each time,
 * so counts and states are current. It then keeps the entries that fit the topic or the word and
 * cuts out the page asked for. An entry's words and topics serve the matching alone; what the
 * client gets is its `item`.
 */
import type { Platform } from '../../types'
import { searchAPI, type FoundItem } from '../../../src/api/search'
import { pageOf, type Exchange } from '../../core/exchange'
import { classes } from '../../data/classes'
import { exams } from '../../data/exams'
import { spread, type DemoItem } from '../../data/items'
import { replaysOf, statusOf } from '../../data/lives'
import { courseItems } from '../../data/study/courseItems'
import { subjects } from '../../data/study/subjects'
import { surveys } from '../../data/surveys'
import { mayRead } from '../knowledge/documents'
import { participantsOf } from '../participants'

/** A found item, the words under which it is found, and its topics where it has some. */
interface Entry {
  item: FoundItem
  words: string
  topicIds?: string[]
}

export function typedSearch({ get, data, now }: Platform) {
  const { ask, members } = data
  const countOf = participantsOf(data)
  const topics = ask.topics.all()
  /** Items of the other areas belong to two topics each. */
  const topicsOf = (id: string) =>
    ['first', 'second'].map(place => topics[spread(`${id} ${place}`, 0, topics.length)]!.id)

  /** `text`: the field in which this kind's service takes the typed word. */
  const search = (path: string, entries: (exchange: Exchange) => Entry[], text = 'name') =>
    get(path, exchange => {
      const { query } = exchange
      // An empty word is contained in any text, so a search without a word or topic finds every
      // entry.
      const word = (query[text] ?? '').trim().toLowerCase()
      // A topic in the query takes precedence, and the typed word is then ignored. Entries without
      // topics of their own get the derived ones through the default value.
      const fits = ({ item, words, topicIds = topicsOf(item.id) }: Entry) =>
        query.topicId ? topicIds.includes(query.topicId) : words.toLowerCase().includes(word)
      const found = entries(exchange).filter(fits)
      return pageOf(
        found.map(({ item }) => item),
        query,
      )
    })

  // The description is taken out of the item: it can be searched but is not sent. Fields that are
  // missing are dropped, so that no "undefined" becomes findable. A name "Safety" with the
  // description "Basics" gives "Safety Basics".
  const entry = ({ description = '', ...item }: FoundItem & { description?: string }, more = ''): Entry => ({
    item,
    words: [item.name, item.subject, item.className, description, more].filter(Boolean).join(' '),
  })
  // The stored `visits` give way to the number from `countOf`, under the field name that this kind
  // uses. The inner function delays the counting until a request comes.
  const counted = (items: readonly DemoItem[], counter: string) => () =>
    items.map(({ visits: _, ...item }) => entry({ ...item, [counter]: countOf(item.id) }))

  search(searchAPI.homeCourseSearch_URL, counted(courseItems, 'visits'), 'searchContent')
  search(searchAPI.homeSubjectSearch_URL, counted(subjects, 'visits'), 'searchContent')
  search(searchAPI.homeExamSearch_URL, counted(exams, 'joinPersonTime'))
  search(searchAPI.homeActivitySearch_URL, counted(surveys, 'viewNumber'))
  search(
    searchAPI.homeGenseeSearch_URL,
    () =>
      data.lives.table.all().map(live => {
        const { id, subject, description, coverPath, startTime, duration } = live
        // The state depends on the present time, so it has to be worked out for each request.
        const status = statusOf(live, now())
        const courseNumber = replaysOf(live).length
        const times = { startTime, estimateDuration: duration, status, courseNumber }
        return entry({ id, subject, description, coverPath, viewNumber: countOf(id), ...times })
      }),
    'subject',
  )
  search(searchAPI.homeClass_URL, () =>
    classes.map(({ id, name, coverPath, description }) =>
      entry({ id, className: name, coverPath, description }),
    ),
  )
  search(searchAPI.homeKnowledgeExpert_URL, ({ member }) =>
    data.knowledge.documents
      .all()
      .filter(document => mayRead(data, member, document))
      .map(({ id, name, type, resourceId, browseCount, downloadMemberCount, description, ...worth }) => {
        // Only these two of the remaining fields are passed on; the rest of the document's record
        // stays out of the answer.
        const { integral, avgScore } = worth
        const counts = { browseCount, downloadMemberCount, integral, avgScore }
        return entry({ id, name, type, resourceId, description, ...counts })
      }),
  )
  search(searchAPI.homeQuestionSearch_URL, () =>
    ask.posts.where({ type: 1, auditStatus: 1 }).map(({ id, title, text, type, topicIds }) => {
      // Answers that carry a `discussId` are left out of the number.
      const discussNum = ask.answers.where({ questionId: id }).filter(({ discussId }) => !discussId).length
      // `entry` does not look at `title`, so the title has to come in with the additional words.
      // The question's own topics replace the derived ones.
      return { ...entry({ id, title, type, discussNum }, title + text), topicIds }
    }),
  )
  search(searchAPI.homeTopicExpert_URL, () =>
    ask.topics.all().map(({ id, name, description = '', attachmentIdPath }) => {
      const watchedCount = ask.follows.where({ businessId: id }).length
      // A topic belongs to itself alone, so a search by topic finds just that one here.
      return { ...entry({ id, name, attachmentIdPath, watchedCount }, description), topicIds: [id] }
    }),
  )
  search(searchAPI.homeExpert_URL, () =>
    ask.experts.where({ activeStatus: 1 }).map(({ id, memberId, introduce, topicIds }) => {
      const { fullName, portrait } = members.require(memberId)
      // The item's `id` is that of the expert record, while the `id` in here is the member's. The
      // name is nested too, which is why it is handed to `entry` separately.
      const member = { id: memberId, fullName, headPortraitPath: `/${portrait}` }
      return { ...entry({ id, member }, fullName + introduce), topicIds }
    }),
  )

  // The result follows the order of the topics table, not that of the ids asked for, and unknown
  // ids drop out.
  const named = (ids: readonly string[]) =>
    ask.topics.all().flatMap(({ id, name }) => (ids.includes(id) ? [{ id, name }] : []))
  // A topic's heat is a number that `spread` derives from its id, not a count of visits or
  // follows.
  const hottest = (count: number) =>
    ask.topics
      .all()
      .sort((one, other) => spread(other.id, 20, 96) - spread(one.id, 20, 96))
      .slice(0, count)
      .map(({ id, name }) => ({ id, name }))
  get(searchAPI.homeHotTopicDatas_URL, ({ query }) => hottest(Number(query.limit) || 10))
  get(searchAPI.homeHotTopicGetTrueDatas_URL, ({ query }) => named((query.ids ?? '').split(',')))
  // These answer with ids alone; the request above that takes `ids` can turn them into names.
  for (const path of [
    searchAPI.homeHotTopicCourseDatas_URL,
    searchAPI.homeHotTopicSubjectDatas_URL,
    searchAPI.homeHotTopicKnowledgeDatas_URL,
  ])
    get(path, () => hottest(6).map(({ id }) => ({ id })))
}
