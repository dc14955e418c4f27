/*
 * Answers requests for canvases, sites and page configurations, and changes none of them. Canvases
 * and sites come from the platform's data, while templates, page configurations and texts are
 * imported constants. Some lookups refuse an unknown id, others answer with a neutral value.
 */
import type { Platform } from '..'
import { canvasAPI, portalAPI } from '../../src/api/canvas'
import { errorCodes, refuse, type Exchange } from '../core/exchange'
import { pageConfigs } from '../data/layouts/center'
import { pageIds } from '../data/lowcode/pageIds'
import { templates } from '../data/layouts/canvases'
import { siteTexts } from '../data/layouts/sites'

/** Pages that administrators lay out: sub-sites and their texts. */
export function layouts({ get, data: { layouts: kept } }: Platform) {
  get(canvasAPI.batch, ({ query }) =>
    (query.ids ?? '').split(',').flatMap(id => kept.canvases.find(id) ?? []),
  )
  get(canvasAPI.templates, () => templates)
  get(`${canvasAPI.page}:id`, ({ params }) => kept.canvases.require(params.id))
  get(`${canvasAPI.canvasUrl}/:id`, ({ params }) => kept.canvases.require(params.id))

  get(`${canvasAPI.homebusinessConUrl}/:id`, ({ params }) => kept.sites.require(params.id))
  get(canvasAPI.enHomeConfigFun, ({ query }) => {
    // Two steps: the site asked for names its English edition by id, and that id is looked up in
    // the same table. A gap in either step gives an empty list.
    const edition = kept.sites.find(kept.sites.find(query.homeConfigId)?.english)
    return edition ? [edition] : []
  })
  get(canvasAPI.validateBranchHome, ({ query, visitor }: Exchange) => {
    const { closedTo = [] } = kept.sites.require(query.id)
    return closedTo.includes(visitor?.id ?? '') ? refuse(errorCodes.noRights, 'Not for this member', 403) : {}
  })
  // An organization without pages of its own gets the id 'none' instead of an error, unlike the
  // lookup by page id below.
  get(
    `${canvasAPI.pageCenter}:id`,
    ({ params }) => pageConfigs.find(({ organizationId }) => organizationId === params.id) ?? { id: 'none' },
  )
  get(
    `${canvasAPI.pageConfig}:id`,
    ({ params }) =>
      pageConfigs.find(({ id }) => id === params.id) ?? refuse(errorCodes.gone, 'No such pages', 404),
  )
  get(portalAPI.template, () => [{ id: pageIds.books, label: '图书角', client: 1 }])
  get(`${canvasAPI.dictionary}:id`, ({ params, query }) => siteTexts[params.id!]?.[query.lang ?? ''] ?? {})
}
