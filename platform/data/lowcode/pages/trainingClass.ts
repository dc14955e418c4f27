import { page, parameter, soft, words } from '../build'
import { pageIds } from '../pageIds'

/** What a class page hands over: its title, and the parts of its address. */
const handedOver = [
  ['titleName', '页面'],
  ['pid', '班级'],
  ['prankingRule', '排名规则'],
  ['qmemberId', '学员'],
] as const

/** Stands in for the pages of training classes once the company has switched to configured ones. */
export const classPage = page(
  pageIds.trainingClass,
  '培训班',
  [
    words('intro', '这是公司自己配置的班级页面。', { size: 17, weight: 600, padding: [20, 16, 12] }),
    ...handedOver.map(([name, label]) =>
      words(name, `${label}：{${parameter},${name},${label}}`, { size: 15, color: soft, padding: [6, 16] }),
    ),
  ],
  { paramList: handedOver.map(([name]) => ({ id: name, name, dataType: 'SHORT_TEXT' })) },
)
