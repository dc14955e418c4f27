/*
 * Calculates the payload of each dashboard widget, keyed by widget name. Most figures derive from
 * one series of months that ends at the current time, so widgets about logins, studies, lives or
 * exams agree with each other. Where a total has to be broken down, `shares` splits it by fixed
 * weights; other figures come from the stored courses, classes, lives, topics, organizations and
 * members.
 */
import type { WidgetPath } from '../../../src/api/dashboard'
import type { PlatformData } from '../../types'
import { classes } from '../../data/classes'
import { monthsUntil, shares, sumOf, type Month } from '../../data/dashboards/figures'
import { spread } from '../../data/items'
import { participantsOf } from '../participants'

type Payload = (type: number) => unknown

const cities: [province: string, city: string, weight: number][] = [
  ['北京', '北京', 30],
  ['上海', '上海', 24],
  ['广东', '深圳', 18],
  ['广东', '广州', 12],
  ['浙江', '杭州', 11],
  ['四川', '成都', 9],
  ['江苏', '苏州', 8],
  ['湖北', '武汉', 6],
  ['陕西', '西安', 5],
  ['辽宁', '大连', 3],
]

/** What each kind of widget shows, all counted from the same months. */
export function widgetFigures(data: PlatformData, now: () => number): Record<WidgetPath, Payload> {
  const countOf = participantsOf(data)
  // A function and not a value, so that each request counts from the present time instead of from
  // the start of the platform.
  const months = () => monthsUntil(now())
  const last = () => months().at(-1)!
  const logins = ({ pc, app, h5 }: Month) => pc + app + h5
  const courses = () => data.study.courses.all()
  // `map` builds a new array, so sorting does not reorder the stored courses.
  const byVisits = () =>
    courses()
      .map(({ name, visits }) => ({ name, total: visits }))
      .sort((one, other) => other.total - one.total)
  /** A list of labels, each with its count. */
  const counted = (labels: string[], counts: number[]) =>
    labels.map((label, index) => ({ [label]: counts[index]! }))

  const frequencies = (members: number) => {
    // The weights stand in the ratio 3:4:2:1, so 1000 members make about 300, 400, 200 and 100.
    const [part1MemberNum, part2MemberNum, part3MemberNum, part4MemberNum] = shares(members, [3, 4, 2, 1])
    return { part1MemberNum, part2MemberNum, part3MemberNum, part4MemberNum }
  }
  function regions() {
    const parts = shares(
      logins(last()),
      cities.map(([, , weight]) => weight),
    )
    // Parts come in the order of the weights, so the index ties each one to its city.
    return cities.map(([province, city], index) => ({ province, city, totalVisitors: parts[index]! }))
  }
  const thisMonth = () => ({
    dayMemberNum: Math.round(last().members / 12),
    total: { monthMemberNum: last().members, monthVisitors: logins(last()) },
  })
  const trainees = (month: Month) => ({
    time: month.time,
    graduatePersonTimes: month.graduated,
    trainPersonTimes: month.trained,
  })

  return {
    dashTextLearn: () => ({ total: sumOf(months(), 'studies') }),
    dashTextCoursse: () => ({ total: courses().length }),
    course: () => ({ studyMember: last().learners, personTimes: sumOf(months(), 'studies') }),
    courseJoinCase: () =>
      months().map(({ time, learners, studies }) => ({ time, studyMember: learners, personTimes: studies })),
    courseStudyData(type) {
      const { studies, learners } = last()
      // Reported in two scales: the total is divided by 60, the average is not. With 100 studies
      // and 40 learners this is 1800, giving a `studyTime` of 30 and an average of 45.
      const studyTime = studies * 18
      const total = {
        studyMember: learners,
        personTimes: studies,
        studyTime: Math.round(studyTime / 60),
        averageStudyTime: Math.round(studyTime / learners),
      }
      // Type 2 charts learners; anything else, a missing type included, charts studies.
      const rows = months().map(month => ({
        time: month.time,
        total: type === 2 ? month.learners : month.studies,
      }))
      return { total, rows }
    },
    dashLineLearn: () => months().map(({ time, studies }) => ({ [time]: studies })),
    // Type 1 is a made-up rising line: the third month starts from 5200 + 2 * 240 = 5680 before
    // the spread is added.
    dashLineCourse: type =>
      months().map(({ time, learners }, index) => ({
        [time]: type === 1 ? 5200 + index * 240 + spread(time, 0, 300) : learners,
      })),
    // The four fixed bands add up to 30, so the last one takes the remaining courses and the sum
    // equals the number of courses. It needs at least 30 courses to stay at zero or above.
    dashColumnLearn: () => ({
      '5-100': 9,
      '1-60': 2,
      '2-70': 5,
      '3-80': 14,
      '4-90': courses().length - 30,
    }),
    dashColumnCourse: () =>
      ['1-3', '4-6', '7-9', '10-12'].map((quarter, index) => ({ [quarter]: 6150 + index * 620 })),
    dashMatrix: () =>
      byVisits().map(({ name, total }) => ({
        name,
        studyMember: total,
        studyCompleteRate: spread(`rate ${name}`, 3500, 9600),
      })),
    // The weights add up to 12, so 24 courses split into 12, 6, 4 and 2.
    dashCourseTime: () => counted(['0-10', '10-30', '30-60', '60+'], shares(courses().length, [6, 3, 2, 1])),
    dashCourseSatisfaction: () =>
      counted(['视频', '音频', '文档', '考试'], shares(courses().length * 3, [7, 1, 3, 1])),
    shareDownload: () => ({ total: sumOf(months(), 'learners') }),
    shareCollection: () => ({ total: Math.round(sumOf(months(), 'learners') / 3) }),
    shareShare: () => ({ total: Math.round(sumOf(months(), 'learners') / 7) }),
    dashHot: () => data.ask.topics.all().map(({ name }) => ({ name })),
    dashRank: byVisits,
    fansCourse: () => byVisits().slice(0, 20),
    // Classes and lives are merged before sorting, so both kinds are ranked in one list by
    // participants.
    fansActivity: () =>
      [
        ...classes.map(({ id, name }) => ({ name, total: countOf(id), type: '培训班' })),
        ...data.lives.table
          .all()
          .map(({ id, subject }) => ({ name: subject, total: countOf(id), type: '直播' })),
      ].sort((one, other) => other.total - one.total),

    // The sums replace the last month's own values, so the totals cover all months under the
    // latest month's time.
    train: () =>
      trainees({ ...last(), graduated: sumOf(months(), 'graduated'), trained: sumOf(months(), 'trained') }),
    trainCase: () => ({ data: months().map(trainees) }),
    // The average is in seconds: 90 minutes over 2 lives are 45 minutes, sent as 2700.
    gensee: () => ({
      genseeNum: sumOf(months(), 'lives'),
      genseePersonTimes: sumOf(months(), 'liveViews'),
      averageTime: (sumOf(months(), 'liveMinutes') / sumOf(months(), 'lives')) * 60,
    }),
    // Type 3 gets both series. Otherwise one series is sent, always under the key `genseeNum`,
    // even when it holds minutes.
    genseeCase(type) {
      const numbers = months().map(({ time, lives }) => ({ time, total: lives }))
      const times = months().map(({ time, liveMinutes }) => ({ time, total: liveMinutes }))
      if (type === 3) return { genseeNum: numbers, genseeTime: times }
      return (type === 1 ? numbers : times).map(({ time, total }) => ({ time, genseeNum: total }))
    },
    // Weighted by examinees, so that small months count less: 100 at a rate of 80 and 300 at 60
    // give 65, not 70.
    exam: () => ({
      examMember: sumOf(months(), 'examinees'),
      examPassRate: Math.round(
        months().reduce((sum, { examinees, passRate }) => sum + examinees * passRate, 0) /
          sumOf(months(), 'examinees'),
      ),
    }),
    examCase: () =>
      months().map(({ time, examinees, passRate }) => ({
        time,
        examMember: examinees,
        examPassRate: passRate,
      })),

    monthlyLoginCase: thisMonth,
    // The rate is in hundredths of a percent: 600 members give 5000, that is 50%.
    loginRate: () => ({ activeRate: Math.round((last().members / 1200) * 10_000) }),
    loginTrend: () => ({
      total: months().map(month => ({
        date: month.time,
        totalMemberNum: month.members,
        totalVisitors: logins(month),
        pcVisitors: month.pc,
        appVisitors: month.app,
        h5Visitors: month.h5,
      })),
    }),
    loginFrequency: () => ({
      type: 'month',
      total: months().map(({ time, members }) => ({ date: time, ...frequencies(members) })),
    }),
    loginWay() {
      const [accountVisitors, mobileVisitors, emailVisitors, qrcodeVisitors, faceVisitors, otherVisitors] =
        shares(logins(last()), [40, 30, 4, 12, 9, 5])
      return { accountVisitors, mobileVisitors, emailVisitors, qrcodeVisitors, faceVisitors, otherVisitors }
    },
    loginTerminal() {
      const { pc, app, h5 } = last()
      const [appAndroidVisitors, appIosVisitors] = shares(app, [6, 4])
      return {
        pcVisitors: pc,
        appVisitors: app,
        h5Visitors: h5,
        appAndroidVisitors,
        appIosVisitors,
      }
    },
    loginNumber: () => frequencies(last().members),
    loginTime() {
      const { pc, app, h5 } = last()
      // One weight for each hour from 0 to 23; the position in the list is the hour sent as
      // `time`.
      const hours = [1, 0, 0, 0, 0, 1, 3, 8, 14, 12, 9, 7, 16, 10, 8, 7, 7, 9, 12, 15, 20, 18, 9, 4]
      // Each terminal's count is split separately over the same hours. The cast restores the
      // length of three, which `map` loses in its type.
      const [pcs, apps, h5s] = [pc, app, h5].map(count => shares(count, hours)) as [
        number[],
        number[],
        number[],
      ]
      return {
        total: { pcVisitors: pc, appVisitors: app, h5Visitors: h5 },
        rows: hours.map((_, hour) => ({
          time: String(hour),
          pcVisitors: pcs[hour],
          appVisitors: apps[hour],
          h5Visitors: h5s[hour],
        })),
      }
    },
    loginCase: () => ({ ...thisMonth(), region: regions() }),
    // A province with several cities appears once, with their visitors added up, as 广东 does for 深圳
    // and 广州.
    areaLoginCase: () => ({
      region: [...new Set(cities.map(([province]) => province))].map(province => ({
        province,
        totalVisitors: regions()
          .filter(row => row.province === province)
          .reduce((sum, { totalVisitors }) => sum + totalVisitors, 0),
      })),
    }),
    orgLoginRank() {
      // Keeps organizations whose path has exactly three parts, such as `a>b>c`.
      const names = data.organizations.all().filter(({ path }) => path.split('>').length === 3)
      // Weights fall with the position, 3, 2, 1 for three names, so the list is already ranked and
      // needs no sorting.
      const parts = shares(
        logins(last()),
        names.map((_, index) => names.length - index),
      )
      return names.map(({ name }, index) => ({ orgName: name, totalVisitors: parts[index] }))
    },
    // Totals fall by 4 from 96 to 20 for the twentieth member; the limit of 20 keeps them above
    // zero.
    preLoginRank: () =>
      data.members
        .all()
        .slice(0, 20)
        .map(({ fullName }, index) => ({ memberName: fullName, totalVisitors: 96 - index * 4 })),
  }
}
