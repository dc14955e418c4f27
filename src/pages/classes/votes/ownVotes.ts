import { readRecords, writeRecord } from '@/commons/keeping/memberRecords'
import { memberId } from '@/commons/member/signedIn'

/** Which votes the member took part in, as this device remembers it: the service may not tell. */
const name = 'class-votes'
export const hasVoted = (id: string) => Boolean(readRecords(memberId(), name)[id])
export const noteVote = (id: string) => writeRecord(memberId(), name, id, true)
