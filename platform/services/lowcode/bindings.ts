/*
 * Answers the designer's searches for things that a page can be bound to: interfaces, pages,
 * applications, workflows and schemes. Routes are registered through read(), which checks the
 * right to design and wraps the result, or through list(), which builds on read() and adds paging.
 * The finders therefore hold just the filtering and shaping. Most data is fixed in the imported
 * registries; pages come from the platform's data at each request.
 */
import type { Platform } from '../../types'
import { bindingAPI } from '../../../src/api/designing'
import { below, type Path } from '../../../src/api/service'
import type { ServiceReply } from '../../../src/api/lowcode'
import type { Exchange } from '../../core/exchange'
import { applications } from '../../data/lowcode/objects'
import { pageIds } from '../../data/lowcode/pageIds'
import { interfaceCategories, interfaces, schemes } from '../../data/lowcode/registry'
import { formRows, procdefs, workflowDomains } from '../../data/lowcode/workflows'
import { mayDesign } from './designer'
import { bareId, done, part } from './replies'

/** Some forms encode their texts once more. */
const decoded = (text = '') => {
  try {
    // Turns "a%20b" into "a b" and leaves text without percent signs alone. A lone percent sign,
    // as in "100%", makes decodeURIComponent throw, and the text is then used as it came.
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/**
 * These fields leave described() as JSON text, so a reader has to parse them again.
 */
const parts = ['reqBody', 'reqParams', 'reqQuery', 'reqHeader', 'resBody'] as const
/** As the platform keeps descriptions: ids as numbers, rows as JSON text. */
const described = <T extends (typeof interfaces)[number] | (typeof schemes)[number]>(info: T): T => ({
  ...info,
  ...Object.fromEntries(parts.map(name => [name, JSON.stringify(info[name])])),
  id: bareId(info.id!),
})

const listed = ({ id, label, code, reqUri, description, updateTime }: (typeof interfaces)[number]) => ({
  id: bareId(id!),
  label,
  code,
  reqUri,
  description,
  updateTime,
})

/**
 * The keys serve as both id and name of a category. A page named in none of them still shows up
 * when no category is asked for.
 */
const pageCategories: Record<string, readonly string[]> = {
  图书角: [pageIds.books, pageIds.book, pageIds.loans, pageIds.wish],
  读书会: [pageIds.circles, pageIds.circle, pageIds.circleAtDesk],
}

/** What actions and lists of configured pages can be bound to. */
export function bindings({ get, data }: Platform) {
  const read = <T>(path: Path<ServiceReply<T>>, find: (exchange: Exchange) => T | undefined) =>
    get(below('gwapi/v1', path), exchange => {
      // Has to stay ahead of find, so that no lookup runs for somebody who may not design.
      mayDesign(exchange)
      return done(find(exchange))
    })
  const list = <T>(
    path: Path<ServiceReply<{ records: T[]; total: number }>>,
    rowsFor: (query: Record<string, string>) => readonly T[],
  ) =>
    read(path, ({ query }) => {
      // The total counts all matching rows, not the part sent, so the designer can tell how many
      // pages there are.
      const rows = rowsFor(query)
      return { records: part(rows, query), total: rows.length }
    })

  // Filters that are left out match everything, since each text contains the empty one. Query
  // values are text, so clientType is turned into text before the strict comparison.
  list(bindingAPI.interfaces, ({ label = '', reqUri, code, categoryId, clientType }) =>
    interfaces
      .filter(
        info =>
          info.label!.includes(label) &&
          info.reqUri.includes(decoded(reqUri)) &&
          info.code!.includes(decoded(code)) &&
          (!categoryId || info.category === categoryId) &&
          (!clientType || String(info.clientType) === clientType),
      )
      .map(listed),
  )
  list(bindingAPI.interfacesOfObject, () => interfaces.map(listed))
  read(bindingAPI.interface, ({ query }) => {
    const info = interfaces.find(({ id }) => id === query.id)
    // An unknown id passes undefined on to done() and skips described(), which would fail on it.
    return info && described(info)
  })
  // The categories form a single level: all are leaves, and asking below any parent gives an empty
  // list.
  read(bindingAPI.interfaceCategories, ({ query: { name = '', parentId } }) =>
    Object.entries(interfaceCategories)
      .filter(([, label]) => !parentId && label.includes(name))
      .map(([id, label]) => ({ id, name: label, isLeaf: true })),
  )

  // Filters add up, so a page has to meet all that are given. A page's id doubles as its code,
  // searched by part, while id has to match whole. An unknown category yields no pages.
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
        id: bareId(page.id),
        name: page.name,
        code: page.id,
        description: '',
        type: 1,
        appId: page.currentApps.appId,
        objectId: page.objectId,
        layout: JSON.stringify(page.settings),
      }))
  // The three kinds of page share one finder, so they give the same rows for the same query.
  for (const path of [bindingAPI.pages, bindingAPI.portalPages, bindingAPI.portals]) list(path, pagesFor)
  list(bindingAPI.applications, () => applications)
  list(bindingAPI.pageCategories, ({ name = '' }) =>
    Object.keys(pageCategories)
      .filter(id => id.includes(name))
      .map(id => ({ id, name: id })),
  )

  list(bindingAPI.workflowDomains, () => workflowDomains)
  list(bindingAPI.workflows, ({ domainId, status }) =>
    procdefs.filter(
      procdef =>
        (!domainId || procdef.domainId === domainId) && (!status || String(procdef.status) === status),
    ),
  )
  // A workflow without form rows gives an empty list.
  read(bindingAPI.workflowForm, ({ params }) => ({ paramModels: formRows[params.id!] ?? [] }))

  // The scheme's excelType is compared as text, as the query sends it; without one, all schemes
  // are listed.
  list(bindingAPI.schemes, ({ excelType }) =>
    schemes.filter(scheme => !excelType || String(scheme.excelType) === excelType).map(described),
  )
}
