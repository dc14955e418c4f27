/*
 * Holds the questions and answering settings of six surveys, looked up by survey id. The questions
 * are written with the builders from the questions module, and paperOf turns them into dimensions
 * with ids. Each entry hands its own id to paperOf as well, so key and argument must change
 * together. The survey records spread an entry over the demo item with the same id, and some
 * further records reuse a paper under a new id, where its questions keep the old prefix. An item
 * without an entry here would have no dimensions, and building the earlier answers would throw.
 */
import type { SurveyPaper } from '../../../src/api/surveys'
import { agreement, essay, multiple, other, paperOf, ratings, single } from './questions'

/**
 * The part of a survey that doesn't depend on time; start and end are added where the records are
 * put together. The type also decides how the earlier answers are stored: for type 3 it is the
 * place of the option, otherwise its letter. A third option is thus kept as 2 in survey-04 but as
 * "C" in survey-01.
 */
type Setup = Pick<SurveyPaper, 'type' | 'answerPaperRule' | 'permitViewCount' | 'dimensions'>

/** What each survey asks, by its id. */
export const papers: Record<string, Setup> = {
  'survey-01': {
    type: 1,
    answerPaperRule: 1,
    permitViewCount: true,
    dimensions: paperOf('survey-01', [
      [
        '你的用餐习惯',
        [
          single('你一周在食堂吃几次午饭？', ['每天', '三四次', '一两次', '几乎不去']),
          multiple('你最喜欢哪些窗口？（至少选两个）', ['家常菜', '面点', '轻食', '清真窗口', other], {
            minChoice: 2,
          }),
        ],
      ],
      [
        '请打分',
        [
          ratings('下面这些方面，你满意吗？', ['菜品口味', '用餐环境', '排队时间'], agreement.slice(0, 4)),
          essay('还想对厨师说点什么？'),
        ],
        '没有对错，按最近一个月的印象选就好。',
      ],
    ]),
  },
  'survey-02': {
    type: 1,
    answerPaperRule: 2,
    permitViewCount: true,
    dimensions: paperOf('survey-02', [
      [
        '关于你',
        [
          single(
            '明年你愿意参加培训吗？',
            ['愿意', ['看情况', { skipRule: 2, nextQuestionId: 'reason' }], ['不打算参加', { skipRule: 1 }]],
            { dimensionQuestion: { skipMode: 1 } },
          ),
          multiple('你最想学哪些方向？', ['数据分析', '沟通表达', '项目管理', '设备维护', other]),
          single('哪种形式更适合你？', ['线上课程', '线下工作坊', '师傅带教']),
        ],
      ],
      [
        '你的建议',
        [
          essay('什么样的安排会让你更愿意参加？', { key: 'reason' }),
          single('每月能拿出多少时间学习？', ['不到 2 小时', '2 到 5 小时', '5 小时以上']),
        ],
      ],
    ]),
  },
  'survey-03': {
    type: 1,
    answerPaperRule: 1,
    dimensions: paperOf('survey-03', [
      [
        '你的通勤',
        [
          single(
            '你坐班车上班吗？',
            ['坐', ['不坐', { skipRule: 2, nextQuestionId: 'way' }], ['我住在园区', { skipRule: 1 }]],
            { dimensionQuestion: { skipMode: 1 } },
          ),
          single('你坐哪一条线？', ['东线', '西线', '南线']),
          single('班车准点吗？', ['总是准点', '偶尔晚点', '经常晚点']),
        ],
      ],
      [
        '其他方式',
        [
          single('你通常怎么来？', ['骑车', '地铁', '自驾', other], { key: 'way', required: 0 }),
          essay('关于通勤，还有什么建议？'),
        ],
      ],
    ]),
  },
  'survey-04': {
    type: 3,
    answerPaperRule: 1,
    permitViewCount: true,
    dimensions: paperOf('survey-04', [
      [
        '课程内容',
        [single('内容对你的工作有帮助', agreement), single('案例贴近实际', agreement)],
        '请按听课时的真实感受选择。选“不太满意”或“不满意”时，可以写下原因。',
      ],
      ['课程组织', [single('时间安排合理', agreement), essay('你希望增加哪些内容？')]],
    ]),
  },
  'survey-05': {
    type: 1,
    answerPaperRule: 1,
    dimensions: paperOf('survey-05', [
      [
        '开班前的小调查',
        [
          single('你对班里的同学熟悉吗？', ['都认识', '认识几位', '一个也不认识']),
          multiple('你想在这个班里收获什么？', ['新的知识', '新的朋友', '解决手头的问题']),
          essay('给班主任留一句话'),
        ],
      ],
    ]),
  },
  'survey-06': {
    type: 3,
    answerPaperRule: 1,
    dimensions: paperOf('survey-06', [
      [
        '授课表现',
        [
          single('讲解清楚，重点突出', agreement, { required: 0 }),
          single('愿意回答问题', agreement, { required: 0 }),
          single('你愿意再听他的课', agreement, { required: 0 }),
        ],
      ],
    ]),
  },
}
