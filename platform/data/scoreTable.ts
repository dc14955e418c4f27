import type { ScoreDimension, ScoreOption } from '../../src/api/match'

/** Options from the best to the weakest, in points. */
const options = (...texts: [text: string, points: number][]): ScoreOption[] =>
  texts.map(([value, points], place) => ({
    name: String.fromCharCode(65 + place),
    score: points * 100,
    value,
  }))

/** What judges look at; a hundred points in all. */
export const scoreTable: ScoreDimension[] = [
  {
    name: '内容',
    questions: [
      {
        type: 1,
        content: '<p>一件事讲清楚了吗？</p>',
        questionAttrs: options(['一遍就懂', 30], ['要想一想', 20], ['看完还有疑问', 8.5]),
      },
      {
        type: 9,
        content: '<p>对现场有多大帮助？</p>',
        subs: ['新员工', '班组长'].map(content => ({
          content,
          questionAttrs: options(['马上能用', 15], ['改一改能用', 10], ['用处不大', 3]),
        })),
      },
    ],
  },
  {
    name: '表达',
    questions: [
      {
        type: 1,
        content: '<p>过一周还记得住吗？</p>',
        questionAttrs: options(['记得住', 40], ['记得一部分', 25], ['记不住', 10]),
      },
      { type: 5, content: '<p>想对作者说的话</p>' },
    ],
  },
]
