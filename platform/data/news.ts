import { demoItems } from './items'

const day = 24 * 3600 * 1000
const published = Date.parse('2026-12-20T09:00:00+08:00')

export const news = demoItems('news', [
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
