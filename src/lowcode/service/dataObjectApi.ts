import type { ServiceReply } from '@/api/lowcode'
import { serviceAddress } from '@/commons/addresses/addresses'
import { getAxios } from './requestClient'

/** What a data object is called. */
export const readDataObject = (id: string): Promise<ServiceReply<{ id: string; label: string }>> =>
  getAxios().get(`/paas-mgr/data-object/${encodeURIComponent(id)}`, {
    baseURL: serviceAddress('gwapi/v1'),
    params: { companyId: 'default' },
  })
