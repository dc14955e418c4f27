/*
 * Flattens courses, subjects, live classes and documents into one shape of collection record,
 * which the index loads into its table. The import from the index is type-only and vanishes at run
 * time, so the index can import this function without a cycle.
 */
import type { CollectionType } from '../../../src/api/profile'
import { members } from '../members'
import { courseItems } from '../study/courseItems'
import { subjects } from '../study/subjects'
import type { Collection } from '.'
import { documents } from './documents'

const day = 24 * 3_600_000

/** What the first member keeps: more courses than a page of them holds. */
export function earlierCollections(now: number): Collection[] {
  const kept: [type: CollectionType, item: { id: string; name: string }][] = [
    ...courseItems.slice(40, 54).map((course): (typeof kept)[0] => [1, course]),
    ...subjects.slice(9, 13).map((subject): (typeof kept)[0] => [2, subject]),
    [5, { id: 'live-05', name: '供应商质量沟通会' }],
    [5, { id: 'live-08', name: '门店直播带货第一课' }],
    ...documents.slice(-5).map((document): (typeof kept)[0] => [7, document]),
  ]
  // Entries run newest first: entry 0 is 2.3 days old, entry 9 is 23.
  return kept.map(([businessType, { id, name }], index) => ({
    id: `collection-before-${index}`,
    memberId: members[0]!.id,
    businessId: id,
    businessType,
    collectName: name,
    time: now - (index + 1) * 2.3 * day,
  }))
}
