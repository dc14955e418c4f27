import { demoItems } from '../items'

export const subjects = demoItems('subject', [
  ['百日成长计划', '给入职三个月内的伙伴：四门课程、一次考试和一位导师。'],
  ['储备干部进阶之路', '从专业骨干到团队带头人的十二周。'],
  ['客户旅程地图', '沿着客户走过的路，找到每一个可以更好的瞬间。'],
  ['职业方向指南针', '看清兴趣、能力和岗位，规划下一步。'],
  ['智能工厂通识', '写给每一位制造人的自动化与数据基础。'],
  ['协作拼图', '项目管理、沟通与冲突处理的组合课程。'],
])

/** The courses of each subject, in order. */
export const subjectCourses: Record<string, string[]> = {
  'subject-01': ['course-04', 'course-01', 'course-03', 'course-15'],
  'subject-02': ['course-12', 'course-14', 'course-07'],
}
