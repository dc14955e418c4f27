import type { LearningPackageCardRecord } from '@/api/learnerCenter'

/** How a learning package stands, and which of its lines are told. */
export function packageState({
  status,
  pushStatus,
  remainDays,
  taskStatus,
}: Pick<LearningPackageCardRecord, 'status' | 'pushStatus' | 'remainDays' | 'taskStatus'>) {
  const isWithdrawn = status === 7 || pushStatus === 5
  const isClosed = remainDays !== undefined && remainDays <= 0
  return {
    state: isWithdrawn ? 'retract' : isClosed ? 'closed' : 'processing',
    showsProgress: !isWithdrawn,
    daysLeft: isWithdrawn || isClosed || taskStatus === 3 ? undefined : remainDays,
  } as const
}
