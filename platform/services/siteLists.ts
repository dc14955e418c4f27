/*
 * Builds the lists of a sub-site: exams, classes, live sessions, surveys, courses with subjects,
 * and documents. Each list first checks whether the sub-site is closed to the visitor, then reads
 * its records, filters and sorts them, and cuts out a page last, so that the page is taken from
 * the matches alone. The kinds of activity differ only in how records become rows with a start, an
 * end and a number of participants; the rest is shared. Studies and documents have filters of
 * their own.
 */
import type { Platform } from '../types'
import type { Page } from '../../src/api/records'
import type { Path } from '../../src/api/service'
import { siteListAPI, type SiteActivity, type SiteStudy } from '../../src/api/siteLists'
import { errorCodes, pageOf, refuse, type Exchange } from '../core/exchange'
import { topics } from '../data/ask/topics'
import { spread } from '../data/items'
import type { Member } from '../data/members'
import { positionChannels } from '../data/layouts/positions'
import { companyId } from '../data/organizations'
import { participantsOf } from './participants'
import { categoryPath, courseCategories } from '../data/study/categories'

/**
 * Both times are required here because the state of an activity is worked out from them.
 */
interface Listed extends SiteActivity {
  startTime: number
  endTime: number
}

/** What sub-sites offer in their lists, really filtered, sorted and in pages. */
export function siteLists({ get, data, now }: Platform) {
  const countOf = participantsOf(data)
  /** A closed sub-site shows its lists to nobody whom it does not let in. */
  function list<T>(path: Path<Page<T>>, answer: (query: Exchange['query'], visitor?: Member) => Page<T>) {
    get(path, ({ query, visitor }) => {
      // The check stands in front of every list registered through this function. A homeConfigId
      // that matches no sub-site closes nothing.
      const { closedTo = [] } = data.layouts.sites.find(query.homeConfigId) ?? {}
      if (closedTo.includes(visitor?.id ?? '')) refuse(errorCodes.noRights, 'Closed', 403)
      return answer(query, visitor)
    })
  }

  // 1 is still to come, 2 is running, 3 is over. Both ends are inclusive: at exactly startTime or
  // endTime the state is 2.
  const stateOf = ({ startTime, endTime }: Listed) => (startTime > now() ? 1 : endTime < now() ? 3 : 2)
  /** Activities are filed and marked with topics by their id. */
  const isFiledIn = ({ id }: Listed, category: string) => {
    // Activities carry no category, so one is picked from the list by the id.
    const filed = courseCategories[spread(id, 0, courseCategories.length)]!
    // The company's own id stands for all categories. Otherwise any category on the path of the
    // picked one matches, not just the picked one itself.
    return category === companyId || categoryPath(filed.id).includes(category)
  }
  // The word in front of the id gives spread a different text from the one used for the category,
  // so the topic is not bound to follow the category.
  const topicOf = ({ id }: Listed) => topics[spread(`topic ${id}`, 0, topics.length)]!

  const activities = (path: Path<Page<SiteActivity>>, read: (query: Exchange['query']) => Listed[]) =>
    list(path, query => {
      const { sortField, sortRole, statisticsStatus, catalogId, topicId, topicTypeId } = query
      // An unknown or missing sortField gives undefined, and the rows then keep the order in which
      // they were read.
      const field = ({ 1: 'startTime', 2: 'endTime', 3: 'joinNumber' } as const)[sortField ?? '']
      const direction = sortRole === 'asc' ? 1 : -1
      // statisticsStatus can name several states: "1,2" keeps what is to come and what is running.
      // A filter whose parameter is missing lets every row pass.
      const found = read(query)
        .filter(row => !statisticsStatus || statisticsStatus.split(',').includes(String(stateOf(row))))
        .filter(row => !catalogId || isFiledIn(row, catalogId))
        .filter(row => !topicId || topicOf(row).id === topicId)
        .filter(row => !topicTypeId || topicOf(row).typeId === topicTypeId)
      // Sorting in place is fine, as the filters above have made a new array. Anything but "asc"
      // sorts downwards: for 3 and 8 the result is -1 * (3 - 8) = 5, which puts 8 first. A missing
      // number counts as 0.
      if (field) found.sort((one, other) => direction * (Number(one[field] ?? 0) - Number(other[field] ?? 0)))
      return pageOf(found, query)
    })

  // Exams store their times as offsets, so they are added to the moment in began to get real
  // times.
  activities(siteListAPI.exams, () =>
    data.exams.exams.all().map(({ id, name, coverPath, startsIn, endsIn }) => ({
      id,
      name,
      coverPath,
      startTime: data.exams.began + startsIn,
      endTime: data.exams.began + endsIn,
      joinNumber: countOf(id),
    })),
  )
  // The flag alternates 1, 2, 1, 2 by position in the whole table. It is set before filtering;
  // afterwards the positions would shift and the same class could change its type.
  activities(siteListAPI.classes, ({ type }) =>
    data.training.classes
      .all()
      .map((record, index) => ({
        id: record.id,
        name: record.className,
        coverPath: record.coverPath,
        startTime: record.startTime,
        endTime: record.endTime,
        joinNumber: countOf(record.id),
        classTypeFlag: (index % 2) + 1,
      }))
      .filter(({ classTypeFlag }) => !type || classTypeFlag === Number(type)),
  )
  // A session that has ended counts until its real end. Otherwise the end is planned from the
  // duration in minutes: 90 adds 5,400,000 ms.
  const lives = () =>
    data.lives.table.all().map(({ id, subject, coverPath, startTime, duration, endedAt }) => ({
      id,
      name: subject,
      coverPath,
      startTime,
      endTime: endedAt ?? startTime + duration * 60_000,
      joinNumber: countOf(id),
    }))
  activities(siteListAPI.lives, lives)
  activities(siteListAPI.genseeLives, lives)
  // Surveys that belong to a class are kept out of the public list.
  activities(siteListAPI.surveys, () =>
    data.surveys.table
      .all()
      .filter(({ isOfClass }) => !isOfClass)
      .map(({ id, name, coverPath, startsIn, endsIn }) => ({
        id,
        name,
        coverPath,
        startTime: data.surveys.began + startsIn,
        endTime: data.surveys.began + endsIn,
        joinNumber: countOf(id),
      })),
  )

  /** Card members pay nothing for what is theirs alone. */
  const labelOf = (tipStatus?: number) => (tipStatus === 2 || tipStatus === 3 ? 0 : 1)
  list(siteListAPI.studies, (query, visitor) => {
    const { type, categoryId, topicId, topicTypeId, order, orderBy = '0', payTypes } = query
    const { courses, subjects } = data.study
    // Type "2" leaves out the courses and "1" the subjects; any other value gives both. Prices are
    // worked out here, before filtering, because the payTypes filter needs the visitor's own
    // price.
    const rows = [
      ...(type === '2' ? [] : courses.all().map(item => ({ item, resourceType: 1 }))),
      ...(type === '1' ? [] : subjects.all().map(item => ({ item, resourceType: 2 }))),
    ].map(({ item, resourceType }) => ({
      item,
      resourceType,
      // What members have bought has no price any more.
      price: visitor && item.price ? data.shop.priceFor(visitor, item.id, item.price) : item.price,
    }))
    // orderBy is a position in this list, so "1" sorts by visits. A position outside it falls back
    // to shelveTime.
    const by = (['shelveTime', 'visits', 'avgScore'] as const)[Number(orderBy)] ?? 'shelveTime'
    const direction = order === '1' ? 1 : -1
    // Courses and subjects name their topics in words, so the ids are turned into names first. A
    // topicId takes precedence over a topicTypeId. If neither is given, the result is not used.
    const wanted = topics
      .filter(({ id, typeId }) => (topicId ? id === topicId : typeId === topicTypeId))
      .map(({ name }) => name)
    // Items with publishClient 1 are not listed. An item without a categoryId drops out as soon as
    // a category other than the whole company is asked for. payTypes "3" keeps only items with a
    // price whose label is 0, which means a tipStatus of 2 or 3.
    const found = rows
      .filter(({ item }) => item.publishClient !== 1)
      .filter(({ item }) => !(topicId || topicTypeId) || item.topics.some(topic => wanted.includes(topic)))
      .filter(
        ({ item }) =>
          !categoryId ||
          categoryId === companyId ||
          ('categoryId' in item && categoryPath(String(item.categoryId)).includes(categoryId)),
      )
      .filter(({ price }) => payTypes !== '3' || (price && labelOf(price.tipStatus) === 0))
      .sort((one, other) => direction * (Number(one.item[by] ?? 0) - Number(other.item[by] ?? 0)))
    const { items, recordCount } = pageOf(found, query)
    return {
      recordCount,
      items: items.map(({ item, resourceType, price }): SiteStudy => {
        const { id, name, coverPath, courseHour, credit, visits, avgScore } = item
        // A tipStatus of 1 is treated like no price at all: the label becomes null and both coin
        // fields stay undefined.
        const cost = price && price.tipStatus !== 1 ? price : undefined
        return {
          id,
          name,
          coverPath,
          resourceType,
          courseHour,
          credit,
          visits,
          avgScore,
          ...('subjectType' in item && { subjectType: item.subjectType }),
          label: cost ? labelOf(cost.tipStatus) : null,
          coin: cost?.coin,
          discountCoin: cost?.discountCoin,
        }
      }),
    }
  })

  list(siteListAPI.knowledge, query => {
    const { categoryId, topicId, topicTypeId } = query
    // Categories match by the beginning of the id, so asking for "12" also finds a document filed
    // under "1203". A topicId again goes before a topicTypeId.
    const found = data.knowledge.documents
      .all()
      .filter(document => !categoryId || document.categoryId.startsWith(categoryId))
      .filter(({ topicIds }) =>
        topicId
          ? topicIds.includes(topicId)
          : !topicTypeId ||
            topicIds.some(id => topics.find(topic => topic.id === id)?.typeId === topicTypeId),
      )
    const { items, recordCount } = pageOf(found, query)
    // Sharers are looked up for the current page only. A document whose sharer is not found stays
    // in the list, just without a name.
    const withSharer = items.map(document => ({
      ...document,
      uploadMember: { fullName: data.members.find(document.uploadMemberId)?.fullName },
    }))
    return { items: withSharer, recordCount }
  })

  // The first entry is the root and bears the company's id, the value that the category filters of
  // activities and studies take as everything.
  get(siteListAPI.categories, () => [
    { id: companyId, parentId: '', name: '全部分类' },
    ...courseCategories.filter(category => category.companyId === companyId),
  ])
  get(siteListAPI.positionChannels, () => positionChannels)
  get(siteListAPI.ownPosition, ({ member }) => {
    // The answer is a pair of parent and own position, with null in the first place if there is no
    // parent. A member without a known position gets an empty list.
    const own = positionChannels.find(({ id }) => id === member.positionId)
    return own ? [positionChannels.find(({ id }) => id === own.parentId) ?? null, own] : []
  })
}
