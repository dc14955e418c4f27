import { errorCodeOf } from '@/commons/feedback/failure'

/** The state of a list or record. */
export type StatusWord =
  'loading' | 'loadingDetail' | 'notDatas' | 'loadError' | 'noPower' | 'noResources' | 'notWifi' | 'coming'

const wordsByCode: Record<number, StatusWord> = { 80100: 'noPower', 900005: 'noResources' }

/** The word after a failed request. */
export const statusOfFailure = (failure: unknown): StatusWord =>
  wordsByCode[errorCodeOf(failure) ?? 0] ??
  // A retry does not help if the record was deleted.
  ((failure as { status?: number } | undefined)?.status === 404 ? 'noResources' : 'loadError')
