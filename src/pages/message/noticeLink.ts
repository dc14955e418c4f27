/*
 * Decides whether a notice can be opened, and opens it. testType judges by type, id and link
 * alone. goWhere splits three ways: approvals go through approvalHandle, which asks the store
 * about the task first, notices of the address type follow their link, and the rest open by
 * business type.
 */
import type { Notice } from '@/api/message'
import { openWebPage } from '@/commons/addresses/openWebPage'
import { thisPage } from '@/commons/feedback/thisPage'
import { approvalTypes, noticeItems, noticeTypes, openByType } from '@/commons/items/businessTypes'
import { memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'

type Linked = Pick<Notice, 'businessType' | 'businessId' | 'link'>

/**
 * Consulted only for types above 5, since smaller numbers pass without it.
 */
const known = new Set([6, 7, 9, 10, 13])

/** Whether a notice leads anywhere. */
export function testType({ businessType, businessId, link }: Linked): boolean {
  if (businessType === noticeTypes.approval) return true
  // An absent link passes here, while an empty string does not.
  if (typeof businessType !== 'number' || !businessId || link === '') return false
  return businessType <= 5 || known.has(businessType)
}

/** The kind of an approval and the id of its process, as its link names them. */
function approvalOf(link = '') {
  // The id has to end the link: with a query behind it nothing matches, and approvalHandle falls
  // back to /agency.
  const [processId] = link.match(/[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/) ?? []
  const [kind] = link.match(/course|live|gensee/) ?? []
  return processId && kind
    ? { processId, approvalType: approvalTypes[kind as keyof typeof approvalTypes] }
    : undefined
}

/** Opens an approval; one that somebody has decided meanwhile shows as approved. */
export async function approvalHandle({ link }: Linked): Promise<unknown> {
  // Taken before the await, since the member may have moved on by the time the store answers.
  const here = thisPage()
  const approval = approvalOf(link)
  if (!approval) return rootVm.$router.push('/agency')
  const { processId, approvalType } = approval
  try {
    const { body } = await rootVm.$store.dispatch('ifExistTask', {
      processinessId: processId,
      userId: memberId(),
    })
    const query = { flag: 'message', approvalType, ...(!body && { type: 'approved' }) }
    return await here.push({ name: 'profile-myApproval-detail', params: { id: processId }, query })
  } catch (failure) {
    console.log('approval:', failure)
    return undefined
  }
}

/** Opens what a notice is about. */
export function goWhere(notice: Linked & { subject?: string }): unknown {
  const { businessType, businessId = '', link = '' } = notice
  if (businessType === noticeTypes.approval) return approvalHandle(notice)
  if (businessType !== noticeTypes.address) return openByType(noticeItems, businessType, { id: businessId })
  // A browser reads //host/a as another host, so only a single slash goes to the router.
  return link.startsWith('/') && !link.startsWith('//') ? rootVm.$router.push(link) : openWebPage(link)
}
