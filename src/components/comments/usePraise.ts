import type { CommentObject, Remark } from '@/api/comments'
import type { Praise } from '@/store/comment/writing'
import { useStore } from '@/store/useStore'

/** Only one request at a time, so that a double tap counts once. */
let isUnderWay = false

/** Gives or takes back the member's praise of a comment or reply, and keeps its count. */
export function usePraise(item: () => Pick<Praise, 'businessId' | 'title' | 'businessType' | 'ext'>) {
  const store = useStore()

  async function praise(remark: Remark, objectType: CommentObject) {
    const { id: objectId, memberId: toMemberId, praiseCount = 0 } = remark
    const { businessType, ext, ...named } = item()
    const { id } = await store.dispatch('componentsCanPraise', {
      ...named,
      // Only competitions tell their kind.
      ...(ext !== undefined && { businessType, ext }),
      toMemberId,
      objectId,
      objectType,
    })
    Object.assign(remark, { praiseId: id, praiseCount: praiseCount + 1 })
  }
  async function withdraw(remark: Remark) {
    await store.dispatch('componentsCancelPraise', remark.praiseId!)
    Object.assign(remark, { praiseId: '', praiseCount: Math.max(0, (remark.praiseCount ?? 0) - 1) })
  }

  return async function togglePraise(remark: Remark, objectType: CommentObject) {
    if (isUnderWay) return
    isUnderWay = true
    try {
      await (remark.praiseId ? withdraw(remark) : praise(remark, objectType))
    } catch (failure) {
      console.log('praise', failure)
    } finally {
      isUnderWay = false
    }
  }
}
