import { useStore } from '@/store/useStore'

/** What the company decides about its lives: the store has it once it is read. */
export function useCompanyLives() {
  const { state, dispatch } = useStore()
  return {
    readSupplier: () => dispatch('live/setSupplierVal', state.currentUser?.rootOrganization.id ?? ''),
    /** Whether new lives need an approval. */
    readApproval() {
      const { currentUser, home } = state
      const { id = '1' } = currentUser?.organization ?? home.homeUserFirstDatas.organization ?? {}
      return dispatch('live/setApprovalStatusVal', id)
    },
  }
}
