import type { ServiceReply } from '@/api/lowcode'
import type { AxiosRequestConfig } from 'axios'
import { serviceAddress } from '@/commons/addresses/addresses'
import type { StoredField } from '../records/dataFields'
import { getAxios } from './requestClient'

interface Purpose {
  /** "1": the platform's common fields; anything else: those of the application. */
  useFor?: string | number
}
interface Paged<T> {
  records: T[]
  total: number
}
type Reply<T> = Promise<ServiceReply<T>>

/** The record says what it is sent for. */
function rootOf(purpose: Purpose) {
  purpose.useFor ??= 0
  return purpose.useFor === '1' ? '/paas-mgr/common/' : '/paas-mgr/'
}

const gateway = () => serviceAddress('gwapi/v1')
const get = <T>(url: string, params?: object, options: AxiosRequestConfig = {}): Reply<T> =>
  getAxios().get(url, { baseURL: gateway(), params, ...options })

function save(kind: 'standard' | 'custom', field: Partial<StoredField> & Purpose): Reply<StoredField> {
  const url = `${rootOf(field)}data-field/${kind}`
  const options = { baseURL: gateway() }
  return field.id
    ? getAxios().put(`${url}/${field.id}`, field, options)
    : getAxios().post(url, field, options)
}

/** The fields of data objects. */
export const dataFieldApi = {
  getNewFieldCode: (query: Purpose & { objectId: string }) =>
    get<string>(`${rootOf(query)}data-field/create/code/${query.objectId}`),
  saveStandardField: (field: Partial<StoredField> & Purpose) => save('standard', field),
  saveCustomField: (field: Partial<StoredField> & Purpose) => save('custom', field),
  queryFieldView: (query: Purpose & Record<string, unknown>) =>
    get<Paged<StoredField>>(`${rootOf(query)}data-field/query/view`, query, {
      baseURL: serviceAddress('api/v1'),
    }),
  getRadioFields: (query: Purpose & { objectId: string }) =>
    get<StoredField[]>(`${rootOf(query)}data-object/find/radioField/${query.objectId}`),
  getStatisFields: (query: Purpose & { objectId: string; statisType?: string }) =>
    get<StoredField[]>(`${rootOf(query)}data-field/statis/${query.objectId}/fields`, {
      statisType: query.statisType,
    }),
  getFieldPage: (query: Purpose & Record<string, unknown>) =>
    get<Paged<StoredField>>(`${rootOf(query)}data-field/page`, query),
}
