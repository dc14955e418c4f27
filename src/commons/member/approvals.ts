import { approvedItemAPI, type Approval, type ApprovedItem } from '@/api/approvals'
import type { Page } from '@/api/records'
import { systemAPI } from '@/api/system'
import { request } from '../http/client'

const itemId = ({ businessId }: Approval) => businessId.split('_', 1)[0]!

async function readItems(approvals: Approval[]): Promise<Map<string, ApprovedItem>> {
  const params = { ids: approvals.map(itemId).join(',') }
  const paths = Object.values(approvedItemAPI)
  const replies = await Promise.all(paths.map(path => request<ApprovedItem[]>(path, { params })))
  return new Map(replies.flatMap(({ body }) => body ?? []).map(item => [item.id, item]))
}

/** A page of approvals; those that still wait say what they are about. */
export async function getApprovedApi(params: {
  type?: 'approved' | 'unApproved'
  userId?: string
  page?: number
  pageSize?: number
}): Promise<Page<Approval>> {
  const { body } = await request<Page<Approval>>(systemAPI.studentApprovedRecord, { params })
  if (params.type === 'approved' || !body.items?.length) return body
  try {
    const items = await readItems(body.items)
    const withItem = (approval: Approval): Approval => {
      const item = items.get(itemId(approval))
      if (!item) return approval
      const { organization, name, subject, approvalType } = item
      return {
        ...approval,
        organizationName: organization?.name,
        approvalContent: name || subject,
        approvalType,
      }
    }
    return { ...body, items: body.items.map(withItem) }
  } catch (error) {
    console.log('请求失败，原因如下', error)
    throw error
  }
}
