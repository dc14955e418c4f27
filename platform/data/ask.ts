/*
 * Derives topics and questions from lists of names, with ids from their position and counts from
 * `spread`. These lists are shared constants, while `createAsk` makes a new follow table on each
 * call.
 */
import { Table } from '../core/table'
import { spread, twoDigits } from './items'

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
  id: `topic-${twoDigits(index + 1)}`,
  name,
  watchedCount: spread(`topic-${index}`, 20, 900),
}))

/**
 * Ids count from 1 but seeds from 0: the first question is question-01, seeded with question-0.
 * Moving a name therefore changes its id and its count.
 */
export const questions = [
  '报销单贴错了票据，还能撤回吗？',
  '大家都用什么办法记住客户的名字？',
  '透视表的日期总是按字母排序，怎么办？',
  '第一次主持例会，有什么建议？',
  '叉车证快到期了，去哪里复审？',
].map((name, index) => ({
  id: `question-${twoDigits(index + 1)}`,
  name,
  answerCount: spread(`question-${index}`, 3, 46),
}))

/** Questions and answers, fresh for each platform. */
export const createAsk = () => ({
  /** Topics that members follow. */
  follows: new Table<{ id: string; memberId: string; businessId: string }>('follow'),
})
