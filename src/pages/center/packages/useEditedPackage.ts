import { computed } from 'vue'
import type { EditedPackage } from '@/store/study/learningPackage'
import { useStore } from '@/store/useStore'

/** The learning package that the editor and the pages below it work on. A reload of any of them keeps it. */
export function useEditedPackage() {
  const { state, commit } = useStore()
  commit('RESTORE_LEARNING_PACKAGE')
  return {
    edited: computed(() => state.study.learningPackage),
    audience: computed(() => state.study.learningPackageMembers),
    removed: computed(() => state.study.learningPackageRemoved),
    items: computed(() => state.study.learningPackagePushObjects),
    change: (changes: Partial<EditedPackage>) =>
      commit('SET_LEARNING_PACKAGE', { ...state.study.learningPackage, ...changes }),
    commit,
  }
}
