import { liveAPI } from '@/api/live'
import { systemAPI } from '@/api/system'
import { request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { Context } from '../types'

/** The code for live classes in the system service's approvals. */
const livesApproval = 2

/** The company's settings for live classes. */
export default {
  async setSupplierVal({ commit }: Context, rootOrganizationId: string): Promise<void> {
    const { body } = await request(pathWith(liveAPI.supplier, { id: rootOrganizationId }))
    commit('live/setSupplier', body.liveSupply)
  },
  async setApprovalStatusVal({ commit }: Context, organizationId: string): Promise<void> {
    const { body } = await request(systemAPI.approvalStatus, {
      params: { type: livesApproval, organizationId },
    })
    commit('live/setApprovalStatus', body.result)
  },
}
