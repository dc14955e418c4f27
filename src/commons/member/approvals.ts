import { approvedItemAPI, type Approval, type ApprovedItem } from '@/api/approvals'
import type { Page } from '@/api/records'
import { systemAPI } from '@/api/system'
import { request } from '../http/client'
import { isRefusal } from '../keeping/sendOnce'

/** The item that an approval is about. */
export const itemId = ({ businessId }: Approval) => businessId.split('_', 1)[0]!

async function readItems(approvals: readonly Approval[]): Promise<Map<string, ApprovedItem>> {
  const params = { ids: approvals.map(itemId).join(',') }
  const lists = await Promise.all(
    Object.values(approvedItemAPI).map(async path => {
      try {
        return (await request(path, { params })).body ?? []
      } catch (failure) {
        // A company may do without one of these services. What the others know can be decided all the same.
        if (isRefusal(failure)) return []
        throw failure
      }
    }),
  )
  return new Map(lists.flat().flatMap(item => (item ? [[item.id, item] as const] : [])))
}

/** The same approvals with what they are about. */
export async function withItems<A extends Approval>(approvals: readonly A[]): Promise<A[]> {
  if (!approvals.length) return []
  const items = await readItems(approvals)
  return approvals.map(approval => {
    const item = items.get(itemId(approval))
    if (!item) return approval
    const { organization, name, subject, approvalType } = item
    return {
      ...approval,
      organizationName: organization?.name,
      approvalContent: name || subject,
      approvalType,
    }
  })
}

/** A page of approvals; those that still wait say what they are about. */
export async function getApprovedApi(params: {
  type?: 'approved' | 'unApproved'
  userId?: string
  page?: number
  pageSize?: number
}): Promise<Page<Approval>> {
  const { body } = await request(systemAPI.studentApprovedRecord, { params })
  if (params.type === 'approved' || !body.items?.length) return body
  return { ...body, items: await withItems(body.items) }
}
