import type { Platform } from '../../types'
import { designerAPI, pageChangedCode } from '../../../src/api/lowcode'
import { clientBase } from '../../../src/commons/settings/clientBase'
import { errorCodes, redirect, Refusal, refuse, type Exchange } from '../../core/exchange'

/** Pages are made by those who may, and by nobody else. */
export function mayDesign({ member }: Exchange) {
  if (!member.roles.designer) refuse(errorCodes.noRights, 'Only administrators design pages', 403)
}

/** What the page designer reads and saves. */
export function pageDesigner({ get, post, data }: Platform) {
  get(designerAPI.page, exchange => {
    mayDesign(exchange)
    const { revision = 1, mark, permissionsInfo: _, ...page } = data.pages.require(exchange.params.id)
    return { revision, mark, page }
  })

  post(designerAPI.page, exchange => {
    mayDesign(exchange)
    const { revision, page, mark } = exchange.form
    const stored = data.pages.require(exchange.params.id)
    const { revision: newest = 1, mark: newestMark } = stored
    if (Number(revision) !== newest)
      throw new Refusal(pageChangedCode, 'The page was saved meanwhile', 409, {
        revision: newest,
        mark: newestMark,
      })
    data.pages.insert({ ...stored, ...page, id: stored.id, revision: newest + 1, mark })
    return { revision: newest + 1 }
  })

  // The designer is part of this client. What follows the "#" stays.
  get('paas-admin', () => redirect(clientBase))
}
