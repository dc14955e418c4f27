import type { Platform } from '../types'
import { studyBillAPI } from '../../src/api/profile'
import type { BillSkin, StudyBill } from '../../src/api/studyBill'
import { courseCategories } from '../data/study/categories'
import type { StudyDay } from '../data/study/days'

const inHours = (seconds: number) => Math.round(seconds / 360) / 10
const secondsOf = (days: StudyDay[]) => days.reduce((sum, { seconds }) => sum + seconds, 0)
const digits = (day: string) => Number(day.replaceAll('-', ''))

/** What a member's year of learning came to, counted from the days on which they studied. */
export function studyBill({ get, data }: Platform) {
  const { study, certificates } = data

  const sumsOf = (days: StudyDay[], groupOf: (day: StudyDay) => string) =>
    [...new Set(days.map(groupOf))]
      .map(name => ({ name, seconds: secondsOf(days.filter(day => groupOf(day) === name)) }))
      .sort((one, other) => other.seconds - one.seconds)

  get(studyBillAPI.studyBill, ({ member, query }): StudyBill => {
    const year = Number(query.year)
    const days = study.days
      .where({ memberId: member.id })
      .filter(({ day }) => day.startsWith(`${year}-`))
      .sort((one, other) => one.day.localeCompare(other.day))
    const byDay = sumsOf(days, ({ day }) => day)
    const courseOf = ({ courseId }: StudyDay) => study.courses.require(courseId)
    const categoryOf = (day: StudyDay) =>
      courseCategories.find(({ id }) => id === courseOf(day).categoryId)?.name ?? ''
    const interests = sumsOf(days, categoryOf).slice(0, 5)
    const [first] = days
    return {
      year,
      backgroupMusic: '/media/audio/tune.mp3',
      studyHours: Math.round(secondsOf(days) / 3600),
      studyDays: byDay.length,
      courseCount: new Set(days.map(({ courseId }) => courseId)).size,
      subjectCount: study.subjectRegistrations.where({ memberId: member.id }).length,
      examCount: data.exams.attempts.where({ memberId: member.id }).length,
      certificateCount: certificates.issued.where({ memberId: member.id }).length,
      points: member.points,
      ahead: Math.min(99, Math.round(secondsOf(days) / 3000)),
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
        reasons: ['每周都有学习的夜晚', `最常打开的是“${interests[0]?.name ?? ''}”`],
      },
    }
  })
  get(studyBillAPI.logo, () => ({ logo: '/media/brand/logo.svg' }))
  // Directors have the plain one.
  get(studyBillAPI.billSkin, ({ member }): BillSkin => ({ skin: member.roles.supervisor ? 2 : 1 }))
}
