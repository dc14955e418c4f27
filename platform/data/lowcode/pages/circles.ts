/*
 * Builds the reading circles page: a carousel of new books, a header with a pill that opens the
 * circle form, and a paged list of the running circles. The list fetches circle/list, and
 * withProgress then copies the reply's records into the data of the list component, renaming
 * progress on the way so that the bar in each card finds its value. The uid 'circles' ties the
 * parts together: the list carries it, withProgress writes to it and refresh targets it, so it has
 * to change in all three places at once.
 */
import type { ActionEntry } from '../../../../src/lowcode/records/actions'
import { compNames } from '../../../../src/lowcode/records/nodes'
import type { ParamRow } from '../../../../src/lowcode/records/params'
import {
  api,
  beside,
  button,
  cards,
  columns,
  component,
  from,
  loopItem,
  node,
  openPage,
  page,
  picture,
  pill,
  shownWhen,
  soft,
  tag,
  words,
} from '../build'
import { pageIds } from '../pageIds'

/**
 * Copies one field of a record. With one argument the name stays as it is, while
 * take('circle-progress', 'progress', 'DECIMAL') reads progress and stores it as circle-progress,
 * the uid of the bar. Callers of map wrap it in an arrow function, because map would otherwise
 * pass the index as the field.
 */
const take = (code: string, field = code, dataType = 'SHORT_TEXT'): ParamRow => ({
  code,
  dataType,
  assignType: 2,
  rightValue: [field],
})

/** The records with the progress under the uid of the component that shows it. */
const withProgress: ParamRow = {
  code: [component, 'circles', 'data'],
  dataType: 'ARRAY',
  assignType: 4,
  rightValue: ['data', 'records'],
  children: [
    {
      code: 'item',
      dataType: 'OBJECT',
      rightValue: ['item'],
      children: [
        ...['id', 'name', 'title', 'cover', 'owner', 'period'].map(code => take(code)),
        take('mine', 'mine', 'LOGICAL'),
        take('circle-progress', 'progress', 'DECIMAL'),
      ],
    },
  ],
}

/**
 * Runs on every pageVisible event, so a circle added or changed on the form shows up once the
 * reader comes back to the list.
 */
const refresh: ActionEntry = { type: 'setView', target: 'circles', value: 'refresh' }

/**
 * The cards read the fields that withProgress lists, so a new field in a card belongs in that list
 * too. The change button depends on two of them: mine decides whether it is shown, and id goes to
 * the form as its page parameter. The pill opens the same form without an id, which is how a new
 * circle differs from a change. The percent of 0 is just the bar's starting setting.
 */
export const circlesPage = page(
  pageIds.circles,
  '读书会',
  [
    words('new-books', '新书', { size: 15, weight: 600, padding: [16, 16, 8] }),
    node(
      'layout',
      compNames.carousel,
      'new-book-slides',
      { padding: [0, 16] },
      {
        perViewItems: 2,
        interfaceInfo: api('get', 'book/new'),
        dataKeys: ['data'],
        childList: [
          [
            columns(
              'new-book',
              [
                [
                  picture('new-book-cover', tag('封面', loopItem, 'cover'), { height: 96, round: 4 }),
                  words(
                    'new-book-title',
                    `{${loopItem},title,书名}`,
                    { size: 13, margin: [6, 0, 0] },
                    { clamp: 1 },
                  ),
                ],
              ],
              { ground: '#fff', padding: [12], round: 8 },
            ),
          ],
        ],
        typeVal: '1',
      },
    ),
    columns(
      'circles-head',
      [
        [words('circles-title', '正在进行', { size: 15, weight: 600, padding: [10, 0, 0] })],
        [pill('new-circle', '登记读书会', [openPage(pageIds.circle, 3)])],
      ],
      { padding: [8, 16] },
      {
        typeVal: '高级',
        advanceSettingData: [{ type: 'percentage', value: 1 }, { type: 'fixed' }],
        childListAttr: [{}, { boxOptions: { flex: '0 0 auto' } }],
      },
    ),
    cards(
      'circles',
      [
        columns(
          'circle-card',
          [
            [picture('circle-cover', tag('封面', loopItem, 'cover'), { height: 72, round: 4 })],
            [
              words('circle-card-name', `{${loopItem},name,名称}`, { size: 15, weight: 600 }, { clamp: 2 }),
              words('circle-card-book', `《{${loopItem},title,书名}》 {${loopItem},owner,发起人}`, {
                size: 13,
                color: soft,
                margin: [4, 0, 0],
              }),
              words('circle-card-period', `{${loopItem},period,时间}`, {
                size: 13,
                color: soft,
                margin: [2, 0, 6],
              }),
              node('base', compNames.progress, 'circle-progress', {}, { percent: 0, strokeWidth: 6 }),
              button(
                'change-circle',
                '修改',
                [openPage(pageIds.circle, 3, { paramConfig: [from('id', [loopItem, 'id'])] })],
                { width: 0, margin: [8, 0, 0] },
                {
                  type: 'defaultcontracted',
                  size: 'small',
                  ...shownWhen([[loopItem, 'mine'], 'eq', true, 'LOGICAL']),
                },
              ),
            ],
          ],
          { padding: [12, 16], ground: '#fff' },
          beside(54, 12),
        ),
      ],
      {
        yMargin: '1',
        pageStyle: 1,
        pageSize: 10,
        interfaceInfo: api('get', 'circle/list'),
        paramsConfig: { query: [{ code: 'current' }, { code: 'size' }] },
        dataKeys: ['data', 'records'],
        tableTotalConfig: ['data', 'total'],
        responseConfig: [withProgress],
      },
    ),
  ],
  {},
  { pageEvents: [{ eventType: 'pageVisible', actions: [refresh] }] },
)
