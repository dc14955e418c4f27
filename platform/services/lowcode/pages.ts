/*
 * Serves configured pages, the scripts that they load, and the current member in the form that
 * they expect. Pages are stored once for all members, and what differs for a keeper is added to a
 * copy at the time of the reply. Scripts come from texts in memory, not from disk.
 */
import type { Platform } from '../../types'
import { lowcodeAPI, type PageUser } from '../../../src/api/lowcode'
import { clientBase } from '../../../src/commons/settings/clientBase'
import { errorCodes, FileReply, refuse } from '../../core/exchange'
import { engineLibraries, readingLibrary } from '../../data/lowcode/library'
import { isKeeper, keepersRights } from './ledger'
import { pageIds } from '../../data/lowcode/pageIds'

/** The pages that the demo company configured, with their texts. */
export function configuredPages({ get, data }: Platform) {
  get(lowcodeAPI.page, ({ member, query }) => {
    const page = data.pages.require(query.id)
    // The company is compared before any of the page leaves, so knowing an id is not enough to
    // read it.
    if (member.companyId !== page.currentApps.companyId)
      refuse(errorCodes.noRights, 'Another company’s page', 403)
    // Both spreads copy, so a keeper's rights do not leak into the stored page. The rights come
    // last and replace an entry of the same name.
    return isKeeper(member)
      ? { ...page, permissionsInfo: { ...page.permissionsInfo, ...keepersRights } }
      : page
  })
  get(lowcodeAPI.pageByAlias, ({ query }) => ({
    code: 0,
    data: { id: pageIds[query.alias as 'books'] ?? refuse(errorCodes.gone, 'No such page', 404) },
  }))
  get(lowcodeAPI.publishedComponents, () => ({ code: 0, data: { records: [] } }))
  get('files/reading-library/dist/outer-component-library.umd.min.js', () => {
    return new FileReply(Buffer.from(readingLibrary), 'text/javascript; charset=utf-8')
  })

  for (const [name, script] of Object.entries(engineLibraries))
    get(
      `${clientBase}engine/js/${name}.js`,
      () => new FileReply(Buffer.from(script), 'text/javascript; charset=utf-8'),
    )

  get(lowcodeAPI.currentUser, ({ member }): PageUser => {
    const { id, name, fullName, positionId } = member
    return {
      id,
      name,
      fullName,
      compOrganization: data.organizations.require(member.companyId),
      organization: data.organizations.require(member.organizationId),
      majorPositionId: positionId,
    }
  })
}
