/*
 * Answers the requests by which courses and subjects are browsed, with their topics, categories
 * and companies. A list starts from the stored records and goes through `found`, which sets the
 * price for the member, then filters and sorts. Only after that is a page cut out and turned into
 * rows, so filters work on whole records and counts cover all that matched. The two preview lists
 * take the same path without a member: prices stay as stored and the organisation filter is
 * skipped.
 */
import type { Platform } from '../../types'
import { courseAPI } from '../../../src/api/courseStudy'
import { subjectAPI, type StudyRow, type SubjectRow } from '../../../src/api/subject'
import { systemAPI } from '../../../src/api/system'
import { pageOf, type Exchange } from '../../core/exchange'
import { topics, topicTypes } from '../../data/ask/topics'
import type { Member } from '../../data/members'
import { companyId } from '../../data/organizations'
import { categoryPath, courseCategories } from '../../data/study/categories'
import type { CourseRecord } from '../../data/study/courses'
import type { SubjectRecord } from '../../data/study/subjects'

type Listed = CourseRecord | SubjectRecord

/**
 * Spreading undefined or false adds nothing, so a row without a price, or with `tipStatus` 1, has
 * no `payType` or coins at all. `found` relies on this when it filters by `payType`.
 */
const rowOf = ({ price, ...item }: Listed): StudyRow => {
  const { id, name, coverPath, courseHour, credit, visits, avgScore } = item
  // With `tipStatus` 2 or 3 the row gets `payType` 3; any other status except 1 gets `payType` 1.
  const isForMembers = price?.tipStatus === 2 || price?.tipStatus === 3
  return {
    id,
    name,
    coverPath,
    courseHour,
    credit,
    visits,
    avgScore,
    ...(price &&
      price.tipStatus !== 1 && {
        payType: isForMembers ? 3 : 1,
        coin: price.coin,
        discountCoin: price.discountCoin,
      }),
  }
}
const subjectRow = (subject: SubjectRecord): SubjectRow => ({
  ...rowOf(subject),
  description: subject.description,
  subjectType: subject.subjectType,
  url: subject.url,
})

/** What members browse: courses and subjects with their filters. */
export function catalogue({ get, data }: Platform) {
  const { study, organizations } = data

  /** 1 of the member's own organisation, 2 of those above it, 3 of others. */
  function scopeOf({ organizationId }: Listed, member: Member) {
    // Must come before the path test: an organisation's own path does not start with itself plus
    // `>`, so equal ids would otherwise end up as 3.
    if (organizationId === member.organizationId) return 1
    const own = organizations.find(member.organizationId)?.path ?? ''
    const maker = organizations.find(organizationId)?.path ?? ''
    // The `>` keeps whole steps apart: a maker at `a>b` is above `a>b>c`, but not above `a>bc`. A
    // member whose organisation is not found has an empty path, which gives 3.
    return own.startsWith(`${maker}>`) ? 2 : 3
  }

  /** What members have bought, or were given, has no price any more. */
  const pricedFor = <T extends Listed>(item: T, member?: Member): T =>
    member && item.price ? { ...item, price: data.shop.priceFor(member, item.id, item.price) } : item

  const topicsOfType = (id?: string) => topics.filter(({ typeId }) => typeId === id)

  // Works on the new array that `map` makes, so sorting leaves the order of the given array alone.
  // Without a member, `companyType` has no effect.
  function found<T extends Listed>(items: T[], query: Record<string, string>, member?: Member): T[] {
    const { companyType = '0', topicId, topicTypeId, orderBy = '0', order = '2', payTypes } = query
    // A single topic wins over a topic type when the query has both.
    const chosen = topicId ? topics.filter(({ id }) => id === topicId) : topicsOfType(topicTypeId)
    // Undefined means that no topic was asked for and lets everything through. An empty list means
    // that nothing matched the question, and then no item passes.
    const wanted = topicId || topicTypeId ? chosen.map(({ name }) => name) : undefined
    // `orderBy` is an index into this list: 1 sorts by visits, 2 by score, and a number outside it
    // falls back to `shelveTime`.
    const by = (['shelveTime', 'visits', 'avgScore'] as const)[Number(orderBy)] ?? 'shelveTime'
    const direction = order === '1' ? 1 : -1
    // Pricing has to come first, because the `payTypes` filter looks at the price as this member
    // sees it. Items without a value to sort by count as 0.
    return items
      .map(item => pricedFor(item, member))
      .filter(item => query.publishClient !== '2' || item.publishClient !== 1)
      .filter(item => companyType === '0' || !member || scopeOf(item, member) === Number(companyType))
      .filter(item => !wanted || item.topics.some(topic => wanted.includes(topic)))
      .filter(item => payTypes !== '3' || rowOf(item).payType === 3)
      .sort((one, other) => direction * (Number(one[by] ?? 0) - Number(other[by] ?? 0)))
  }

  // A course belongs to the company that owns its category. If that owner is not among
  // `courseCompanies`, or the category is unknown, the course is found under `other`.
  const inCompany = ({ categoryId }: CourseRecord, company: string) => {
    const owner = courseCategories.find(({ id }) => id === categoryId)?.companyId
    const isNamed = courseCompanies.some(({ id }) => id === owner)
    return company === 'other' ? !isNamed : owner === company
  }

  // Company 1 means no restriction, just like a missing one. A category is looked for in the whole
  // path of the course's category, so choosing a higher one also finds courses filed deeper down.
  const courseList = (member: Member | undefined, { query }: Pick<Exchange, 'query'>) => {
    const { companyId: company, categoryId } = query
    const courses = found(study.courses.all(), query, member)
      .filter(course => !company || company === '1' || inCompany(course, company))
      .filter(course => !categoryId || categoryPath(course.categoryId).includes(categoryId))
    const { items, recordCount } = pageOf(courses, query)
    return { items: items.map(rowOf), recordCount }
  }
  const subjectList = (member: Member | undefined, { query }: Exchange) => {
    const { items, recordCount } = pageOf(found(study.subjects.all(), query, member), query)
    return { items: items.map(subjectRow), recordCount }
  }
  // Takes only `limit` from the query; order and client are fixed to most visits first and to
  // items whose `publishClient` is not 1. A missing, zero or unreadable limit gives 5.
  const hotSubjects = ({ visitor, query }: Exchange) =>
    found(study.subjects.all(), { orderBy: '1', publishClient: '2' }, visitor)
      .slice(0, Number(query.limit) || 5)
      .map(subjectRow)

  get(courseAPI.courseList, exchange => courseList(exchange.member, exchange))
  get(subjectAPI.subjectListUrl, exchange => subjectList(exchange.member, exchange))
  get(subjectAPI.subjectHotList, hotSubjects)
  // Looked at before publication, also by visitors.
  get(courseAPI.courseListPreview, ({ query: { companyId: company, ...query } }) =>
    company === companyId ? courseList(undefined, { query }) : { items: [], recordCount: 0 },
  )
  get(subjectAPI.subjectListUrlPreview, exchange => subjectList(undefined, exchange))
  get(subjectAPI.subjectHotListPreview, hotSubjects)

  // `inCompany` reads this list although it stands above it. That works because handlers run after
  // `catalogue` has set up everything; calling `courseList` during setup would fail. The ids come
  // back from the client as `companyId`.
  const courseCompanies = [
    { id: companyId, name: 'rootCourse' },
    { id: 'org-make', name: '智能制造中心', shortName: '智造中心' },
    { id: 'other', name: 'otherCourse' },
  ]
  get(courseAPI.categoryCompanies, () => ({ companies: courseCompanies, hierarchy: 4 }))
  // Top categories have the id of their company as parent, which is why a company id is compared
  // with `parentId`.
  get(courseAPI.categoryFirst, ({ query }) =>
    courseCategories.filter(({ parentId }) => parentId === query.companyId),
  )
  /** Everything below a category, flat. */
  get(courseAPI.categoryChildren, ({ query }) =>
    courseCategories.filter(({ id }) => id !== query.parentId && categoryPath(id).includes(query.parentId!)),
  )

  get(systemAPI.topicType, () => topicTypes)
  get(systemAPI.topicList, ({ query }) => topicsOfType(query.typeId).map(({ id, name }) => ({ id, name })))
}
