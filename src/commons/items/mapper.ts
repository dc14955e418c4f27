import { t } from '../texts/i18n'

/* Labels for the numbers in records. They are functions, so that they follow a change of the language. */

type Labels = Record<number | string, string>

const labels =
  <K extends number | string>(keys: Record<K, string>) =>
  (): Record<K, string> & Labels =>
    Object.fromEntries(Object.entries<string>(keys).map(([value, key]) => [value, t(key)])) as Record<
      K,
      string
    >

const list =
  (...keys: string[]) =>
  (): string[] =>
    keys.map(key => t(key))

/** Tasks of a training class, with the CSS class of their badge. */
const classTasks = {
  0: ['lkh.1067696', 'mianshou'],
  1: ['lkh.105054', 'kaoshi'],
  2: ['lkh.105199', 'pinggu'],
  3: ['lkh.105051', 'diaoyan'],
  4: ['lkh.105059', 'zhibo'],
  5: ['lkh.202417', 'zuoye'],
  6: ['lkh.105089', 'qita'],
  7: ['lkh.1067697', 'kaohekaoshi'],
  8: ['lkh.203056', '在线课程'],
  10: ['lkh.105059', 'zhibo'],
} as const

export const businessType = (): Record<number, { name: string; ui: string }> =>
  Object.fromEntries(Object.entries(classTasks).map(([type, [name, ui]]) => [type, { name: t(name), ui }]))

const sharedItemNames = labels({
  1: 'lkh.105055',
  2: 'lkh.105075',
  3: 'lkh.105100',
  4: 'lkh.105059',
  5: 'lkh.105138',
  6: 'lkh.105051',
  8: 'lkh.105090',
  9: 'lkh.105086',
  10: 'lkh.105086',
  11: 'lkh.105079',
  14: 'lkh.105081',
})

/** The prefix of a shared item's title, such as "【课程】". */
export const shareType = (): Record<number, string> =>
  Object.fromEntries(
    Object.entries({ ...sharedItemNames(), 7: 'APP' }).map(([type, name]) => [type, `【${name}】`]),
  )

/** Share targets: WeChat moments and friends, QQ, Weibo, the Q&A community. */
export const shareItemList = list(
  'lkh.client.share.moments',
  'lkh.client.share.friends',
  'lkh.client.share.qq',
  'lkh.client.share.weibo',
  'lkh.client.share.ask',
)

/** States of an activity. */
export const actStatusMap = labels({
  1: 'lkh.1074170',
  2: 'lkh.105157',
  3: 'lkh.105153',
  4: 'lkh.105162',
  5: 'lkh.105229',
  6: 'lkh.105161',
  7: 'lkh.105247',
  8: 'lkh.105144',
})

/** One to twenty, for the dimensions of a survey and the parts of an exam paper. */
export const researchChineseNum = list(
  'lkh.105271',
  'lkh.105272',
  'lkh.105273',
  'lkh.105274',
  'lkh.105275',
  'lkh.105276',
  'lkh.203007',
  'lkh.203008',
  'lkh.203009',
  'lkh.203010',
  'lkh.203030',
  'lkh.203031',
  'lkh.203032',
  'lkh.203033',
  'lkh.203034',
  'lkh.203035',
  'lkh.203036',
  'lkh.203037',
  'lkh.203038',
  'lkh.203039',
)
export const chineseNumber = researchChineseNum

/** The filter for class tasks; the first choice, without an id, means all. */
const filterChoices: [id: number | undefined, name: string][] = [
  [undefined, 'lkh.105209'],
  [8, 'lkh.105055'],
  [1, 'lkh.105054'],
  [7, 'lkh.1067697'],
  [2, 'lkh.105199'],
  [3, 'lkh.105051'],
  [4, 'lkh.105059'],
  [5, 'lkh.202417'],
  [9, 'lkh.104343'],
]
export const filterType = () => filterChoices.map(([id, name]) => ({ id, name: t(name) }))

/** States of a live class; 4 means that its room is being prepared. */
export const genseeStatus = labels({
  1: 'lkh.live.state.01',
  2: 'lkh.113491',
  3: 'lkh.live.state.04',
  4: 'lkh.live.state.01',
})

/** Tabs of activity lists; the index of a tab is the status in the request. */
export const activityTabs = list('lkh.105209', 'lkh.live.state.01', 'lkh.live.state.03', 'lkh.live.state.04')

export const finishStatus = labels({ 0: 'lkh.105136', 1: 'lkh.105094' })

/** The options of a true-false question, by value. */
export const examCheck = labels({ 0: 'lkh.105111', 1: 'lkh.203019' })

/** Question types of an exam paper. */
export const q_type = labels({
  1: 'lkh.client.question.single',
  2: 'lkh.client.question.multiple',
  3: 'lkh.client.question.trueFalse',
  4: 'lkh.client.question.blanks',
  5: 'lkh.client.question.essay',
  6: 'lkh.client.question.reading',
  8: 'lkh.client.question.order',
  10: 'lkh.client.question.anyNumber',
})

/** Question types of a practice, which have their own numbers. */
export const queType = labels({ 0: 'lkh.105112', 1: 'lkh.105113', 3: 'lkh.103659' })

/** Whether a survey question must be answered. */
export const iscompulsory = labels({ 0: 'lkh.client.question.optional', 1: 'lkh.client.question.required' })

/** Tasks within one lesson of a training class. */
export const activitySectionsBType = labels({ 1: 'lkh.105054', 2: 'lkh.202417', 3: 'lkh.105199' })

/** Tabs of a class's progress: the standard level and the excellent one. */
export const trainTableName = list('lkh.203118', 'lkh.203076')

/** Tabs of the competition index. */
export const indexTabDatas = list(
  'lkh.1065676',
  'lkh.client.match.recommendedWorks',
  'lkh.client.match.allWorks',
)

/** States of a prize. */
const prizeStates = ['lkh.client.lottery.toRedeem', 'lkh.client.lottery.redeemed', 'lkh.client.lottery.sent']
export const lotteryStatus = list(...prizeStates)
/** The filter for prizes: all, then each state. */
export const selectStatus = list('lkh.105209', ...prizeStates)

/** Where a prize was won: in the points mall, or in a class. */
export const org = labels({ 0: 'lkh.107742', 2: 'lkh.105076' })

/** Sunday first. */
export const classWeek = list(
  'lkh.105259',
  'lkh.105263',
  'lkh.105257',
  'lkh.105260',
  'lkh.105261',
  'lkh.105262',
  'lkh.105258',
)
