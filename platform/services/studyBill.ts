/*
 * Answers three requests about a member's year: the bill itself, a logo and a skin number. The
 * bill is worked out afresh on each request from the member's rows in `study.days`, narrowed to
 * one year and sorted by day. `sumsOf` turns those rows into ranked totals, once by day and once
 * by course category, and most figures are read from these lists or from the rows themselves.
 * Exams and certificates are counted separately by their own times, and the comparison with
 * colleagues adds up their study days in the same year.
 */
import type { Platform } from '../types'
import { studyBillAPI } from '../../src/api/profile'
import type { BillSkin, StudyBill } from '../../src/api/studyBill'
import { certificateOffice } from './certificates/issued'
import { categoryPath, courseCategories } from '../data/study/categories'
import type { StudyDay } from '../data/study/days'

/**
 * Dividing by 360 gives tenths of an hour, so rounding there and dividing by 10 leaves one
 * decimal: 5000 seconds become 13.9, then 14, then 1.4 hours.
 */
const inHours = (seconds: number) => Math.round(seconds / 360) / 10
const secondsOf = (days: StudyDay[]) => days.reduce((sum, { seconds }) => sum + seconds, 0)
/**
 * Turns a day such as '2024-03-05' into the number 20240305.
 */
const digits = (day: string) => Number(day.replaceAll('-', ''))

/** What a member's year of learning came to, counted from the days on which they studied. */
export function studyBill({ get, data }: Platform) {
  const { study, certificates } = data
  const issueDue = certificateOffice(data)

  // Gives one total for each distinct name, the largest first. Equal totals stay in the order in
  // which their names first appear, because the sort is stable.
  const sumsOf = (days: StudyDay[], groupOf: (day: StudyDay) => string) =>
    [...new Set(days.map(groupOf))]
      .map(name => ({ name, seconds: secondsOf(days.filter(day => groupOf(day) === name)) }))
      .sort((one, other) => other.seconds - one.seconds)

  get(studyBillAPI.studyBill, ({ member, query }): StudyBill => {
    const year = Number(query.year)
    // Must run before `certificates.issued` is read below, so that the count includes whatever
    // this call records for the member.
    issueDue(member)
    // The order matters: the first row becomes the first course, and of two equally long days the
    // earlier one wins. A missing year becomes NaN, whose prefix matches no day, so the bill comes
    // out with zero counts.
    const days = study.days
      .where({ memberId: member.id })
      .filter(({ day }) => day.startsWith(`${year}-`))
      .sort((one, other) => one.day.localeCompare(other.day))
    const byDay = sumsOf(days, ({ day }) => day)
    const courseOf = ({ courseId }: StudyDay) => study.courses.require(courseId)
    /** Courses are filed finely; what somebody likes is a wider field. */
    const categoryOf = (day: StudyDay) => {
      // Takes the second step of the path, or the first when the path has only one. Study time of
      // all courses below that step is thus added up under one name.
      const path = categoryPath(courseOf(day).categoryId)
      return courseCategories.find(({ id }) => id === (path[1] ?? path[0]))?.name ?? ''
    }
    const interests = sumsOf(days, categoryOf).slice(0, 5)
    const [first] = days
    // A missing time is read as 0, the start of 1970, so such a record does not count for a
    // present-day year.
    const isOfYear = (time?: number) => new Date(time ?? 0).getFullYear() === year
    const colleagues = data.members
      .where({ companyId: member.companyId })
      .filter(({ id }) => id !== member.id)
    const inYear = study.days.all().filter(({ day }) => day.startsWith(`${year}-`))
    // Only colleagues with strictly less study time are behind; equal time does not count. With 3
    // of 4 behind, `ahead` is 75. Without colleagues the divisor is 1, which gives 0 instead of
    // NaN.
    const behind = colleagues.filter(
      ({ id }) => secondsOf(inYear.filter(({ memberId }) => memberId === id)) < secondsOf(days),
    )
    // Without study days `firstCourse` and `longestDay` are undefined. The twelve months count
    // from index 0, so a day in '03' is added at index 2.
    return {
      backgroupMusic: '/media/audio/tune.mp3',
      studyDays: byDay.length,
      courseCount: new Set(days.map(({ courseId }) => courseId)).size,
      examCount: data.exams.attempts
        .where({ memberId: member.id })
        .filter(({ submitTime }) => isOfYear(submitTime)).length,
      certificateCount: certificates.issued
        .where({ memberId: member.id })
        .filter(({ issueTime }) => isOfYear(issueTime)).length,
      ahead: Math.round((behind.length / Math.max(1, colleagues.length)) * 100),
      firstCourse: first && {
        name: courseOf(first).name,
        coverPath: courseOf(first).coverPath ?? '',
        date: digits(first.day),
      },
      longestDay: byDay[0] && {
        date: digits(byDay[0].name),
        minutes: Math.round(byDay[0].seconds / 60),
      },
      favouriteTime: 2,
      studyMonthJson: Array.from({ length: 12 }, (_, month) =>
        inHours(secondsOf(days.filter(({ day }) => Number(day.slice(5, 7)) === month + 1))),
      ),
      interests: interests.map(({ name, seconds }) => ({ name, hours: inHours(seconds) })),
      label: {
        name: '灯下读书人',
        reasons: [`${byDay.length} 个学习的夜晚`, `最常打开的是“${interests[0]?.name ?? ''}”`],
      },
    }
  })
  get(studyBillAPI.logo, () => ({ logo: '/media/brand/logo.svg' }))
  // Directors have the plain one.
  get(studyBillAPI.billSkin, ({ member }): BillSkin => ({ skin: member.roles.supervisor ? 2 : 1 }))
}
