/*
 * Lays out seven sample classes as stages and activities whose times are days counted from today,
 * mostly with an hour, and turns them into flat lists. Small builders make the seeds, `plans`
 * arranges them by class, and `planOf` sends each moment through the calendar that it is given.
 * The seeds are built once, while the module loads; the calendar comes in only with the call. Ids
 * of activities follow from their place in the whole list, so the order of the table matters.
 */
import { ActivitySectionTypes, businessTypes, type ClassActivity } from '../../../src/api/training'
import { exams } from '../exams'
import { lives } from '../lives'
import { courseItems } from '../study/courseItems'
import { surveys } from '../surveys'
import { lessonFiles } from './files'
import type { Calendar, Moment } from './moments'

/** An activity as the class's plan holds it; what a trainee reached in it is computed. */
export interface PlannedActivity extends Omit<ClassActivity, 'classStudentActivityProgress'> {
  classId: string
  /** The stage that it belongs to; lessons stand beside them. */
  chapterId?: string
  /** Times 100. */
  courseHour?: number
}
/**
 * Its activities point to it by `chapterId`; the chapter itself holds no list of them.
 */
export interface PlannedChapter {
  id: string
  classId: string
  name: string
  /** So many of its optional tasks are asked for. */
  chooseNum: number
}

const {
  FACETEACH,
  EXAME,
  ASSESSMENT,
  INVESTIGATE,
  LIVE,
  ASSIGNMENT,
  OTHER,
  EXAM_KH,
  COURSE,
  QUIZ,
  NEW_LIVE,
} = businessTypes

/**
 * An activity before its id, class and times are known: `planOf` swaps `from` and `to` for
 * `startTime` and `endTime`. Only the picked fields and the two moments must be given, so a
 * builder adds just what its kind needs.
 */
type Seed = Pick<ClassActivity, 'businessType' | 'businessId' | 'businessName' | 'required'> & {
  from: Moment
  to: Moment
} & Partial<PlannedActivity>

/**
 * Counts from 1, so 1 takes the first item. A number outside the list throws as soon as the plans
 * are built, since the `!` quiets only the type checker.
 */
const named = (items: readonly { id: string; name: string }[], number: number) => {
  const { id, name } = items[number - 1]!
  return { businessId: id, businessName: name }
}
/**
 * The hours are kept times 100, so each course counts as 1.
 */
const course = (number: number, required: boolean, from: Moment, to: Moment): Seed => ({
  businessType: COURSE,
  ...named(courseItems, number),
  required,
  from,
  to,
  courseHour: 100,
})
/**
 * Takes the record and not its number, so that a plan can also name a live by hand, as `class-06`
 * does.
 */
const live = ({ id, name }: { id: string; name: string }, from: Moment, to: Moment): Seed => ({
  businessType: LIVE,
  businessId: id,
  businessName: name,
  required: false,
  from,
  to,
})
/**
 * The same list of exams serves `EXAM_KH` and `QUIZ` too, so a plan can give another type.
 */
const exam = (number: number, from: Moment, to: Moment, businessType: number = EXAME): Seed => ({
  businessType,
  ...named(exams, number),
  required: false,
  from,
  to,
})

/**
 * Name and place. `lessonsFrom` goes round them, so the eighth lesson is the first again; `as
 * const` keeps each entry a pair of known strings.
 */
const lessons = [
  ['认识这家公司的五个中心', '二号楼 201'],
  ['把一件事讲清楚', '二号楼 201'],
  ['走进总装车间', '总装车间南门集合'],
  ['协作沙盘：一张订单的旅程', '二号楼 305'],
  ['向老师傅提问', '设备实训室'],
  ['数据里的故事', '二号楼 机房'],
  ['难题门诊', '二号楼 305'],
] as const
/**
 * These go round in threes while the lessons go round in sevens, so the same lesson with the same
 * teachers returns only after 21.
 */
const teachers = [['陈思远'], ['王雨桐'], ['陈思远', '顾南乔']]

/** Two lessons a day, for as long as the class lasts; some classes have a lecturer and a room of their own. */
const lessonsFrom = (first: number, last: number, held?: { by: string; at: string }): Seed[] =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index).flatMap(day =>
    [9, 14].map((start, half): Seed => {
      // Counts from 0 at the first morning: from day -17, the afternoon of day -16 is 1 * 2 + 1 =
      // 3, which gives `lesson-4`. Every call starts anew, so `class-02`, which calls once for
      // each day, puts ids of its own over the repeated `lesson-1`.
      const number = (day - first) * 2 + half
      const [businessName, classroomAddress] = lessons[number % lessons.length]!
      // Spreading `false` adds nothing, so only mornings have files and only the morning of day 0
      // has homework. Of these plans `class-01` alone spans that day.
      return {
        businessType: FACETEACH,
        businessId: `lesson-${number + 1}`,
        businessName,
        classroomAddress: held?.at ?? classroomAddress,
        required: true,
        from: [day, start],
        to: [day, start + 2],
        activityLectures: (held ? [held.by] : teachers[number % teachers.length]!).map(lecturerName => ({
          lecturerName,
        })),
        ...(half === 0 && { businessAttachments: lessonFiles }),
        // What is due today is done at home.
        ...(day === 0 &&
          half === 0 && {
            activitySections: [
              {
                businessType: ActivitySectionTypes.ASSIGNMENT,
                businessId: 'class-task-02',
                name: '一页纸：今天最想追问的一个问题',
              },
            ],
          }),
      }
    }),
  )

/** The stages of a class with their activities, and those that belong to none. */
const plans: Record<
  string,
  { stages: [name: string, activities: Seed[], chooseNum?: number][]; others: Seed[] }
> = {
  'class-01': {
    stages: [
      [
        '第一阶段 认识新伙伴',
        [
          course(17, true, [-18, 9], [24, 18]),
          course(48, true, [-18, 9], [24, 18]),
          exam(8, [-4, 9], [24, 18]),
        ],
      ],
      [
        '第二阶段 学会协作',
        [
          course(18, true, [-6, 9], [2, 18]),
          {
            businessType: ASSIGNMENT,
            businessId: 'class-task-01',
            businessName: '新员工第一周心得',
            required: false,
            from: [-5, 9],
            to: [1, 20],
          },
          { businessType: INVESTIGATE, ...named(surveys, 1), required: false, from: [-2, 9], to: [4, 18] },
          exam(2, [-2, 9], [6, 18], EXAM_KH),
          { businessType: LIVE, ...named(lives, 1), required: false, from: [-1, 19], to: [7, 21] },
          {
            businessType: NEW_LIVE,
            businessId: 'live-08',
            businessName: '门店直播带货第一课',
            required: false,
            from: [1, 19],
            to: [8, 21],
          },
          {
            businessType: ASSESSMENT,
            businessId: 'evaluation-01',
            businessName: '课程评估：前两周',
            required: false,
            from: [-1, 9],
            to: [8, 18],
          },
          course(23, false, [2, 9], [12, 18]),
        ],
      ],
      [
        '第三阶段 独当一面',
        [
          course(36, true, [-3, 9], [16, 18]),
          course(33, false, [-3, 9], [16, 18]),
          exam(9, [3, 9], [16, 18], QUIZ),
        ],
      ],
      [
        '第四阶段 结营展示',
        [
          course(50, true, [10, 9], [24, 18]),
          {
            businessType: OTHER,
            businessId: 'closing',
            businessName: '结营分享会',
            required: false,
            from: [24, 14],
            to: [24, 17],
            classroomAddress: '一号楼报告厅',
          },
        ],
      ],
    ],
    others: lessonsFrom(-17, 23),
  },
  'class-02': {
    stages: [
      ['线上自学', [5, 51, 50, 52, 49, 22].map(number => course(number, true, [-2, 9], [40, 17]))],
      [
        '任选两门',
        [...[21, 27, 54].map(number => course(number, false, [-2, 9], [40, 17])), exam(4, [-2, 9], [18, 17])],
        2,
      ],
    ],
    others: [5, 12, 19, 26, 33].map((day, index) => ({
      ...lessonsFrom(day, day, { by: '唐一鸣', at: '总装车间会议室' })[0]!,
      businessId: `saturday-${index}`,
    })),
  },
  'class-03': { stages: [], others: lessonsFrom(20, 21, { by: '朱宇航', at: '云岭营地' }) },
  'class-04': {
    stages: [['全部课程', [course(28, false, [-120, 9], [-60, 18])]]],
    others: lessonsFrom(-64, -62),
  },
  'class-05': { stages: [], others: lessonsFrom(12, 13, { by: '高文博', at: '总装车间会议室' }) },
  'class-06': {
    stages: [],
    others: [
      ...lessonsFrom(3, 5, { by: '马欣怡', at: '培训中心 · 一号楼' }),
      live({ id: 'live-09', name: '新任主管答疑夜' }, [1, 0], [5, 17]),
    ],
  },
  'class-07': {
    stages: [['课前自学', [course(20, true, [-9, 9], [-2, 17])]]],
    others: [
      ...lessonsFrom(-9, -7, { by: '冯晓曼', at: '城南门店二楼' }),
      live(lives[1]!, [-9, 9], [-2, 17]),
    ],
  },
}

/**
 * The lists are new at each call, but nested values such as `activityLectures` are the seeds' own
 * objects, shared by the results of all calls; don't change them in place.
 */
export function planOf(at: Calendar) {
  const chapters: PlannedChapter[] = []
  const activities: PlannedActivity[] = []
  // Without a `chapterId` the activities stand beside the stages.
  const add = (classId: string, seeds: Seed[], chapterId?: string) => {
    // The moments are taken out so that they don't end up in the activity; the sections come back
    // below with times of their own.
    for (const { from, to, activitySections, ...seed } of seeds) {
      // The number runs on through all classes: `class-01` has 16 activities in stages and 82
      // lessons, so the next class begins with `class-02-activity-99`. One more activity shifts
      // the ids of all that follow.
      const id = `${classId}-activity-${activities.length + 1}`
      const startTime = at(from)
      const endTime = at(to)
      // The seed comes first, so that the computed fields win over those that it may hold.
      // Homework reckons from the lesson's day, not its hour: for day 0 it ends at `[1, 20]`.
      // Without sections the field stays undefined.
      activities.push({
        ...seed,
        id,
        classId,
        chapterId,
        startTime,
        endTime,
        // Homework of a lesson is due by the end of the next day.
        activitySections: activitySections?.map(section => ({
          ...section,
          startTime: at([from[0]]),
          endTime: at([from[0] + 1, 20]),
        })),
      })
    }
  }
  // String keys such as these come out in the order in which they are written, which the running
  // ids rely on.
  for (const [classId, { stages, others }] of Object.entries(plans)) {
    // A stage that names no number of optional tasks gets 0.
    stages.forEach(([name, seeds, chooseNum = 0], index) => {
      const id = `${classId}-chapter-${index + 1}`
      chapters.push({ id, classId, name, chooseNum })
      add(classId, seeds, id)
    })
    // After the stages, so that lessons take the later numbers.
    add(classId, others)
  }
  return { chapters, activities }
}
