/*
 * Stores what members mark as favourites and lists it with current details. A collection holds
 * only the id, type and name given when it was made; rowOf looks the item up at each listing, so
 * changed names of documents and live classes show and vanished items drop out.
 */
import type { Platform } from '../types'
import { courseAPI } from '../../src/api/courseStudy'
import type { CollectionRow, CollectionType } from '../../src/api/profile'
import { errorCodes, pageOf, refuse } from '../core/exchange'
import type { Collection } from '../data/knowledge'

/** What members keep: courses, subjects, live classes and documents. */
export function collections({ get, post, remove, data, now }: Platform) {
  const { collections: kept, documents } = data.knowledge

  /** The row of something that still exists. */
  function rowOf({ id, businessId, businessType, collectName, time }: Collection): CollectionRow | undefined {
    const row = {
      // Subjects open by the id of their row.
      id: businessType === 2 ? businessId : id,
      businessId,
      businessType: businessType as CollectionType,
      collectName,
      createTime: time,
    }
    // The id is tried among documents, then live classes, then courses and subjects; the stored
    // businessType does not steer the search.
    const document = documents.find(businessId)
    if (document) return { ...row, name: document.name, type: document.type, resourceId: document.resourceId }
    const live = data.lives.table.find(businessId)
    if (live) return { ...row, name: live.subject, coverPath: live.coverPath }
    const item = data.study.courses.find(businessId) ?? data.study.subjects.find(businessId)
    // Courses and subjects keep the stored name. If no table knows the id, the result is undefined
    // and the list skips it.
    return item && row
  }

  /** The member's favourites, or with an item's id the one that keeps it. */
  get(courseAPI.systemCollectUrl, ({ member, query }) => {
    // Null tells the page that the member does not keep this item, which is an ordinary answer and
    // no error.
    if (query.businessId) return kept.where({ memberId: member.id, businessId: query.businessId })[0] ?? null
    const own = kept
      .where({ memberId: member.id })
      .filter(({ businessType }) => !query.businessType || businessType === Number(query.businessType))
      .sort((one, other) => (query.timeOrder === 'asc' ? one.time - other.time : other.time - one.time))
    // Vanished items are dropped before paging, so they leave no gaps in a page.
    return pageOf(
      own.flatMap(collection => rowOf(collection) ?? []),
      query,
    )
  })
  post(courseAPI.systemCollectUrl, ({ member, form }) => {
    const { businessId, collectName } = form
    // The pair of member and item identifies a favourite, so the same item is looked for before a
    // new row is made.
    return kept.once(
      { memberId: member.id, businessId },
      {
        memberId: member.id,
        businessId,
        businessType: Number(form.businessType),
        collectName: String(collectName ?? ''),
        time: now(),
      },
    )
  })
  remove(courseAPI.favourite, ({ member, params }) => {
    // The id comes from the path, so ownership is checked before the row is removed.
    if (kept.require(params.id).memberId !== member.id) refuse(errorCodes.noRights, '', 403)
    return kept.remove(params.id!) && {}
  })
}
