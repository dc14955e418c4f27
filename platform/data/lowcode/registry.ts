/*
 * Describes the callable interfaces as trees of parameter rows and looks them up for pages. Small
 * builders compose the rows, a table keyed by method and address holds the descriptions, and
 * infoOf turns them into full records once, when the module loads. Pages then ask api() for a
 * record by the same method and address. Row lists such as the book fields are shared between
 * several entries, so changing one in place would change it wherever it is used.
 */
import type { InterfaceInfo, ParamRow } from '../../../src/lowcode/records/params'
import { categories } from './books'
import { levels, needs } from './circles'
import { loanStates } from './orders'

/** The interfaces that administrators can bind, each with what it takes and answers. */

type Row = Omit<ParamRow, 'code'> & { code: string }

/**
 * The extras are spread last and can therefore replace the label or the type as well as add rules,
 * children or a description.
 */
const row = (code: string, label: string, dataType = 'SHORT_TEXT', more: Partial<Row> = {}): Row => ({
  code,
  label,
  dataType,
  ...more,
})
/**
 * An omitted type is passed on as undefined, which makes row() fall back to SHORT_TEXT.
 */
const needed = (code: string, label: string, dataType?: string, more: Partial<Row> = {}) =>
  row(code, label, dataType, { isRequired: 1, ...more })
const record = (code: string, label: string, children: Row[]) => row(code, label, 'OBJECT', { children })
/**
 * An array has a single child, "item", which describes one line; the fields hang below that. So
 * list("records", …, book) reads as records, then item, then id, title and so on.
 */
const list = (code: string, label: string, fields: Row[]) =>
  row(code, label, 'ARRAY', { children: [record('item', '每行数据', fields)] })
/**
 * The result has the shape of row()'s extras. Key becomes the option's code and value its label.
 */
const options = (given: readonly { key: string; value: string }[]) => ({
  attrVals: { options: given.map(({ key, value }) => ({ code: key, label: value })) },
})

/** What every interface says beside its data. */
const reply = (...data: Row[]) => [row('code', '返回码', 'INTEGER'), row('message', '提示信息'), ...data]
/**
 * For interfaces whose data is an object: answer(left, available) gives code, message and a "data"
 * holding both counts. Where the data is a list or a single number, the entries call reply() with
 * a row named "data" instead.
 */
const answer = (...fields: Row[]) => reply(record('data', '返回数据', fields))

const paging = [row('current', '页码', 'INTEGER'), row('size', '每页条数', 'INTEGER')]
const id = needed('id', '图书id')
/**
 * Optional, as it is built with row() and not needed(). The limits 1 and 60 are repeated in the
 * description and the messages, so change them together.
 */
const days = row('days', '借阅天数', 'INTEGER', {
  description: '1 到 60 天，不填为 30 天',
  rules: [
    { type: 'MIN_VALUE', value: '1', message: '最少 1 天' },
    { type: 'MAX_VALUE', value: '60', message: '最多 60 天' },
  ],
})
const left = row('left', '剩余册数', 'INTEGER')
const available = row('available', '可借总数', 'INTEGER')
const book = [
  row('id', '图书id'),
  row('title', '书名'),
  row('author', '作者'),
  row('category', '分类'),
  row('summary', '简介', 'LONG_TEXT'),
  row('cover', '封面'),
  left,
]
const day = (code: string, label: string) =>
  needed(code, label, 'DATE', { attrVals: { format: 'YEAR_MONTH_DAY' } })
/**
 * Used both for the answer of one circle and for the body that saves it, so a field added or made
 * required here changes in both directions.
 */
const circleFields = [
  row('number', '编号'),
  needed('name', '名称'),
  needed('copies', '册数', 'INTEGER'),
  needed('bookId', '图书id'),
  needed('level', '读法', 'RADIO', options(levels)),
  row('needs', '需要准备', 'CHECK', options(needs)),
  day('first', '第一天'),
  day('last', '最后一天'),
  needed('time', '几点开始', 'TIME', { attrVals: { format: 'HOUR_MINUTE' } }),
  row('open', '欢迎参加', 'LOGICAL'),
]
/**
 * The stage's name comes first by itself; callers pass just the fields that follow it.
 */
const stages = (...fields: Row[]) => list('stages', '阶段', [row('name', '名称'), ...fields])
const stageFields = [row('goal', '目标', 'LONG_TEXT'), row('day', '完成日期', 'DATE')]

/**
 * An object whose one field "ids" holds the ids as text.
 */
const withIds = (code: string, label: string) => record(code, label, [row('ids', 'id集合')])
/**
 * Each string is split at the space into code and label, so "id 隐患id" becomes row("id", "隐患id"). A
 * label must not contain a space itself: the third part would arrive as the data type.
 */
const hazardFields = [
  ...['id 隐患id', 'number 编号', 'place 隐患位置', 'reporter 上报人', 'time 时间'].map(name =>
    row(...(name.split(' ') as [string, string])),
  ),
  row('text', '说明', 'LONG_TEXT'),
  withIds('photos', '照片'),
  withIds('files', '附件'),
  withIds('equipment', '设备'),
  withIds('person', '负责人'),
  withIds('departments', '部门'),
]

/**
 * What one table entry may state. Lists that are left out become empty ones in infoOf, and the
 * category must be a key of interfaceCategories.
 */
interface Entry {
  label: string
  description?: string
  category: keyof typeof interfaceCategories
  query?: Row[]
  params?: Row[]
  body?: Row[]
  reply?: Row[]
}

/**
 * The keys are also the type of an entry's category, so a new category has to be added here before
 * an entry can use it.
 */
export const interfaceCategories = { books: '图书', loans: '借阅', circles: '读书会', hazards: '隐患' }

const loanFields = [
  row('id', '借阅编号'),
  row('title', '书名'),
  row('author', '作者'),
  row('category', '分类'),
  record('reader', '读者', [row('id', '读者id'), row('name', '姓名'), row('phone', '电话')]),
  row('place', '位置'),
  ...['from 借出日期', 'due 应还日期', 'returned 归还日期', 'reminded 提醒日期'].map(field => {
    // Same splitting as for the hazards, but with the date format added: "due 应还日期" becomes a DATE
    // row with the code "due".
    const [code, label] = field.split(' ') as [string, string]
    return row(code, label, 'DATE', { attrVals: { format: 'YEAR_MONTH_DAY' } })
  }),
  row('state', '状态', 'RADIO', options(loanStates)),
]
/**
 * The interface that moves a place takes four of these rows, chosen by code; renaming one of them
 * here would silently drop it from that body.
 */
const place = [
  row('id', '位置id'),
  row('parentId', '上级位置id'),
  row('name', '名称'),
  row('status', '是否启用'),
  row('treeLevel', '层级', 'INTEGER'),
  row('treeOrder', '顺序', 'INTEGER'),
  row('isParent', '有下级', 'LOGICAL'),
]
/**
 * Serves as the answer when an order is opened and as the body when it is saved. The codes match
 * the column keys of the two tables on the order page.
 */
const order = [
  list('wishes', '想买的书', [
    row('title', '书名'),
    row('copies', '册数', 'INTEGER'),
    row('amount', '金额', 'DECIMAL'),
    row('needed', '需要日期', 'DATE'),
  ]),
  list('titles', '增购的书', [
    row('book', '图书id'),
    row('name', '书名'),
    row('author', '作者'),
    row('number', '册数', 'INTEGER'),
  ]),
]
/**
 * Several ids travel in one text value, separated by commas.
 */
const loanIds = needed('ids', '借阅编号集合', 'LONG_TEXT', { description: '多个编号用逗号分隔' })

/**
 * The key is the method, one space and the address; infoOf splits it there. An entry's position
 * decides its id, so a new entry in the middle shifts the ids of those after it, while one at the
 * end leaves them as they are.
 */
const table: Record<string, Entry> = {
  'get book/list': {
    label: '查询图书',
    category: 'books',
    query: [
      ...paging,
      row(
        'category',
        '分类',
        'RADIO',
        options(['全部', ...categories].map(name => ({ key: name, value: name }))),
      ),
    ],
    reply: answer(list('records', '图书列表', book), row('total', '总数', 'INTEGER'), available),
  },
  'get book/new': { label: '查询新书', category: 'books', reply: reply(list('data', '新书列表', book)) },
  'get book/count': {
    label: '统计图书',
    description: '按剩余册数和是否有读书会在读统计',
    category: 'books',
    query: [left, row('inCircle', '读书会在读', 'LOGICAL')],
    reply: answer(row('count', '本数', 'INTEGER')),
  },
  'post book/borrow': {
    label: '借阅图书',
    category: 'loans',
    body: [id, days],
    reply: answer(left, available),
  },
  'post book/borrow-all': {
    label: '批量借阅',
    description: '一次借阅多本，全部成功或全部不借',
    category: 'loans',
    body: [needed('ids', '图书id集合', 'LONG_TEXT', { description: '多个id用逗号分隔' }), days],
    reply: answer(left, available),
  },
  'get loan/list': {
    label: '查询我的借阅',
    category: 'loans',
    query: paging,
    reply: answer(
      list('records', '借阅列表', [
        ...book,
        row('due', '归还日期', 'DATE'),
        row('extended', '已续借', 'LOGICAL'),
      ]),
    ),
  },
  'post loan/{id}/extend': {
    label: '续借',
    category: 'loans',
    params: [needed('id', '借阅id')],
    reply: reply(),
  },
  'post loan/{id}/return': {
    label: '归还',
    category: 'loans',
    params: [needed('id', '借阅id')],
    reply: reply(),
  },
  'get ledger/list': {
    label: '查询借阅台账',
    category: 'loans',
    query: [
      ...paging,
      row('order', '排序'),
      row('shelf', '位置id'),
      row('title', '书名'),
      row('reader', '读者姓名'),
      row('state', '状态', 'RADIO', options(loanStates)),
      row('from', '借出日期从', 'DATE', { attrVals: { format: 'YEAR_MONTH_DAY' } }),
      row('to', '借出日期到', 'DATE', { attrVals: { format: 'YEAR_MONTH_DAY' } }),
    ],
    reply: answer(list('records', '借阅列表', loanFields), row('total', '总数', 'INTEGER')),
  },
  'post ledger/returned': { label: '登记归还', category: 'loans', body: [loanIds], reply: reply() },
  'post ledger/remind': {
    label: '提醒读者',
    category: 'loans',
    body: [loanIds],
    reply: reply(row('data', '提醒人数', 'INTEGER')),
  },
  'get shelf/list': {
    label: '查询书架位置',
    category: 'books',
    query: [row('parentId', '上级位置id'), row('levelUpperLimit', '层数', 'INTEGER'), row('title', '名称')],
    reply: reply(list('data', '位置列表', place)),
  },
  'post shelf/move': {
    label: '移动书架位置',
    category: 'books',
    body: place.filter(({ code }) => ['id', 'parentId', 'treeLevel', 'treeOrder'].includes(code)),
    reply: reply(),
  },
  'get order/open': { label: '查询我的购书单', category: 'books', reply: answer(...order) },
  'post order/save': { label: '提交购书单', category: 'books', body: order, reply: reply() },
  'get circle/list': {
    label: '查询读书会',
    category: 'circles',
    query: paging,
    reply: answer(
      list('records', '读书会列表', [
        row('id', '读书会id'),
        ...['name 名称', 'title 书名', 'cover 封面', 'owner 发起人', 'period 时间'].map(name =>
          row(...(name.split(' ') as [string, string])),
        ),
        row('mine', '由我发起', 'LOGICAL'),
        row('progress', '进度', 'DECIMAL'),
      ]),
      row('total', '总数', 'INTEGER'),
      available,
    ),
  },
  'get circle/one': {
    label: '读书会详情',
    category: 'circles',
    query: [needed('id', '读书会id')],
    reply: answer(row('id', '读书会id'), ...circleFields, stages(...stageFields)),
  },
  'get circle/books': {
    label: '册数足够的图书',
    category: 'circles',
    query: [row('copies', '册数', 'INTEGER'), row('id', '读书会id')],
    reply: reply(list('data', '图书', [row('key', '图书id'), row('value', '书名')])),
  },
  'post circle/save': {
    label: '保存读书会',
    category: 'circles',
    body: [row('id', '读书会id'), ...circleFields, stages(...stageFields)],
    reply: answer(available),
  },
  'get hazard/list': {
    label: '查询我负责的隐患',
    category: 'hazards',
    query: paging,
    reply: answer(list('records', '隐患列表', hazardFields), row('total', '总数', 'INTEGER')),
  },
  'get hazard/one': {
    label: '隐患详情',
    category: 'hazards',
    query: [needed('id', '隐患id')],
    reply: answer(
      ...hazardFields,
      record('description', '情况说明', [
        record('detail', '富文本详情', [
          row('text', '纯文本', 'LONG_TEXT'),
          row('html', '富文本', 'LONG_TEXT'),
        ]),
      ]),
    ),
  },
  'post hazard/save': {
    label: '上报隐患',
    category: 'hazards',
    body: [
      row('number', '编号'),
      needed('place', '隐患位置'),
      needed('photos', '照片id集合'),
      row('files', '附件id集合'),
      row('equipment', '设备id集合'),
      needed('personId', '负责人id', 'SHORT_TEXT', { attrVals: { secondType: 'MEMBER' } }),
      row('departments', '部门id集合', 'SHORT_TEXT', { attrVals: { secondType: 'ORG' } }),
      row('text', '说明', 'LONG_TEXT'),
      row('html', '带格式的说明', 'LONG_TEXT'),
    ],
    reply: reply(),
  },
  'get equipment/list': {
    label: '查询设备',
    category: 'hazards',
    query: paging,
    reply: answer(
      list('records', '设备列表', [
        row('id', '设备id'),
        row('name', '名称'),
        row('place', '位置'),
        row('code', '编号'),
      ]),
      row('total', '总数', 'INTEGER'),
    ),
  },
}

/**
 * A bigint, since the value lies above the range in which a plain number keeps integers exact;
 * adding an index to a number of this size could round to a neighbour's id.
 */
const firstId = 186_200_000_000_002_001n
const updateTime = '2026-03-02T09:30:00'

/**
 * The category is left out of the type because schemes have none. The index must differ between
 * calls, as the id is made from it.
 */
const infoOf = (name: string, entry: Omit<Entry, 'category'>, index: number): InterfaceInfo => {
  const [reqMethod, reqUri] = name.split(' ') as [string, string]
  // The reply is renamed to resBody here, which also avoids hiding the reply() builder.
  const { label, description = '', query = [], params = [], body = [], reply: resBody = [] } = entry
  // The code is the address with each run of other characters turned into one underscore:
  // "loan/{id}/extend" gives loan_id_extend, and "book/borrow-all" gives book_borrow_all.
  return {
    id: String(firstId + BigInt(index)),
    label,
    code: reqUri.replace(/\W+/g, '_'),
    description,
    updateTime,
    reqMethod,
    reqUri,
    reqBodyType: 'json',
    type: 3,
    clientType: 12,
    reqQuery: query,
    reqParams: params,
    reqBody: body,
    reqHeader: [],
    resBody,
  }
}

/**
 * The category is added beside the record for grouping; api() takes it off again.
 */
export const interfaces = Object.entries(table).map(([name, entry], index) => ({
  ...infoOf(name, entry, index),
  category: entry.category,
}))

/** What imports and exports rows; a strategy of 1 hands the file out at once, 2 leaves it in the queue. */
export const schemes = [
  { name: 'post loan/import', label: '导入书单', excelType: 1 },
  { name: 'post loan/export', label: '导出我的借阅', excelType: 2, strategy: 1 },
  { name: 'post loan/export', label: '导出我的借阅（任务）', excelType: 2, strategy: 2 },
].map(({ name, label, excelType, strategy }, index) => {
  // Starting at 900 keeps these ids apart from those of the table, as long as that has no more
  // than 900 entries. The first scheme ends in 2901, where the first interface ends in 2001.
  const info = infoOf(name, { label, reply: reply(row('data', '文件id')) }, 900 + index)
  // Scheme ids count from one. The import gives no strategy, so it stays undefined there.
  return { ...info, excelType, schemeInfo: { schemeId: `scheme-${index + 1}`, strategy } }
})

/** An interface or scheme as pages store it. One that is not described yet can be called all the same. */
export function api(reqMethod: string, reqUri: string): InterfaceInfo {
  // Interfaces are searched before schemes, and the first match wins. The two export schemes share
  // method and address, so a lookup of "post loan/export" gives the one with strategy 1.
  const found = [...interfaces, ...schemes].find(
    info => info.reqMethod === reqMethod && info.reqUri === reqUri,
  )
  // The address doubles as the id, and the record carries no parameter rows, so callers can't
  // count on reqQuery or resBody being present.
  if (!found) return { id: reqUri, reqMethod, reqUri, type: 3 }
  // Category and excelType are picked out just to drop them; schemeInfo stays in the record. The
  // cast is needed because an interface has only the first of the two and a scheme only the
  // second. The result is a new object, but its row lists are still those of the registry.
  const {
    category: _,
    excelType: __,
    ...info
  } = found as typeof found & {
    category?: string
    excelType?: number
  }
  return info
}
