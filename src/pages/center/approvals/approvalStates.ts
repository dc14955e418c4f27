import type { ApprovalStep } from '@/api/approvals'

/** How an approval stands, with the look of its tag. */
export const approvalStates: Record<ApprovalStep['state'], { text: string; look: string }> = {
  applied: { text: 'lkh.client.team.applied', look: 'quiet' },
  waiting: { text: 'lkh.common.property.state.11', look: 'warning' },
  approved: { text: 'lkh.client.team.approved', look: 'success' },
  refused: { text: 'lkh.client.team.refused', look: 'danger' },
  revoked: { text: 'lkh.common.property.state.25', look: 'quiet' },
}

/** Kinds of what is applied for, by `approvalType`. */
export const approvedKinds: Record<number, string> = { 1: 'lkh.105055', 2: 'lkh.105059', 3: 'lkh.105059' }
