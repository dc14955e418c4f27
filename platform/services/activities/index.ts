/*
 * Brings lives, classes, exams, surveys and outside offers into one row shape with a start and an
 * end. The lists by path share one handler, which computes the phase of each row from the current
 * time, filters by it and cuts a page. Classes have two further lists with prices and a status,
 * and the second builds on the first by calling classRows with a changed query.
 */
import type { Platform } from '../../types'
import { activityAPI, type ActivityRow, type ClassRow } from '../../../src/api/activity'
import { pageOf, type Exchange } from '../../core/exchange'
import { activityBanners, outsideActivities } from '../../data/activities'
import { statusOf } from '../../data/training/records'

/** What the activity centre gathers from exams, surveys, lives, classes and other platforms. */
export function activities({ get, data, now }: Platform) {
  const { centre } = activityAPI
  // Built once at registration and shared by the list and the lookup by ids.
  const outside = outsideActivities(data.surveys.began)

  /** 1 still to come, 2 under way, 3 over. */
  const phaseOf = ({ startTime, endTime }: { startTime: number; endTime: number }) =>
    now() < startTime ? 1 : now() < endTime ? 2 : 3
  const lists: Record<string, () => ActivityRow[]> = {
    // A live that runs over its planned time stays under way until it is ended: planned for 60
    // minutes and now in its 75th, it gets an end one minute from now, which puts it in phase 2.
    [centre.lives]: () =>
      data.lives.table
        .all()
        .filter(({ approval, isDisplayed }) => !approval && isDisplayed)
        .map(({ id, subject: name, coverPath, startTime, duration, endedAt }) => ({
          id,
          name,
          coverPath,
          startTime,
          endTime: endedAt ?? Math.max(startTime + duration * 60_000, now() + 60_000),
        })),
    [centre.classes]: () =>
      data.training.classes.all().map(({ id, className: name, coverPath, startTime, endTime }) => ({
        id,
        name,
        coverPath,
        startTime,
        endTime,
      })),
    // Exams keep their times as distances from data.exams.began, so they are added up here.
    // Surveys do the same with their own start.
    [centre.exams]: () =>
      data.exams.exams.all().map(({ id, name, coverPath, startsIn, endsIn }) => ({
        id,
        name,
        coverPath,
        startTime: data.exams.began + startsIn,
        endTime: data.exams.began + endsIn,
      })),
    [centre.surveys]: () =>
      data.surveys.table
        .all()
        .filter(({ isOfClass }) => !isOfClass)
        .map(({ id, name, coverPath, startsIn, endsIn }) => ({
          id,
          name,
          coverPath,
          startTime: data.surveys.began + startsIn,
          endTime: data.surveys.began + endsIn,
        })),
    [centre.outside]: () => outside,
  }
  // rows is called on each request and not here, so the times and phases follow the clock.
  for (const [path, rows] of Object.entries(lists))
    get(path, ({ query }) => {
      // What other platforms offer goes by the company's rule on them.
      const isOffered = path !== centre.outside || query.config?.includes('courseShowRule')
      // The status has to equal the phase, so a request without one finds nothing.
      const found = isOffered ? rows().filter(row => phaseOf(row) === Number(query.status)) : []
      return pageOf(found, query)
    })

  get(centre.banners, () => activityBanners)
  get(centre.outsideByIds, ({ query }) => outside.filter(({ id }) => query.ids?.split(',').includes(id)))

  /** Tabs ask for 0 all, 1 under way, 3 over. */
  const classRows = ({ query }: Exchange): ClassRow[] => {
    // A missing, zero or unreadable value falls back to 30 rows and to page 1.
    const size = Number(query.size) || 30
    const page = Number(query.pageNum) || 1
    // Translates a tab into a phase: 1 becomes 2, 3 stays 3, and anything else is undefined, which
    // keeps all classes.
    const wanted = { 1: 2, 3: 3 }[Number(query.status)]
    // Pages count from 1, so page 2 with 30 rows takes the entries 30 to 59. The price is taken
    // out of the record and returns as separate fields only where a class has one.
    return data.training.classes
      .all()
      .filter(record => !wanted || phaseOf(record) === wanted)
      .slice((page - 1) * size, page * size)
      .map(({ price, ...record }) => ({
        ...record,
        ...(price && { label: 1, payType: 1, coin: price.coin, discountCoin: price.discountCoin }),
        status: statusOf(record, now()),
      }))
  }
  get(centre.classList, classRows)
  get(centre.courseClassList, ({ member, query, ...exchange }) => {
    const attended = new Set(
      data.training.enrolments.where({ memberId: member.id }).map(({ classId }) => classId),
    )
    // Status '0' switches the filter by phase off. With filter 'attend' the member's own classes
    // remain, with any other value the rest.
    return classRows({ ...exchange, member, query: { ...query, status: '0' } })
      .filter(({ id }) => attended.has(id) === (query.filter === 'attend'))
      .map(row => ({ ...row, classInfo: { startTime: row.startTime }, finishStatus: 0 }))
  })
}
