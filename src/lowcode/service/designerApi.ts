import { serviceAddress } from '@/commons/addresses/addresses'
import { pageProfile } from '../profile'
import { getAxios } from './requestClient'
import type { ServiceReply } from '@/api/lowcode'

type Reply = Promise<ServiceReply>
const options = () => ({ baseURL: serviceAddress('gwapi/v1') })
const get = (path: string, params?: object, profile = pageProfile): Reply =>
  getAxios(profile).get(`/paas-mgr/${path}`, { ...options(), params })
const send = (method: 'post' | 'put', path: string, body: object): Reply =>
  getAxios()[method](`/paas-mgr/${path}`, body, options())

const part = (id: string) => encodeURIComponent(id)
/** A reader for a path without parameters. */
const one = (path: string) => () => get(path)
const list = (path: string) => (params: object) => get(path, params)
const ofId =
  (path: string, rest = '') =>
  (id: string) =>
    get(`${path}/${part(id)}${rest}`)

/** Requests for designers. The client doesn't use them itself: outside libraries do. */
export const designerApiTable = {
  getStorage: one('auth/storage'),
  getApps: list('app/page/'),
  getAppCategories: list('app-category/page'),
  getCompanyConfig: one('company-config'),
  createAppCode: one('app/create/code'),
  getSlaveObjects: ofId('data-object', '/slave/info'),
  getDataObject: ofId('data-object'),
  createFormCode: ofId('page-form/create/code'),
  createPageCode: ofId('page-info/create/code'),
  createObjectCode: one('data-object/create/code'),
  saveCustomObject: (record: { id?: string }) =>
    record.id
      ? send('put', `data-object/custom/${part(record.id)}`, record)
      : send('post', 'data-object/custom', record),
  getForms: list('page-form/page'),
  updatePageComponent: (id: string, record: object) => send('put', `page-comp/${part(id)}`, record),
  updatePlatformComponent: (_id: string, record: object) => send('put', 'platform-comp', record),
  createPlatformComponent: (record: object) => send('post', 'platform-comp/', record),
  getQueries: list('query/page'),
  getApiCategories: list('api-category/list'),
  getPortals: list('portal/page'),
  getPortalPages: list('page-portal/page'),
  getPages: list('page-info/page'),
  getDataObjects: list('data-object/page'),
  getPageCategories: list('page-category/page'),
  getSystemMenus: one('sys-menu/list'),
}
