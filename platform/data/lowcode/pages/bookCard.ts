/*
 * Describes the card repeated for each book in a list, with its texts and cover read from the loop
 * item. The borrow button posts the book's id with the page's lending time, then patches that one
 * row and the overall count from the reply. A click on the card opens the book page, whose answer
 * changes the lending time used by later loans. The card relies on its host page for the variables
 * days and available and for a list with the id books.
 */
import type { ActionEntry } from '../../../../src/lowcode/records/actions'
import {
  api,
  beside,
  button,
  columns,
  faint,
  from,
  loopItem,
  openPage,
  picture,
  reply,
  shownWhen,
  soft,
  tag,
  tip,
  to,
  variable,
  when,
  words,
} from '../build'
import { pageIds } from '../pageIds'

/** The copies left of one book change in the list without loading it anew. */
const takeCopiesLeft: ActionEntry = {
  type: 'setVal',
  setConfig: [
    {
      code: [2, 'books', 'data'],
      dataType: 'ARRAY',
      assignType: 7,
      rightValue: null,
      assignRules: when([['id'], 'eq', [loopItem, 'id']]),
      children: [
        { code: 'item', dataType: 'OBJECT', children: [from('left', [reply, 'data', 'left'], 'INTEGER')] },
      ],
    },
  ],
}
/** How many copies the whole corner has left. */
export const takeAvailable = to([variable, 'available'], ['data', 'available'])

/**
 * takeAvailable copies data.available into the page variable, while takeCopiesLeft updates the row
 * whose id equals this card's. The failure list is empty, so nothing on the card is changed by a
 * refusal.
 */
const borrow: ActionEntry = {
  type: 'setInterface',
  interfaceInfo: api('post', 'book/borrow'),
  inputParams: { body: [from('id', [loopItem, 'id']), from('days', [variable, 'days'], 'INTEGER')] },
  outputParams: [takeAvailable],
  returnActions: { success: [takeCopiesLeft, tip('借阅成功，请按时归还')], fail: [] },
}

/**
 * The conditions on left complement each other: with 1 copy the count and the borrow button show,
 * with 0 both give way to the sold-out words. The names in paramConfig must match the parameters
 * of the book page, and returnConfig writes the returned days into the page variable, so a choice
 * of 14 there also applies to the next book borrowed.
 */
export const bookCard = columns(
  'card',
  [
    [picture('cover', tag('封面', loopItem, 'cover'), { height: 96, round: 4 })],
    [
      words('title', `{${loopItem},title,书名}`, { size: 15, weight: 600 }, { clamp: 2 }),
      words(
        'author',
        `{${loopItem},author,作者} · {${loopItem},category,分类}`,
        { size: 12, color: faint, margin: [4, 0, 10] },
        { clamp: 1 },
      ),
      words(
        'left',
        `剩 {${loopItem},left,剩余} 册`,
        { width: 6, size: 13, color: soft, padding: [6, 0] },
        shownWhen([[loopItem, 'left'], 'gt', 0, 'INTEGER']),
      ),
      button(
        'borrow',
        '借阅',
        [borrow],
        { width: 6 },
        {
          type: 'defaultcontracted',
          size: 'small',
          btnAlign: 'right',
          ...shownWhen([[loopItem, 'left'], 'gt', 0, 'INTEGER']),
        },
      ),
      words(
        'out',
        '已借完',
        { size: 13, color: faint, padding: [6, 0] },
        shownWhen([[loopItem, 'left'], 'lte', 0, 'INTEGER']),
      ),
    ],
  ],
  { padding: [12, 16], ground: '#fff' },
  {
    ...beside(72, 14),
    click: [
      openPage(
        pageIds.book,
        1,
        {
          paramConfig: ['id', 'title', 'author', 'summary', 'cover']
            .map(name => from(name, [loopItem, name], 'LONG_TEXT'))
            .concat(from('days', [variable, 'days'], 'INTEGER')),
          returnConfig: [to([variable, 'days'], ['days'])],
        },
        {
          jumpPopConfig: {
            wholeStyle: 'default',
            titleWay: 3,
            title: [loopItem, 'category'],
            style: 'bottom',
            size: 'middle',
          },
        },
      ),
    ],
  },
)
