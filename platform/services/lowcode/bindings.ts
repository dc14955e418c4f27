import type { Platform } from '../..'
import type { Exchange } from '../../core/exchange'
import { interfaceCategories, interfaces, schemes } from '../../data/lowcode/registry'
import { applications } from '../../data/lowcode/objects'
import { pageIds } from '../../data/lowcode/pageIds'
import { formRows, procdefs, workflowDomains } from '../../data/lowcode/workflows'
import { mayDesign } from './designer'
import { answer, asNumber, part } from './replies'

const root = 'gwapi/v1/paas-mgr/'

/** Some forms encode their texts once more. */
const decoded = (text = '') => {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

const parts = ['reqBody', 'reqParams', 'reqQuery', 'reqHeader', 'resBody'] as const
/** As the platform keeps descriptions: ids as numbers, rows as JSON text. */
const described = (info: (typeof interfaces)[number] | (typeof schemes)[number]) => ({
  ...info,
  ...Object.fromEntries(parts.map(name => [name, JSON.stringify(info[name])])),
  id: asNumber(info.id!),
})

const pageCategories: Record<string, readonly string[]> = {
  图书角: [pageIds.books, pageIds.book, pageIds.loans, pageIds.wish],
  读书会: [pageIds.circles, pageIds.circle, pageIds.circleAtDesk],
}

/** What actions and lists of configured pages can be bound to. */
export function bindings({ get, data }: Platform) {
  const list = (path: string, rowsFor: (query: Record<string, string>) => readonly object[]) =>
    get(
      root + path,
      answer((exchange: Exchange) => {
        mayDesign(exchange)
        const rows = rowsFor(exchange.query)
        return { records: part(rows, exchange.query), total: rows.length }
      }),
    )
  const read = (path: string, find: (exchange: Exchange) => unknown) =>
    get(
      root + path,
      answer(exchange => {
        mayDesign(exchange)
        return find(exchange)
      }),
    )

  list('api/page', ({ label = '', reqUri, code, categoryId, clientType }) =>
    interfaces
      .filter(
        info =>
          info.label!.includes(label) &&
          info.reqUri.includes(decoded(reqUri)) &&
          info.code!.includes(decoded(code)) &&
          (!categoryId || info.category === categoryId) &&
          (!clientType || String(info.clientType) === clientType),
      )
      .map(described),
  )
  list('api/page/by-objectid', () => interfaces.map(described))
  read('api/detail', ({ query }) => {
    const info = interfaces.find(({ id }) => id === query.id)
    return info && described(info)
  })
  read('api-category/list', ({ query: { name = '', parentId } }) =>
    Object.entries(interfaceCategories)
      .filter(([, label]) => !parentId && label.includes(name))
      .map(([id, label]) => ({ id, name: label })),
  )

  const pagesFor = ({ name, code, categoryId, objectId, id }: Record<string, string>) =>
    data.pages
      .all()
      .filter(
        page =>
          (!id || page.id === id) &&
          page.name.includes(decoded(name)) &&
          page.id.includes(code ?? '') &&
          (!objectId || page.objectId === objectId) &&
          (!categoryId || pageCategories[categoryId]?.includes(page.id)),
      )
      .map(page => ({
        id: asNumber(page.id),
        name: page.name,
        code: page.id,
        description: '',
        type: 1,
        appId: page.currentApps.appId,
        objectId: page.objectId,
        layout: JSON.stringify(page.settings),
      }))
  for (const path of ['page-info/page', 'page-portal/page', 'portal/page']) list(path, pagesFor)
  list('app/page', () => applications)
  list('page-category/page', ({ name = '' }) =>
    Object.keys(pageCategories)
      .filter(id => id.includes(name))
      .map(id => ({ id, name: id })),
  )

  list('workflow/domain/page', () => workflowDomains)
  list('workflow/procdef/page', ({ domainId, status }) =>
    procdefs.filter(
      procdef =>
        (!domainId || procdef.domainId === domainId) && (!status || String(procdef.status) === status),
    ),
  )
  read('workflow/procdef/pageParams/:id', ({ params }) => ({ paramModels: formRows[params.id!] ?? [] }))

  list('scheme/page', ({ excelType }) =>
    schemes.filter(scheme => !excelType || String(scheme.excelType) === excelType).map(described),
  )
}
