import type { PositionSection } from '@/api/position'

/** The codes for "finished" of each kind. An exam has 1 or 2; all other study records only use 2 for "passed". */
const finishing: Record<number, readonly number[]> = { 1: [2, 4], 2: [2, 4], 3: [1, 3], 4: [1, 2] }

/** Whether a section of a position's plan is finished. Use only this, so that the client shows what the platform counts. */
export const isFinished = ({
  businessType,
  finishStatus,
}: Pick<PositionSection, 'businessType' | 'finishStatus'>) =>
  Boolean(finishing[businessType]?.includes(finishStatus))
