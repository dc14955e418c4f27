/*
 * Describes each kind of thing a page can bind to by the same set of data and functions, so that a
 * caller can list, pick and reload items without knowing the kind. categories and dataObjects
 * supply filters, rows one page of the table, complete the record for a chosen row, and again the
 * current state of a stored one. Requests pass through dataOf, which turns a failure code into an
 * exception. Ids in categories and in completed or reloaded interfaces, workflows and schemes are
 * made strings, because replies may contain numbers.
 */
import type { ServiceReply } from '@/api/lowcode'
import { appApi, pageObjectApi, portalApi } from '../../../service/serviceCalls'
import { parseInterfaceInfo, toPageRecord } from '../../../values/interfaceInfo'

/** Something on the server that a page can use, such as an interface. */
export interface BoundItem {
  id?: string
  label?: string
  name?: string
  [field: string]: any
}
export interface ListWish {
  current: number
  size: number
  categoryId?: string
  objectId?: string
  clientType?: string
  [field: string]: unknown
}
export interface Category {
  id: string
  title: string
  /**
   * False means that the entry can be opened: its id is then the parentId of the next request.
   */
  isLeaf: boolean
  icon?: 'folder' | 'object'
  /** This entry loads more; the value is the page to request. */
  nextPage?: number
}
export type AskCategories = (
  place: BindPlace,
  wish: { name?: string; parentId?: string; current?: number },
) => Promise<Category[]>

/** Where the binding is used. */
export interface BindPlace {
  appId?: string
  objectId?: string
  invokerTypes?: readonly number[]
  subType?: string
  isPortal?: boolean
}

export interface BindKind {
  word: string
  columns: readonly { title: string; field: string; isTime?: boolean; names?: Record<string, string> }[]
  /** The fields for searching. */
  searches?: readonly { title: string; field: string; isEncoded?: boolean }[]
  tabs?: readonly { value: string; label: string }[]
  categoryWord?: string
  categories?: AskCategories
  /** Data objects as an alternative filter to categories. */
  dataObjects?: AskCategories
  rows(place: BindPlace, wish: ListWish): Promise<{ records: BoundItem[]; total: number }>
  /** Loads the complete record for a row. Undefined if it was deleted in the meantime. */
  complete(row: BoundItem): BoundItem | Promise<BoundItem | undefined>
  /** Reloads a stored record from the server. */
  again(stored: BoundItem): Promise<BoundItem | undefined>
}

/** Needs no message for the user, because the HTTP client already shows one. */
async function dataOf<T = any>(asked: Promise<ServiceReply<T>>): Promise<T> {
  const reply = await asked
  // The code may be a number or a string, so 0 and "0" both count as success.
  if (Number(reply.code) !== 0) throw new Error(reply.message || '加载失败')
  return reply.data as T
}

/**
 * Keeps a missing id undefined; String alone would turn it into the word "undefined" or "null".
 */
const text = (id: unknown) => (id === undefined || id === null ? undefined : String(id))
const leaf = ({ id, name, label }: Record<string, any>): Category => ({
  id: String(id),
  title: name || label,
  isLeaf: true,
})

const objectsAtOnce = 20
/** Data objects, grouped by application. A search covers all applications. */
const dataObjects: AskCategories = async (place, { name, parentId, current = 1 }) => {
  // An opened application takes precedence over the one the binding is used in.
  const appId = parentId ?? place.appId
  // With neither an application nor a search text, the top level is the list of applications,
  // shown as folders.
  if (!appId && !name) {
    const { records } = await dataOf(appApi.getAppPage({ current: 1, size: 1000 }))
    return records.map((row: BoundItem) => ({ ...leaf(row), isLeaf: false, icon: 'folder' }))
  }
  const wish = { appId, name, current, size: objectsAtOnce }
  const { records, total } = await dataOf(pageObjectApi.getDataObjectPage(wish))
  const found: Category[] = records.map((row: BoundItem) => ({ ...leaf(row), icon: 'object' }))
  // With a total of 45, page 1 covers 20 and page 2 covers 40, so both end with an entry for more.
  // Page 3 covers 60 and ends the list.
  if (current * objectsAtOnce >= Number(total)) return found
  const nextPage = current + 1
  // The page number in the id keeps this entry distinct from the entries of later pages. Callers
  // recognise it by nextPage, not by the id.
  return [...found, { id: `${appId}/${nextPage}`, title: '加载更多', isLeaf: true, nextPage }]
}

async function interfaceOf({ id }: BoundItem): Promise<BoundItem | undefined> {
  const found = await dataOf(appApi.getInterfaceDetail(String(id)))
  // The id is set after the spread, so it is a string whatever the parsed record contains.
  return found && { ...parseInterfaceInfo(found), id: String(found.id) }
}

const interfaces: BindKind = {
  word: '接口',
  columns: [
    { title: '接口名称', field: 'label' },
    { title: '接口编码', field: 'code' },
    { title: '接口路径', field: 'reqUri' },
    { title: '接口描述', field: 'description' },
    { title: '更新时间', field: 'updateTime', isTime: true },
  ],
  searches: [
    { title: '接口名称', field: 'label' },
    { title: '接口路径', field: 'reqUri', isEncoded: true },
    { title: '接口编码', field: 'code', isEncoded: true },
  ],
  tabs: [
    { value: '', label: '全部' },
    { value: '11', label: 'Web' },
    { value: '12', label: 'App' },
  ],
  categoryWord: '分类',
  async categories({ appId }, { name, parentId }) {
    const rows = await dataOf<any[]>(appApi.getInterfaceCategories({ appId, name, parentId }))
    // Some servers ignore `parentId` and return the whole list. Then there are no subcategories.
    if (rows.some(({ id }) => String(id) === parentId)) return []
    // Only an explicit true makes a leaf. Otherwise the category can be opened, and the request
    // for its children settles whether there are some.
    return rows.map(row => ({ ...leaf(row), isLeaf: row.isLeaf === true }))
  },
  // The interfaces of a data object are requested by application and object alone; paging and
  // search values go only to the general list. There, appId comes after the spread and so
  // overrides one in the wish.
  rows: ({ appId, objectId, invokerTypes }, wish) =>
    dataOf(
      objectId
        ? appApi.getObjectInterfaces(appId, objectId)
        : appApi.getInterfacePage({ ...wish, appId, invokerTypes: invokerTypes?.join() }),
    ),
  complete: interfaceOf,
  again: interfaceOf,
}

const pages: BindKind = {
  word: '页面',
  columns: [
    { title: '页面名称', field: 'name' },
    { title: '页面编码', field: 'code' },
    { title: '页面描述', field: 'description' },
    { title: '更新时间', field: 'updateTime', isTime: true },
  ],
  searches: [
    { title: '页面名称', field: 'name', isEncoded: true },
    { title: '页面编码', field: 'code' },
  ],
  categoryWord: '分类',
  async categories({ appId }, { name }) {
    const { records } = await dataOf(appApi.getPageCategories({ appId, name, current: 1, size: 1000 }))
    return records.map(leaf)
  },
  dataObjects,
  // Portal pages come from a different service, but the request has the same form.
  rows: ({ appId, isPortal }, wish) =>
    dataOf((isPortal ? portalApi.getPagePortalPages : pageObjectApi.getPageInfoPage)({ ...wish, appId })),
  complete: row => toPageRecord(row as never),
  // Reads the record from the page list and compares ids as strings, since the stored id and the
  // listed one may differ in type. No match gives undefined.
  async again({ id }) {
    const { records } = await dataOf(pageObjectApi.getPageInfoPage({ id, current: 1, size: 1000 }))
    const row = records.find((one: BoundItem) => String(one.id) === String(id))
    return row && toPageRecord(row)
  },
}

/**
 * A workflow without a category gets an empty string, so categoryId is a string in every row.
 */
const workflowRow = (row: BoundItem) => ({
  ...row,
  id: String(row.id),
  categoryId: text(row.categoryId) ?? '',
})
const workflows: BindKind = {
  word: '流程',
  columns: [
    { title: '流程名称', field: 'name' },
    { title: '流程编码', field: 'code' },
  ],
  categoryWord: '分类',
  async categories({ appId }) {
    const { records } = await dataOf(appApi.fetchDomainPage({ current: 1, size: 1000, appId }))
    return records.map(leaf)
  },
  // The chosen category is sent as domainId, because the categories of workflows are the domains
  // loaded above.
  async rows({ appId }, { categoryId = '', current, size }) {
    const { records, total } = await dataOf(
      appApi.fetchWorkflowPage({ domainId: categoryId, appId, current, size, status: 2 }),
    )
    return { records: records.map(workflowRow), total }
  },
  complete: row => row,
  // The stored domain and application narrow the request. Rows are converted before the search, so
  // their ids are already strings when compared.
  async again({ id, domainId = '', appId }) {
    const wish = { domainId: text(domainId), appId: text(appId), current: 1, size: 1000, status: 2 }
    const { records } = await dataOf(appApi.fetchWorkflowPage(wish))
    return records.map(workflowRow).find((row: BoundItem) => row.id === String(id))
  },
}

/** The server uses numbers for the types. */
const schemeTypes: Record<string, string> = { import: '1', export: '2' }
/**
 * Used for chosen and reloaded rows alike, so both have the same shape.
 */
const schemeRow = (row: BoundItem) =>
  ({ ...parseInterfaceInfo(row as never), id: String(row.id) }) as BoundItem
const schemes: BindKind = {
  word: '方案',
  columns: [
    { title: '方案名称', field: 'label' },
    { title: '方案类型', field: 'excelType', names: { '1': '导入', '2': '导出' } },
  ],
  // A subType of "import" is sent as "1"; one that schemeTypes doesn't contain is sent as an empty
  // string.
  rows: ({ appId, objectId, subType = '' }, wish) =>
    dataOf(appApi.getSchemePage({ ...wish, appId, objectId, excelType: schemeTypes[subType] ?? '' })),
  complete: schemeRow,
  async again({ id }) {
    const { records } = await dataOf(appApi.getSchemePage({ current: 1, size: 1000 }))
    const row = records.find((one: BoundItem) => String(one.id) === String(id))
    return row && schemeRow(row)
  },
}

/** All kinds of bindings, by their stored number. */
export const bindKinds = { 1: interfaces, 2: pages, 3: workflows, 4: schemes } as const
/**
 * The union 1 | 2 | 3 | 4, which follows the keys of bindKinds when a kind is added.
 */
export type BindType = keyof typeof bindKinds
