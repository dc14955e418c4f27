import { classStatus } from '@/api/training'

/** Nothing of a finished or closed class changes any more. */
export const isOver = (status: unknown) =>
  Number(status) === classStatus.finished || Number(status) === classStatus.closed
