import { demoItems } from './items'

export const lives = demoItems('live', [
  ['周三夜谈：我们怎样做需求取舍', '产品负责人现场答疑。'],
  ['新品发布内部首讲', '提前了解下半年的主力产品。'],
  ['手机摄影入门直播', '用手机记录车间的一天。'],
])
