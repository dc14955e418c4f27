/*
 * Builds the records of the training classes and works out where a class stands at a given time.
 * Names, descriptions and covers come from the shared class lists, while the setups here add
 * dates, places and rules by class id. Dates are written as days from the start of the platform
 * and become timestamps in classRecords. No status is stored: statusOf derives it from those
 * timestamps at each call, so a class moves on as time passes.
 */
import type { PriceInfo } from '../../../src/api/payments'
import { classStatus, type ClassInfo } from '../../../src/api/training'
import { classes, furtherClasses, pastClass } from '../classes'
import { organizations } from '../organizations'
import { forCoins } from '../shop/prices'
import type { Calendar, Moment } from './moments'

/** A class with who runs it and when members may sign up. */
export interface ClassRecord extends Omit<ClassInfo, 'status' | 'studentNum'> {
  /** When trainees may sign up; without it as long as the class lasts. */
  registration?: [from: number, to: number]
  /**
   * Set to 60 together with a registration period, and left out without one.
   */
  places?: number
  price?: PriceInfo
  teacherIds: string[]
  lecturerIds: string[]
}

export const [trainee, lecturer, teacher] = ['member-01', 'member-02', 'member-03'] as const

/**
 * Moments are still relative here. A setup without a lecturer gets the default one.
 */
type Setup = Partial<ClassInfo> & {
  lecturerId?: string
  period: [Moment, Moment]
  registration?: [Moment, Moment]
  finished?: Moment
  price?: PriceInfo
}

/**
 * Each class in the lists needs an entry here, since classRecords takes its setup apart without a
 * check.
 */
const setups: Record<string, Setup> = {
  'class-01': {
    period: [
      [-18, 9],
      [24, 18],
    ],
    place: '培训中心 · 二号楼',
    classType: 1,
    assessmentType: 2,
    chapterSortStudy: 1,
    showRanking: 1,
    rankingRule: 2,
  },
  'class-02': {
    lecturerId: 'member-20',
    period: [
      [-2, 9],
      [40, 17],
    ],
    registration: [
      [-6, 9],
      [5, 18],
    ],
    place: '总装车间会议室',
    assessmentType: 3,
    showRanking: 1,
    rankingRule: 1,
    upgradeRequirement: [
      { assessment: 1, mustNum: 4, chooseNum: 0, mustCourseHour: 400 },
      { assessment: 2, mustNum: 6, chooseNum: 2, mustCourseHour: 600, academicMustNum: 800 },
    ],
  },
  'class-03': {
    lecturerId: 'member-10',
    period: [
      [20, 8],
      [21, 18],
    ],
    registration: [
      [7, 9],
      [14, 18],
    ],
    place: '云岭营地',
  },
  'class-04': {
    period: [
      [-120, 9],
      [-60, 18],
    ],
    finished: [-55, 10],
    place: '培训中心 · 一号楼',
    classType: 1,
    assessmentType: 2,
    showRanking: 1,
    rankingRule: 2,
  },
  'class-05': {
    lecturerId: 'member-14',
    period: [
      [12, 9],
      [13, 17],
    ],
    registration: [
      [-3, 9],
      [6, 18],
    ],
    price: forCoins(3900, 2900),
    place: '总装车间会议室',
  },
  'class-06': {
    lecturerId: 'member-09',
    period: [
      [3, 9],
      [5, 17],
    ],
    place: '培训中心 · 一号楼',
  },
  'class-07': {
    lecturerId: 'member-23',
    period: [
      [-9, 9],
      [-2, 17],
    ],
    place: '城南门店二楼',
  },
}

export const classRecords = (at: Calendar): ClassRecord[] =>
  [...classes, pastClass, ...furtherClasses].map(({ id, name, description, coverPath }) => {
    // Fields that need converting are taken out, so that rest holds just what can go into the
    // record as it stands, such as the place, the price or the ranking rule.
    const { period, registration, finished, lecturerId = lecturer, ...rest } = setups[id]!
    const [from, to] = period.map(at) as [number, number]
    // Rest is spread after the defaults, so a setup can replace them. The class's own lecturer
    // stands first, and the set drops the repeat when it is the default one: class-01 has
    // member-02 alone, class-02 has member-20 and member-02.
    return {
      id,
      className: name,
      coverPath,
      bannerPath: coverPath,
      introduction: `<p>${description}</p><p>主办：${organizations[0]!.name}。请提前十分钟到场，手机调成静音。</p>`,
      classNotice: '<p>课间茶歇在走廊尽头，请带上自己的水杯。</p>',
      signType: 1,
      topics: [{ topicId: 'topic-01' }, { topicId: 'topic-02' }],
      startTime: from,
      endTime: to,
      ...rest,
      ...(finished && { closeItemTime: at(finished) }),
      ...(registration && { registration: registration.map(at) as [number, number], places: 60 }),
      teacherIds: [teacher],
      lecturerIds: [...new Set([lecturerId, lecturer])],
    }
  })

/** Where a class stands: every service shows it by this. */
export function statusOf(
  { startTime, endTime, closeItemTime, registration }: Omit<ClassRecord, 'teacherIds' | 'lecturerIds'>,
  now: number,
) {
  // The order of the checks matters. A closed class has usually ended too, so closing is asked
  // first: class-04 is finished, while class-07, which ended without a closing time, is over. A
  // closing time still to come changes nothing.
  if (closeItemTime && closeItemTime <= now) return classStatus.finished
  if (endTime < now) return classStatus.over
  // Comes before registration, so class-02 counts as running although its sign-up lasts until day
  // 5.
  if (startTime <= now) return classStatus.running
  // Nobody can sign up, or no longer: class-06 has no registration and waits for its start.
  if (!registration || registration[1] < now) return classStatus.waiting
  // At the start of the platform class-05 is open for sign-up since day -3, and class-03 opens on
  // day 7.
  return registration[0] <= now ? classStatus.signUp : classStatus.toSignUp
}
