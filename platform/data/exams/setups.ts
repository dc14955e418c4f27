/*
 * Describes the demo exams as name, description and settings, with `usual` supplying what an exam
 * leaves out. The exam records are put together by position, with an exam's own settings laid over
 * the usual ones. Several exams share a paper and therefore its question ids, so a question id
 * alone does not tell which exam it belongs to. `ExamRecord` is imported as a type only, which
 * keeps the circle with the index module out of run time.
 */
import type { DemoItem } from '../items'
import type { ExamRecord } from '.'
import { fullPaper } from './fullPaper'
import { hundredQuestions } from './hundredQuestions'
import { dataPaper, safetyPaper, servicePaper } from './papers'

/**
 * Start and end are offsets from the platform's start: by default an exam opened 3 days before it
 * and closes 20 days after.
 */
const day = 24 * 3600 * 1000

type Setup = Omit<ExamRecord, keyof DemoItem>

/** What an exam is like unless it says otherwise. */
export const usual: Omit<Setup, 'questions'> = {
  duration: 40,
  passScore: 80,
  allowExamTimes: 0,
  startsIn: -3 * day,
  endsIn: 20 * day,
  credit: 100,
  paperShowRule: true,
  showAnswerRule: 1,
}

/**
 * The type makes `questions` compulsory and leaves the rest to `usual`. An exam that sets only
 * `startsIn: day` opens a day after the start and still closes on day 20. Position also picks the
 * cover, which repeats after three exams, so a new entry in the middle shifts the covers behind
 * it. `passScore` is in whole points, unlike the stored question scores: 85 in the last exam means
 * 85 right answers of one point.
 */
export const setups: [name: string, description: string, setup: Partial<Setup> & Pick<Setup, 'questions'>][] =
  [
    [
      '安全生产月知识考试',
      '11 题，40 分钟，80 分合格。',
      {
        questions: safetyPaper,
        allowExamTimes: 3,
        examNotes: '请独立完成。中途离开，答案会自动保存。',
        topics: ['安全经验', '车间那些事'],
      },
    ],
    [
      '数据分析入门测验',
      '6 题，随学随考。',
      { questions: dataPaper, duration: 20, passScore: 60, paperShowRule: false },
    ],
    [
      '服务技能大比武·初赛',
      '限时作答，取最好成绩。',
      {
        questions: servicePaper,
        duration: 30,
        passScore: 60,
        rankType: 8,
        accessSecret: 'BL2026',
        hasPersonalCode: true,
      },
    ],
    [
      '班组长综合能力考核',
      '各种题型，含录音和视频。需要考试口令，中途最多离开页面 3 次。',
      {
        questions: fullPaper,
        duration: 60,
        passScore: 60,
        accessSecret: 'BZZ88',
        hasPersonalCode: true,
        allowSwitchTimes: 3,
        allowExamTimes: 5,
        examNotes: '答题卡上有你的个人码，中途重新进入时需要输入。',
      },
    ],
    [
      '资金管理岗位资格认证',
      '进入考试和答题途中会进行人脸验证。',
      {
        questions: dataPaper,
        duration: 30,
        passScore: 60,
        faceMode: 1,
        faceLimitTimes: 3,
        faceFailedRule: 1,
        showAnswerRule: -1,
        hidesPapers: true,
      },
    ],
    [
      '内训师选拔笔试',
      '先报名，再考试。报名时请填写联系方式，成绩统一公布。',
      {
        questions: servicePaper,
        duration: 45,
        passScore: 70,
        needsSignUp: true,
        needFillOutInfo: true,
        isScoreHeld: true,
      },
    ],
    [
      '管培生轮岗答辩资格考',
      '报名后由人力资源部审核。',
      { questions: dataPaper, startsIn: day, needsSignUp: true, applicantNeedAudit: true, allowExamTimes: 1 },
    ],
    [
      '新版质量手册学习检验',
      '随机题序，公布排行榜。',
      { questions: safetyPaper.slice(0, 10), passScore: 60, rankType: 8, isShuffled: true },
    ],
    [
      '产品知识百题',
      '100 题，考前可反复练习。',
      {
        questions: hundredQuestions,
        duration: 90,
        passScore: 85,
        examNotes: '题目较多，答题卡可以快速定位。',
      },
    ],
  ]
