/*
 * Registers the layout desk, then the handlers that members' pages ask for canvases, sites, page
 * sets and texts. Both work on the same tables in data.layouts, so what the desk saves is what the
 * next request here reads.
 */
import type { Platform } from '../../types'
import { canvasAPI, portalAPI } from '../../../src/api/canvas'
import { errorCodes, refuse, type Exchange } from '../../core/exchange'
import { pageIds } from '../../data/lowcode/pageIds'
import { templates } from '../../data/layouts/canvases'
import { siteTexts } from '../../data/layouts/texts'
import { layoutDesk } from './demoPage'

/** Pages that administrators lay out: sub-sites and their texts. */
export function layouts(platform: Platform) {
  const { get, data } = platform
  const kept = data.layouts
  layoutDesk(platform)
  get(canvasAPI.batch, ({ query }) =>
    (query.ids ?? '').split(',').flatMap(id => kept.canvases.find(id) ?? []),
  )
  get(canvasAPI.templates, () => templates)
  get(canvasAPI.page, ({ params }) => kept.canvases.require(params.id))
  get(canvasAPI.canvasUrl, ({ params }) => kept.canvases.require(params.id))

  get(canvasAPI.homebusinessConUrl, ({ params }) => kept.sites.require(params.id))
  get(canvasAPI.enHomeConfigFun, ({ query }) => {
    const edition = kept.sites.find(kept.sites.find(query.homeConfigId)?.english)
    return edition ? [edition] : []
  })
  get(canvasAPI.validateBranchHome, ({ query, visitor }: Exchange) => {
    const { closedTo = [] } = kept.sites.require(query.id)
    // The site is required first, so a preview of an unknown one does not get this far; for a
    // preview, closedTo is not consulted.
    if (query.previewFront === '1') return {}
    return closedTo.includes(visitor?.id ?? '') ? refuse(errorCodes.noRights, 'Not for this member', 403) : {}
  })
  // The organization is a mark on the page set, which the desk moves when another set is chosen.
  // With no set marked, the id 'none' stands in.
  get(
    canvasAPI.pageCenter,
    ({ params }) => kept.pageSets.where({ organizationId: params.id })[0] ?? { id: 'none' },
  )
  get(canvasAPI.pageConfig, ({ params }) => kept.pageSets.require(params.id))
  get(portalAPI.template, () => [{ id: pageIds.books, label: '图书角', client: 1 }])
  get(canvasAPI.dictionary, ({ params, query }) => siteTexts[params.id!]?.[query.lang ?? ''] ?? {})
}
