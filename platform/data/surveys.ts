/*
 * Builds two demo surveys from pairs of title and short text.
 */
import { demoItems } from './items'

export const surveys = demoItems('survey', [
  ['食堂满意度小调查', '两分钟，帮我们把菜做得更好。'],
  ['2027 年培训需求调研', '说说你最想学的三件事。'],
])
