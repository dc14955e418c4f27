import { useStore } from '@/store/useStore'

/** Reads the company's supplier of lives, and whether new ones need an approval. What cannot be had stays as it was. */
export function useCompanyLives() {
  const { state, dispatch } = useStore()
  return async () => {
    const { currentUser } = state
    const organizationId =
      currentUser?.organization?.id ?? state.home.homeUserFirstDatas.organization?.id ?? '1'
    await Promise.allSettled([
      dispatch('live/setSupplierVal', currentUser?.rootOrganization.id ?? ''),
      dispatch('live/setApprovalStatusVal', organizationId),
    ])
  }
}
