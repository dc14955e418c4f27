/*
 * Turns three pairs of name and description into demo items.
 */
import { demoItems } from './items'

export const exams = demoItems('exam', [
  ['安全生产月知识考试', '30 题，40 分钟，80 分合格。'],
  ['数据分析入门测验', '20 题，随学随考。'],
  ['服务技能大比武·初赛', '限时作答，取最好成绩。'],
])
