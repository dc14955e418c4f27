import { errorCodeOf } from '@/commons/feedback/failure'

/** How the data of a list or detail page stands. */
export type StatusWord =
  'loading' | 'loadingDetail' | 'notDatas' | 'loadError' | 'noPower' | 'noResources' | 'notWifi' | 'coming'

const wordsByCode: Record<number, StatusWord> = { 80100: 'noPower', 900005: 'noResources' }

/** The word after a failed request. */
export const statusOfFailure = (failure: unknown): StatusWord =>
  wordsByCode[errorCodeOf(failure) ?? 0] ??
  // What is gone does not come back by another try.
  ((failure as { status?: number } | undefined)?.status === 404 ? 'noResources' : 'loadError')
