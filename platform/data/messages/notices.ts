/*
 * Writes the notices and mentions that members find when the demo starts. One list of texts,
 * newest first, is the source for everybody: one member gets all of it, another a slice behind an
 * approval request, the rest its last three. The place of a text in that list sets its time, so a
 * shared notice is equally old for each receiver. Mentions are made separately and go to the first
 * member alone.
 */
import type { Mention, Notice } from '../../../src/api/message'
import { classes } from '../classes'
import { exams } from '../exams'
import { lives } from '../lives'
import { members } from '../members'
import { courseItems } from '../study/courseItems'
import { filesRoot } from '../study/courses'
import { subjects } from '../study/subjects'
import { classEvaluation, surveys } from '../surveys'
import { newCourse } from '../study/courseItems'

/** A notice as its author wrote it; the list shows its beginning. */
export type NoticeRecord = Omit<Notice, 'textContent'> & { memberId: string }
export type MentionRecord = Mention & { memberId: string }

/**
 * What an author supplies. The id, receiver, time and read status are added by sent, once for each
 * member.
 */
type Written = Pick<NoticeRecord, 'subject' | 'content'> &
  Partial<Pick<NoticeRecord, 'businessType' | 'businessId' | 'link'>>

/**
 * Texts go into the HTML as they are, without escaping, so a text may carry markup and must be
 * valid HTML itself.
 */
const paragraphs = (...texts: string[]) => texts.map(text => `<p>${text}</p>`).join('')

/** Notices about an item name it, and lead to it. */
const about = (
  businessType: number,
  item: { id: string; name: string },
  subject: string,
  ...rest: string[]
) => ({
  subject: subject.replace('{}', `《${item.name}》`),
  content: paragraphs(...rest),
  businessType,
  businessId: item.id,
  link: `/item/${item.id}`,
})

/**
 * The day is put in as finished text, which saturdayAfter supplies, so the open day lies ahead
 * whenever the demo starts.
 */
const openDay = (
  day: string,
) => `<p>各位同事：</p><p>智能制造中心将于${day}举办开放日，欢迎携家属参加。当天的安排如下，请提前十分钟到场。</p>
<table border="1" cellpadding="6"><tbody>
<tr><td><b>时间</b></td><td><b>地点</b></td><td><b>活动</b></td><td><b>负责人</b></td><td><b>名额</b></td><td><b>备注</b></td></tr>
<tr><td>09:00–09:30</td><td>一号厂房东门</td><td>签到、领取安全帽和参观证</td><td>潘家豪</td><td>200</td><td>请出示工牌</td></tr>
<tr><td>09:30–11:00</td><td>总装车间参观通道</td><td>看机械臂写毛笔字，每组二十人</td><td>唐一鸣</td><td>160</td><td>全程不可离开黄线</td></tr>
<tr><td>11:00–12:00</td><td>员工活动中心</td><td>亲子手工：组装一辆小车</td><td>马欣怡</td><td>40</td><td>材料免费</td></tr>
</tbody></table>
<p><img src="/media/covers/news-03.webp" width="1600" style="width:1600px" class="wide" alt="开放日"></p>
<p>路线与停车请看<a href="${filesRoot}/media/pages/open-day.html">开放日指南</a>。</p>`

/** The Saturday of the week after a moment, as people write it. */
function saturdayAfter(now: number) {
  // Weeks run from Sunday (0) to Saturday (6), so adding 13 minus the weekday lands on the
  // Saturday of the next week. A Wednesday gives 13 - 3 = 10 days, a Saturday 7, a Sunday 13.
  // setDate carries days beyond the end of the month into the next one.
  const date = new Date(now)
  date.setDate(date.getDate() + 13 - date.getDay())
  return `${date.getMonth() + 1}月${date.getDate()}日（周六）`
}

/** What the company writes to one member, the newest first. */
const toLinxiao = (now: number): Written[] => [
  about(3, exams[0]!, '别忘了参加{}', '共有 3 次作答机会，80 分合格。', '中途离开，答案会自动保存。'),
  { subject: '智能制造中心开放日安排', content: openDay(saturdayAfter(now)) },
  about(1, courseItems[0]!, '为你安排了课程{}', '请在月底前学完。每节三分钟，随时可以停下。'),
  about(4, surveys[1]!, '诚邀你参加{}', '说说你最想学的三件事，两分钟就好。'),
  {
    subject: '有新的学习包给你',
    content: paragraphs('“新制度学习包”里有三门短课，新版制度自下月起执行。'),
    businessType: 13,
    businessId: 'package-3',
    link: '/item/package-3',
  },
  about(6, lives[0]!, '邀请你观看直播{}', '产品负责人现场答疑，可以提前留下问题。'),
  about(2, subjects[1]!, '你已加入专题{}', '从专业骨干到团队带头人的十二周，现在开始第一门课。'),
  {
    subject: '关于规范填写工时的通知',
    content: paragraphs('自下月起，工时请于每周五 18:00 前填写完毕。', '逾期需由直属上级补录。'),
  },
  { subject: '考试补考安排', content: paragraphs('没有通过的同事，考试结束前都可以再考一次。') },
  about(9, classEvaluation, '请完成培训评估{}', '你的意见会直接交给讲师。'),
  about(5, classes[0]!, '{}开班通知', '线上学习，线下上课，六周后一起结营。请提前半小时报到。'),
  {
    subject: '年度金牌讲师评选结果公布',
    content: paragraphs('三位同事获评年度金牌讲师，点击查看他们的课程。'),
    businessType: 10,
    businessId: courseItems[4]!.id,
    link: `/study/course/detail/${courseItems[4]!.id}`,
  },
  {
    subject: '办公区空调检修',
    content: paragraphs('周末 9:00–17:00 检修三楼至五楼空调，请提前带走需要恒温保存的物品。'),
  },
  about(1, courseItems[14]!, '信息安全提醒：请学习{}', '近期发现仿冒公司邮箱的邮件，请勿点击其中的链接。'),
  { subject: '食堂新菜单试吃', content: paragraphs('明天中午，二楼东侧窗口，前五十位同事免费。') },
  { subject: '直播回放在哪里看', content: paragraphs('打开直播页的“回放”，错过现场也没关系，随时可以看。') },
  { subject: '体检预约开始', content: paragraphs('请在本月内选择体检机构和日期。体检当天算作出勤。') },
  about(2, subjects[3]!, '推荐专题{}', '看清兴趣、能力和岗位，规划下一步。'),
  { subject: '会议室预订新规则', content: paragraphs('单次预订不超过两小时，十五分钟未签到将自动释放。') },
  about(1, courseItems[12]!, '同事都在学{}', '番茄钟之外，更重要的是学会说“稍后”。'),
  { subject: '图书角上新三十本', content: paragraphs('这个月的主题是“制造与设计”，借阅期三十天。') },
  { subject: '羽毛球社招新', content: paragraphs('每周二、周四 18:30，体育馆二号场，球拍可借用。') },
  { subject: '欢迎使用消息中心', content: paragraphs('通知、提到你的内容和待办事项，都会在这里等你。') },
]

/**
 * The link ends in the process id, which must be that of a seeded approval. There is no businessId
 * here, unlike in the notices made by about.
 */
const approvalNotice = (processId: string): Written => ({
  subject: '有一条课程上架申请等你审批',
  content: paragraphs(`罗诗涵提交了《${newCourse.name}》的上架申请。`),
  businessType: 11,
  link: `/approval/course/${processId}`,
})

const hour = 3600 * 1000

/**
 * Makes the notices of all members, with times counted back from now. The approval argument is the
 * process id for the reviewer's notice.
 */
export function seedNotices(now: number, approval: string): NoticeRecord[] {
  const texts = toLinxiao(now)
  // Hours grow with the square of the place, so the gaps widen down the list: places 0, 1, 2 and 3
  // are 1, 13, 35 and 67 hours old.
  const timeOf = (place: number) => now - (place * place * 5 + place * 7 + 1) * hour
  /** What goes to several members reaches them at the same time. */
  const sent = (memberId: string, own: Written[], unread: number, firstId: number): NoticeRecord[] =>
    own.map((text, index) => ({
      ...text,
      id: String(firstId + index),
      memberId,
      createTime: timeOf(Math.max(index, texts.indexOf(text))),
      readStatus: index < unread ? 0 : 1,
    }))
  // Ids must not collide in the shared table: the full list counts from 1, the reviewer's from
  // 1000, and the others have ten numbers each from 2000 on. The slices keep the same text
  // objects, which indexOf needs to find their place. The approval notice is not in the list, so
  // indexOf gives -1 and its own index 0 counts, which makes it the newest.
  return members.flatMap(({ id, name }, index) => {
    if (name === 'linxiao') return sent(id, texts, 4, 1)
    if (name === 'chensiyuan') return sent(id, [approvalNotice(approval), ...texts.slice(1, 14)], 2, 1000)
    return sent(id, texts.slice(-3), 1, 2000 + index * 10)
  })
}

/**
 * The author is a place in members. The question number must be a single digit, because the id is
 * built with a fixed zero: 3 becomes question-03. Rows about the same question repeat its name.
 */
const mentions: [author: number, text: string, question: number, name: string][] = [
  [2, '@林晓舟 你上次的透视表是怎么排的？', 3, '透视表的日期总是按字母排序，怎么办？'],
  [5, '这个 @林晓舟 最熟，报销单撤回过好几次。', 1, '报销单贴错了票据，还能撤回吗？'],
  [9, '@林晓舟 谢谢，照你说的办成了', 1, '报销单贴错了票据，还能撤回吗？'],
  [12, '例会可以问问 @林晓舟，他主持过项目周会。', 4, '第一次主持例会，有什么建议？'],
  [14, '@林晓舟 叉车证的复审点搬到北门了', 5, '叉车证快到期了，去哪里复审？'],
  [7, '记名字的办法，@林晓舟 写过一篇很好的笔记。', 2, '大家都用什么办法记住客户的名字？'],
]

/**
 * The texts address one person by name, so all of them go to the first member.
 */
export function seedMentions(now: number): MentionRecord[] {
  const memberId = members[0]!.id
  // The first is 2 hours old and each further one 31 hours older: 2, 33, 64 and so on. The two
  // newest are unread.
  return mentions.map(([author, text, question, businessName], index) => ({
    id: `mention-${index + 1}`,
    memberId,
    name: members[author]!.fullName,
    headPortraitPath: `/${members[author]!.portrait}`,
    content: `<p>${text}</p>`,
    createTime: now - (index * 31 + 2) * hour,
    readStatus: index < 2 ? 0 : 1,
    businessId: `question-0${question}`,
    businessType: 1,
    businessName,
  }))
}
