import type { PositionSection } from '@/api/position'

/** The codes that finish an item of each kind. An exam says 1 or 2: every other study record means "passed" by 2. */
const finishing: Record<number, readonly number[]> = { 1: [2, 4], 2: [2, 4], 3: [1, 3], 4: [1, 2] }

/** A section of a position's plan is finished: what members see and what the platform counts go by this alone. */
export const isFinished = ({
  businessType,
  finishStatus,
}: Pick<PositionSection, 'businessType' | 'finishStatus'>) =>
  Boolean(finishing[businessType]?.includes(finishStatus))
