/*
 * Lays out the page of a single book, with cover, title, author and summary filled from page
 * parameters, and below them a choice of lending time. Choosing a time writes it into the days
 * parameter and then triggers the return, which passes days back to the opener. That order
 * matters, because the return reads the parameter.
 */
import {
  beside,
  button,
  columns,
  fixed,
  from,
  page,
  parameter,
  picture,
  set,
  soft,
  tag,
  words,
} from '../build'
import { pageIds } from '../pageIds'

/** A lending time to choose. The book's page hands it back and closes. */
const period = (days: number) =>
  button(
    `days-${days}`,
    `${days} 天`,
    [set(fixed([parameter, 'days'], days, 'INTEGER')), { type: 'setSystemAction', subType: 'setReturn' }],
    { width: 4, padding: [0, 4] },
    { type: 'contracted' },
  )

/**
 * The parameter names are a contract with whoever opens the page. The days parameter serves both
 * ways: it is listed in paramList and returned as an INTEGER through returnParams.
 */
export const bookPage = page(
  pageIds.book,
  '图书',
  [
    columns(
      'book',
      [
        [
          picture(
            'book-cover',
            tag('封面', parameter, 'cover'),
            { height: 144, round: 6 },
            { canPreview: true },
          ),
        ],
        [
          words('book-title', `{${parameter},title,书名}`, { size: 17, weight: 600 }),
          words('book-author', `{${parameter},author,作者}`, { size: 13, color: soft, margin: [6, 0] }),
        ],
      ],
      { padding: [4, 20, 12] },
      {
        ...beside(108, 16),
      },
    ),
    words('book-summary', `{${parameter},summary,简介}`, { size: 14, color: soft, padding: [0, 20, 16] }),
    words('how-long', '打算借多久？', { size: 15, weight: 600, padding: [0, 20, 8] }),
    columns('periods', [[14, 30, 60].map(period)], { padding: [0, 16, 16] }, { typeVal: '无分栏' }),
  ],
  {
    paramList: ['id', 'title', 'author', 'summary', 'cover', 'days'].map(name => ({
      id: name,
      name,
      dataType: 'SHORT_TEXT',
    })),
    returnParams: [from('days', [parameter, 'days'], 'INTEGER')],
  },
  { styleConfig: { background: { type: 'color', colorValue: '#fff' } } },
)
