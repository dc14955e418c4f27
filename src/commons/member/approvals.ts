import { reactive } from 'vue'
import { approvedItemAPI, type Approval, type ApprovedItem } from '@/api/approvals'
import type { Page } from '@/api/records'
import type { Path } from '@/api/service'
import { systemAPI } from '@/api/system'
import { request } from '../http/client'
import { isRefusal } from '../keeping/sendOnce'
import { sideAnswer } from '../utils/calls'

/** The id of the item to approve. */
export const itemId = ({ businessId }: Approval) => businessId.split('_', 1)[0]!

/** Adds what one service knows about the items to approve. */
async function describe(approvals: readonly Approval[], path: Path<(ApprovedItem | null)[]>) {
  const { body } = await request(path, { params: { ids: approvals.map(itemId).join(',') } })
  for (const item of body ?? []) {
    const { id, organization, name, subject, approvalType } = item ?? {}
    const about = { organizationName: organization?.name, approvalContent: name || subject, approvalType }
    for (const approval of approvals) if (itemId(approval) === id) Object.assign(approval, about)
  }
}

const services = Object.values(approvedItemAPI)

/** Adds the item's data to an approval. Rejects if that fails: nobody should decide without it. */
export async function withItem<A extends Approval>(approval: A): Promise<A> {
  const described = { ...approval }
  const asked = services.map(path =>
    describe([described], path).catch(failure => {
      // A company may not have all of these services.
      if (!isRefusal(failure)) throw failure
    }),
  )
  await Promise.all(asked)
  return described
}

/** The same for a list. Its rows are shown at once, the items' data follows. */
export async function withItems<A extends Approval>(approvals: readonly A[]): Promise<A[]> {
  const rows = reactive(approvals.map(approval => ({ ...approval }))) as A[]
  if (rows.length) await Promise.all(services.map(path => sideAnswer(describe(rows, path))))
  return rows
}

/** A page of approvals, with the items' data for those that are pending. */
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
