import { demoItems } from './items'

export const classes = demoItems('class', [
  ['2026 春季新员工训练营', '三天线下集训，十二门线上课程。'],
  ['班组长管理能力提升班', '每周六上午，共六次。'],
  ['户外领导力体验营', '两天一夜，团队挑战。'],
])
