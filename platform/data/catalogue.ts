/*
 * Builds constant lists of courses, news, lecturers and other offers from short rows of text. Most
 * go through `items`, which derives id, cover and visits from the kind and the position; the rest
 * number their rows in the same way. `spread` hashes a seed into a range without its upper end, so
 * figures look varied but stay the same in every run. Reordering a list therefore changes ids,
 * covers and figures together.
 */
import { createHash } from 'node:crypto'
import { members } from './members'

/** What the demo company offers its members, as lists and home blocks show it. */

const two = (number: number) => String(number).padStart(2, '0')
/**
 * Pads to two digits: course and 3 give /media/covers/course-03.webp.
 */
const picture = (kind: string, number: number) => `/media/covers/${kind}-${two(number)}.webp`
/** Steady numbers that look like a lived-in platform. */
const spread = (seed: string, from: number, to: number) =>
  from + (createHash('md5').update(seed).digest().readUInt32BE() % (to - from))

export interface CatalogueItem {
  id: string
  name: string
  coverPath: string
  visits: number
  description: string
}

/**
 * Ids and covers count from 1, the seeds from 0: the first course is course-01, its visits drawn
 * from course-0. Visits lie between 120 and 4799.
 */
const items = (kind: string, names: [string, string][]): CatalogueItem[] =>
  names.map(([name, description], index) => ({
    id: `${kind}-${two(index + 1)}`,
    name,
    description,
    coverPath: picture(kind, index + 1),
    visits: spread(`${kind}-${index}`, 120, 4800),
  }))

/**
 * Sixteen rows, which need the covers course-01 to course-16.
 */
export const courses = items('course', [
  ['进入车间前的安全必修课', '十二个小节，认识最常见的六类风险和随手可做的防护。'],
  ['让数据开口：零基础看懂报表', '从一张销售表开始，学会提问、筛选和画出第一张图。'],
  ['好好说话：跨部门沟通的五个习惯', '听完再说、说清期待、留下记录，沟通可以不费力。'],
  ['新员工第一周指南', '工位、系统、流程和伙伴，第一周不再手忙脚乱。'],
  ['从骨干到主管：带团队的第一课', '分配任务、给出反馈、开好一次例会。'],
  ['门店服务里的小细节', '一句问候、一次确认，顾客记住的往往是小事。'],
  ['设计思维入门：先画出来再讨论', '用草图统一想法，用原型代替争论。'],
  ['数据厨房：把原始数据做成一道菜', '清洗、切分、调味、摆盘，一次完整的分析练习。'],
  ['质量意识：把问题留在工位上', '自检、互检、专检，三道关口怎样真正起作用。'],
  ['仓储与叉车作业规范', '通道、堆高、交接，仓库里的安全与效率。'],
  ['难缠的来电怎么接', '先处理情绪，再处理事情。十个真实录音拆解。'],
  ['敏捷看板：让进度自己说话', '三列便签，让团队每天早上只花十分钟对齐。'],
  ['时间管理：把上午还给重要的事', '番茄钟之外，更重要的是学会说“稍后”。'],
  ['非财务人员的财务课', '看懂三张表，知道自己的工作怎样影响利润。'],
  ['信息安全：守住你的每一个密码', '钓鱼邮件、公共网络和离席锁屏。'],
  ['走进自动化产线', '机械臂、传感器与人，一条产线是怎样协作的。'],
])

export const subjects = items('subject', [
  ['百日成长计划', '给入职三个月内的伙伴：四门课程、一次考试和一位导师。'],
  ['储备干部进阶之路', '从专业骨干到团队带头人的十二周。'],
  ['客户旅程地图', '沿着客户走过的路，找到每一个可以更好的瞬间。'],
  ['职业方向指南针', '看清兴趣、能力和岗位，规划下一步。'],
  ['智能工厂通识', '写给每一位制造人的自动化与数据基础。'],
  ['协作拼图', '项目管理、沟通与冲突处理的组合课程。'],
])

export const exams = items('exam', [
  ['安全生产月知识考试', '30 题，40 分钟，80 分合格。'],
  ['数据分析入门测验', '20 题，随学随考。'],
  ['服务技能大比武·初赛', '限时作答，取最好成绩。'],
])

export const lives = items('live', [
  ['周三夜谈：我们怎样做需求取舍', '产品负责人现场答疑。'],
  ['新品发布内部首讲', '提前了解下半年的主力产品。'],
  ['手机摄影入门直播', '用手机记录车间的一天。'],
])

export const classes = items('class', [
  ['2026 春季新员工训练营', '三天线下集训，十二门线上课程。'],
  ['班组长管理能力提升班', '每周六上午，共六次。'],
  ['户外领导力体验营', '两天一夜，团队挑战。'],
])

export const surveys = items('survey', [
  ['食堂满意度小调查', '两分钟，帮我们把菜做得更好。'],
  ['2027 年培训需求调研', '说说你最想学的三件事。'],
])

const day = 24 * 3600 * 1000
/**
 * The offset in the string fixes the instant, whatever time zone the machine uses.
 */
const published = Date.parse('2026-12-20T09:00:00+08:00')

/**
 * Renames the fields of `items` for news and adds a time. The newest comes first, and each one is
 * 57.6 hours older than the one before it, the sixth twelve days older than the first.
 */
export const news = items('news', [
  ['柏岭网络学院移动端全新上线', '课程、直播、问答，一部手机就够了。'],
  ['三位同事获评年度金牌讲师', '他们用业余时间录制了四十二节课程。'],
  ['智能制造中心开放日回顾', '两百位家属走进车间，看机械臂写毛笔字。'],
  ['新品研发进入冲刺阶段', '项目组邀请内部用户参加体验测试。'],
  ['节能改造一年，少用了这么多电', '从一盏灯开始的改变。'],
  ['冬季安全提示：防滑、防火、防一氧化碳', '请各班组在早会上传达。'],
]).map(({ name, description, coverPath, visits, id }, index) => ({
  id,
  title: name,
  summary: description,
  coverPath,
  browseCount: visits,
  publishTime: published - index * 2.4 * day,
}))

/**
 * Starts at the second member, so lecturer-01 isn't the first one, and takes eight at most. The
 * three levels repeat in turn. Portrait paths are stored without a leading slash, which is added
 * here.
 */
export const lecturers = members.slice(1, 9).map((member, index) => ({
  lecturerId: `lecturer-${two(index + 1)}`,
  lecturerName: member.fullName,
  memberId: member.id,
  headPortraitPath: `/${member.portrait}`,
  organizationId: member.organizationId,
  levelName: ['金牌讲师', '高级讲师', '讲师'][index % 3],
}))

/**
 * The rows mix text and numbers, so the compiler sees either type in both places; `String` and
 * `Number` settle which is which.
 */
export const documents = [
  ['员工手册（2026 版）', 3],
  ['车间安全检查表', 4],
  ['项目复盘模板', 2],
  ['品牌视觉规范', 5],
  ['客户访谈提纲', 2],
].map(([name, type], index) => ({
  id: `document-${two(index + 1)}`,
  name: String(name),
  /** The code of its file type. */
  type: Number(type),
  browseCount: spread(`document-${index}`, 80, 1600),
}))

export const topics = [
  '新人求助',
  '效率工具',
  '客户故事',
  '车间那些事',
  '一起读书',
  '数据分析',
  '设计灵感',
  '安全经验',
  '演讲与表达',
  '新工具试用',
  '质量改善',
  '职场健康',
  '外语角',
  '供应链观察',
].map((name, index) => ({
  id: `topic-${two(index + 1)}`,
  name,
  watchedCount: spread(`topic-${index}`, 20, 900),
}))

/**
 * Answer counts lie between 3 and 45 and come from the hash, not from counting stored answers.
 */
export const questions = [
  '报销单贴错了票据，还能撤回吗？',
  '大家都用什么办法记住客户的名字？',
  '透视表的日期总是按字母排序，怎么办？',
  '第一次主持例会，有什么建议？',
  '叉车证快到期了，去哪里复审？',
].map((name, index) => ({
  id: `question-${two(index + 1)}`,
  name,
  answerCount: spread(`question-${index}`, 3, 46),
}))

export const articles = items('article', [
  ['我的第一本项目笔记', '记录不是为了存档，而是为了下一次更快。'],
  ['夜读：慢下来的效率', '读完一本书，比收藏十本书更难。'],
  ['通勤路上的四十分钟', '把耳机变成一间教室。'],
])
