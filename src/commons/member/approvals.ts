import { reactive } from 'vue'
import { approvedItemAPI, type Approval, type ApprovedItem } from '@/api/approvals'
import type { Page } from '@/api/records'
import type { Path } from '@/api/service'
import { systemAPI } from '@/api/system'
import { request } from '../http/client'
import { isRefusal } from '../keeping/sendOnce'
import { sideAnswer } from '../utils/calls'

/** The item that an approval is about. */
export const itemId = ({ businessId }: Approval) => businessId.split('_', 1)[0]!

/** Adds to approvals what one service knows of the items that they are about. */
async function describe(approvals: readonly Approval[], path: Path<(ApprovedItem | null)[]>) {
  const { body } = await request(path, { params: { ids: approvals.map(itemId).join(',') } })
  for (const item of body ?? []) {
    const { id, organization, name, subject, approvalType } = item ?? {}
    const about = { organizationName: organization?.name, approvalContent: name || subject, approvalType }
    for (const approval of approvals) if (itemId(approval) === id) Object.assign(approval, about)
  }
}

const services = Object.values(approvedItemAPI)

/** The same approval with what it is about: whoever decides on it has to know. */
export async function withItem<A extends Approval>(approval: A): Promise<A> {
  const described = { ...approval }
  const asked = services.map(path =>
    describe([described], path).catch(failure => {
      // A company may do without one of these services.
      if (!isRefusal(failure)) throw failure
    }),
  )
  await Promise.all(asked)
  return described
}

/** The rows of a list show without that, too: it comes when it is there. */
export async function withItems<A extends Approval>(approvals: readonly A[]): Promise<A[]> {
  const rows = reactive(approvals.map(approval => ({ ...approval }))) as A[]
  if (rows.length) await Promise.all(services.map(path => sideAnswer(describe(rows, path))))
  return rows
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
