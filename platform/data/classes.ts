import { demoItems } from './items'

export const classes = demoItems('class', [
  ['新员工训练营', '六周：线上学习，线下上课，一起结营。'],
  ['班组长管理能力提升班', '线上自学，每周再上半天课。'],
  ['户外领导力体验营', '两天一夜，团队挑战。'],
])

/** One that is over: only its trainees come back to it. */
export const pastClass = {
  id: 'class-04',
  name: '储备干部班',
  description: '已经结营。资料、相册和讨论一直都在。',
  coverPath: '/media/covers/class-02.webp',
}

/** Classes whose sign-up is open, that wait for their first day, and that nobody has finished yet. */
export const furtherClasses = demoItems('class', [
  ['现场改善工作坊', '带着自己工位上的一个问题来。'],
  ['内训师授课技巧班', '从写教案到站上讲台。'],
  ['门店店长轮训', '选品、排班和带人。'],
]).map((item, index) => ({ ...item, id: `class-0${index + 5}` }))
