import type { TaskReminder } from '../../../src/api/home'
import { members } from '../members'
import { studyTasks } from '../study/tasks'

/** A notice that opens over the home page until it has been read. */
export interface Notice {
  id: string
  title: string
  content: string
  coverPath?: string
  /** The only member who gets it; without one everybody does. */
  memberId?: string
  publishTime: number
  /** Everybody has read it. */
  isOld?: boolean
}

/** The demo's class teacher is the one for whom something waits. */
const { id: memberId } = members.find(({ name }) => name === 'wangyutong')!

export const notices: Notice[] = [
  {
    id: 'notice-01',
    title: '学院移动端新版上线',
    content:
      '<p>课程、直播、问答，一部手机就够了。</p><p>完成任意一门课程，即可获得 <strong>20 积分</strong>，可在积分商城兑换礼品。</p>',
    coverPath: '/media/covers/news-01.webp',
    memberId,
    publishTime: Date.now() - 24 * 3600 * 1000,
  },
  {
    id: 'notice-02',
    title: '学习平台维护安排',
    content: '<p>每月第一个周日零点至六点进行系统维护，期间无法学习和考试，请提前安排。</p>',
    publishTime: Date.now() - 3 * 24 * 3600 * 1000,
    isOld: true,
  },
  {
    id: 'notice-03',
    title: '年度培训学时怎样统计',
    content: '<p>每年 12 月 31 日之前完成的课程计入当年学时。</p>',
    publishTime: Date.now() - 12 * 24 * 3600 * 1000,
    isOld: true,
  },
]

/** Study tasks that members are reminded of, by the member's id: those that run, and those that are late. */
export function taskReminders(now = Date.now()): Record<string, TaskReminder> {
  const tasks = studyTasks()
    .filter(task => task.memberId === memberId)
    .map(({ id: taskId, businessId, businessType, name, startTime, endTime }) => {
      const daysLate = Math.ceil((now - (endTime ?? now)) / 86_400_000)
      const remindTime = daysLate > 0 ? `已逾期 <strong>${daysLate}</strong> 天，请尽快完成` : undefined
      return { taskId, businessId, businessType, name, startTime, endTime, remindTime }
    })
  return {
    [memberId]: {
      newTasks: tasks.filter(({ remindTime }) => !remindTime).slice(0, 2),
      overdueTasks: tasks.filter(({ remindTime }) => remindTime),
    },
  }
}
