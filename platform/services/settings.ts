/*
 * Gives the client its starting settings: the company, the addresses for files, and the signed-in
 * member if there is one. The organization and the file addresses in the first two records are
 * enciphered field by field, whereas the title and the member's record go out in plain form. Where
 * files are served from is decided by `data.files` at each request, so switching the storage needs
 * no new registration.
 */
import type { Platform } from '../types'
import { homeAPI } from '../../src/api/home'
import type { CurrentUser } from '../../src/api/records'
import { runtimeAPI } from '../../src/api/runtime'
import { systemAPI } from '../../src/api/system'
import { encipher } from '../core/cipher'
import { refuse } from '../core/exchange'
import { cloudOrigin, filesOrigin } from '../core/filesOrigin'
import type { Member } from '../data/members'
import { companyId } from '../data/organizations'
import { cloudStorage } from './lowcode/runtimeFiles'
import { bothSides } from './lowcode/sides'

/** The settings record that every page of the client starts from. */
export function siteSettings(platform: Platform) {
  const { get, data } = platform
  const enciphered = (id: string) => {
    const { name, path, shortName } = data.organizations.require(id)
    return { id: encipher(id), name: encipher(name), path: encipher(path), shortName: encipher(shortName) }
  }
  // Root and company are the same record here; only `organization` can differ, being the member's
  // own unit.
  const userOf = (member: Member): CurrentUser => ({
    id: member.id,
    name: member.name,
    fullName: member.fullName,
    rootOrganization: data.organizations.require(member.companyId),
    companyOrganization: data.organizations.require(member.companyId),
    organization: data.organizations.require(member.organizationId),
    initSetting: member.initialPassword ? 1 : 0,
    firstCheckDue: Boolean(member.firstCheckDue),
    headPortraitPath: `/${member.portrait}`,
  })

  get(homeAPI.homeFirst_URL, ({ visitor, authorization, headers }) => {
    // A request that carries a sign-in but matches no member is refused with 401. One without any
    // sign-in goes on and gets the company's settings without `currentUser`.
    if (authorization && !visitor) refuse(0, 'The sign-in has expired', 401)
    const cloud = data.files.isApart ? cloudOrigin(headers) : '/'
    return {
      websiteTitle: data.organizations.require(companyId).name,
      organization: enciphered(visitor?.companyId ?? companyId),
      cloudPreviewAddress: encipher(cloud),
      cloudCdnPreviewAddress: encipher(cloud),
      cloudPaySite: `http://${headers.host}`,
      ...(visitor && { currentUser: userOf(visitor) }),
    }
  })
  get(systemAPI.orgPath, ({ query }) => {
    // The field `organizationName` carries the organization's path; its plain name is in `name`.
    const { path, name } = data.organizations.require(query.organizationId)
    return [{ organizationName: path, name }]
  })
  get(systemAPI.identity, ({ query }) => data.members.require(query.id).roles)
  get(homeAPI.resourceConfigUrl, ({ headers }) => {
    // While files are not apart, packages and player share one origin. Once they are, the player's
    // address moves to the cloud origin.
    const files = filesOrigin(headers)
    // A player reaches only into packages that lie beside it.
    const player = data.files.isApart ? cloudOrigin(headers) : files
    return [
      {
        id: 'default',
        courseScormFileUrl: encipher(`${files}/`),
        courseScormWebUrl: encipher(`${player}/scorm-player/`),
      },
    ]
  })
  // `isCloud` and `isApart` are separate switches: the first is passed on as it is, the second
  // chooses between the cloud origin and the host of this request.
  bothSides(platform).get(runtimeAPI.cloudConfig, ({ headers }) => ({
    saas: cloudStorage(
      data.files.isCloud,
      data.files.isApart ? cloudOrigin(headers) : `http://${headers.host}`,
    ),
    standard: { configs: '{}' },
  }))
  get(systemAPI.customModules, () => [])
}
