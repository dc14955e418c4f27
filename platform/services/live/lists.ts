/*
 * Answers the member-facing list queries for lives. The routes start from listed(), which drops
 * hidden, members-excluded and approval-marked lives and sorts the rest newest first, then add
 * their own filter, order and shape. The banner route is the exception and hands out stored
 * banners as they are. Status is worked out from the clock at each request, so the same live can
 * move between lists without a write.
 */
import type { Platform } from '../../types'
import { liveAPI, vhallSupplier, type LiveItem, type ScheduledLive } from '../../../src/api/live'
import { pageOf } from '../../core/exchange'
import { replaysOf, statusOf, type StoredLive } from '../../data/lives'

/** Where members find lives: by state, by day, the popular ones and the replays. */
export function liveLists({ get, data, now }: Platform) {
  const { table, attended, bookings } = data.lives
  const state = (live: StoredLive) => statusOf(live, now())

  /** A company whose supplier has pages of its own lists the lives of that supplier alone. */
  const listed = () =>
    table
      .all()
      .filter(
        live =>
          live.isDisplayed &&
          live.isForMembers &&
          !live.approval &&
          (data.lives.supplier !== vhallSupplier || live.vendor === 'vhall'),
      )
      .sort((one, other) => other.startTime - one.startTime)

  const itemOf = (live: StoredLive): LiveItem => ({
    id: live.id,
    subject: live.subject,
    coverPath: live.coverPath,
    startTime: live.startTime,
    estimateDuration: live.duration,
    status: state(live),
    courseNumber: replaysOf(live).length,
  })

  get(liveAPI.list, ({ query }) => {
    // A missing searchStatus becomes NaN, and "0" becomes 0; both are falsy, so the filter below
    // lets every status through.
    const status = Number(query.searchStatus)
    return pageOf(
      listed()
        .map(itemOf)
        .filter(item => !status || item.status === status),
      query,
    )
  })
  get(liveAPI.hotLives, ({ query }) => {
    // Lives below status 3 stay in whatever their attendance. One at status 3 needs more than 100,
    // so 101 keeps it and 100 drops it.
    const hot = listed()
      .map(live => ({
        id: live.id,
        subject: live.subject,
        status: state(live),
        attendNumber: attended(live),
      }))
      .filter(({ status, attendNumber }) => status < 3 || attendNumber > 100)
    return pageOf(
      hot.sort((one, other) => other.attendNumber - one.attendNumber),
      query,
    )
  })
  get(liveAPI.review, ({ query }) =>
    pageOf(
      listed()
        .filter(live => replaysOf(live).length)
        .map(live => ({
          id: live.id,
          subject: live.subject,
          coverPath: live.coverPath,
          attendNumber: attended(live),
        })),
      query,
    ),
  )
  get(liveAPI.banner, () => data.lives.banners)

  get(liveAPI.schedule, ({ visitor, query }): ScheduledLive[] => {
    // A missing bound becomes NaN, and comparisons with NaN are false, so the schedule is then
    // empty. The range takes in startTime and leaves out endTime, so adjoining days never share a
    // live.
    const from = Number(query.startTime)
    const to = Number(query.endTime)
    // The reversal turns the newest-first order of listed() into earliest first.
    return (
      listed()
        // What still runs belongs to today, whenever it began.
        .filter(live => {
          const time = state(live) === 2 ? now() : live.startTime
          return time >= from && time < to
        })
        .reverse()
        .map(live => ({
          id: live.id,
          subject: live.subject,
          status: state(live),
          startTime: live.startTime,
          attendNumber: attended(live),
          liveType: 1,
          lecturer: live.lecturerId === visitor?.id,
          subStatus: bookings.where({ memberId: visitor?.id, liveId: live.id }).length ? 1 : 0,
        }))
    )
  })
}
