/*
 * Puts together one long page that shows layouts, buttons, lists, icons, fields, an outside
 * component, a nested page and actions, each group under its own heading. The small helpers below
 * fix the looks and the repeated actions, and everyComponent calls them while the module loads, so
 * a helper that throws stops the import. Actions reach their components by uid: setView names a
 * target such as result, icon-heart or inside, and the value actions write to paths that hold a
 * uid or a variable. Renaming a uid therefore means changing the actions that point at it.
 */
import type { ActionEntry } from '../../../src/lowcode/records/actions'
import type { ComponentNode } from '../../../src/lowcode/records/nodes'
import { books } from './books'
import {
  api,
  button,
  cards,
  columns,
  component,
  fixed,
  icon,
  loopItem,
  nestedPage,
  node,
  onClick,
  openPage,
  outside,
  picture,
  set,
  tag,
  tip,
  titled,
  variable,
  words,
} from './build'
import { pageIds } from './pageIds'
import { everyField } from './sampleFields'

/**
 * Shared by the numbered cells and the card of free width, where the ground makes the extent of a
 * component visible. That card spreads it and adds a width of 0; setting the width here instead
 * would change the cells of the layouts too.
 */
const tinted = { ground: '#e6eefb', padding: [10], margin: [2], align: 'center', round: 4, size: 13 }
/**
 * In the row of three the text of a cell repeats its share in typeVal: '1:2:1' goes with the cells
 * 1, 2 and 1. Change both together, or the label no longer tells the width.
 */
const cell = (uid: string, text: string) => words(uid, text, tinted)
/**
 * The white band behind a group. Groups of buttons spread it and replace the padding with [8, 12],
 * because each button brings a padding of 4 of its own.
 */
const plain = { ground: '#fff', margin: [0, 0, 8], padding: [12, 16] }
/**
 * The uid shares one namespace with the components of the page, so a heading needs one that no
 * component has: the heading is buttons, the group below it every-button.
 */
const heading = (uid: string, text: string) =>
  words(uid, text, { size: 13, color: '#5c6470', padding: [12, 16, 8] })

/**
 * Skips the first element, so despite its name this is the second book of the list. With fewer
 * than two books it is undefined, and the assertions in openBook would then throw while the page
 * is being built.
 */
const [, first] = books
/**
 * Hands the book over as fixed values, so the page that opens gets its title, author, summary and
 * cover without asking for them here. The summary alone is marked as LONG_TEXT, and the cover is a
 * path made from the id. Only jumpWay differs between the two callers: 3 on the button for the
 * current page, 2 on the one for a new tab.
 */
const openBook = (jumpWay: number): ActionEntry =>
  openPage(pageIds.book, jumpWay, {
    paramConfig: [
      fixed('id', first!.id),
      fixed('title', first!.title),
      fixed('author', first!.author),
      fixed('summary', first!.summary, 'LONG_TEXT'),
      fixed('cover', `/files/books/${first!.id}`),
    ],
  })

/**
 * The target has to equal the uid of the nestedPage further down. That one starts on
 * pageIds.loans, so the button for the book makes the first visible change, and the button for the
 * loans leads back. The id is a page id from pageIds, not the uid of a component.
 */
const showInside = (id: string): ActionEntry => ({
  type: 'setView',
  target: 'inside',
  value: 'switchPage',
  data: { params: { targetPage: { id, type: 1 } } },
})

/**
 * The uid comes from the name and not from the type, since several buttons share a type: fashion
 * alone stands there four times. Two buttons of the same name would thus clash. The rest is spread
 * after the type, so buttonOf('fashion', '带图标', { paasIcon: 'star' }) ends with { type: 'fashion',
 * paasIcon: 'star' } and the uid button-带图标. Pressing it shows the name as a tip, which tells
 * which button was hit.
 */
const buttonOf = (type: string, name: string, rest = {}) =>
  button(`button-${name}`, name, [tip(name)], { width: 6, padding: [4] }, { type, ...rest })

/** Books four at a time, between which a pager turns. */
const bookPages = {
  interfaceInfo: api('get', 'book/list'),
  paramsConfig: { query: [{ code: 'current' }, { code: 'size' }] },
  dataKeys: ['data', 'records'],
  tableTotalConfig: ['data', 'total'],
  pageStyle: 1,
}

/** A sheet of every layout, button and icon, and of what actions do. */
export const everyComponent: ComponentNode[] = [
  heading('layouts', '布局'),
  columns('halves', [[cell('half-1', '1')], [cell('half-2', '1')]], plain),
  columns('parts', [[cell('part-1', '1')], [cell('part-2', '2')], [cell('part-3', '1')]], plain, {
    typeVal: '1:2:1',
  }),
  titled('titled', '带标题的布局', [
    [cell('wide-1', '可以横向滚动的第一栏')],
    [cell('wide-2', '可以横向滚动的第二栏')],
    [cell('wide-3', '可以横向滚动的第三栏')],
  ]),

  heading('buttons', '按钮'),
  columns(
    'every-button',
    [
      [
        buttonOf('fashion', '主要按钮'),
        buttonOf('fashionDanger', '危险按钮'),
        buttonOf('contracted', '次要按钮'),
        buttonOf('defaultcontracted', '小巧按钮', { size: 'small', btnAlign: 'center' }),
        buttonOf('fashion', '带图标', { paasIcon: 'star' }),
        buttonOf('contracted', '图标在后', { paasIcon: 'arrow-right', iconPosition: 'right' }),
        buttonOf('fashion', '自定义高度', { size: 'custom', btnHeight: 56 }),
        buttonOf('fashion', '不可用', { editType: 'disabled' }),
        buttonOf('contracted', '先确认', { required: 1, requiredText: '确定执行该操作？' }),
      ],
    ],
    { ...plain, padding: [8, 12] },
    { typeVal: '无分栏' },
  ),

  node(
    'base',
    'edit-button-bar',
    'button-bar',
    { padding: [0, 16, 12] },
    {
      buttons: [
        { name: '保存', type: 'primary', show: true, bindingEvents: [onClick([tip('已保存')])] },
        {
          name: '删除',
          btnIcon: 'delete',
          show: true,
          required: 1,
          bindingEvents: [onClick([tip('已删除')])],
        },
        { name: '更多', type: 'link', show: true, bindingEvents: [onClick([tip('更多')])] },
      ],
    },
  ),

  heading('lists', '列表'),
  cards(
    'turned',
    [
      picture('turned-cover', tag('封面', loopItem, 'cover'), { height: 96, round: 4 }),
      words('turned-title', `{${loopItem},title,书名}`, { size: 13 }, { clamp: 2 }),
    ],
    { ...bookPages, colLength: 4, pageSize: 4, xMargin: '12' },
    { padding: [0, 16] },
  ),
  cards(
    'free',
    [words('free-title', `{${loopItem},title,书名}`, { ...tinted, width: 0 }, { newLine: false })],
    { ...bookPages, cardLayoutMode: 'freeWidth', pageSize: 8, xMargin: '4', yMargin: '4' },
    { padding: [0, 16] },
  ),

  heading('icons', '图标'),
  columns(
    'every-icon',
    [
      [
        ...['book', 'heart', 'bell', 'step-backward'].map(name => icon(`icon-${name}`, name)),
        icon('icon-font', 'icon-com-users'),
        icon('icon-picture', '/media/brand/logo.svg'),
      ],
    ],
    plain,
    { typeVal: '无分栏' },
  ),
  button(
    'change-icon',
    '换一个图标',
    [{ type: 'setView', target: 'icon-heart', value: 'changeIcon', icon: 'smile' }],
    { padding: [0, 16, 12] },
    { type: 'contracted' },
  ),

  heading('fields', '录入组件'),
  ...everyField,

  heading('library', '外部组件库'),
  outside('streak', 'reading-streak', '/files/reading-library', { days: 5 }),

  heading('nested', '嵌入的页面'),
  columns(
    'switch-page',
    [
      [
        button(
          'nested-loans',
          '我的借阅',
          [showInside(pageIds.loans)],
          { padding: [4] },
          { type: 'contracted' },
        ),
      ],
      [button('nested-book', '图书', [showInside(pageIds.book)], { padding: [4] }, { type: 'contracted' })],
    ],
    { padding: [0, 12, 8] },
  ),
  nestedPage('inside', pageIds.loans),

  heading('actions', '活动'),
  words('result', `结果：{${variable},result,结果}`, { size: 15, padding: [0, 16, 8] }),
  columns(
    'every-action',
    [
      [
        button(
          'calculate',
          '公式计算',
          [
            {
              type: 'setCalculate',
              params: {
                target: [variable, 'result'],
                calculate: {
                  formula: 'Add(count, 8) * 2',
                  refrenceVars: [{ code: [variable, 'count'], dataName: 'count', dataType: 'INTEGER' }],
                },
              },
            },
          ],
          { width: 6, padding: [4] },
        ),
        button(
          'confirm',
          '确认弹框',
          [
            {
              type: 'setSystemAction',
              subType: 'confirm',
              params: {
                content: '确定执行该操作？',
                showCancel: true,
                ok: { text: '确定', actions: [set(fixed([variable, 'result'], '已确定'))] },
                cancel: { text: '取消', actions: [set(fixed([variable, 'result'], '已取消'))] },
              },
            },
          ],
          { width: 6, padding: [4] },
        ),
        button('hide-result', '隐藏结果', [{ type: 'setView', target: 'result', value: 'hide' }], {
          width: 6,
          padding: [4],
        }),
        button(
          'write-value',
          '组件赋值',
          [
            set(fixed([component, 'result', 'name'], '页面数据')),
            set({ code: [variable, 'result'], assignType: 2, rightValue: [component, 'result', 'name'] }),
          ],
          { width: 6, padding: [4] },
        ),
        button(
          'lock',
          '锁定按钮',
          [
            set(
              fixed([component, 'lock', 'buttonText'], '已锁定'),
              fixed([component, 'lock', 'buttonStatus'], 'disabled'),
            ),
          ],
          { width: 6, padding: [4] },
        ),
        button('open-here', '当前页打开', [openBook(3)], { width: 6, padding: [4] }, { type: 'contracted' }),
        button('open-tab', '新标签打开', [openBook(2)], { width: 6, padding: [4] }, { type: 'contracted' }),
      ],
    ],
    { ...plain, padding: [8, 12] },
    { typeVal: '无分栏' },
  ),
]
