/*
 * Sets up the demo competitions with their stages, submitted works, sign-ups and jury.
 * Competitions keep their periods as days relative to the platform's start, while works get real
 * timestamps when they are built. Works find their competition by its place in the list and take
 * their entries from its stages, so the two lists have to be changed together. The sign-ups cover
 * the authors of the works, and jury marks start out empty.
 */
import type { MatchAttachment, MatchPrize, WorksFile } from '../../src/api/match'
import { Table } from '../core/table'
import { lastHalfHour, spread } from './items'
import { members } from './members'
import { filesRoot } from './study/courses'
import { attachmentType, courseFiles, type CourseFile } from './study/courseFiles'

const day = 24 * 3600_000

/** Days from the start of the platform. */
type Days = [from: number, to: number]

/**
 * `days` and `commit` are offsets, not timestamps: -20 is twenty days before the start, 25 is
 * twenty-five days after. A stage without `commit` takes no period for handing in.
 */
export interface StageRecord {
  id: string
  name: string
  /** From its start to its results. */
  days: Days
  commit?: Days
  juryType: number
  jurySys: 0 | 1
  scoreTableId?: string
}

export interface CompetitionRecord {
  id: string
  name: string
  coverPath: string
  holdName: string
  description: string
  visits: number
  days: Days
  stages: StageRecord[]
  types: { id: string; name: string }[]
  prizes: MatchPrize[]
  attachments: MatchAttachment[]
  /** Only members of this department may see it. */
  departmentId?: string
}

/**
 * `prizeId` and `typeId` refer to the prizes and types inside the work's own competition. An entry
 * without a score belongs to a stage that hasn't ended.
 */
export interface WorksRecord {
  id: string
  name: string
  coverPath: string
  description: string
  memberId: string
  competitionId: string
  typeId: string
  prizeId?: string
  isRecommended?: boolean
  visits: number
  createTime: number
  files: WorksFile[]
  /** One for each stage that it has reached; scores are points times 100. */
  entries: { id: string; stageId: string; score?: number }[]
}

const prize = (id: string, name: string, number: number, description = ''): MatchPrize => ({
  id,
  name,
  number,
  description,
})
/**
 * The attachment has its own id, while `attachmentId` points to the course file behind it. Several
 * attachments may therefore share one file.
 */
const attachment = (id: string, name: string, file: CourseFile): MatchAttachment => ({
  id,
  name,
  attachmentId: file.id,
  attachmentType: Number(attachmentType(file)),
})

/** A stage with a scale is judged with one number, others take turns with the score table. */
const stagesOf = (
  competition: string,
  drafts: [name: string, days: Days, commit?: Days, scale?: 0 | 1][],
): StageRecord[] =>
  drafts.map(([name, days, commit, scale], place) => {
    // Without a scale the stages alternate by place: 0 for the first, 1 for the second, 0 for the
    // third. A given scale, 0 included, fixes the type at 0, which is why the test is against
    // `undefined`.
    const juryType = scale === undefined ? place % 2 : 0
    // `??` keeps a scale of 0, as `competition-05` has, where `||` would turn it into 1. The score
    // table is set only for jury type 1, so of the three stages of `competition-01` just the
    // second has one.
    return {
      id: `${competition}-stage-${place + 1}`,
      name,
      days,
      commit,
      juryType,
      jurySys: scale ?? 1,
      scoreTableId: juryType ? 'score-table-1' : undefined,
    }
  })

/**
 * The order matters, because drafts of works name a competition by its place, counted from 1. New
 * ones belong at the end. A competition that has works also needs a first stage with a `commit`
 * period that has already begun, since the creation times are derived from it.
 */
const competitions: CompetitionRecord[] = [
  {
    id: 'competition-01',
    name: '第六届微课大赛',
    coverPath: '/media/adverts/13.webp',
    holdName: '柏岭科技人才发展中心',
    description: `<p>用三分钟讲清楚一件事。拍摄、动画、录屏都可以，题目来自你每天的工作。</p><p>评审看三点：说得清、用得上、记得住。</p><p>参赛前请读一读<a href="${filesRoot}/media/pages/contest.html#rules">评分细则</a>，并留意<a href="${filesRoot}/media/pages/contest.html">参赛手册</a>。</p><p>入围作品会在学院首页展播，作者受邀参加讲师训练营。</p>`,
    visits: 2680,
    days: [-20, 25],
    stages: stagesOf('competition-01', [
      ['初赛', [-20, -4], [-20, -10]],
      ['复赛', [-3, 12], [-3, 5]],
      ['决赛', [13, 25]],
    ]),
    types: [
      { id: 'type-1', name: '岗位技能' },
      { id: 'type-2', name: '服务与沟通' },
    ],
    prizes: [
      prize('prize-1', '一等奖', 1, '奖金 5000 元，并获聘内训师。'),
      prize('prize-2', '二等奖', 3, '奖金 2000 元。'),
      prize('prize-3', '人气奖', 5),
    ],
    attachments: [
      attachment('match-file-1', '参赛手册', courseFiles.contest),
      attachment('match-file-2', '往届一等奖作品', courseFiles.video),
      attachment('match-file-3', '报名表', courseFiles.entryWord),
    ],
  },
  {
    id: 'competition-02',
    name: '金点子提案赛',
    coverPath: '/media/adverts/14.webp',
    holdName: '智能制造中心',
    description: '<p>一个能在三个月内落地的改善点子。</p>',
    visits: 640,
    days: [6, 40],
    stages: stagesOf('competition-02', [['提案征集', [6, 40], [6, 30]]]),
    types: [{ id: 'type-3', name: '降本增效' }],
    prizes: [],
    attachments: [],
  },
  {
    id: 'competition-03',
    name: '“我的班组”摄影赛',
    coverPath: '/media/adverts/15.webp',
    holdName: '企业文化部',
    description: '<p>记录班组里动人的一刻。</p>',
    visits: 3915,
    days: [-120, -60],
    stages: stagesOf('competition-03', [
      ['作品征集', [-120, -90], [-120, -95]],
      ['终评', [-89, -60]],
    ]),
    types: [{ id: 'type-4', name: '人物' }],
    prizes: [prize('prize-4', '金奖', 1, '相机一台。'), prize('prize-5', '优秀奖', 5)],
    attachments: [],
  },
  {
    id: 'competition-04',
    name: '财务技能内部赛',
    coverPath: '',
    holdName: '财务部',
    description: '',
    visits: 12,
    days: [-1, 10],
    stages: [],
    types: [],
    prizes: [],
    attachments: [],
    departmentId: 'org-none',
  },
  {
    id: 'competition-05',
    name: '小发明擂台',
    coverPath: '/media/adverts/16.webp',
    holdName: '智能制造中心',
    description: '<p>让手里的活儿更顺一点的小工具。评审按十分制打分。</p>',
    visits: 318,
    days: [-8, 15],
    stages: stagesOf('competition-05', [['评比', [-8, 15], [-8, 9], 0]]),
    types: [{ id: 'type-5', name: '工装夹具' }],
    prizes: [prize('prize-6', '擂主', 1)],
    attachments: [],
  },
  {
    id: 'competition-06',
    name: '一页纸海报赛',
    coverPath: '/media/adverts/17.webp',
    holdName: '企业文化部',
    description: '<p>用一页纸讲一条安全规定。评审按百分制打分。</p>',
    visits: 427,
    days: [-6, 18],
    stages: stagesOf('competition-06', [['评比', [-6, 18], [-6, 10], 1]]),
    types: [{ id: 'type-6', name: '安全' }],
    prizes: [prize('prize-7', '最佳海报', 1)],
    attachments: [],
  },
]

/**
 * Differs from `film` only in the file behind it; both use file type 6.
 */
const video = (name: string): WorksFile => ({
  fileId: courseFiles.smallVideo.id,
  fileType: 6,
  name,
})
const film = (name: string): WorksFile => ({
  fileId: courseFiles.video.id,
  fileType: 6,
  name,
})
/**
 * For documents, which use file type 1. The name shown is free, so one file can appear under
 * different names.
 */
const paper = (name: string, file: CourseFile): WorksFile => ({
  fileId: file.id,
  fileType: 1,
  name,
})

/** Works with their competition, category, files and, where there is one, their prize. */
const drafts: [
  name: string,
  competition: number,
  type: string,
  cover: string,
  files: WorksFile[],
  prize?: string,
  /** Its author's place among the members. */
  author?: number,
][] = [
  [
    '三分钟学会看扭矩曲线',
    1,
    'type-1',
    'course-11',
    [video('三分钟学会看扭矩曲线.mp4'), paper('配套讲义.pdf', courseFiles.torque)],
  ],
  ['换模时间怎样少一半', 1, 'type-1', 'course-16', [film('换模时间怎样少一半.mp4')]],
  ['顾客说“太贵了”怎么接', 1, 'type-2', 'course-20', [paper('话术卡片.pdf', courseFiles.price)]],
  [
    '一张图看懂库存周转',
    1,
    'type-1',
    'course-23',
    [paper('一张图看懂库存周转.pdf', courseFiles.stock), video('讲解.mp4')],
  ],
  ['电话里的三个“不要”', 1, 'type-2', 'course-27', [video('电话里的三个“不要”.mp4')]],
  ['夜班的灯', 3, 'type-4', 'class-01', [paper('创作手记.pdf', courseFiles.photo)], 'prize-4'],
  ['师傅的手', 3, 'type-4', 'class-02', [paper('创作手记.pdf', courseFiles.photo)], 'prize-5'],
  ['交接', 3, 'type-4', 'class-03', [paper('创作手记.pdf', courseFiles.photo)]],
  ['磁吸螺丝盘', 5, 'type-5', 'course-12', [paper('制作说明.pdf', courseFiles.tool)], undefined, 0],
  ['可调高的线束架', 5, 'type-5', 'course-14', [paper('制作说明.pdf', courseFiles.tool)]],
  ['叉车走这边', 6, 'type-6', 'course-22', [paper('海报.pdf', courseFiles.poster)]],
]

/**
 * A function and not a constant, so that the times are computed anew for each platform.
 */
const works = (): WorksRecord[] =>
  drafts.map(([name, number, typeId, cover, files, prizeId, author], index) => {
    // Drafts count from 1: number 3 is `competition-03` at index 2.
    const competition = competitions[number - 1]!
    const id = `works-${String(index + 1).padStart(2, '0')}`
    const now = Date.now()
    // Turns the two day offsets into timestamps. The cast is needed because `map` on a tuple
    // returns a plain array; from here on the pair holds milliseconds, not days.
    const [from, to] = competition.stages[0]!.commit!.map(days => now + days * day) as Days
    // Creation times fall inside the part of the period that has passed. With 11 drafts the first
    // sits 11/12 of the way: for -20 to -10 that is about 10.8 days ago. The last sits at 1/12 of
    // the six days since its period opened, 5.5 days ago. `??` lets author 0 stand for the first
    // member. Entries exist for stages that have begun, and scores for those that have ended: a
    // work in `competition-01` gets two entries, of which the first has a score.
    return {
      id,
      name,
      coverPath: `/media/covers/${cover}.webp`,
      description: '<p>素材都来自我们自己的现场。欢迎留言，告诉我哪里还可以讲得更清楚。</p>',
      memberId: members[author ?? index + 4]!.id,
      competitionId: competition.id,
      typeId,
      prizeId,
      isRecommended: index % 2 === 0,
      visits: spread(id, 60, 900),
      // The first one is the newest.
      createTime: from + (Math.min(to, now) - from) * (1 - (index + 1) / (drafts.length + 1)),
      files,
      entries: competition.stages
        .filter(({ days: [from] }) => from < 0)
        .map((stage, place) => ({
          id: `${id}-entry-${place + 1}`,
          stageId: stage.id,
          score: stage.days[1] < 0 ? spread(`${id} ${place}`, 7600, 9800) : undefined,
        })),
    }
  })

/**
 * Ties a member to a competition by their ids; the works aren't mentioned here.
 */
export interface MatchSignUp {
  id: string
  memberId: string
  competitionId: string
  /** 0 waits for review, 1 approved, 3 withdrawn. */
  reviewStatus: 0 | 1 | 3
}

/** Who takes part in the running competition, and who did in the one that is over. */
const participants = {
  'competition-01': members.slice(4, 24),
  'competition-03': members.slice(4, 20),
  'competition-05': [members[0]!, ...members.slice(12, 18)],
  'competition-06': members.slice(10, 17),
}
/**
 * Flattens the lists of participants into approved sign-ups. The id joins competition and member,
 * so a member may join several competitions but must not appear twice in one list. Whoever is
 * given as the author of a work should be in its competition's list too: the first member is added
 * to `competition-05` for the draft with author 0.
 */
const earlierSignUps = () =>
  Object.entries(participants).flatMap(([competitionId, people]) =>
    people.map(({ id: memberId }): MatchSignUp => ({
      id: `match-sign-up-${competitionId}-${memberId}`,
      memberId,
      competitionId,
      reviewStatus: 1,
    })),
  )

/**
 * `entryId` is the id of an entry inside a work, such as `works-01-entry-2`, not that of the work.
 * Marks therefore belong to one stage.
 */
export interface JuryMark {
  id: string
  entryId: string
  judgeId: string
  /** Points times 100. */
  score: number
  /** What was chosen or written, by the question's id. */
  answers: Record<string, string>
}

/**
 * `began` is the point from which the competitions' day offsets count, which is why that list can
 * stay the same for each platform while works and sign-ups are built again.
 */
export const createCompetitions = () => ({
  began: lastHalfHour(Date.now()),
  competitions: new Table<CompetitionRecord>('competition', competitions),
  works: new Table<WorksRecord>('works', works()),
  signUps: new Table<MatchSignUp>('match-sign-up', earlierSignUps()),
  /** Who judges, by account. */
  jury: ['chensiyuan', 'wangyutong'],
  /** What each judge gave an entry. */
  marks: new Table<JuryMark>('jury-mark'),
})
