/*
 * Offers small builders whose plain records nest into a whole page. Nearly all components go
 * through `node`, which expands the short `Look` into a full style and gives the component its
 * label; `page` then wraps the finished tree with title, settings and error messages. Actions and
 * conditions are built apart and handed in, and they point at values through references that begin
 * with one of the kinds exported at the end. The builders keep no state, so the order of calls
 * does not matter, but each `uid` has to match the one that references use.
 */
import { configItems } from '../../../src/lowcode/panel/fields/configItems'
import type { ActionEntry, ActionEvent } from '../../../src/lowcode/records/actions'
import type { ConditionItem, ConditionRules } from '../../../src/lowcode/records/conditions'
import type { I18nText } from '../../../src/lowcode/records/i18nText'
import type { FieldRule } from '../../../src/lowcode/records/fieldRules'
import type { CardListAttr } from '../../../src/lowcode/records/lists'
import { compNames, type CompAttr, type ComponentNode } from '../../../src/lowcode/records/nodes'
import type { ParamRow } from '../../../src/lowcode/records/params'
import { dataKinds, type ValueRef } from '../../../src/lowcode/records/references'
import type { StyleConfig } from '../../../src/lowcode/records/styles'
import type { PageConfig, PageSettings } from '../../../src/lowcode/records/pages'
import type { DateRange } from '../../../src/lowcode/values/dateLimits'
import { tagOf } from '../../../src/lowcode/values/tags'
import { companyId } from '../organizations'
import { keyOfText } from './texts'

/** Writes pages as the designer stores them. */

/** A text of the pages' dictionary, by its Chinese words; one without an entry has no translation. */
export const text = (zhCn: string): I18nText => ({ zhCn, i18nKey: keyOfText(zhCn) })

/** A value inside a text. */
export const tag = (title: string, ...reference: ValueRef) => tagOf(title, reference.join(','))

/**
 * Fills missing sides as CSS shorthand does: `[20]` goes all round, `[12, 16]` is 12 above and
 * below and 16 at the sides, and `[0, 16, 12]` takes its left side from the right.
 */
const sides = (top: number, right = top, bottom = top, left = right) => ({ top, right, bottom, left })

/**
 * The short form of a style, which `look` expands. What is left out stays out of the stored style,
 * apart from the width, which becomes the full row.
 */
interface Look {
  /** Twelfths of the row. */
  width?: number
  /** Pixels. */
  height?: number
  size?: number
  weight?: number
  color?: string
  align?: string
  ground?: string
  /**
   * One to four pixel numbers, in the order that `sides` reads them; the same goes for `padding`.
   */
  margin?: number[]
  padding?: number[]
  round?: number
}

/**
 * A width of 0 is not a size but means as wide as the content, and is stored as type 2 without a
 * value. Height and rounding of 0 are dropped like missing ones. One font setting is enough to
 * write the whole font block, so a colour alone also sets the alignment to left. The casts to
 * `[number]` only satisfy the compiler; every number in the list is passed on.
 */
export const look = ({
  width = 12,
  height,
  size,
  weight,
  color,
  align,
  ground,
  margin,
  padding,
  round,
}: Look): StyleConfig => ({
  direction: 'inherit',
  size: {
    width: width ? { type: '1', unit: 'box-count', value: width } : { type: '2' },
    ...(height && { height: { type: '1', unit: 'px', value: height } }),
  },
  ...(ground && { background: { type: 'color', colorValue: ground } }),
  ...((size || weight || color || align) && {
    font: { fontSize: size, fontWeight: weight, color, textAlign: align ?? 'left' },
  }),
  ...(margin && { margin: sides(...(margin as [number])) }),
  ...(padding && { padding: sides(...(padding as [number])) }),
  ...(round && { radius: { size: round, position: { top: true, right: true, bottom: true, left: true } } }),
})

/**
 * Fallback labels for components that have no words of their own. A component missing here is
 * labelled with its `compName`.
 */
const kinds: Record<string, string> = {
  [compNames.columnLayout]: '分栏布局',
  [compNames.titledLayout]: '标题布局',
  [compNames.picture]: '图片',
  [compNames.cardList]: '卡片列表',
  'app-icon': '图标',
  'dynamic-page': '动态页面',
  'edit-button-bar': '功能按钮',
}

/** What administrators call a component: as its text reads, short and without blanks. */
const nameOf = (compName: string, { text: name, valueI18n }: Partial<CompAttr>) =>
  (name || valueI18n?.zhCn || kinds[compName] || compName)
    .replace(/\{[^}]*,([^,}]*)\}/g, '$1')
    .replace(/\s/g, '')
    .slice(0, 20)

/**
 * Attributes that go over the defaults of a builder. `click` is the exception: `node` takes it out
 * and stores it as an action.
 */
type Rest = Partial<CompAttr> & { click?: ActionEntry[] }

/**
 * The one place where a component record is put together, so a change of its shape here reaches
 * all the builders.
 */
export function node(
  type: ComponentNode['type'],
  compName: string,
  uid: string,
  style: Look,
  { click, ...rest }: Rest,
): ComponentNode {
  // `rest` is spread last, so it wins over the label, the operator and the style. `shownWhen`
  // relies on this to turn `show` into `dynamicShow`, and `field` to swap in a style with a
  // switch. A key that is present but undefined wins as well and wipes out the default. Clicks sit
  // beside `compAttr`, not in it, and `actionModel` is missing altogether when there are none.
  return {
    type,
    compName,
    client: 1,
    compAttr: { uid, label: nameOf(compName, rest), operator: 'show', styleConfig: look(style), ...rest },
    ...(click && { actionModel: { actionData: [onClick(click)] } }),
  }
}

/**
 * All the actions share one event, in the order given. `node` stores it in `actionModel`, `button`
 * in `bindingEvents`.
 */
export const onClick = (actions: ActionEntry[]): ActionEvent => ({
  eventType: 'click',
  eventName: '点击事件',
  actions,
})

/**
 * The Chinese words serve as the text and as the way to its dictionary key, so rewording them here
 * without the dictionary loses the translation. They also become the component's label, cut to 20
 * characters.
 */
export const words = (uid: string, content: string, style: Look = {}, rest: Rest = {}) =>
  node('base', compNames.text, uid, style, { valueI18n: text(content), newLine: true, ...rest })

/** A field that members fill in. It keeps to settings of its own. */
export const field = (
  compName: string,
  uid: string,
  label: string,
  {
    style = {},
    styleSwitch,
    rules = [],
    required,
    requiredMessage,
    requiredMessageI18n,
    options,
    dateRange,
    timeformat,
    defaultValue,
    ...rest
  }: Rest & { style?: Look; styleSwitch?: number; rules?: FieldRule[] } = {},
): ComponentNode => ({
  ...node('form', compName, uid, style, {
    label,
    labelI18n: text(label),
    showLabel: true,
    layoutMode: 'vertical',
    editType: 'edit',
    ruleType: 'customDetail',
    customDetail: {
      dataType: configItems[compName]?.dataType,
      rules: rules.map(rule => ({ ...rule, messageI18n: text(rule.message ?? '') })),
      required: configItems[compName]?.isChosen ? undefined : required,
      requiredMessage,
      requiredMessageI18n,
      options: (options as { key: string; value: string }[] | undefined)?.map(({ key, value }) => ({
        code: key,
        label: value,
        i18nConfig: text(value),
        status: 1,
      })),
      dateRange,
      timeformat,
      defaultValue,
      // Pictures look here for whether there may be several.
      picType: rest.type,
    },
    ...(configItems[compName]?.isChosen && { required }),
    ...rest,
    ...(styleSwitch && {
      styleConfig: { ...look(style), styleSwitch: { value: styleSwitch, options: [] } },
    }),
  }),
  categoryLabel: '录入组件',
})

/** A date that cannot lie before that of another field. */
export const notBefore = (uid: string): DateRange => ({
  dateType: 'custom',
  startDate: { operator: '>=', valueType: 'dynamic', dynamicDate: [component, uid] },
})

/** The field has to be filled. */
export const needed = (message: string) => ({
  required: 1,
  requiredMessage: message,
  requiredMessageI18n: text(message),
})

export const picture = (uid: string, value: string, style: Look = {}, rest: Rest = {}) =>
  node('base', compNames.picture, uid, style, { value, ...rest })

/**
 * Actions go into `bindingEvents` and not through `click`, so a button has no `actionModel` unless
 * `rest` brings a `click` of its own.
 */
export const button = (
  uid: string,
  name: string,
  actions: ActionEntry[],
  style: Look = {},
  rest: Rest = {},
) =>
  node('base', 'button', uid, style, {
    text: name,
    textI18n: text(name),
    type: 'fashion',
    size: 'default',
    btnAlign: 'left',
    editType: 'edit',
    authType: 0,
    required: 0,
    bindingEvents: [onClick(actions)],
    ...rest,
  })

/**
 * Each inner list is one column. Without a `typeVal` the columns share the row equally: three of
 * them give `1:1:1`. `beside` passes its own instead, to fix the width of the first column.
 */
export const columns = (
  uid: string,
  childList: ComponentNode[][],
  style: Look = {},
  { typeVal = childList.map(() => 1).join(':'), ...rest }: Rest = {},
) => node('layout', compNames.columnLayout, uid, style, { childList, typeVal, ...rest })

/**
 * The template is the single column of the list, hence the extra brackets around it. `binding`
 * comes last and can replace the defaults, such as the 20 rows of a page.
 */
export const cards = (
  uid: string,
  template: ComponentNode[],
  binding: Partial<CardListAttr>,
  style: Look = {},
) =>
  node('list', compNames.cardList, uid, style, {
    childList: [template],
    typeVal: '1',
    colLength: 1,
    pageStyle: 2,
    openInterfaceBind: true,
    isOpenPaging: true,
    pageSize: 20,
    isOpenShowEmpty: true,
    ...binding,
  })

/**
 * Fills a parameter, named by its plain code, from a reference. In these three builders
 * `assignType` 2 goes with a reference on the right and 1 with a value written out.
 */
export const from = (code: string, reference: ValueRef, dataType = 'SHORT_TEXT'): ParamRow => ({
  code,
  dataType,
  assignType: 2,
  rightValue: reference,
})
/**
 * Unlike `from`, the target is a reference too, and the data type stays undefined unless the
 * caller gives one.
 */
export const to = (target: ValueRef, source: ValueRef, dataType?: string): ParamRow => ({
  code: target,
  dataType,
  assignType: 2,
  rightValue: source,
})
/**
 * The value is stored as it is, with no conversion, so anything but short text needs its
 * `dataType` passed along.
 */
export const fixed = (target: string | ValueRef, rightValue: unknown, dataType = 'SHORT_TEXT'): ParamRow => ({
  code: target,
  dataType,
  assignType: 1,
  rightValue,
})

export { api } from './registry'

/** Conditions that all have to hold. */
export const when = (
  ...items: [left: ValueRef, dataOperator: string, right?: unknown, dataType?: string][]
): ConditionRules => ({
  operator: 'and',
  items: [
    {
      id: 'group',
      operator: 'and',
      items: items.map(([leftField, dataOperator, right, dataType = 'SHORT_TEXT'], index): ConditionItem => ({
        id: `item-${index}`,
        leftField,
        leftFieldAttr: { dataType },
        dataOperator,
        rightValue: right,
        rightValueType: Array.isArray(right) ? 1 : 0,
      })),
    },
  ],
})

/** Shown only while the conditions hold. */
export const shownWhen = (...items: Parameters<typeof when>) => ({
  operator: 'dynamicShow',
  dynamicShowRules: when(...items),
})

/**
 * The content is stored twice, plain and with its dictionary key, so both come from the same
 * argument.
 */
export const tip = (content: string, type: 'success' | 'info' = 'success'): ActionEntry => ({
  type: 'warningTip',
  params: { type, content, contentI18n: text(content), duration: 2 },
})

/**
 * Takes several rows for one action; `to` and `fixed` make rows whose target is a reference.
 */
export const set = (...setConfig: ParamRow[]): ActionEntry => ({ type: 'setVal', setConfig })

/**
 * `more` lands inside `targetPage`, next to the id, while `rest` lands beside it in `params`. Both
 * come last and can replace the defaults, for example `renderMode`.
 */
export const openPage = (id: string, jumpWay: number, more: object = {}, rest: object = {}): ActionEntry => ({
  type: 'setSystemAction',
  subType: 'jumpPage',
  params: { targetPage: { id, type: 1, ...more }, jumpWay, renderMode: 'notIframe', ...rest },
})

/**
 * Takes two twelfths of the row. The colour repeats the value of `accent`, so a change has to be
 * made in both.
 */
export const icon = (uid: string, value: string) =>
  node('base', 'app-icon', uid, { width: 2, size: 24, padding: [8], color: 'var(--accent)' }, { value })

/**
 * Stores only the id of the other page, not its content, so later changes to that page need no
 * change here.
 */
export const nestedPage = (uid: string, id: string) =>
  node('base', 'dynamic-page', uid, { ground: '#fff' }, { pageInfo: { id, type: 1 } })

/** A component that a library of its own draws. */
export const outside = (uid: string, compName: string, origin: string, rest: Rest) =>
  node('business', compName, uid, { padding: [12, 16] }, { origin, ...rest })

/** A component that the company's engine libraries register. */
export const ofLibrary = (uid: string, name: string): ComponentNode => ({
  ...node('base', name, uid, { padding: [20] }, {}),
  density: 1,
  name,
})

/**
 * The label is passed on its own and so replaces the one that `node` would derive. Columns share
 * the width equally, as in `columns`. The look leaves 8 pixels below the block and 16 inside at
 * either side.
 */
export const titled = (uid: string, label: string, childList: ComponentNode[][]) =>
  node(
    'layout',
    compNames.titledLayout,
    uid,
    { ground: '#fff', margin: [0, 0, 8], padding: [0, 16, 12] },
    {
      label,
      showTitle: '1',
      width: '100',
      hasMinHeight: '0',
      childList,
      typeVal: childList.map(() => 1).join(':'),
    },
  )

/** A narrow first column for a picture, and the rest of the room beside it. Sizes are those of the picture and the gap. */
export const beside = (width: number, gap: number) => ({
  typeVal: '高级',
  advanceSettingData: [{ type: 'fixed' }, { type: 'percentage', value: 1 }],
  childListAttr: [
    { boxOptions: { flex: '0 0 auto', width: `${width}px`, 'margin-inline-end': `${gap}px` } },
    {},
  ],
})

/** A small button that is as wide as its words. */
export const pill = (uid: string, name: string, actions: ActionEntry[], rest: Rest = {}) =>
  button(
    uid,
    name,
    actions,
    { width: 0, margin: [4, 0, 4, 8] },
    { type: 'defaultcontracted', size: 'small', ...rest },
  )

/**
 * `settings` are merged over the title, but `rest` replaces whole entries: passing `errorMessages`
 * there drops the entire list below, and passing `settings` drops the title with it. Pages of an
 * application other than `books` need their own `currentApps` in `rest`. The messages are keyed by
 * error code, and the full list goes into each page that does not replace it.
 */
export const page = (
  id: string,
  title: string,
  pageInfor: ComponentNode[],
  settings: PageSettings = {},
  rest: Partial<PageConfig> = {},
): PageConfig => ({
  id,
  name: title,
  pageInfor,
  settings: { default: { title, titleI18n: text(title), ...settings } },
  pageEvents: [],
  global: {},
  currentApps: { appId: 'books', companyId, type: 1, belongType: 1 },
  pageActions: '',
  permissionsInfo: {},
  errorMessages: {
    51001: text('这本书刚刚借完了'),
    51002: text('每人最多借 5 本'),
    51003: text('这本书已经续借过一次'),
    51005: text('请先选择要借的书'),
    51020: text('没有找到这个读书会'),
    51021: text('请填写读书会名称，2 到 20 个字'),
    51022: text('请填写需要的册数'),
    51023: text('请选择要读的书'),
    51024: text('请选择读法'),
    51025: text('请选择第一天，不能早于今天'),
    51026: text('请选择最后一天，不能早于第一天'),
    51027: text('请选择几点开始'),
    51028: text('请填写每个阶段的目标'),
    51029: text('这本书剩下的册数不够了'),
    51040: text('没有找到这条隐患'),
    51041: text('请填写隐患位置'),
    51042: text('请至少添加一张照片'),
    51043: text('请选择负责人'),
    51060: text('只有图书管理员可以这样做'),
    51061: text('所选的借阅中有已归还的，请重新选择'),
    51062: text('没有找到这个位置'),
    51063: text('这个区域正在整理，暂时不能放入'),
    51064: text('不能移动到自己的下级'),
    51065: text('请先填写要购买的书'),
    51066: text('请填写每一行的书名和册数'),
    51067: text('请填写大于 0 的金额'),
    51068: text('请填写每本书的册数'),
    51069: text('请先选择借阅'),
  },
  ...rest,
})

/**
 * The id doubles as the name. The default value is not checked against `dataType`, so a text or a
 * list needs its type passed along.
 */
export const pageVariable = (id: string, defaultValue: unknown, dataType = 'INTEGER') => ({
  id,
  name: id,
  dataType,
  defaultValue,
})

export const soft = '#5c6470'
export const faint = '#868e9c'
/**
 * A CSS variable that the browser resolves when it draws the page, so it follows the theme; the
 * two greys above are fixed.
 */
export const accent = 'var(--accent)'

/**
 * The first part of a reference, as in `[component, uid]`. `notBefore` further up uses
 * `component`, which works because it reads it only when called; a call made while this module is
 * still loading, above this line, would throw.
 */
export const { loopItem, variable, component, reply, parameter, system, event } = dataKinds
