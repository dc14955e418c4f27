import { inject, provide, type InjectionKey } from 'vue'
import type { CommentType } from '@/commons/items/businessTypes'
import { useStore } from '@/store/useStore'

const ofClass = 4
const inClass: InjectionKey<boolean> = Symbol('comments of a training class')

/** Loads the teachers of a training class in the background, to mark their comments with badges. */
export function showTeachers(businessType: CommentType | undefined, classId: string) {
  provide(inClass, businessType === ofClass)
  if (businessType !== ofClass) return
  const { commit, dispatch } = useStore()
  commit('SET_CLASSTEACHER_LIST', [])
  commit('SET_CLASSBANZHUREN_LIST', [])
  for (const action of ['getTeacherList', 'getBanzhurenList'] as const)
    dispatch(action, `?classId=${encodeURIComponent(classId)}`).catch(() => undefined)
}

/** The text keys of what a member is in the class. */
export function useBadges() {
  const { state } = useStore()
  const isShown = inject(inClass, false)
  return (memberId: string) => {
    const { teacherList, banzhurenList } = state.train
    if (!isShown) return []
    return [
      ...(teacherList.includes(memberId) ? ['lkh.105053'] : []),
      ...(banzhurenList.includes(memberId) ? ['lkh.104471'] : []),
    ]
  }
}
